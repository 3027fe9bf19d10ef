/*
 * Draws a unit with a figure and decides which animations it may play. Requests go through
 * PlayAnime, which checks the unit's state and hands the figure a single end callback. The end of
 * a stroke is kept apart in $strokeEnd, so that a walk can cut the stroke short and still complete
 * it. Phantoms are left behind by a loop timer, which a hit stops and the end of the hit starts
 * again. Destroy clears the view before it returns to the pool.
 */
import { SpineCfgObj } from 'ResourceSystem/data/SpineCfgObj';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import { RoundFightUtil } from 'com/game/RoundFight/util/RoundFightUtil';
import { SettingCfgObj } from 'com/game/setting/model/SettingCfgObj';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { Handler, Image, Pool, Sprite, timerDungoen } from 'engine';
import { RoleType, TimerType } from '../constant/codes';
import { BattleMapControl } from '../control/BattleMapControl';
import type { BattleUnitVO } from '../vo/BattleUnitVO';
import { Anime, BattleUnitBaseView, UnitState } from './BattleUnitBaseView';
import { PhantomUnitView } from './PhantomUnitView';
import { RoleBaseView } from './RoleBaseView';

const POOL = 'BattleCommonUnitView';
const FIGURE_HEIGHT = 140;
const SHADOW = { width: 150, height: 48 };
const Sound = { STROKE: 233, HIT: 117, NEAR_ATTACK: 1028, FAR_ATTACK: 1029 };
const ATTACK_SOUND_DELAY = 300;
const PHANTOM_GAP = 10;

/** A unit with a figure: a player, a monster or a guard. */
export class BattleCommonUnitView extends BattleUnitBaseView {
  /**
   * The base constructor fills these three through the layer hooks. `declare` creates no field; an
   * ordinary one could be defined after that constructor and wipe them out.
   */
  declare boxShadow: Sprite;
  declare imgShadow: Image;
  declare roleView: RoleBaseView;
  needShowPhantom = false;
  /** Runs at the end of the present stroke. */
  private $strokeEnd: Handler | null = null;

  static CreateUnitView(): BattleCommonUnitView {
    return Pool.getItemByClass(POOL, BattleCommonUnitView);
  }

  /** `onDone` never runs for an animation that the unit's state refuses, nor without a figure. */
  override PlayAnime(index: number, onDone: Handler | null = null) {
    // A refused request changes nothing: the present animation goes on and $strokeEnd stays.
    if (!this.$mayPlay(index)) return;
    const isStroke = index === Anime.ATTACK || index === Anime.SECOND_ATTACK;
    if (isStroke || index === Anime.MOVE) this.playSound(this.$strokeSound);
    // A figure with a second attack uses it for about half of its strokes. Callers still ask for
    // ATTACK, which is also the index that $mayPlay judges.
    const isVaried = index === Anime.ATTACK && this.$hasAnime(Anime.SECOND_ATTACK) && Math.random() > 0.5;
    // What this animation cuts short does not end with it. Only a stroke does, when the unit walks back.
    if (index !== Anime.MOVE) this.$strokeEnd = isStroke ? onDone : null;
    // A stroke passes null here because $strokeEnd already holds its `onDone`, which would
    // otherwise run twice.
    const ended = Handler.create(this, this.$onAnimeEnd, [isStroke ? null : onDone]);
    this.roleView.ClearPlayerCompleteHandler();
    this.roleView.PlayAnimeByIndex(isVaried ? Anime.SECOND_ATTACK : index, index === Anime.IDLE, ended);
  }

  override PlayNearNormalAttack(onDone: Handler | null = null) {
    // The sound comes a little after the attack starts. Its timer belongs to this view, so Clear
    // also drops a sound that is still due.
    timerDungoen.once(ATTACK_SOUND_DELAY, this, this.playSound, [Sound.NEAR_ATTACK], false);
    super.PlayNearNormalAttack(onDone);
  }
  override PlayFarNormalAttack(onDone: Handler | null = null) {
    timerDungoen.once(ATTACK_SOUND_DELAY, this, this.playSound, [Sound.FAR_ATTACK], false);
    super.PlayFarNormalAttack(onDone);
  }

  override Destroy() {
    super.Destroy();
    Pool.recover(POOL, this);
  }

  override Clear() {
    super.Clear();
    this.roleView.Clear();
    this.$strokeEnd = null;
    this.needShowPhantom = false;
    // PlayDead hides the shadow, and the view's next unit needs it again.
    this.boxShadow.alpha = 1;
  }

