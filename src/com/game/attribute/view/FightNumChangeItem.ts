import { Params } from 'app';
import { GugeAni } from 'com/f1/ui/GugeAni';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { ClassUtils, Ease, Handler, Image, Sprite, Tween, timer } from 'engine';
import { DigitRow, digitText } from './DigitRow';
import type { FlyRecord, IFlyAction } from './IFlyAction';

const FLAME = 'art/res/spine/eff_zhanlihuo.sk';
const SOUND = 111;
const WIDTH = 580;
const TOP = 380;
const banner = { width: 545, height: 98 };
/** Widths of the word "battle score" by language. */
const wordWidths: Readonly<Record<string, number>> = { en: 132, vn: 171 };
const styles = { old: 2, rise: 0, fall: 1 };
/** The old score counts up in so many steps. */
const STEPS = 17;
const FRAMES_PER_STEP = 2;
const DIGIT_GAP = -6;
const DIGIT_WIDTH = 87;

/** The banner of a changed battle score: the old one counts up to the new. */
export class FightNumChangeItem extends Sprite implements IFlyAction {
  private readonly panel = new Sprite();
  private readonly background = new Image();
  private readonly effects = new Sprite();
  private readonly word = new Image();
  private readonly _numLeftSp = new DigitRow(DIGIT_GAP, DIGIT_WIDTH);
  private readonly _numRightSp = new Sprite();
  private readonly _numRightSp1 = new DigitRow(DIGIT_GAP, DIGIT_WIDTH);
  private readonly _change = new Image();
  private flame: GugeAni | null = null;
  private endHandler: Handler | null = null;
  private _isPlaying = false;
  private record: FlyRecord | null = null;
  private step = 0;

  constructor() {
    super();
    this.mouseEnabled = false;
    const numbox = new Sprite();
    numbox.pos(70, 72);
    numbox.width = 200;
    this.background.setSize(banner.width, banner.height);
    this.background.pos(18, 5);
    this.effects.pos(270, 44);
    this.effects.scale(1, 0.6);
    this.word.y = -34;
    this._numLeftSp.y = -35;
    this._numRightSp.y = -37;
    this._change.setSize(37, 55);
    this._change.y = -6;
    this._numRightSp.addChild(this._numRightSp1);
    this._numRightSp.addChild(this._change);
    for (const part of [this.word, this._numLeftSp, this._numRightSp]) numbox.addChild(part);
    for (const part of [this.background, this.effects, numbox]) this.panel.addChild(part);
    // It grows from its middle.
    this.panel.pivotX = banner.width / 2;
    this.panel.pivotY = banner.height / 2;
    this.panel.pos(banner.width / 2, banner.height / 2);
    this.addChild(this.panel);
  }

  setEndHandler(ended: Handler | null) {
    this.endHandler = ended;
  }
  isPlaying(): boolean {
    return this._isPlaying;
  }

  play(record: FlyRecord) {
    if (this._isPlaying) return;
    if (record.data === 0) {
      this.stop();
      return;
    }
    this.record = record;
    this._isPlaying = true;
    this.flame = this.effects.addChild(GugeAni.createGugeAni());
    this.flame.loadAni(FLAME, false, Handler.create(null, burn));
    GSoundManager.ins.playSound(SOUND);
    this.draw(record);
    const { viewWidth } = FrameworkGlobal;
    this.width = WIDTH;
    this.pos((viewWidth - WIDTH) / 2, TOP + (Params.LiuHai_ADD_HEIGHT || 0));
    LayerManager.ins.tipsLayer.addChild(this);
    this.panel.scale(0, 0);
    this.panel.alpha = 0;
    this._numRightSp.alpha = 0;
    Tween.to(this.panel, { scaleX: 1, scaleY: 1, alpha: 1 }, 250, Ease.backOut);
    Tween.to(this._numRightSp, { alpha: 1 }, 200, null, Handler.create(this, this.startCount), 250);
  }

  stop() {
    Tween.clearAll(this.panel);
    Tween.clearAll(this._numRightSp);
    timer.clear(this, this.count);
    this._numRightSp1.clear();
    this.removeSelf();
    this.background.skin = '';
    this.word.skin = '';
    this._isPlaying = false;
    this.flame?.recover();
    this.flame = null;
    this.endHandler?.run();
  }

  private draw({ data: change, oldVal }: FlyRecord) {
    const isRise = change > 0;
    this.background.skin = '_fightUp/bg_fight_1.png';
    this.word.skin = '_fightUp/bg_fight_2.png';
    this.word.width = wordWidths[Params.Language] ?? 98;
    this._numLeftSp.x = this.word.width;
    this.showScore(oldVal);
    this._numRightSp.x = this._numLeftSp.x + this._numLeftSp.width + 2;
    const style = isRise ? styles.rise : styles.fall;
    this._numRightSp1.show(`+${digitText(Math.abs(change))}`, pathOf(style));
    this._change.x = this._numRightSp1.width + 2;
    this._change.skin = isRise ? '_fightUp/up.png' : '_fightUp/down.png';
  }
  private showScore(score: number) {
    this._numLeftSp.show(digitText(score), pathOf(styles.old));
  }

  private startCount() {
    this.step = 0;
    Tween.to(this._numRightSp, { x: this._numLeftSp.x, alpha: 0 }, 700);
    timer.frameLoop(FRAMES_PER_STEP, this, this.count);
  }
  private count() {
    const { data: change, oldVal, curVal } = this.record!;
    if (this.step > STEPS) {
      timer.clear(this, this.count);
      Tween.to(this.panel, { alpha: 0 }, 400, Ease.backOut, Handler.create(this, this.stop), 200);
      return;
    }
    const isOver = change < 0 || this.step === STEPS;
    const score = isOver ? curVal : Math.min(oldVal + Math.floor(change / STEPS) * this.step, curVal);
    this.showScore(score);
    this.step++;
  }
}

function pathOf(style: number): string {
  return `_fightUp/num${style}_commonTips_`;
}

function burn(flame: GugeAni) {
  flame.playAnim('animation', false, true, 0.7);
}

ClassUtils.implement(FightNumChangeItem, 'com.game.attribute.view.IFlyAction');
