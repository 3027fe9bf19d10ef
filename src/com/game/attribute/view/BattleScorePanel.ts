import { ImgNumber } from 'com/f1/ui/ImgNumber';
import { BattleScorePanelUI } from 'com/ui/BattleScorePanelUI';
import { ClassUtils, timer } from 'engine';

const ROLL_TIME = 1000;
const STEP_TIME = 30;
const CLOSE_DELAY = 500;
const digits = { font: 'comm/equip_preview_Tips', gap: -20, width: 42 };

/** Rolls a battle score from one value to another and closes itself. Opened with [from, to]. */
export class BattleScorePanel extends BattleScorePanelUI {
  declare private current: number;
  declare private target: number;
  declare private step: number;
  declare private number: ImgNumber | null;

  protected override $initFields() {
    super.$initFields();
    this.number = null;
  }

  protected override initialize() {
    super.initialize();
    this.layerKind = 700;
    this.isNeedMask = false;
    this.isCanClose = false;
  }

  override onOpen() {
    const [from, to] = this.openParam as [number, number];
    this.current = from;
    this.target = to;
    this.number ??= this.battleScore.addChild(new ImgNumber());
    timer.clear(this, this.close);
    this.draw();
    this.step = Math.ceil((to - from) / (ROLL_TIME / STEP_TIME));
    timer.loop(STEP_TIME, this, this.roll);
  }

  override onClose() {
    timer.clearAll(this);
  }

  private roll() {
    this.current += this.step;
    const isThere = this.step >= 0 ? this.current >= this.target : this.current < this.target;
    if (isThere) {
      this.current = this.target;
      timer.clear(this, this.roll);
      timer.once(CLOSE_DELAY, this, this.close);
    }
    this.draw();
  }

  private draw() {
    this.number?.setNumber(this.current, digits.font, digits.gap, false, '', false, digits.width);
  }
}

ClassUtils.register('com.game.attribute.view.BattleScorePanel', BattleScorePanel);
