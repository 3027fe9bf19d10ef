/*
 * Ties a unit's view to its record and turns the record's events into bars, numbers, effects and
 * poses. SetData swaps the listeners to the new record and paints the bars once; from then on the
 * events keep them current. Subclasses fill the hooks for layers, hits, death, rebirth and
 * surround buffs. `state` limits what the unit may do: Dead is refused while it is busy, and
 * $settle later asks the record whether it stands or falls. Views serve one unit after another, so
 * Clear has to undo all of this.
 */
import type { EFFECTRESOURCE } from 'ResourceSystem/csv';
import { BattleFlyNumberCfgObj } from 'ResourceSystem/data/BattleFlyNumberCfgObj';
import { BuffCfgObj } from 'ResourceSystem/data/BuffCfgObj';
import type { VMCView } from 'com/game/f1/vmc/VMCView';
import { RoundRoleConst } from 'com/game/RoundFight/constant/RoundRoleConst';
import { RoundFightUtil } from 'com/game/RoundFight/util/RoundFightUtil';
import { Handler, Loader, loader, type Point, Sprite, Tween, timerDungoen } from 'engine';
import { BattleMapConst } from '../constant/BattleMapConst';
import { BattleVisionEvent } from '../constant/BattleVisionEvent';
import { BattleMapControl } from '../control/BattleMapControl';
import type { RoundFightBuffVisionExistVO } from '../vo/actionParts';
import type { BattleUnitVO } from '../vo/BattleUnitVO';
import { clearEffects, playEffect } from './effects';
import { FlyNumber } from './FlyNumber';
import { FlyNumberConst } from './FlyNumberConst';
import { flyName, namePictureOf } from './flyName';
import { RoleHeadView } from './RoleHeadView';
import { UnitBaseView } from './UnitBaseView';

/** The battle map makes a unit busy while it acts. */
export const UnitState = { NEW: 0, STANDING: 1, BUSY: 2, DEAD: 3 } as const;
/** The animations of a battle figure. */
export const Anime = { IDLE: 0, ATTACK: 1, MOVE: 3, HIT: 4, DEATH: 5, SECOND_ATTACK: 6 } as const;
export const BodyPart = { FEET: 1, MIDDLE: 2, TOP: 3, ABOVE: 4 } as const;

const FLY_NUMBER_ATLAS = 'res/flynumber.json';
const BAR_WIDTH = 136;
const HpColor = { OWN: 1, ENEMY: 2 };
/** How far over the head numbers start, and how far below its top the names of buffs. */
const NUMBER_RISE = 100;
const NAME_DROP = 50;

/** A unit on the battle map. It follows its record by itself: bars, numbers, buffs, death and rebirth. */
export class BattleUnitBaseView extends UnitBaseView {
  vo: BattleUnitVO | null = null;
  /** From the feet to the top, in pixels of the map. */
  roleHeight = 0;
  totalScale = 1;
  state: number = UnitState.NEW;
  readonly boxEffBack = new Sprite();
  readonly boxEffFront = new Sprite();
  readonly boxFlyNumber = new Sprite();
  /** Lies on the map's head layer, over all units. */
  readonly headView = new RoleHeadView();
  /**
   * Belongs to the attack under way. It is emptied before it runs, so it runs at most once.
   */
  private attackFinishHandler: Handler | null = null;
  /** By effect id: its one player, and how many buffs hold it. */
  private readonly $lastingEffects = new Map<number, { player: VMCView | null; holders: number }>();

  constructor() {
    super();
    // The hooks run before the field initialisers of a subclass, so an override must not count on
    // its own fields. The boxes above are ready by now.
    this.InitBackLayer();
    this.InitFrontLayer();
  }

  static RecoverFlyNumber(image: Sprite) {
    FlyNumber.RecoverFlyNumber(image);
  }

  SetData(vo: BattleUnitVO, headLayer: Sprite, scale = 1) {
    const { headView } = this;
    // Has to come before `vo` changes, since the listeners hang on the old record and RemoveLis
    // reaches them only through `vo`.
    this.RemoveLis();
    this.vo = vo;
    this.totalScale = scale;
    this.scale(scale, scale);
    headView.Init(BAR_WIDTH, vo.showAnger, vo.showSoul);
    headView.SetHpColor(vo.isSelf ? HpColor.OWN : HpColor.ENEMY);
    headView.ShowContent(vo.needShowHeadView);
    headLayer.addChild(headView);
    this.RemoveAllLastingEffect();
    this.AddLis();
    // Quality counts from 1: quality 3 takes the colour at index 2.
    headView.SetName(vo.roleName, BattleMapConst.ColorToQualityList[vo.quality - 1]);
    this.$showHp();
    this.$showAnger();
    this.$showSoul();
    this.$showShield();
    this.OnSetData(vo);
    // Comes after OnSetData, which may set a new roleHeight, and the bars sit at that height.
    this.UpdateElementPos();
  }

