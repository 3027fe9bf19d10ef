/*
 * Shows a figure made of two parts, loads their animations and plays them together. `LoadRes`
 * compares the wanted ids with the present ones and hands rows to the parts; `loadOver` is tried
 * whenever a part may be ready, and passes only when the whole figure is. After that it starts the
 * idle animation and tells the caller. Facing and size act on the root box, whereas tilts and
 * fades act on the boxes of the parts, so they do not disturb each other.
 */
import type { SPINERESOURCE } from 'ResourceSystem/csv';
import { SpineCfgObj } from 'ResourceSystem/data/SpineCfgObj';
import type { GugeAni } from 'com/f1/ui/GugeAni';
import type { VMCView } from 'com/game/f1/vmc/VMCView';
import { SystemSettingModel } from 'com/game/systemSetting/model/SystemSettingModel';
import { Box, Handler, Tween, View } from 'engine';
import { TimerType } from '../constant/codes';
import { FigurePart, type PartFiles } from './FigurePart';

const IDLE = 0;
/** Quality levels that prefer frame animations. */
const FRAME_LEVELS = [1, 2];
/** The square around a figure, from its feet. */
export const FIGURE_CONTENT = { x: -160, y: -236, size: 256 };
/**
 * Degrees and milliseconds: tilted after 30, held until 50, upright again at 250.
 */
const HIT = { angle: -35, out: 30, rest: 20, back: 200 };
const DEATH = { angle: -90, fall: 100, fade: 400 };

/** What screens know as the view's own, and which part of the figure has it. */
const PASSED_ON = [
  ['boxRole', '$role', 'box'],
  ['roleSpine', '$role', 'spine'],
  ['roleVMC', '$role', 'vmc'],
  ['roleVmcPath', '$role', 'vmcPath'],
  ['roleFixScale', '$role', 'fixScale'],
  ['rolePause', '$role', 'isPaused'],
  ['boxDezar', '$dezar', 'box'],
  ['dezarSpine', '$dezar', 'spine'],
  ['dezarVMC', '$dezar', 'vmc'],
  ['dezarVmcPath', '$dezar', 'vmcPath'],
  ['dezarFixScale', '$dezar', 'fixScale'],
] as const;

/** The figure of a role: its body and its martial soul, both with their feet on the view's origin. */
export class RoleBaseView extends View {
  /** The body's row; tells which animations the figure has. */
  declare roleSpineCfg: SPINERESOURCE | null;
  /**
   * False from a request for other ids until `loadOver` finds the whole figure ready.
   */
  declare isLoadComplete: boolean;
  /**
   * `declare` creates no property on the instance. A real field here would hide the accessor of
   * the same name that the static block puts on the prototype.
   */
  declare boxRole: Box;
  declare roleSpine: GugeAni | null;
  declare roleVMC: VMCView | null;
  declare roleVmcPath: string;
  declare roleFixScale: number;
  declare rolePause: boolean;
  declare boxDezar: Box;
  declare dezarSpine: GugeAni | null;
  declare dezarVMC: VMCView | null;
  declare dezarVmcPath: string;
  declare dezarFixScale: number;
  declare private boxRoot: Box;
  declare private boxContent: Box;
  declare private $role: FigurePart;
  declare private $dezar: FigurePart;
  declare private roleSpineId: number;
  /**
   * 0 stands for a figure without a martial soul.
   */
  declare private dezarSpineId: number;
  declare private isAutoPlay: boolean;
  declare private loadOverHandler: Handler | null;
  declare private playAniHandler: Handler | null;
  /**
   * -1 until something has been played.
   */
  declare private animeIndex: number;
  declare private playRate: number;
  declare private uniqueScale: number;
  declare private horiDir: number;

  /** Timer 1 is the main one, 2 that of battles; quality 0 follows the player's setting. */
  constructor(
    readonly timerType: number = TimerType.MAIN,
    readonly qualityLevel = 0,
  ) {
    super();
  }

  protected override $initFields() {
    super.$initFields();
    this.roleSpineCfg = null;
    this.isLoadComplete = false;
    this.roleSpineId = 0;
    this.dezarSpineId = 0;
    this.isAutoPlay = false;
    this.loadOverHandler = null;
    this.playAniHandler = null;
    this.animeIndex = -1;
    this.playRate = 1;
    this.uniqueScale = 1;
    this.horiDir = 1;
  }

  protected override createChildren() {
    this.boxRoot = this.addChild(new Box());
    this.boxContent = this.boxRoot.addChild(new Box());
    this.boxContent.pos(FIGURE_CONTENT.x, FIGURE_CONTENT.y).setSize(FIGURE_CONTENT.size, FIGURE_CONTENT.size);
    const [boxRole, boxDezar] = [new Box(), new Box()];
    // Takes back the offset of `boxContent`, -160 + 160 = 0, so that the feet stay on the origin
    // while the content square begins at its top left corner.
    for (const box of [boxRole, boxDezar]) this.boxContent.addChild(box).pos(-FIGURE_CONTENT.x, -FIGURE_CONTENT.y);
    // The body has the lower number and so loads ahead of the martial soul.
    this.$role = new FigurePart(boxRole, 2);
    this.$dezar = new FigurePart(boxDezar, 3);
  }

