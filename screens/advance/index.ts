/*
 * Lists functions that the player can look forward to, and hands out a reward for each that has
 * opened. The board watches both the opening of functions and the player's level, because the
 * first decides on the Claim button and the second on which rows are seen. A claim goes through
 * AdvanceNoticeControl, and the row changes once the model records it.
 */
import type { ADVANCENOTICERESOURCE } from 'ResourceSystem/csv';
import { filterRows } from 'ResourceSystem/data/rows';
import { AdvanceNoticeControl } from 'com/game/advance/control/AdvanceNoticeControl';
import { AdvanceNoticeCfgObj } from 'com/game/advance/model/AdvanceNoticeCfgObj';
import { AdvanceNoticeModel } from 'com/game/advance/model/AdvanceNoticeModel';
import { GlobalData } from 'com/game/common/data/GlobalData';
import { UserObj } from 'com/game/model/UserObj';
import { type Definition, TableWordIndex } from 'com/utils/TableWordIndex';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { board, type Row, type Screens, say } from '../kit';

const AdvanceNoticePanel = board(({ watch }) => {
  watch(GlobalData.dispatcher, 'UP_FUNCTION_OPEN');
  const { level } = watch(UserObj.ins.playerInfo, 'update_lv');
  const isReached = ({ value }: Definition) => level >= Number(value);
  // Every condition must be met; a row with no conditions at all is shown from the start.
  const seen = filterRows(AdvanceNoticeCfgObj.ins.map, ({ seeLv }) => seeLv.every(isReached));
  return {
    title: say('功能预告', 'Coming up'),
    rows: seen.map(previewRow),
    empty: say('升级后会有新的预告', 'Rise a few levels and see what awaits you'),
  };
});

function previewRow({ id, functionId, icon, name, detailDesc, openDesc, reward }: ADVANCENOTICERESOURCE): Row {
  // Only a stored true counts, so a missing entry means not yet claimed.
  const isTaken = AdvanceNoticeModel.ins.gainRewardIdObj[id] === true;
  const isOpen = UIOperUtil.checkOpen(functionId);
  // Three states: not open shows openDesc and no button, open shows Claim with a dot, and taken
  // shows Claimed on a dimmed row without a button.
  return {
    icon: `art/res/buttons2/${icon}.png`,
    name,
    note: detailDesc,
    rewards: TableWordIndex.ins.getRewardDefsByRewardId(reward),
    dim: isTaken,
    value: isTaken ? say('已领取', 'Claimed') : isOpen ? undefined : openDesc,
    button: isOpen &&
      !isTaken && {
        label: say('领取', 'Claim'),
        dot: true,
        tap: () => AdvanceNoticeControl.ins.sendGainAdvanceNoticeReward(id),
      },
  };
}

export default { 'sub.advance.AdvanceNoticePanel': AdvanceNoticePanel } satisfies Screens;
