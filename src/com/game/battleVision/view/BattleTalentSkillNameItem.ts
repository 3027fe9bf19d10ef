/*
 * Flies a banner with a skill's picture over the map. Play puts it unseen on the name layer and
 * loads the picture, $onPicture places it to one side, and $slide goes through SLIDE, the end of
 * each tween starting the next step. After the last step it rests and returns to the pool; without
 * a layer or a picture it returns at once.
 */
import { Handler, Image, loader, Point, Pool, type Texture, Tween, timerDungoen, UIComponent } from 'engine';
import { Camp, TimerType } from '../constant/codes';
import { BattleMapControl } from '../control/BattleMapControl';

const POOL = 'BattleTalentSkillNameItem';
/** How far outside its place the banner starts. */
const RUN_UP = 200;
/** `x` counts from the banner's place. */
const SLIDE = [
  { ms: 200, x: -10, alpha: 1 },
  { ms: 200, x: -2, alpha: 1 },
  { ms: 400, x: 0, alpha: 1 },
  { ms: 200, x: 10, alpha: 0 },
];
const REST = 300;

/** The banner that announces a skill: it slides in, settles and fades. */
export class BattleTalentSkillNameItem extends UIComponent {
  static readonly BG_WIDTH = 282;
  /** The height of the plate. */
  static readonly BG_WEIGHT = 86;

  readonly bgImg = this.addChild(new Image());
  readonly skillImg = this.addChild(new Image());
  targetPos = new Point();

  static create(): BattleTalentSkillNameItem {
    return Pool.getItemByClass(POOL, BattleTalentSkillNameItem);
  }

  Play(stagePos: { x: number; y: number }, camp: number, pictureUrl: string) {
    const layer = BattleMapControl.ins.GetFlyNameLayer();
    if (!layer) {
      this.recover();
      return;
    }
    const { BG_WIDTH, BG_WEIGHT } = BattleTalentSkillNameItem;
    // The banner becomes a child of the layer, so its place has to be in the layer's own
    // coordinates.
    this.targetPos = layer.toLocal(stagePos);
    // Stays unseen until the picture has arrived, so the plate never shows empty.
    this.alpha = 0;
    layer.addChild(this);
    this.bgImg.pos(-BG_WIDTH / 2, -BG_WEIGHT / 2).skin = '_battle/bgSkill.png';
    loader.load(pictureUrl, Handler.create(this, this.$onPicture, [camp, pictureUrl]), null, 'image');
  }

  private $onPicture(camp: number, url: string, picture?: Texture) {
    if (!picture) {
      this.recover();
      return;
    }
    this.skillImg.pos(-picture.width / 2, -picture.height / 2).skin = url;
    this.alpha = 1;
    // With its place at x 500, an own banner starts at 300 and an enemy one at 700; both slide to
    // 490 first.
    this.pos(this.targetPos.x + (camp === Camp.OWN ? -RUN_UP : RUN_UP), this.targetPos.y);
    this.$slide(0);
  }

  private $slide(step: number) {
    if (step === SLIDE.length) {
      timerDungoen.once(REST, this, this.recover);
      return;
    }
    const { ms, x, alpha } = SLIDE[step];
    // The last entry has index 3, so its end calls $slide(4), which equals the length and starts
    // the rest.
    const next = Handler.create(this, this.$slide, [step + 1]);
    Tween.to(this, { x: this.targetPos.x + x, alpha }, ms, null, next, 0, false, true, TimerType.DUNGEON);
  }

  private recover() {
    // A destroyed banner must not be handed out again by the pool.
    if (!this.destroyed) Pool.recover(POOL, this.removeSelf());
  }
}