  SetState(state: number) {
    this.state = state;
  }
  GetState(): number {
    return this.state;
  }
  GetBoxEffFront(): Sprite {
    return this.boxEffFront;
  }
  GetBoxEffBack(): Sprite {
    return this.boxEffBack;
  }

  /** The height of a part of the body on the map. */
  GetPosYByPart(part: number): number {
    const { y, roleHeight } = this;
    // The map's y grows downwards. With y 600 and roleHeight 140, the middle is at 530, the top at
    // 460 and ABOVE at 360. An unknown part gives 0, wherever the unit stands.
    if (part === BodyPart.FEET) return y;
    if (part === BodyPart.MIDDLE) return y - roleHeight / 2;
    if (part === BodyPart.TOP) return y - roleHeight;
    return part === BodyPart.ABOVE ? y - roleHeight - NUMBER_RISE : 0;
  }

  /** Takes that height as one inside the view, so that the view's own y counts twice. */
  GetStagePosByPart(part: number): Point {
    return this.toGlobal({ x: 0, y: this.GetPosYByPart(part) });
  }

  /**
   * Empty for views without a figure: `onDone` is dropped and never runs.
   */
  PlayAnime(_index: number, _onDone: Handler | null = null) {}

  PlayActiveSkill(onDone: Handler | null = null) {
    this.PlayAttackBehavior(onDone);
  }
  PlayNearNormalAttack(onDone: Handler | null = null) {
    this.PlayAttackBehavior(onDone);
  }
  PlayFarNormalAttack(onDone: Handler | null = null) {
    this.PlayAttackBehavior(onDone);
  }

  /** Runs when the attack animation ends. A unit may have none, so the map calls it too when the action's time is up. */
  AttackBehaviorFinish() {
    // A unit that was killed while busy falls here, because Dead refused it at the time. One that
    // already lies is left alone, or it would play its death again.
    if (this.state !== UnitState.DEAD) this.$settle();
    // Emptied first, because the handler may start the next attack and store a new one. A second
    // call for the same attack finds null and runs nothing.
    const { attackFinishHandler } = this;
    this.attackFinishHandler = null;
    attackFinishHandler?.run();
  }

  /** A busy unit falls when its attack is over. */
  Dead() {
    if (this.state === UnitState.BUSY) return;
    if (RoundFightUtil.showPrint) console.warn(`显示层角色${this.vo?.camp}_${this.vo?.stationId}死亡`);
    this.RemoveAllLastingEffect();
    this.headView.PlayFreakOut();
    // Must come before the state changes: a view with a figure refuses every animation, the death
    // too, once the state is DEAD.
    this.PlayDead();
    this.state = UnitState.DEAD;
  }

  Rebirth() {
    // The state changes at once, while the figure rises only after the delay. Clear drops the
    // timer if the view is given up meanwhile.
    this.state = UnitState.STANDING;
    timerDungoen.once(RoundRoleConst.REBIRTH_DISPLAY_TIME, this, this.$rise);
  }

  FlyDamageNumber(value: number, damageTypes: readonly number[], part: number = BodyPart.ABOVE) {
    const { vo } = this;
    const fly = () => {
      // The atlas may arrive late. By then the view may serve another unit, over which this number
      // must not fly, or the load may have failed, which the second look at the atlas catches.
      if (vo && vo === this.vo && Loader.getRes(FLY_NUMBER_ATLAS)) this.$flyNumber(vo, value, damageTypes, part);
    };
    if (Loader.getRes(FLY_NUMBER_ATLAS)) fly();
    else loader.load(FLY_NUMBER_ATLAS, Handler.create(null, fly), null, 'atlas');
  }

  PlayFlyNameEffect(flyId: number) {
    const { vo } = this;
    const row = BattleFlyNumberCfgObj.ins.GetCfg(flyId);
    // roleHeight includes the scale, but the name is placed inside the scaled view, so the scale
    // is divided out again. Height 70 at scale 0.5 gives 50 - 140 = -90, which is 45 map pixels
    // above the feet.
    const y = NAME_DROP - this.roleHeight / this.totalScale;
    // The function yields the layer only while the view still serves the same unit.
    if (row) flyName(namePictureOf(row), 0, y, () => (vo === this.vo ? this.boxFlyNumber : null));
  }

