import { BuffCfgObj } from 'ResourceSystem/data/BuffCfgObj';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { DamageType } from 'com/game/RoundFight/constant/DamageType';
import { RoundRoleConst } from 'com/game/RoundFight/constant/RoundRoleConst';
import { RoundFightUtil } from 'com/game/RoundFight/util/RoundFightUtil';
import { SkillShowVo } from 'com/game/RoundFight/vo/SkillShowVo';
import type { BattleReportRoleVO } from 'com/zkProtocol/fight';
import { EventDispatcher, timerDungoen } from 'engine';
import { type BattleEventName, BattleVisionEvent } from '../constant/BattleVisionEvent';
import { Camp, RoleType, ShieldOp } from '../constant/codes';
import { BattleVisionControl } from '../control/BattleVisionControl';
import type { RoundFightBuffVisionEffectVO, RoundFightBuffVisionExistVO, SkillResultVisionVO } from './actionParts';
import {
  RoundFightBuffVisionMarkKindVO,
  RoundFightBuffVisionMarkUniqueVO,
  type RoundFightBuffVisionMarkVO,
} from './buffMarks';
import { lookOf } from './unitLooks';

const FULL_RATE = 10_000;
const HERO_SKILL_EFFECT = 5;
const MAIN_STATION = 1;
/** The alliance's two bosses have a bar of their own across the screen. */
const DUNGEONS_WITHOUT_ENEMY_BARS = [4, 13];

type Outcome = SkillResultVisionVO | RoundFightBuffVisionEffectVO;

/** The state of one unit while a fight is played. Its view follows the events that it raises. */
export class BattleUnitVO extends EventDispatcher<BattleEventName> {
  camp = 0;
  stationId = 0;
  roleType = 0;
  /** Of a summon: the station of its host. */
  bindStationId = 0;
  /** Its row in the table of its role type. */
  configId = 0;
  roleName = '';
  quality = 0;
  atkType = 0;
  level = 0;
  starLevel = 0;
  battleScore = 0;
  roleSpineId = 0;
  /** Figure of the martial soul, 0 for none. */
  dezarSpineId = 0;
  hp = 0;
  hpMax = 0;
  anger = 0;
  soul = 0;
  shield = 0;
  showAnger = false;
  showSoul = false;
  /** Buff id → the buffs of that id, oldest first. */
  buffIdMap: Map<number, RoundFightBuffVisionExistVO[]> | null = null;
  heroskillList: SkillShowVo[] = [];
  /** The icons over the unit, oldest first. */
  buffMarkList: RoundFightBuffVisionMarkVO[] | null = null;
  private _isAlive = false;

  static GetVOFromBattleReportRoleVO(role: BattleReportRoleVO, playerName: string): BattleUnitVO {
    const unit = new BattleUnitVO();
    unit.camp = role.camp;
    unit.stationId = role.stationId;
    unit.bindStationId = role.bindStationId;
    unit.roleType = role.roleType;
    unit.configId = role.configId;
    unit.level = role.level;
    unit.starLevel = role.starLevel;
    unit.showAnger = role.showAnger;
    unit.showSoul = role.showSoul;
    unit.battleScore = role.battleScore.toNumber();
    unit.hp = role.hp.toNumber();
    unit.hpMax = role.hpMax.toNumber();
    unit.anger = role.anger;
    unit.soul = role.soul;
    unit.isAlive = unit.hp > 0;
    unit.heroskillList = Array.from(role.heroSkillMap.keys(), (id) => new SkillShowVo(id, HERO_SKILL_EFFECT));

    const look = lookOf(role, playerName);
    unit.roleName = look.name ?? '';
    unit.quality = look.quality ?? 0;
    unit.atkType = look.atkType ?? 0;
    unit.roleSpineId = look.spineId ?? 0;
    unit.dezarSpineId = look.dezarSpineId ?? 0;
    return unit;
  }

