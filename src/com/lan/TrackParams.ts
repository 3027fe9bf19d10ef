import { Params } from 'app';
import { Game } from 'com/Game';
import { UserObj } from 'com/game/model/UserObj';
import { Browser } from 'engine';

/** Something a player does that the overseas editions count. */
export interface TrackedAction {
  id: number;
  name: string;
  /** Only the first time counts. */
  once: boolean;
}

/** Done actions stand among the player's finished guides, above this number. */
const FIRST_MARK = 20_000_000;

const action = (id: number, name: string, once: boolean): TrackedAction => ({ id, name, once });

/** The milestones that the overseas phone app follows. */
export class TrackParams {
  static NOOB = action(1000000, 'noob', true);
  static FIRST_COMPLETEDCOPY = action(1000001, 'first_completedcopy', true);
  static FIRST_UPGRADE = action(1000002, 'first_upgrade', true);
  static FIRST_COLLEGE = action(1000003, 'first_college', true);
  static FIRST_MASTERS = action(1000004, 'first_masters', false);
  static PLAYER_LEVELUP = action(1000005, 'player_levelup', false);
  static PRIZE_GET = action(1000006, 'prize_get', false);
  static PURCHASE_BEHAVIOR = action(1000007, 'purchase_behavior', false);
  static CHECK_RECHARGE = action(1000008, 'check_recharge', false);
  static CHECK_VIP = action(1000009, 'check_vip', false);
  static CHECK_GIFT = action(1000010, 'check_gift', false);
  static SET_COMMUNITY = action(1000011, 'set_community', true);

  /** Marks an action that counts once as done. */
  static trackUserAction(_context: unknown, { id, once }: TrackedAction, _extra?: unknown) {
    if (Params.isAuditing || !Browser.native || !Game.isHwPlat || !once) return;
    const { playerInfo } = UserObj.ins;
    playerInfo.newcomerGuideIDs ??= [];
    const mark = FIRST_MARK + id;
    if (!playerInfo.newcomerGuideIDs.includes(mark)) playerInfo.newcomerGuideIDs.push(mark);
  }
}