  AddOnceEffect(effectShowId: number) {
    playEffect(effectShowId, this.boxEffFront);
  }

  AddLastingEffect(effectShowId: number) {
    // Buffs can share an effect: the first one starts it, and the others only add to the count.
    const shown = this.$lastingEffects.get(effectShowId);
    if (shown) shown.holders++;
    else {
      // The entry is made even if no player came back, so that additions and removals keep in
      // step.
      const player = playEffect(effectShowId, this.boxEffFront, { loop: true });
      this.$lastingEffects.set(effectShowId, { player, holders: 1 });
    }
  }

  RemoveLastingEffect(effectShowId: number) {
    const shown = this.$lastingEffects.get(effectShowId);
    // With two holders, the first removal leaves 1 and the effect plays on; the second leaves 0
    // and ends it. An id that is not held is passed over.
    if (!shown || --shown.holders > 0) return;
    shown.player?.recover();
    this.$lastingEffects.delete(effectShowId);
  }

  RemoveAllLastingEffect() {
    // Ends each effect however many buffs still hold it.
    for (const { player } of this.$lastingEffects.values()) player?.recover();
    this.$lastingEffects.clear();
  }

  Destroy() {
    this.removeSelf();
    this.Clear();
  }

  /** Leaves nothing behind that could reach the view's next unit. */
  override Clear() {
    Tween.clearAll(this);
    Tween.clearAll(this.headView);
    // Timers are kept by their owner, so this also drops those that subclasses start on the view,
    // such as attack sounds and phantoms.
    timerDungoen.clearAll(this);
    // Needs the record, so it has to run before `vo` becomes null.
    this.RemoveLis();
    this.RemoveAllLastingEffect();
    clearEffects(this.boxEffFront);
    clearEffects(this.boxEffBack);
    this.boxFlyNumber.removeChildren();
    this.headView.removeSelf().Clear();
    this.vo = null;
    this.attackFinishHandler = null;
    this.state = UnitState.NEW;
    this.pos(0, 0).scale(1, 1);
    this.rotation = 0;
    super.Clear();
  }

  protected InitBackLayer() {
    this.addChild(this.boxEffBack);
  }
  protected InitFrontLayer() {
    this.addChild(this.boxEffFront);
    this.addChild(this.boxFlyNumber);
  }

  protected OnSetData(_vo: BattleUnitVO) {}
  protected PlayHitted() {}
  protected PlayDead() {}
  protected PlayRebirth() {}
  protected UpdateSurroundBuff(_buff: RoundFightBuffVisionExistVO) {}

  protected override OnPosChanged() {
    // The head view lies on another layer and does not move along by itself.
    this.UpdateElementPos();
  }

  /** Takes the pose that the record asks for: idle, or lying. */
  protected $settle() {
    // Leaves BUSY first, because a busy unit is refused both the idle animation and Dead.
    this.state = UnitState.STANDING;
    if (this.vo?.IsAlive()) this.PlayAnime(Anime.IDLE);
    else this.Dead();
  }

  private PlayAttackBehavior(onDone: Handler | null) {
    // Kept apart from the animation's own callback, which is lost if the animation is refused or
    // empty. AttackBehaviorFinish can then still run it.
    this.attackFinishHandler = onDone;
    this.PlayAnime(Anime.ATTACK, Handler.create(this, this.AttackBehaviorFinish));
  }

  private UpdateElementPos() {
    this.headView.pos(this.x, this.y - this.roleHeight);
  }

  private get $answers() {
    // Each read builds a new list, but its entries are the class's own methods, so `off` is given
    // the same functions as `on`. Overrides such as PlayHitted are picked up through `this`.
    return [
      [BattleVisionEvent.ROLE_FLY_NUMBER, this.$onFlyNumber],
      [BattleVisionEvent.ROLE_CHANGE_HP, this.$showHp],
      [BattleVisionEvent.ROLE_CHANGE_HP_MAX, this.$showHp],
      [BattleVisionEvent.ROLE_CHANGE_SHIELD, this.$showShield],
      [BattleVisionEvent.ROLE_CHANGE_ANGER, this.$showAnger],
      [BattleVisionEvent.ROLE_CHANGE_SOUL, this.$showSoul],
      [BattleVisionEvent.ROLE_DEAD, this.Dead],
      [BattleVisionEvent.ROLE_REBIRTH, this.Rebirth],
      [BattleVisionEvent.ROLE_ADD_UNIQUE_BUFF, this.$onBuffAdded],
      [BattleVisionEvent.ROLE_BUFF_LAYER_CHANGED, this.$onBuffLayer],
      [BattleVisionEvent.ROLE_REMOVE_UNIQUE_BUFF, this.$onBuffRemoved],
      [BattleVisionEvent.ROLE_VISION_MARK_BUFF_CHANGED, this.$showMarks],
      [BattleVisionEvent.ROLE_BUFF_EFFECT, this.$onBuffEffect],
      [BattleVisionEvent.ROLE_SUFFER_REAL_DAMAGE, this.PlayHitted],
    ] as const;
  }
  private AddLis() {
    for (const [event, answer] of this.$answers) this.vo?.on(event, this, answer);
  }
  private RemoveLis() {
    for (const [event, answer] of this.$answers) this.vo?.off(event, this, answer);
  }