  get isSelf(): boolean {
    return this.camp === Camp.OWN;
  }
  get isAlive(): boolean {
    return this._isAlive;
  }
  set isAlive(isAlive: boolean) {
    this._isAlive = isAlive;
  }
  IsAlive(): boolean {
    return this._isAlive;
  }
  GetOnlyId(): number {
    return 10 * this.camp + this.stationId;
  }

  get needShowHeadView(): boolean {
    if (this.roleType !== RoleType.PLAYER && this.roleType !== RoleType.MONSTER) return false;
    return this.isSelf || !DUNGEONS_WITHOUT_ENEMY_BARS.includes(DungeonControl.ins.curDungeonType);
  }

  GetHpRate(): number {
    return rate(this.hp, this.hpMax);
  }
  GetShieldRate(): number {
    return rate(this.shield, this.hpMax);
  }
  GetAngerRate(): number {
    return rate(this.anger, RoundRoleConst.ANGER_MAX);
  }
  GetSoulRate(): number {
    return rate(this.soul, RoundRoleConst.SOUL_MAX);
  }

  /** Takes a hit of a skill; `source` is its user. */
  SyncSkillResult(result: SkillResultVisionVO, source: BattleUnitVO | null = null) {
    const { hurtType, counterBackHurt } = result;
    this.applyShieldOp(result);
    this.ChangeHp(hurtType, result.hurt, result.realHurt, result.subCure);
    if (counterBackHurt !== 0 && source) {
      if (hurtType?.includes(DamageType.COUNTER)) hurtType.splice(hurtType.indexOf(DamageType.COUNTER), 1);
      source.ChangeHp(hurtType, counterBackHurt, 0);
    }
    this.applyGauges(result);
  }

  SyncBuffResult(effect: RoundFightBuffVisionEffectVO) {
    const { effectDelay, hurt, realHurt } = effect;
    if (effectDelay > 0) {
      effect.effectDelay = 0;
      timerDungoen.once(effectDelay, this, this.SyncBuffResult, [effect], false);
      return;
    }
    if (effect.hpMax > 0) this.ChangeHpMax(effect.hpMax);
    if (effect.hp > 0) this.SetHp(effect.hp);
    this.applyShieldOp(effect);
    // Only the living are healed, and a revival may bring its hit points as a heal.
    if (effect.isRebirth) this.isAlive = true;
    if (hurt || realHurt) this.ChangeHp(effect.hurtType, hurt, realHurt, effect.subCure);
    if (effect.cureToSource > 0) {
      const owner = BattleVisionControl.ins.GetModel().GetRole(effect.sourceCamp, effect.sourceStation);
      owner?.ChangeHp(DamageType.PRESET_CURE, effect.cureToSource, 0);
    }
    if (effect.isRebirth) this.revive();
    this.applyGauges(effect);
    this.event(BattleVisionEvent.ROLE_BUFF_EFFECT, effect.buffId);
  }

  /** The passives of a report change nothing by themselves; their effects follow as records of their own. */
  TriggerPassive(_passive: unknown) {}

  /** `hurt` is shown; `realHurt`, when below 0, is applied in its place. */
  ChangeHp(hurtType: readonly number[] | null, hurt: number, realHurt: number, subCure = 0) {
    const shown = hurt || realHurt;
    const change = this.absorb(realHurt < 0 ? realHurt : hurt);
    if (change > 0 && !this.isAlive) return;
    const cure = this.isAlive ? Math.max(subCure, 0) : 0;
    if (change !== 0 || cure > 0) this.moveHp(change, cure, shown);
    if (hurtType) this.event(BattleVisionEvent.ROLE_FLY_NUMBER, [shown, hurtType]);
    if (cure > 0) this.event(BattleVisionEvent.ROLE_FLY_NUMBER, [cure, DamageType.PRESET_CURE, false]);
  }

  /** Never kills. */
  SetHp(hp: number) {
    this.hp = hp;
    this.event(BattleVisionEvent.ROLE_CHANGE_HP);
  }

  ChangeHpMax(hpMax: number) {
    this.hpMax = hpMax;
    if (this.hp > hpMax) this.SetHp(hpMax);
    this.event(BattleVisionEvent.ROLE_CHANGE_HP_MAX);
  }

