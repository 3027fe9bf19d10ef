import { BattleMapConst } from 'com/game/battleVision/constant/BattleMapConst';
import { Camp, ShieldOp } from 'com/game/battleVision/constant/codes';
import { DamageType } from 'com/game/RoundFight/constant/DamageType';
import { RoundRoleConst } from 'com/game/RoundFight/constant/RoundRoleConst';
import type { RoundFightModel } from 'com/game/RoundFight/model/RoundFightModel';
import { clamp } from 'com/game/RoundFight/util/numbers';
import type { RoundFightActionVO } from 'com/game/RoundFight/vo/RoundFightActionVO';
import type { RoundFightBuffLogicEffectVO as Effect } from 'com/game/RoundFight/vo/RoundFightBuffLogicEffectVO';
import type { RoundFightBuffLogicExistVO as Buff } from 'com/game/RoundFight/vo/RoundFightBuffLogicExistVO';
import type { RoundRoleVO as Role } from 'com/game/RoundFight/vo/RoundRoleVO';
import type { SkillResultVO } from 'com/game/RoundFight/vo/SkillResultVO';
import {
  BattleReportActionVO,
  BattleReportBuffEffectVO,
  BattleReportBuffVO,
  BattleReportSkillResultVO,
  BattleUnitInfo,
  BattleUnitReport,
} from 'com/zkProtocol/fight';
import { make, toLong } from '../../game/make';

/** In `hurt` and `realHurt` of a skill's result: it is no hit. */
const NO_HIT = -1;

/** A fighter as the playback will have it at this point of the report. */
class Unit {
  hp: number;
  hpMax: number;
  shield = 0;
  /** The rules give anger also to the dead; the playback learns of it when they rise. */
  anger: number;
  shownAnger: number;
  /** A shield that real damage has cost it in the playback, though not in the rules. */
  owedShield = 0;
  /** By unique id. */
  readonly layers = new Map<number, number>();
  /** For the brief. */
  readonly totals = { damage: 0, cure: 0, injure: 0 };

  constructor(readonly role: Role) {
    this.hp = role.hp;
    this.hpMax = role.hpMax;
    this.anger = this.shownAnger = role.anger;
  }

  /** Takes a hit or a heal, and gives `realHurt` for the wire: there it has to get through the shield first. */
  change(source: Unit | undefined, hurt: number, realHurt = 0, subCure = 0): number {
    const change = realHurt < 0 ? realHurt : hurt;
    const absorbed = clamp(-change, 0, this.shield);
    const bypassed = realHurt < 0 ? this.shield : 0;
    this.shield -= bypassed || absorbed;
    this.owedShield += bypassed;
    if (this.hp > 0) {
      this.hp = clamp(this.hp + change + (bypassed ? 0 : absorbed) + subCure, 0, this.hpMax);
      if (source) source.totals[change < 0 ? 'damage' : 'cure'] += Math.abs(change);
      this.totals.injure += Math.max(0, -change);
      this.totals.cure += subCure;
    }
    return Math.max(0, -change) + bypassed;
  }

  /** Gives the change for the wire. */
  changeAnger(change: number): number {
    const before = this.shownAnger;
    this.anger = clamp(this.anger + change, 0, RoundRoleConst.ANGER_MAX);
    if (this.hp > 0) this.shownAnger = this.anger;
    return this.shownAnger - before;
  }

  /** An effect without a buff changes values silently. */
  restoreShield(effects: BattleReportBuffEffectVO[]) {
    if (!this.owedShield) return;
    this.shield = this.owedShield;
    this.owedShield = 0;
    const effect = effectOn(this, this);
    effect.shieldOp = ShieldOp.SET;
    effect.shieldChange = toLong(this.shield);
    effects.push(effect);
  }