  private $showHp() {
    // `vo` is set whenever this runs: SetData assigns it before painting, and Clear takes the
    // listeners off before dropping it.
    this.headView.UpdateHpBar(this.vo!.GetHpRate());
  }
  private $showShield() {
    this.headView.UpdateShieldBar(this.vo!.GetShieldRate());
  }
  private $showAnger() {
    this.headView.UpdateAngerBar(this.vo!.GetAngerRate());
  }
  private $showSoul() {
    this.headView.UpdateSoulBar(this.vo!.GetSoulRate());
  }
  private $showMarks() {
    this.headView.UpdateBuffIcon(this.vo!.GetBuffKinds());
  }

  /** Heals come with a third value, which is no part of the body. */
  private $onFlyNumber(value: number, damageTypes: readonly number[]) {
    this.FlyDamageNumber(value, damageTypes);
  }

  private $flyNumber(vo: BattleUnitVO, value: number, damageTypes: readonly number[], part: number) {
    const [group, style, labels, flight] = FlyNumberConst.GetFlyParamByDamageTypeList(damageTypes, value);
    // Zero has no digits and shows only its labels; with no labels either, nothing flies. A value
    // of -250 reads 250, while the signed value takes part in choosing the style.
    const text = value === 0 ? null : String(Math.abs(value));
    const layer = BattleMapControl.ins.GetFlyNumberBoxByGroup(group);
    if (!layer || (!text && labels.length === 0)) return;
    FlyNumber.PlayFlyDamage(vo.GetOnlyId(), this.x, this.GetPosYByPart(part), text, layer, style, flight, labels);
  }

  private $onBuffAdded(buff: RoundFightBuffVisionExistVO) {
    const row = BuffCfgObj.ins.getBuffCfg(buff.buffId);
    if (!row) return;
    for (const id of row.effectShowid) {
      if (isLasting(row)) this.AddLastingEffect(id);
      else this.AddOnceEffect(id);
    }
    // A buff may arrive with layers already on it, so its ring is brought up to date at once.
    this.$onBuffLayer(buff);
  }

  private $onBuffLayer(buff: RoundFightBuffVisionExistVO) {
    if (BuffCfgObj.ins.getBuffCfg(buff.buffId)?.surroundEffectId.length) this.UpdateSurroundBuff(buff);
  }

  private $onBuffRemoved(buff: RoundFightBuffVisionExistVO) {
    const row = BuffCfgObj.ins.getBuffCfg(buff.buffId);
    if (!row) return;
    // Must use the same test as $onBuffAdded: only lasting effects were counted there, and an
    // unmatched removal would take away another buff's hold.
    if (isLasting(row)) for (const id of row.effectShowid) this.RemoveLastingEffect(id);
    if (row.surroundEffectId.length === 0) return;
    // Removal reaches the ring as layer 0, written into the very object that came with the event.
    buff.buffLayer = 0;
    this.UpdateSurroundBuff(buff);
  }

  private $onBuffEffect(buffId: number) {
    // A missing row or an id of 0 shows no name.
    const flyId = BuffCfgObj.ins.getBuffCfg(buffId)?.nameFlyId;
    if (flyId) this.PlayFlyNameEffect(flyId);
  }

  private $rise() {
    // It may have been killed again while it lay.
    if (!this.vo?.IsAlive()) return;
    this.headView.ShowContent(true);
    this.PlayRebirth();
    this.PlayAnime(Anime.IDLE);
  }
}

/** Only "0" marks a buff that acts once; an empty text is no number and lasts. */
function isLasting({ triggerTime }: EFFECTRESOURCE): boolean {
  return Number.parseInt(triggerTime, 10) !== 0;
}