  SetShield(amount: number) {
    this.shield = amount;
    this.event(BattleVisionEvent.ROLE_CHANGE_SHIELD);
  }

  /** A loss is only shown: the damage that causes it takes it off. */
  ChangeShield(delta: number) {
    if (delta > 0) this.shield += delta;
    this.event(BattleVisionEvent.ROLE_FLY_NUMBER, [delta, DamageType.PRESET_LOSE_SHIELD]);
    this.event(BattleVisionEvent.ROLE_CHANGE_SHIELD);
  }

  ChangeAnger(delta: number) {
    this.anger = within(this.anger + delta, RoundRoleConst.ANGER_MAX);
    this.event(BattleVisionEvent.ROLE_CHANGE_ANGER);
    BattleVisionControl.ins.event(BattleVisionEvent.ROLE_CHANGE_ANGER);
  }

  ChangeSoul(delta: number) {
    this.soul = within(this.soul + delta, RoundRoleConst.SOUL_MAX);
    this.event(BattleVisionEvent.ROLE_CHANGE_SOUL);
    BattleVisionControl.ins.event(BattleVisionEvent.ROLE_CHANGE_SOUL);
  }

  /** A new buff, or new layers of one that the unit has. */
  AddBuff(buff: RoundFightBuffVisionExistVO) {
    this.buffIdMap ??= new Map();
    const buffs = this.buffIdMap.get(buff.buffId) ?? [];
    this.buffIdMap.set(buff.buffId, buffs);
    const index = this.GetUniqueBuffIndex(buff.uniqueId, buffs);
    if (index < 0) {
      buffs.push(buff);
      this.event(BattleVisionEvent.ROLE_ADD_UNIQUE_BUFF, buff);
    } else if (buffs[index].buffLayer !== buff.buffLayer) {
      buffs[index] = buff;
      this.event(BattleVisionEvent.ROLE_BUFF_LAYER_CHANGED, buff);
    }

    const row = BuffCfgObj.ins.getBuffCfg(buff.buffId);
    if (!row) return;
    this.buffMarkList ??= [];
    if (row.buffKind > 0) this.kindMark(row.buffKind).AddMemberBuff(buff.uniqueId);
    if (row.buffUniqueType > 0) {
      const mark = this.uniqueMark(row.buffUniqueType, row.uniqueBuffLayer === 1);
      mark.SetLayer(buff.buffLayer);
      mark.event(BattleVisionEvent.UNIQUE_BUFF_LAYER_CHANGED, buff.buffLayer);
    }
  }

  RemoveBuff(buffId: number, uniqueId: number) {
    const buffs = this.buffIdMap?.get(buffId) ?? [];
    const index = this.GetUniqueBuffIndex(uniqueId, buffs);
    if (index < 0) return;
    const [buff] = buffs.splice(index, 1);
    this.event(BattleVisionEvent.ROLE_REMOVE_UNIQUE_BUFF, buff);

    const row = BuffCfgObj.ins.getBuffCfg(buffId);
    if (!row) return;
    const kindMark = this.GetBuffByKind(row.buffKind);
    kindMark?.RemoveMemberBuff(uniqueId);
    if (kindMark && !kindMark.HasMember()) this.removeMark(kindMark);
    const uniqueMark = this.GetBuffByUniqueType(row.buffUniqueType);
    if (uniqueMark) this.removeMark(uniqueMark);
  }

  GetUniqueBuffIndex(uniqueId: number, buffs: readonly RoundFightBuffVisionExistVO[]): number {
    return buffs.findIndex((buff) => buff.uniqueId === uniqueId);
  }
  GetBuffKinds(): RoundFightBuffVisionMarkVO[] | null {
    return this.buffMarkList;
  }
  HasBuffKind(kind: number): boolean {
    return this.GetBuffByKind(kind) !== null;
  }
  GetBuffByKind(kind: number): RoundFightBuffVisionMarkKindVO | null {
    const marks = this.buffMarkList?.filter((mark) => mark instanceof RoundFightBuffVisionMarkKindVO);
    return marks?.find((mark) => mark.buffKind === kind) ?? null;
  }
  GetBuffByUniqueType(type: number): RoundFightBuffVisionMarkUniqueVO | null {
    const marks = this.buffMarkList?.filter((mark) => mark instanceof RoundFightBuffVisionMarkUniqueVO);
    return marks?.find((mark) => mark.buffUniqueType === type) ?? null;
  }