  /** Notes that it has so many layers of a buff, or with 0 that it has lost it, and gives the entry that says so. */
  tellBuff({ uniqueId, buffId }: Buff, layer: number): BattleReportBuffVO {
    this.layers.set(uniqueId, layer);
    const told = new BattleReportBuffVO();
    told.buffOnlyId = toLong(uniqueId);
    told.buffId = buffId;
    told.buffLayer = layer;
    told.effectCamp = this.role.camp;
    told.effectStation = this.role.stationId;
    return told;
  }
}

/** Turns the records of the rules into the entries of a report, and makes up for where the playback counts otherwise. */
export class Reporter {
  private readonly units: Map<Role, Unit>;
  private turnOfLastCast = 0;

  constructor(private readonly model: RoundFightModel) {
    this.units = new Map(model.roles.map((role) => [role, new Unit(role)]));
  }

  /** In the order of the playback, since each step reads what those before it have left. */
  tell(record: RoundFightActionVO): BattleReportActionVO {
    const action = new BattleReportActionVO();
    const caster = this.unitOf(this.model.GetRole(record.sourceRoleCamp, record.sourceRoleStation));
    action.ringIndex = record.ringIndex;
    action.turnIndex = record.turnIndex;
    action.actionType = this.actionTypeOf(record);
    action.sourceRoleCamp = caster?.role.camp ?? 0;
    action.sourceRoleStation = caster?.role.stationId ?? 0;
    action.skillId = record.skillCfg?.id ?? 0;
    action.earlyPassiveSkill = [];
    action.endPassiveSkill = [];

    action.earlyAddBuff = this.added(record.earlyAddBuff);
    action.earlyTurnEffectList = this.effects(record.earlyEffectBuff);
    action.earlyRemoveBuffs = this.removed(record.earlyRemoveBuff);
    action.skillResultList = this.results(record.skillResultList, caster);
    const shields: BattleReportBuffEffectVO[] = [];
    action.endAddBuff = this.added(record.endAddBuff);
    for (const unit of this.units.values()) {
      unit.restoreShield(shields);
      // The rules file nothing for a further layer, and the playback adds before it removes.
      for (const buff of unit.role.buffList) {
        if (unit.layers.get(buff.uniqueId) !== buff.layer) action.endAddBuff.push(unit.tellBuff(buff, buff.layer));
      }
    }
    action.endTurnEffectList = this.effects(record.endEffectBuff, shields);
    action.endRemoveBuffs = this.removed(record.endRemoveBuff?.filter((buff) => !isHeldAgain(buff)));
    return action;
  }

  totalsOf(camp: number): BattleUnitReport[] {
    const units = [...this.units.values()].filter(({ role }) => role.camp === camp);
    return units.map(({ role: { stationId, roleType, configId, skinId, level }, totals }) =>
      make(BattleUnitReport, {
        battleUnitInfo: make(BattleUnitInfo, { camp, stationId, roleType, configId, skinId, level }),
        damage: toLong(totals.damage),
        cure: toLong(totals.cure),
        injure: toLong(totals.injure),
      }),
    );
  }

  /** What a delegate does is told of the fighter that it is bound to. */
  private unitOf(role?: Role): Unit | undefined {
    return role && this.units.get(role.delegateTarget ?? role);
  }

  private actionTypeOf({ skillCfg, turnIndex, sourceRoleCamp }: RoundFightActionVO): number {
    if (sourceRoleCamp === Camp.DELEGATE) return BattleMapConst.ACTIONTYPE_ASSIST;
    const isRepeated = skillCfg && this.turnOfLastCast === turnIndex;
    if (skillCfg) this.turnOfLastCast = turnIndex;
    return isRepeated ? BattleMapConst.ACTIONTYPE_DOUBLE_HIT : BattleMapConst.ACTIONTYPE_NORMAL;
  }

  private results(results: readonly SkillResultVO[] | null, caster?: Unit): BattleReportSkillResultVO[] {
    const told: BattleReportSkillResultVO[] = [];
    for (const result of results ?? []) {
      const role = this.model.GetRole(result.effectRoleCamp, result.effectRoleStationId);
      const unit = role && this.units.get(role);
      if (unit) told.push(tellResult(result, unit, caster));
    }
    return told;
  }

