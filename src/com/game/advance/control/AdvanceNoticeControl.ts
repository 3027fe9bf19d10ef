/*
 * Opens the screen of function previews, sends the claim of a preview's reward, and keeps the red
 * dot of its menu button up to date. The dot is worked out from the config rows, the rewards
 * already taken, the player's level and the functions that are open. It is checked again whenever
 * a function opens, and the message handlers call the same check after a claim.
 */
import type { ADVANCENOTICERESOURCE } from 'ResourceSystem/csv';
import { findRow } from 'ResourceSystem/data/rows';
import { UIManager } from 'com/f1/ui/UIManager';
import { AdvanceNoticeCfgObj } from 'com/game/advance/model/AdvanceNoticeCfgObj';
import { AdvanceNoticeModel } from 'com/game/advance/model/AdvanceNoticeModel';
import { AdvanceNoticeProtocol } from 'com/game/advance/protocol/AdvanceNoticeProtocol';
import { GlobalData } from 'com/game/common/data/GlobalData';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { UserObj } from 'com/game/model/UserObj';
import type { Definition } from 'com/utils/TableWordIndex';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { single } from 'engine';

const menuButton = 30067;

/** Shows functions before they open, each with a reward for when it does. */
export class AdvanceNoticeControl {
  static get ins() {
    return single(AdvanceNoticeControl);
  }

  readonly protocol = new AdvanceNoticeProtocol();

  constructor() {
    // Listening starts when the instance is created, so the dot does not react to opening
    // functions before that.
    GlobalData.dispatcher.on('UP_FUNCTION_OPEN', this, this.checkAllRedPoint);
  }

  openAdvanceNoticePanel() {
    UIManager.ins.openModuleByName('sub.advance.AdvanceNoticePanel');
  }
  sendGainAdvanceNoticeReward(id: number) {
    this.protocol.sendGainAdvanceNoticeReward(id);
  }

  /** The button has a red dot while a reward can be taken. */
  checkAllRedPoint() {
    // The dot is 1 or 0 and not a count: one claimable row is enough.
    GameMenuModel.ins.setRed(menuButton, findRow(AdvanceNoticeCfgObj.ins.map, isClaimable) ? 1 : 0);
  }
}

function isClaimable({ id, seeLv, drawCondition }: ADVANCENOTICERESOURCE): boolean {
  // A row needs at least one function condition, because every() is true for an empty list and the
  // reward would otherwise be claimable from the start. Levels have no such guard, so a row
  // without a level condition suits any level. A level equal to the condition's value passes: 30
  // is enough for 30.
  const functions = valuesOf(drawCondition, 'Function');
  return (
    !AdvanceNoticeModel.ins.gainRewardIdObj[id] &&
    valuesOf(seeLv, 'LevelGT').every((level) => UserObj.ins.playerInfo.level >= level) &&
    functions.length > 0 &&
    functions.every((functionId) => UIOperUtil.checkOpen(functionId))
  );
}

/**
 * Conditions of other types are dropped. Values are turned into text first, so 25 and '25' both
 * give 25. Text that doesn't start with a number gives NaN, which no level reaches.
 */
function valuesOf(conditions: readonly Definition[], type: string): number[] {
  return conditions
    .filter((condition) => condition.type === type)
    .map(({ value }) => Number.parseInt(String(value), 10));
}
