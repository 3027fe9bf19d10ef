import type { SM_FriendRecallInfo } from 'com/zkProtocol/friendrecall';
import { EventDispatcher, single } from 'engine';

/** Calling friends back to the game. */
export class GatherOfflinePlayerModel extends EventDispatcher<'UPDATE_FRIEND_RECALL'> {
  static get ins() {
    return single(GatherOfflinePlayerModel);
  }

  info: SM_FriendRecallInfo | null = null;

  setFriendRecallInfo(info: SM_FriendRecallInfo) {
    this.info = info;
    this.event('UPDATE_FRIEND_RECALL');
  }
  getRecallCount(): number {
    return this.info?.dailyRecallCount ?? 0;
  }
  /** Today's rewards that are taken. */
  hadGetRewardList(): number[] {
    return this.info?.dailyRewards ?? [];
  }
  /** The server names no friends. */
  getFreindList(): never[] {
    return [];
  }
}
