import {
  CM_AdvanceNotice,
  CM_GainAdvanceNoticeReward,
  SM_AdvanceNotice,
  SM_GainAdvanceNoticeReward,
} from 'com/zkProtocol/advancenotice';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { refusals } from '../activities/content';
import { goodsOfReward } from '../activities/score';
import { reward } from '../bag/server';
import { isOpen } from '../functions/server';
import { PREVIEW_FUNCTION } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** The previews whose reward is taken. */
    previews: number[];
  }
}

export default feature({
  functions: [PREVIEW_FUNCTION],
  fresh: () => ({ previews: [] }),
  tell,
  answers: [on(CM_AdvanceNotice, (_, player) => tell(player)), on(CM_GainAdvanceNoticeReward, claim)],
});

function tell(player: Player) {
  player.send(SM_AdvanceNotice, { gainRewardIdList: player.state.previews });
}

function claim({ advanceNoticeId }: CM_GainAdvanceNoticeReward, player: Player) {
  const { game, state } = player;
  const row = need(game.tables.row('ADVANCENOTICERESOURCE', advanceNoticeId));
  need(!state.previews.includes(advanceNoticeId) && isOpen(player, row.functionId ?? 0), refusals.nothingToClaim);
  state.previews.push(advanceNoticeId);
  reward(player, goodsOfReward(game, row.reward));
  player.send(SM_GainAdvanceNoticeReward, { advanceNoticeId });
}