  /** Both are rows of SPINERESOURCE; `loaded` runs with this view. */
  LoadRes(roleSpineId: number, dezarSpineId = 0, autoPlay = true, loaded: Handler | null = null) {
    this.isAutoPlay = autoPlay;
    // Only the latest request is told; the handler of one still loading is dropped.
    this.loadOverHandler = loaded;
    const isNewRole = roleSpineId !== this.roleSpineId;
    const isNewDezar = dezarSpineId !== this.dezarSpineId;
    // Nothing new is wanted. A finished figure answers at once, and one still loading answers when
    // its last file arrives.
    if (!isNewRole && !isNewDezar) {
      if (this.isLoadComplete) this.loadOver();
      return;
    }
    this.isLoadComplete = false;
    this.roleSpineId = roleSpineId;
    this.dezarSpineId = dezarSpineId;
    if (isNewRole) this.roleSpineCfg = SpineCfgObj.ins.GetCfgById(roleSpineId) ?? null;
    // The figure before must not pass for the new one.
    if (!this.roleSpineCfg) this.$role.release();
    // An old soul that is ready would let `loadOver` pass as soon as the body is there.
    if (isNewDezar) this.$dezar.release();
    this.$dezar.box.visible = dezarSpineId > 0;
    // Also runs when only the soul has changed, so the body is loaded again with it.
    if (this.roleSpineCfg) this.LoadRole(this.roleSpineCfg);
    const dezarCfg = isNewDezar && dezarSpineId > 0 && SpineCfgObj.ins.GetCfgById(dezarSpineId);
    if (dezarCfg) this.LoadDezar(dezarCfg);
    // Frame animations send no `complete`, so a figure without skeletons is finished here. The
    // check avoids a second run if `loadOver` has already passed during the calls above.
    if (!this.isLoadComplete) this.loadOver();
  }
  LoadRole(row: SPINERESOURCE) {
    this.$loadPart(this.$role, row);
  }
  LoadDezar(row: SPINERESOURCE) {
    this.$loadPart(this.$dezar, row);
  }

  /** Skeletons serve the highest quality and frame animations the lower ones; each stands in for the other. */
  GetResPathData({ spinePath, framePath }: SPINERESOURCE): PartFiles {
    const level = this.qualityLevel || SystemSettingModel.ins.qualityLevel;
    // At most one of the two paths is filled. With both in the row, level 2 gives an empty
    // skeleton and the folder, level 3 the skeleton and no folder.
    const skeleton = framePath && FRAME_LEVELS.includes(level) ? '' : spinePath;
    return { skeleton, frames: !skeleton && framePath ? `art/res/frameAnime/${framePath}` : '' };
  }

  /** Plays an animation of both parts; `played` runs at its end, unless it repeats. */
  PlayAnimeByIndex(index: number, loop = false, played: Handler | null = null) {
    this.animeIndex = index;
    if (this.IsRoleLoaded()) {
      const { spine } = this.$role;
      if (spine && played && !loop) {
        // A skeleton reports its end by `stopped`, frame animations through the handler given to
        // `play`. Keeping this one in a field lets `ClearPlayerCompleteHandler` silence it while
        // the listener stays.
        this.playAniHandler = played;
        spine.sln!.once('stopped', this, this.OnSpinePlayComplete);
      }
      this.$role.play(index, loop, this.playRate, played);
    }
    // Plays along without a handler, since the end of the body counts for both.
    if (this.IsDezarLoaded()) this.$dezar.play(index, loop, this.playRate);
  }
  ClearPlayerCompleteHandler() {
    this.playAniHandler = null;
  }
  GetAnimeIndex(): number {
    return this.animeIndex;
  }
  IsRoleLoaded(): boolean {
    return this.roleSpineId > 0 && this.$role.isReady;
  }
  IsDezarLoaded(): boolean {
    return this.dezarSpineId > 0 && this.$dezar.isReady;
  }

  /** 1 faces right, -1 left. */
  SetHoriDir(dir: number) {
    this.horiDir = dir;
    this.UpdateScale();
  }
  GetHoriDir(): number {
    return this.horiDir;
  }
  ScaleTotal(scale: number) {
    this.uniqueScale = scale;
    this.UpdateScale();
  }
  UpdateScale() {
    // Only x takes the direction: size 1.5 facing left gives -1.5 and 1.5.
    this.boxRoot.scale(this.uniqueScale * this.horiDir, this.uniqueScale);
  }
  /** Frame animations keep their pace. */
  SetPlayRate(rate: number) {
    // Written this way round, it turns away NaN as well as zero and negative rates.
    if (!(rate > 0)) return;
    // Kept for later plays and for skeletons that are loaded afterwards.
    this.playRate = rate;
    this.$role.spine?.setRate(rate);
    this.$dezar.spine?.setRate(rate);
  }
  /** Holds the body only. */
  SetRolePause(isPaused: boolean) {
    this.$role.pause(isPaused);
  }

