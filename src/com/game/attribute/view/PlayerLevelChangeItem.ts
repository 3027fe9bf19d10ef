import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { ClassUtils, Ease, Handler, Image, loader, Sprite, Tween } from 'engine';
import type { FlyRecord, IFlyAction } from './IFlyAction';

const size = { width: 274, height: 51 };
const riseFrom = 50;
const riseMs = 500;
const stayMs = 900;
const fadeMs = 600;
const pictures = { background: 'res/unpack/bg_fight_1.png', light: 'res/unpack/success_effects_bg.png' };

/** A banner for a gain. It takes no input. */
export class PlayerLevelChangeItem extends Sprite implements IFlyAction {
  /** Free for the banner's user. */
  count = 0;

  private readonly panel = new Sprite();
  private readonly light = new Image();
  private readonly background = new Image();
  private endHandler: Handler | null = null;
  private _isPlaying = false;

  constructor() {
    super();
    this.mouseEnabled = false;
    this.light.pos(-146, 8);
    this.background.setSize(545, 98);
    const effects = new Sprite();
    effects.pos(160, 56);
    const digits = new Sprite();
    digits.pos(110, 16);
    digits.width = 200;
    for (const part of [this.light, this.background, effects, digits]) this.panel.addChild(part);
    this.addChild(this.panel);
  }

  setEndHandler(ended: Handler | null) {
    this.endHandler = ended;
  }
  isPlaying(): boolean {
    return this._isPlaying;
  }

  /** Nothing is shown unless there is a gain. */
  play({ data: gain }: FlyRecord) {
    if (this._isPlaying) return;
    if (gain <= 0) {
      this.stop();
      return;
    }
    this._isPlaying = true;
    this.background.skin = pictures.background;
    this.light.skin = pictures.light;
    const { viewWidth, viewHeight } = FrameworkGlobal;
    this.pos((viewWidth - size.width) / 2, (viewHeight - size.height) / 2 - 30);
    LayerManager.ins.tipsLayer.addChild(this);
    this.panel.y = riseFrom;
    this.panel.alpha = 0;
    const fade = Handler.create(this, this.fade);
    Tween.to(this.panel, { y: 0, alpha: 1 }, riseMs, Ease.backOut, fade);
  }

  private fade() {
    Tween.to(this.panel, { alpha: 0 }, fadeMs, Ease.backOut, Handler.create(this, this.stop), stayMs);
  }

  stop() {
    Tween.clearAll(this.panel);
    this.removeSelf();
    this.background.skin = '';
    this.light.skin = '';
    for (const url of Object.values(pictures)) loader.clearRes(url);
    this._isPlaying = false;
    this.endHandler?.run();
  }
}
ClassUtils.implement(PlayerLevelChangeItem, 'com.game.attribute.view.IFlyAction');