  protected override InitBackLayer() {
    const { width, height } = SHADOW;
    // Added before the base's back box, so the shadow lies beneath the effects. The offset of
    // minus half its size centres it on the feet.
    this.boxShadow = this.addChild(new Sprite());
    this.imgShadow = this.boxShadow.addChild(new Image('skins/role_shadow.png'));
    this.imgShadow.setSize(width, height).pos(-width / 2, -height / 2);
    super.InitBackLayer();
  }
  protected override InitFrontLayer() {
    // Comes after the back layer and before the front box and the numbers, which therefore cover
    // the figure.
    this.roleView = this.addChild(new RoleBaseView(TimerType.DUNGEON));
    super.InitFrontLayer();
  }

  protected override OnSetData({ roleSpineId, dezarSpineId, isSelf }: BattleUnitVO) {
    const { roleView } = this;
    // The result includes the scale: a fixHeight of 20 at scale 0.5 gives (140 + 20) * 0.5 = 80.
    // Without a row the height is 140 times the scale.
    this.roleHeight = (FIGURE_HEIGHT + (SpineCfgObj.ins.GetCfgById(roleSpineId)?.fixHeight ?? 0)) * this.totalScale;
    roleView.ResetContainer();
    roleView.SetHoriDir(isSelf ? 1 : -1);
    // A figure arrives standing, also when its unit has died meanwhile.
    roleView.LoadRes(roleSpineId, dezarSpineId, true, Handler.create(this, this.$settle));
    this.needShowPhantom = RoundFightUtil.battlephantom;
    this.$startPhantoms();
  }

  protected override PlayHitted() {
    this.playSound(Sound.HIT);
    // A figure with a hit animation flinches only while standing, so a busy one takes the hit
    // without breaking its stroke. A figure without one tilts in any state but DEAD.
    const hasAnime = this.$hasAnime(Anime.HIT);
    // The tilt ends upright, which would raise the dead.
    if (hasAnime ? !this.$mayPlay(Anime.HIT) : this.state === UnitState.DEAD) return;
    // No phantoms are left during the flinch; the end of either kind of flinch calls
    // $startPhantoms.
    timerDungoen.clear(this, this.$leavePhantom);
    if (hasAnime) this.PlayAnime(Anime.HIT, Handler.create(this, this.$onHitOver));
    else this.roleView.PlayHittedByAngle(Handler.create(this, this.$startPhantoms));
  }

  protected override PlayDead() {
    if (this.$hasAnime(Anime.DEATH)) this.PlayAnime(Anime.DEATH);
    else this.roleView.PlayDeadByAngle();
    this.boxShadow.alpha = 0;
  }

  protected override PlayRebirth() {
    this.roleView.PlayRebirth();
    this.boxShadow.alpha = 1;
  }

  private $onAnimeEnd(onDone: Handler | null) {
    const { $strokeEnd } = this;
    // Emptied before it runs, because the handler can start another stroke, whose own end must not
    // be lost. After a walk that cut a stroke short, the stroke's end runs first and the walk's
    // own `onDone` second.
    this.$strokeEnd = null;
    $strokeEnd?.run();
    onDone?.run();
  }

  private $mayPlay(index: number): boolean {
    const { state } = this;
    // A busy unit may only stroke or walk. The dead play nothing, and HIT needs a standing unit,
    // so a new one that has not settled yet does not flinch.
    if (state === UnitState.BUSY) return index === Anime.ATTACK || index === Anime.MOVE;
    return state !== UnitState.DEAD && (index !== Anime.HIT || state === UnitState.STANDING);
  }

  private $hasAnime(index: number): boolean {
    return this.roleView.roleSpineCfg?.actIndexs?.includes(index) ?? false;
  }

  private get $strokeSound(): number | undefined {
    const { roleType, configId = 0 } = this.vo ?? {};
    // A missing row gives undefined, which playSound passes over. Only types other than player and
    // guard fall back to STROKE.
    if (roleType === RoleType.PLAYER) return SettingCfgObj.ins.getPlayerExchangeById(configId)?.atkSound;
    if (roleType === RoleType.GUARD) return GuardCfgObj.ins.getGuardBaseObj(configId)?.attackSound;
    return Sound.STROKE;
  }

  private playSound(eventId: number | undefined) {
    if (eventId) GSoundManager.ins.playSound(eventId);
  }

  private $onHitOver() {
    this.PlayAnime(Anime.IDLE);
    this.$startPhantoms();
  }

  private $startPhantoms() {
    if (this.needShowPhantom) timerDungoen.loop(PHANTOM_GAP, this, this.$leavePhantom);
  }

  private $leavePhantom() {
    const phantom = PhantomUnitView.CreatePhantomView();
    phantom.DrawFromBattleUnit(this.roleView.GetContent(), this.totalScale, this.roleView.GetHoriDir());
    // Placed on the map where the unit is at this moment, not inside the unit, so it stays behind
    // when the unit moves on.
    BattleMapControl.ins.AddPhantomUnit(phantom, this.x, this.y);
  }
}