  /** What shows the whole figure, to take pictures of. */
  GetContent(): Box {
    return this.boxContent;
  }
  /** Upright and opaque again. */
  ResetContainer() {
    this.$role.box.rotation = 0;
    this.$role.box.alpha = 1;
    this.$dezar.box.alpha = 1;
  }

  PlayHittedByAngle(done: Handler | null = null) {
    const { box } = this.$role;
    const { angle, out, rest, back } = HIT;
    Tween.to(box, { rotation: angle }, out, null, null, 0, false, true, TimerType.DUNGEON);
    // Waits 30 + 20 = 50, so that it starts from the full tilt; `done` runs when the body is
    // upright.
    Tween.to(box, { rotation: 0 }, back, null, done, out + rest, false, true, TimerType.DUNGEON);
  }
  PlayDeadByAngle(done: Handler | null = null) {
    const { $role: role, $dezar: dezar } = this;
    // A hit's way back to 0 would otherwise pull against the fall.
    Tween.clearAll(role.box);
    const fallen = Handler.create(this, this.$onFallen, [done]);
    Tween.to(role.box, { rotation: DEATH.angle }, DEATH.fall, null, fallen);
    Tween.to(dezar.box, { alpha: 0 }, DEATH.fade);
  }
  PlayRebirth() {
    // In a fast battle the fall is not over yet.
    this.$stopTilts();
    // Undoes the pause at the end of a fall. It has to come after the tilts are stopped, or a late
    // end of the fall would pause the body again.
    this.SetRolePause(false);
    Tween.to(this.$role.box, { rotation: 0 }, DEATH.fall);
    this.$dezar.box.alpha = 1;
  }

  /**
   * The id stays, so `LoadRes` with the same ids does not bring the skeleton back; `LoadRole`
   * does.
   */
  ClearRoleSpine() {
    this.$role.releaseSpine();
  }
  ClearDeZarSpine() {
    this.$dezar.releaseSpine();
  }
  /** Lets go of the figure; the view can load another one. */
  Clear() {
    this.$stopTilts();
    this.playAniHandler = null;
    this.$role.release();
    this.$dezar.release();
    // With ids of 0, the same figure counts as new next time, and a `loadOver` that still comes in
    // returns at once.
    this.roleSpineId = 0;
    this.dezarSpineId = 0;
    this.isLoadComplete = false;
    this.loadOverHandler = null;
  }
  /** The view stays usable. */
  override destroy() {
    // Leaves out the inherited `destroy`, so the boxes and parts remain for another `LoadRes`.
    this.Clear();
  }

  private $loadPart(part: FigurePart, row: SPINERESOURCE) {
    // The table holds percent: 50 draws the part at 0.5.
    part.load(this.GetResPathData(row), row.fixScale / 100, this.timerType, this, this.loadOver);
  }

  /**
   * Called for each skeleton that arrives, and by `LoadRes`. It returns until the body is ready,
   * and the soul too if one is wanted.
   */
  private loadOver() {
    if (!this.IsRoleLoaded() || (this.dezarSpineId !== 0 && !this.IsDezarLoaded())) return;
    this.isLoadComplete = true;
    // New skeletons have not been given the view's rate yet.
    this.SetPlayRate(this.playRate);
    if (this.isAutoPlay) this.PlayAnimeByIndex(IDLE, true);
    const { loadOverHandler } = this;
    // Emptied before the call, because the handler may ask for another figure and set a handler of
    // its own, which must survive.
    this.loadOverHandler = null;
    loadOverHandler?.runWith([this]);
  }

  private OnSpinePlayComplete() {
    const { playAniHandler } = this;
    // Emptied first for the same reason: the handler may play the next animation with a new one.
    this.playAniHandler = null;
    playAniHandler?.run();
  }

  private $stopTilts() {
    Tween.clearAll(this.$role.box);
    Tween.clearAll(this.$dezar.box);
  }

  private $onFallen(done: Handler | null) {
    // Pauses before `done`, so that whatever `done` starts is not halted afterwards.
    this.SetRolePause(true);
    done?.run();
  }

  /**
   * Gives each name in `PASSED_ON` an accessor that looks the part up at each use. Reading
   * `roleSpine` thus yields the skeleton of the moment, and setting `roleFixScale` runs the setter
   * of the part.
   */
  static {
    for (const [name, part, field] of PASSED_ON) {
      Object.defineProperty(RoleBaseView.prototype, name, {
        get(this: RoleBaseView) {
          return this[part][field];
        },
        set(this: RoleBaseView, value: unknown) {
          Reflect.set(this[part], field, value);
        },
      });
    }
  }
}