  private effects(effects: readonly Effect[] | null, told: BattleReportBuffEffectVO[] = []) {
    for (const effect of effects ?? []) {
      const unit = this.units.get(effect.effectRole);
      if (unit) told.push(this.effect(effect, unit));
      unit?.restoreShield(told);
    }
    return told;
  }

  private effect(effect: Effect, unit: Unit): BattleReportBuffEffectVO {
    const { hurt, realHurt, subCure, hp, hpMax, addShield, sourceRole } = effect;
    const source = this.unitOf(sourceRole);
    const isHit = hurt < 0 || realHurt < 0;
    const stolen = sourceRole.IsDelegateRole() ? 0 : effect.cureToSource;
    unit.hpMax = hpMax || unit.hpMax;
    unit.hp = hp || unit.hp;
    unit.shield += Math.max(0, addShield);

    const told = effectOn(unit, source ?? unit);
    told.buffId = effect.buffId;
    told.hpMax = toLong(hpMax);
    told.hp = toLong(hp);
    told.isRebirth = effect.isRebirth && hp > 0;
    told.shieldOp = addShield > 0 ? ShieldOp.ADD : ShieldOp.NONE;
    told.shieldChange = toLong(addShield);
    told.hurt = toLong(isHit ? -(hurt || realHurt) : 0);
    told.realHurt = toLong(unit.change(source, hurt, realHurt, subCure));
    told.cure = toLong(isHit ? subCure : hurt);
    told.hurtType = hurtTypes(effect.hurtType, isHit);
    told.cureToSource = toLong(stolen);
    source?.change(source, stolen);
    told.anger = unit.changeAnger(unit.hp > 0 ? effect.anger : 0);
    return told;
  }

  private added(buffs: readonly Buff[] | null): BattleReportBuffVO[] {
    return buffs?.map((buff) => this.units.get(buff.effectRole)?.tellBuff(buff, buff.layer)).filter((it) => !!it) ?? [];
  }

  private removed(buffs?: readonly Buff[] | null): BattleReportBuffVO[] {
    return buffs?.map((buff) => this.units.get(buff.effectRole)?.tellBuff(buff, 0)).filter((it) => !!it) ?? [];
  }
}

function tellResult(result: SkillResultVO, unit: Unit, caster?: Unit): BattleReportSkillResultVO {
  const { hurt, realHurt, subCure } = result;
  const isHit = hurt < 0 || realHurt < 0;
  const lost = unit.change(caster, hurt, realHurt, subCure);
  const told = new BattleReportSkillResultVO();
  told.effectCamp = unit.role.camp;
  told.effectStation = unit.role.stationId;
  told.hurt = toLong(isHit ? -(hurt || realHurt) : NO_HIT);
  told.realHurt = toLong(isHit ? lost : NO_HIT);
  told.cure = toLong(isHit ? subCure : hurt);
  told.hurtType = hurtTypes(result.hurtType, isHit);
  told.anger = unit.changeAnger(result.anger);
  return told;
}

const isHeldAgain = ({ effectRole, uniqueId }: Buff) => effectRole.buffList.some((buff) => buff.uniqueId === uniqueId);

/** A hit without a type of its own flies as an ordinary one. */
function hurtTypes(codes: readonly number[] | null | undefined, isHit: boolean): number[] {
  return codes?.length ? [...codes] : isHit ? [DamageType.NORMAL] : [];
}

function effectOn({ role }: Unit, source: Unit): BattleReportBuffEffectVO {
  const effect = new BattleReportBuffEffectVO();
  effect.effectCamp = role.camp;
  effect.effectStation = role.stationId;
  effect.sourceCamp = source.role.camp;
  effect.sourceStation = source.role.stationId;
  return effect;
}
