import { BadgeMgr } from 'com/badge/BadgeMgr';
import { ICE_FUNCTION, IceState, LingBingModel } from 'com/game/lingBing/model/LingBingModel';
import type { TopButton } from 'com/game/mainview/topbtn/TopButton';
import { TopMenu } from 'com/game/mainview/topbtn/TopMenu';
import { Lan } from 'com/lan/Lan';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { timer } from 'engine';

const BADGE = 415;
const startText = 6606016;
/** By stage. */
const stageTexts: Readonly<Record<number, number>> = { 1: 6606017, 2: 6606018, 3: 6606019 };

/** Writes onto the ice challenge's button how long its stage still lasts, or until it starts. */
export class IceChallengeClock {
  private _lingbingBtn: TopButton | null = null;

  updateLingBing() {
    BadgeMgr.ins.updateRedByEnum(BADGE);
    const state = LingBingModel.ins.getState();
    if (UIOperUtil.checkOpen(ICE_FUNCTION) && (state === IceState.ANNOUNCED || state === IceState.OPEN)) {
      this.loopLingBing();
      timer.loop(1000, this, this.loopLingBing);
    } else {
      timer.clear(this, this.loopLingBing);
      // Also while the row is folded.
      (TopMenu.ins.lingbingBtn ?? this._lingbingBtn)?.removeLingbing();
    }
  }

  loopLingBing() {
    const { text, seconds } = LingBingModel.ins.getState() === IceState.OPEN ? stageLeft() : startLeft();
    this._lingbingBtn = TopMenu.ins.lingbingBtn ?? this._lingbingBtn;
    if (seconds < 0) this._lingbingBtn?.setLingBingTime('', '');
    else this._lingbingBtn?.setLingBingTime(text, ToolKit.timerFormat(seconds, 1));
  }

  destroy() {
    timer.clearAll(this);
  }
}

function stageLeft() {
  const { stage, seconds } = LingBingModel.ins.stageLeft;
  return { text: stage in stageTexts ? Lan.getLan(stageTexts[stage]) : '', seconds };
}

function startLeft() {
  const seconds = Math.floor((LingBingModel.ins.getStarTime() - ToolKit.getServerTimeMS()) / 1000);
  return { text: Lan.getLan(startText), seconds };
}