  /** What is left of a change once the shield has taken its part. */
  private absorb(change: number): number {
    if (change >= 0 || this.shield <= 0) return change;
    const left = this.shield + change;
    this.SetShield(Math.max(left, 0));
    return Math.min(left, 0);
  }

  private moveHp(change: number, cure: number, shown: number) {
    const control = BattleVisionControl.ins;
    const before = this.hp;
    this.hp = within(before + change + cure, this.hpMax);
    if (RoundFightUtil.showPrint)
      console.log(`unit ${this.camp}_${this.stationId}: hp ${before} → ${this.hp} by ${change + cure}`);
    if (!this.isSelf && change < 0) control.SummarizeEnemeyHurt(shown);
    control.event(this.isSelf ? BattleVisionEvent.SELF_CHANGE_HP : BattleVisionEvent.ENEMY_CHANGE_HP);
    if (this.isAlive && this.hp <= 0) {
      this.isAlive = false;
      this.event(BattleVisionEvent.ROLE_DEAD, this);
      control.GetModel().OnRoleDead(this);
    }
    this.event(BattleVisionEvent.ROLE_CHANGE_HP);
  }

  private revive() {
    const control = BattleVisionControl.ins;
    this.isAlive = true;
    control.GetModel().OnRoleRebirth(this);
    if (!this.isSelf) control.event(BattleVisionEvent.ENEMY_CHANGE_HP);
    this.event(BattleVisionEvent.ROLE_REBIRTH);
  }

  private applyShieldOp({ shieldOp, shieldChange }: Outcome) {
    if (shieldOp === ShieldOp.SET) this.SetShield(shieldChange);
    else if (shieldOp === ShieldOp.ADD) this.ChangeShield(shieldChange);
    else if (shieldOp === ShieldOp.SUBTRACT) this.ChangeShield(-shieldChange);
  }

  private applyGauges({ anger, soul }: Outcome) {
    if (!this.isAlive) return;
    if (anger !== 0) this.ChangeAnger(anger);
    if (soul !== 0) this.ChangeSoul(soul);
  }

  private kindMark(kind: number): RoundFightBuffVisionMarkKindVO {
    const known = this.GetBuffByKind(kind);
    if (known) return known;
    const mark = new RoundFightBuffVisionMarkKindVO();
    mark.SetKind(kind);
    this.addMark(mark);
    return mark;
  }

  private uniqueMark(type: number, showLayer: boolean): RoundFightBuffVisionMarkUniqueVO {
    const known = this.GetBuffByUniqueType(type);
    if (known) return known;
    const mark = new RoundFightBuffVisionMarkUniqueVO();
    mark.SetUniqueType(type, showLayer);
    this.addMark(mark);
    return mark;
  }

  private addMark(mark: RoundFightBuffVisionMarkVO) {
    this.buffMarkList?.push(mark);
    this.announceMarks();
  }

  private removeMark(mark: RoundFightBuffVisionMarkVO) {
    this.buffMarkList?.splice(this.buffMarkList.indexOf(mark), 1);
    this.announceMarks();
  }

  private announceMarks() {
    this.event(BattleVisionEvent.ROLE_VISION_MARK_BUFF_CHANGED);
    if (this.stationId === MAIN_STATION)
      BattleVisionControl.ins.event(BattleVisionEvent.MAIN_ROLE_BUFF_KIND_CHANGED, this);
  }
}

/** Parts in 10,000, rounded up so that a last hit point still shows. */
function rate(value: number, max: number): number {
  return max > 0 ? Math.ceil((value * FULL_RATE) / max) : 0;
}

function within(value: number, max: number): number {
  return Math.max(0, Math.min(value, max));
}
