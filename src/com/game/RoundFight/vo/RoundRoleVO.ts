/*
 * Holds the state of one fighter during a battle and applies to it what skills and buffs produce.
 * Skill results enter through SyncSkillResult and buff effects through SyncBuffEffect; both send
 * damage and healing through ChangeHp and return a Reaction that tells what happened. Buffs come
 * in through AddBuff and leave through RemoveBuff, and the state flags that decide whether the
 * fighter can act or cast are recomputed from the buff list. The trigger methods walk the passive
 * skills and buffs while these may change under them. The remaining queries supply bonuses,
 * reductions and chances for an attacker or a defender.
 */
import { BuffCfgObj } from 'ResourceSystem/data/BuffCfgObj';
import { skillRow } from 'ResourceSystem/data/skillRows';
import { wholeNumber } from 'com/utils/toolkit/cells';
import { BuffConst } from '../constant/BuffConst';
import { ANY_ATTACK, Purpose, SkillType, Timing, WHOLE } from '../constant/codes';
import { DamageType } from '../constant/DamageType';
import { RoundRoleConst } from '../constant/RoundRoleConst';
import { fightModel } from '../control/RoundFightControl';
import type { PointArgs } from '../model/DynamicTriggerModel';
import { happens } from '../util/chance';
import { complain } from '../util/complain';
import {
  describeAttributes,
  describeRole,
  describeSkillResult,
  describeSkills,
  describeState,
  logEffect,
} from '../util/fightLog';
import { nextPlace, remove } from '../util/lists';
import { clamp } from '../util/numbers';
import { RoundFightUtil } from '../util/RoundFightUtil';
import { ActiveSkillVO } from './ActiveSkillVO';
import type { BaseSkillVO } from './BaseSkillVO';
import { PassiveSkillVO } from './PassiveSkillVO';
import type { RolePropertyContainer } from './RolePropertyContainer';
import { RoleSyncReactionVO as Reaction } from './RoleSyncReactionVO';
import type { RoundFightBuffLogicEffectVO } from './RoundFightBuffLogicEffectVO';
import {
  RoundFightBuffLogicExistVO as Buff,
  RoundFightBuffLogicResistVO,
  RoundFightBuffLogicStrengthSkillDamageVO,
  RoundFightBuffLogicStrengthSkillRatioVO,
  RoundFightBuffLogicTransSufferVO,
} from './RoundFightBuffLogicExistVO';
import { RoundRoleBaseVO } from './RoundRoleBaseVO';
import type { SkillResultVO } from './SkillResultVO';

type HurtTypes = readonly number[] | null | undefined;

/** The `uniqueType` of a buff's row: which buff a new one ends. */
const Unique = { OF_KIND: 1, OF_ID: 2 } as const;

/** How attribute names begin, by profession. */
const PROFESSIONS: readonly (string | undefined)[] = [undefined, 'WARRIOR', 'ASSASSIN', 'WIZARD', 'TANK', 'ASSIST'];

/** Kinds of buff with an attribute "<kind>_RESISTANCE". Other harmful ones meet the least resistance there is. */
const RESISTED_KINDS: readonly string[] = ['BURN', 'BLEED', 'POISON', 'DIZZY', 'FROZEN', 'SILENCE'];
const LEAST_RESISTANCE = 1;

/** A fighter: its skills, what hits and buffs do to it, and how it answers them. */
export class RoundRoleVO extends RoundRoleBaseVO {
  /** Of a delegate: the fighter whose numbers it uses. */
  delegateTarget?: RoundRoleVO;
  /** Groups and replacements that are being added, so that one which names itself comes to an end. */
  private readonly skillsBeingAdded: number[] = [];

  /** The last step in making a fighter, once it has its attributes and skills. */
  getReady(hpPercent = WHOLE, angerBonus = 0) {
    // Passives are sorted here because skills are appended in the order they are learned, while
    // the trigger loops run in list order.
    this.SortPassiveSkill();
    // Rounding up means that a small positive percentage of a positive maximum still leaves at
    // least 1 hp.
    this.hp = Math.ceil((this.hpMax * hpPercent) / WHOLE);
    this.anger = RoundRoleConst.ANGER_INIT + angerBonus;
    this.shield = this.hpLostTotal = this.damageInTurn = 0;
  }

  /**
   * False here. SyncSkillResult leaves its attack and hit counters alone when the source answers
   * true.
   */
  IsDelegateRole(): boolean {
    return false;
  }

  /** Nobody stands at station 0. */
  opponentAt(stationId: number): RoundRoleVO | undefined {
    return stationId ? fightModel().GetRole(this.campOpposite, stationId) : undefined;
  }

  /**
   * Learns a skill according to the type in its row. Groups and replacements hold no skill of
   * their own but lead back here for their members. An id without a row, or one that is still
   * being added further up the call chain, is ignored.
   */
  AddSkill(skillId: number, creator: RoundRoleVO, level = 1) {
    const row = skillRow(skillId);
    if (!row || this.skillsBeingAdded.includes(skillId)) return;
    const learn = <Skill extends BaseSkillVO>(skill: Skill) => {
      skill.SetData(skillId, level, creator, this);
      return skill;
    };
    // Pushed before the recursion and popped after it, so the list holds just the chain of ids in
    // progress. The same skill can therefore be added again later, once this call is done.
    this.skillsBeingAdded.push(skillId);
    switch (row.type) {
      case SkillType.NORMAL_ATTACK:
        // There is one slot for the normal attack: a second one overwrites the data of the
        // existing object, whereas active and passive skills pile up in their lists.
        this.normalAttackSkillVO = learn(this.normalAttackSkillVO ?? new ActiveSkillVO());
        break;
      case SkillType.ACTIVE:
        this.skillActiveList.push(learn(new ActiveSkillVO()));
        break;
      case SkillType.PASSIVE:
        this.skillPassiveList.push(learn(new PassiveSkillVO()));
        break;
      case SkillType.GROUP:
        for (const member of row.skillGroup) this.AddSkill(wholeNumber(member), creator, level);
        break;
      case SkillType.REPLACEMENT:
        // The first id of an entry is the skill to give up and the rest are its successors:
        // "12_34|56" becomes 12, 34 and 56, so 12 goes and 34 and 56 come.
        for (const entry of row.skillReplace) this.ChangeSkill(entry.split(/[_|]/).map(wholeNumber));
    }
    this.skillsBeingAdded.pop();
  }

  /**
   * The type in the skill's row decides where to look, and GetSkill supplies the object to take
   * out. If an id is held twice, one copy goes.
   */
  RemoveSkill(skillId: number) {
    const type = skillRow(skillId)?.type;
    if (type === SkillType.NORMAL_ATTACK) this.normalAttackSkillVO = undefined;
    else remove(type === SkillType.ACTIVE ? this.skillActiveList : this.skillPassiveList, this.GetSkill(skillId));
  }

  /** Gives up the first skill for the others, if it has that one. */
  ChangeSkill([oldId, ...newIds]: readonly number[]) {
    if (newIds.length === 0 || !this.GetSkill(oldId)) return;
    // The old skill must go first. A new normal attack would reuse the old one's slot, and
    // removing the old one afterwards would empty that slot.
    this.RemoveSkill(oldId);
    // Successors start at the default level 1 with this fighter as their creator, whatever the old
    // skill had.
    for (const id of newIds) this.AddSkill(id, this);
  }

  GetSkill(skillId: number): BaseSkillVO | undefined {
    const skills = [this.normalAttackSkillVO, ...this.skillActiveList, ...this.skillPassiveList];
    return skills.find((skill) => skill?.skillId === skillId);
  }

  /**
   * Lower ids come first and so trigger first. A passive learned after this call stays at the end
   * of the list until the next sort.
   */
  SortPassiveSkill() {
    this.skillPassiveList.sort((a, b) => a.skillId - b.skillId);
  }

  /** Chooses what to cast in its turn. */
  CasterSkill(): ActiveSkillVO | undefined {
    // The first active skill in list order that can be released wins. Silence rules out active
    // skills only, so a silenced fighter still falls back on its normal attack.
    const active = this.isSilence ? undefined : this.skillActiveList.find((skill) => skill.CanRelease());
    const skill = active ?? this.normalAttackSkillVO;
    // The id is stored for a normal attack too, despite the field's name. With no skill to cast,
    // the former id stays.
    if (skill) this.lastActiveSkillId = skill.skillId;
    return skill;
  }

  /**
   * Silence is absent on purpose of the rule: it limits the choice in CasterSkill but does not
   * cost the turn.
   */
  CanAct(): boolean {
    return this.IsAlive() && !this.isDizzy && !this.isFrozen;
  }
  PushTurnStep() {
    this.turnPosition += Math.trunc(this.speed);
  }
  ResetTurnPosition() {
    this.turnPosition = 0;
  }

  /** Negative amounts hurt, positive ones heal. Real damage passes the shield. Only a rebirth helps the dead. */
  ChangeHp(hurt: number, realHurt = 0, hurtType?: HurtTypes, subCure = 0): Reaction {
    const reaction = Reaction.of(this);
    // The shield is charged before anything else, even when real damage then decides the change.
    const pastShield = this.absorb(hurt, reaction);
    // Real damage takes the place of the ordinary amount and is not added to it. With no shield,
    // hurt -30 and realHurt -50 change hp by -50, not -80.
    const change = realHurt < 0 ? realHurt : pastShield;
    const before = this.hp;
    if (!this.IsAlive() && change > 0) return reaction;

    // The recovery counts in the same step as the hit, so it can save a fighter: 40 hp, a change
    // of -50 and a subCure of 20 leave 10. It is judged by whether the fighter was alive before
    // the hit.
    const recovered = this.IsAlive() ? Math.max(0, subCure) : 0;
    this.hp = clamp(before + change + recovered, 0, this.hpMax);
    reaction.hpChange = change !== 0 && this.hp !== before;
    if (change < 0) {
      // Adding the recovery back records the loss before healing. In the case of 40 hp, -50 and 20
      // recovered, that is 40 - 10 + 20 = 50.
      this.hpLostTotal += before - this.hp + recovered;
      reaction.hpLose = true;
    } else if (change > 0 && !DamageType.ContainSecondaryCure(hurtType)) {
      reaction.getCure = true;
      // This is the healing offered, not the hp gained: a cure of 50 at 90 of 100 hp reports 50
      // although hp rises by 10. Secondary cures are not reported at all.
      reaction.cureValue = change;
    }
    reaction.beCritical = DamageType.ContainDamageType(hurtType, DamageType.CRITICAL);
    if (!this.IsAlive()) {
      // The death is counted before the fight model is told, so whatever the model does in
      // response sees the new deadCount.
      this.Dead();
      reaction.dead = true;
      fightModel().OnRoleDeadOrRebirth(this);
    }
    return reaction;
  }

  AddShield(amount: number) {
    this.shield += amount;
  }
  /**
   * Anger is held between 0 and ANGER_MAX; what goes beyond either end is lost.
   */
  ChangeAnger(change: number) {
    this.anger = clamp(this.anger + change, 0, RoundRoleConst.ANGER_MAX);
  }

  Dead() {
    this.deadCount++;
  }
  /**
   * Only buffs that AddBuff marked with startEverlast survive death, which are the everlasting
   * ones given at the BEGIN timing.
   */
  OnDead() {
    this.endBuffs(fightModel().curTiming, (buff) => !buff.startEverlast);
  }

  SyncSkillResult(result: SkillResultVO, source: RoundRoleVO): Reaction {
    const { anger, hurt, realHurt, hurtType, subCure } = result;
    const reaction = Reaction.of(this);
    if (anger) this.ChangeAnger(anger);
    if (hurt || realHurt) reaction.CombineReaction(this.ChangeHp(hurt, realHurt, hurtType, subCure));
    reaction.counter = result.counterBackHurt !== 0;
    reaction.block = result.block;

    const type = skillRow(result.skillId)?.type ?? 0;
    // A result whose source is this fighter counts as an attack made, one from another fighter as
    // a hit taken. Results from a delegate count as neither.
    if (!source.IsDelegateRole()) {
      if (source === this) this.countAttack(type, reaction);
      else this.countHit(type, reaction);
    }
    if (RoundFightUtil.showPrint) reaction.desc = describeSkillResult(this, source, result);
    return reaction;
  }

  SyncBuffEffect(effect: RoundFightBuffLogicEffectVO): [own: Reaction, ofSource: Reaction] {
    const { sourceRole, hurt, realHurt, hurtType, cureToSource } = effect;
    const own = Reaction.of(this);
    const ofSource = Reaction.of(sourceRole);
    own.sheildGet = effect.addShield > 0;
    // The shield is added before the damage, so a buff effect that brings both has its own shield
    // absorb its own hit.
    if (own.sheildGet) this.AddShield(effect.addShield);
    own.block = effect.block;
    if (hurt || realHurt) {
      own.CombineReaction(this.ChangeHp(hurt, realHurt, hurtType, effect.subCure));
      own.dotHurt = DamageType.ContainDot(hurtType);
      // The source learns that it scored a critical hit from what this fighter's ChangeHp found in
      // the damage types.
      ofSource.doCritical = own.beCritical;
    }
    if (cureToSource && sourceRole.IsAlive()) {
      ofSource.CombineReaction(sourceRole.ChangeHp(cureToSource, 0, effect.cureToSourceHurtType));
    }
    // This sets hp outright instead of changing it, and 0 means the effect sets nothing. It must
    // precede the rebirth notice and the check for life below, so that a revived fighter also
    // receives the rest of the effect.
    if (effect.hp) this.hp = effect.hp;
    if (effect.isRebirth) fightModel().OnRoleDeadOrRebirth(this);
    if (this.IsAlive()) this.syncLiving(effect, own);
    if (RoundFightUtil.showPrint && !effect.isSign) logEffect(effect);
    return [own, ofSource];
  }

  /** False when that opponent taunts it already. */
  SetTauntTarget(stationId: number): boolean {
    if (stationId === this.tauntStationId) return false;
    this.opponentAt(this.tauntStationId)?.RemoveSelfTauntTarget(this.stationId);
    this.opponentAt(stationId)?.AddSelfTauntTarget(this.stationId);
    this.lastTauntStationId = this.tauntStationId;
    this.tauntStationId = stationId;
    return true;
  }
  AddSelfTauntTarget(stationId: number) {
    this.tauntTargetStationIds.push(stationId);
  }
  RemoveSelfTauntTarget(stationId: number) {
    remove(this.tauntTargetStationIds, stationId);
  }
  ClearTaunt(timing: number) {
    this.endBuffs(timing, (buff) => buff.IsTaunt());
    this.SetTauntTarget(0);
  }
  TryClearTauntByDeadRole(dead: RoundRoleVO, timing: number) {
    // The camp has to match as well, because a station number identifies a fighter only within its
    // camp.
    if (dead.camp === this.campOpposite && dead.stationId === this.tauntStationId) this.ClearTaunt(timing);
  }

  /** The only way in for a buff. One that it has from this source already is renewed. */
  AddBuff(timing: number, ring: number, source: RoundRoleVO, originSource: RoundRoleVO, buffId: number, level = 1) {
    const held = this.GetBuffById(buffId, source)?.[0];
    // A renewal skips everything below: no roll for immunity, no ending of other buffs and no
    // second entry in the list.
    if (held) return held.Active(timing, ring);
    const row = BuffCfgObj.ins.getBuffCfg(buffId);
    if (!row) return complain(`buff${buffId}未配置`);
    // Only control buffs can be warded off by immunity; for other kinds the chance is 0.
    const immunity = BuffConst.IsControlBuff(row.defType) ? this.GetProperty('CONTROL_FREE_RATE') : 0;
    if (happens(immunity, this, Purpose.CONTROL_IMMUNITY)) return;
    if (row.uniqueType === Unique.OF_KIND) this.GetBuffByType(row.defType)[0]?.DeActive(timing);
    if (row.uniqueType === Unique.OF_ID) this.GetBuffById(buffId)?.[0].DeActive(timing);

    const buff = Buff.GenerateVO(source, originSource, this, buffId, level);
    // Older taunts are ended before the new buff joins the list, since ClearTaunt ends each taunt
    // it finds there and would take the new one too.
    if (buff.IsTaunt() && this.IsAlive()) this.ClearTaunt(fightModel().curTiming);
    // The dead accept nothing but a rebirth buff.
    if (!this.IsAlive() && !buff.IsRebirth()) return;
    buff.startEverlast = timing === Timing.BEGIN && buff.IsEverlastEffect();
    // The buff joins the list before it becomes active, because RefreshState reads the state flags
    // from that list and would otherwise miss it.
    this.buffList.push(buff);
    // A fixed order by id and origin keeps the order of triggering independent of the order in
    // which buffs arrived.
    this.buffList.sort(byIdAndOrigin);
    buff.Active(timing, ring);
  }

  OnBuffAdd(buff: Buff) {
    Reaction.raise(this, { addBuffId: buff.buffId });
    if (!buff.IsStateBuff()) return;
    Reaction.raise(this, { getState: true, stateType: buff.GetStateType() });
    this.RefreshState();
  }

  OnBuffOverLayer(buff: Buff) {
    Reaction.raise(this, { changedBuffId: buff.buffId });
  }

  /** For the buff to call as it ends. */
  RemoveBuff(buff: Buff) {
    // Taken off the list before the flags are refreshed, or the ending buff would still count as
    // present.
    remove(this.buffList, buff);
    if (buff.IsStateBuff()) {
      Reaction.raise(this, { loseState: true, stateType: buff.GetStateType() });
      this.RefreshState();
    }
    Reaction.raise(this, { removeBuffId: buff.buffId });
    if (!buff.IsTaunt()) return;
    Reaction.raise(this.opponentAt(this.lastTauntStationId), { tauntChange: true });
    Reaction.raise(this, { beTauntChange: true });
  }

  /**
   * The flags are rebuilt from the list rather than switched off with a single buff: when one of
   * two DIZZY buffs ends, the fighter stays dizzy. isDot derives from three of the flags, so it
   * has to come last.
   */
  RefreshState() {
    this.isDizzy = this.HaveBuffType('DIZZY');
    this.isFrozen = this.HaveBuffType('FROZEN');
    this.isSilence = this.HaveBuffType('SILENCE');
    this.isBleed = this.HaveBuffType('BLEED');
    this.isBurn = this.HaveBuffType('BURN');
    this.isPoison = this.HaveBuffType('POISON');
    this.isDot = this.isBleed || this.isBurn || this.isPoison;
  }

  HaveBuffType(kind: string): boolean {
    return this.buffList.some((buff) => buff.kind === kind);
  }
  GetBuffByType(kind: string): Buff[] {
    return this.buffList.filter((buff) => buff.kind === kind);
  }
  /** Never an empty list. */
  GetBuffById(buffId: number, source?: RoundRoleVO): Buff[] | undefined {
    // Without a source, buffs from any fighter match. With one, the same buff id from two sources
    // counts as two separate buffs.
    const found = this.buffList.filter((buff) => buff.buffId === buffId && (!source || buff.sourceRole === source));
    return found.length > 0 ? found : undefined;
  }

  /** Ends, in list order, the buffs that pass the test. */
  endBuffs(timing: number, ends: (buff: Buff) => boolean) {
    for (let at = 0; at < this.buffList.length; ) {
      const buff = this.buffList[at];
      if (ends(buff)) buff.DeActive(timing);
      // Ending a buff can shorten the list. With a plain step forward, ending A in A, B, C would
      // move B to place 0 and the loop would go on to C, missing B. For this reason nextPlace gets
      // the buff itself as well as its place.
      at = nextPlace(this.buffList, buff, at);
    }
  }

  SettleBuff(kind: string) {
    for (let at = 0; at < this.buffList.length; ) {
      const buff = this.buffList[at];
      if (buff.kind === kind) buff.Settle(fightModel().curTiming);
      at = nextPlace(this.buffList, buff, at);
    }
  }

  /** A count of 0 removes them all. */
  RemoveBenefitBuff(benefitType: number, count: number) {
    let left = count || Infinity;
    // The counter drops only for buffs of the right type, as the type is tested first. A count of
    // 2 passes at 2 and 1 and refuses at 0, while Infinity never runs down.
    this.endBuffs(fightModel().curTiming, (buff) => buff.buffCfg.benefitType === benefitType && left-- > 0);
  }

  /** Gives the kinds that it has removed. */
  DispelControl(timing: number): string[] {
    const kinds = new Set<string>();
    this.endBuffs(timing, (buff) => {
      // The set lists a kind once, however many buffs of it are ended.
      if (buff.IsControlBuff()) kinds.add(buff.kind);
      return buff.IsControlBuff();
    });
    return [...kinds];
  }

  /** True when a buff takes the attack. */
  TryResistAttack(attackType: number): boolean {
    // One buff at most takes the attack: the first in list order whose type covers it. Only that
    // one is triggered.
    const buff = this.buffsOf(RoundFightBuffLogicResistVO).find(({ resistType }) => covers(resistType, attackType));
    buff?.DoTrigger(fightModel().curTiming);
    return buff !== undefined;
  }

  /** Who takes an attack on this fighter. */
  TryTransAttack(attackType: number): RoundRoleVO {
    const buffs = this.buffsOf(RoundFightBuffLogicTransSufferVO);
    const buff = buffs.find(({ transSufferType }) => covers(transSufferType, attackType));
    // Only the first covering buff is asked. If it names nobody, the attack stays with this
    // fighter and the buff is not triggered.
    const taker = buff?.GetSufferRole();
    if (taker) buff?.DoTrigger(fightModel().curTiming, [taker]);
    return taker ?? this;
  }

  buffsOf<T extends Buff>(Class: new () => T): T[] {
    // Subclasses of the given class pass this test too.
    return this.buffList.filter((buff) => buff instanceof Class) as T[];
  }

  /** Fires a passive skill that it need not have, dead or alive. */
  TriggerPassiveSkill(timing: number, ring: number, skillId: number, level: number) {
    // The skill is built for this one firing and does not join skillPassiveList, so each call
    // starts from a fresh object.
    const skill = new PassiveSkillVO();
    skill.SetData(skillId, level, this, this);
    skill.Trigger(timing, ring, true);
  }

  TryTriggerPassiveSkillByConstantPoint(timing: number, ring: number) {
    for (let at = 0; at < this.skillPassiveList.length; ) {
      const skill = this.skillPassiveList[at];
      // A passive may set off an effect that replaces or adds skills of this very fighter, so the
      // length is read afresh on each pass and the place is worked out after the trigger.
      if (skill.CanTriggerByConstantPoint(timing)) skill.Trigger(timing, ring);
      at = nextPlace(this.skillPassiveList, skill, at);
    }
  }

  triggerBuffsByConstantPoint(timing: number) {
    for (let at = 0; at < this.buffList.length; ) {
      const buff = this.buffList[at];
      // Buffs with an instance effect are left out here even when their timing fits.
      if (buff.CanTriggerByConstantPoint(timing) && !buff.InstanceEffect()) triggerWithinLimit(buff, timing);
      at = nextPlace(this.buffList, buff, at);
    }
  }

  OnDynamicTriggerPoint(timing: number, ring: number, point: number, args: PointArgs) {
    // Passives answer first, so a buff that one of them adds is already in the list when the buffs
    // are asked about the same point.
    this.TryTriggerPassiveSkillByDynamicPoint(timing, ring, point, args);
    this.TryTriggerBuffByDynamicPoint(timing, point, args);
  }

  TryTriggerPassiveSkillByDynamicPoint(timing: number, ring: number, point: number, args: PointArgs) {
    for (let at = 0; at < this.skillPassiveList.length; ) {
      const skill = this.skillPassiveList[at];
      if (skill.CanTriggerByDynamicPoint(point, args)) skill.Trigger(timing, ring);
      at = nextPlace(this.skillPassiveList, skill, at);
    }
  }

  TryTriggerBuffByDynamicPoint(timing: number, point: number, args: PointArgs) {
    for (let at = 0; at < this.buffList.length; ) {
      const buff = this.buffList[at];
      if (buff.CanTriggerByDynamicPoint(point, args)) triggerWithinLimit(buff, timing, args);
      at = nextPlace(this.buffList, buff, at);
    }
  }

  TryTriggerBuffDeactiveByDynamicPoint(timing: number, point: number, args: PointArgs) {
    // Walks a reversed copy, so buffs that end on the way do not disturb the loop. The last in the
    // list is asked first.
    for (const buff of [...this.buffList].reverse()) buff.TryDeactiveByDynamicPoint(timing, point, args);
  }

  /** As the attacker: its bonus against a target that suffers any damage over time, and the target's weakness. */
  GetAddDamageByTargetWholeState(target: RoundRoleVO, hurtType: HurtTypes): number {
    // With ADD_DAMAGE_DOT 10, ADD_DAMAGE_TO_DOT 5 and a vulnerability of 3, damage over time on a
    // suffering target gets 18, another hit 13, and a target without such a state gives 3.
    const bonus = target.isDot ? this.bonusAgainst('DOT', DamageType.ContainDot(hurtType)) : 0;
    return bonus + target.vulnerableDamage;
  }

  /** As the defender. */
  GetReduceDamageByTargetWholeState(attacker: RoundRoleVO, hurtType: HurtTypes): number {
    let sum = DamageType.ContainDot(hurtType) ? this.GetProperty('REDUCE_DAMAGE_DOT') : 0;
    for (const buff of this.buffList) {
      // A weakening buff protects only against the fighter who is its source. A buff that is not
      // of that sort counts if it reduces damage over time and this fighter currently suffers from
      // some.
      const counts = buff.IsWeakenDamage()
        ? buff.sourceRole === attacker
        : buff.IsReduceDamageDot() && this.HasDotBuff();
      if (counts) sum += buff.GetEffectValue();
    }
    return sum;
  }

  /** As the attacker: its bonuses against each state of the target. */
  GetAddDamageByTargetState(target: RoundRoleVO, hurtType: HurtTypes): number {
    // States add up. A burn hit on a target that is both burning and frozen collects
    // ADD_DAMAGE_BURN, ADD_DAMAGE_TO_BURN and ADD_DAMAGE_FROZEN. The three control states have no
    // extra part for matching damage.
    let sum = 0;
    if (target.isBleed) sum += this.bonusAgainst('BLEED', hurtType?.includes(DamageType.BLEED));
    if (target.isBurn) sum += this.bonusAgainst('BURN', hurtType?.includes(DamageType.BURN));
    if (target.isPoison) sum += this.bonusAgainst('POISON', hurtType?.includes(DamageType.POISON));
    if (target.isFrozen) sum += this.bonusAgainst('FROZEN');
    if (target.isDizzy) sum += this.bonusAgainst('DIZZY');
    if (target.isSilence) sum += this.bonusAgainst('SILENCE');
    return sum;
  }

  /** As the defender. */
  GetReduceDamageByTargetState(hurtType: HurtTypes): number {
    // What counts here is the type of the incoming damage, not the state the defender is in.
    let sum = 0;
    if (hurtType?.includes(DamageType.BLEED)) sum += this.GetProperty('REDUCE_DAMAGE_BLEED');
    if (hurtType?.includes(DamageType.BURN)) sum += this.GetProperty('REDUCE_DAMAGE_BURN');
    if (hurtType?.includes(DamageType.POISON)) sum += this.GetProperty('REDUCE_DAMAGE_POISON');
    return sum;
  }

  GetAddDamageByTargetProfession(profession: number): number {
    // Profession 3 reads WIZARD_ADD_DAMAGE. Number 0 and numbers beyond the table have no name and
    // give 0.
    return PROFESSIONS[profession] ? this.GetProperty(`${PROFESSIONS[profession]}_ADD_DAMAGE`) : 0;
  }
  GetReduceDamageByTargetProfession(profession: number): number {
    return PROFESSIONS[profession] ? this.GetProperty(`${PROFESSIONS[profession]}_REDUCE_DAMAGE`) : 0;
  }

  GetSkillAddDamage(skillId: number, target: RoundRoleVO): number {
    const buffs = this.buffsOf(RoundFightBuffLogicStrengthSkillDamageVO);
    return buffs.reduce((sum, buff) => sum + buff.GetDamage(skillId, target), 0);
  }
  GetSkillAddRatio(skillId: number, target: RoundRoleVO): number {
    const buffs = this.buffsOf(RoundFightBuffLogicStrengthSkillRatioVO);
    return buffs.reduce((sum, buff) => sum + buff.GetRatio(skillId, target), 0);
  }

  /** The fraction of a buff's chance that is left when this fighter gives it to that target. */
  GetBuffRateToTarget(buffId: number, target: RoundRoleVO): number {
    const kind = BuffCfgObj.ins.getBuffCfg(buffId)?.defType ?? '';
    const isControl = BuffConst.IsControlBuff(kind);
    // Buffs that neither control nor deal damage over time cannot be resisted and keep their full
    // chance.
    if (!isControl && !BuffConst.IsDotBuff(kind)) return 1;
    const resistance = RESISTED_KINDS.includes(kind) ? target.GetProperty(`${kind}_RESISTANCE`) : LEAST_RESISTANCE;
    const control = isControl
      ? 1 + this.GetProperty('CONTROL_RATE') / WHOLE - target.GetProperty('CONTROL_RATE_RESISTANCE') / WHOLE
      : 1;
    // With a resistance of a fifth of WHOLE, a control rate of half and a control resistance of a
    // tenth, this gives 0.8 * (1 + 0.5 - 0.1) = 1.12, which is cut to 1. Strong resistance ends at
    // 0 rather than below.
    return clamp((1 - resistance / WHOLE) * control, 0, 1);
  }

  AddTempAttrContainer(container: RolePropertyContainer) {
    // A container that is already attached is ignored, so its attributes cannot count twice. The
    // list and the children of baseAttrContainer must stay in step, which is why both change
    // together here and in RemoveTempAttrContainer.
    if (this.ContainTempAttrContainer(container)) return;
    this.battleAttrContainerList.push(container);
    this.baseAttrContainer.AddChildContainer(container);
  }
  RemoveTempAttrContainer(container: RolePropertyContainer) {
    if (remove(this.battleAttrContainerList, container)) this.baseAttrContainer.RemoveChildContainer(container);
  }
  ClearTempAttrContainer() {
    // Works on a copy because each removal shortens the real list.
    for (const container of [...this.battleAttrContainerList].reverse()) this.RemoveTempAttrContainer(container);
  }
  ContainTempAttrContainer(container: RolePropertyContainer): boolean {
    return this.battleAttrContainerList.includes(container);
  }

  GetDesc(withSkills = false, withState = false, withAttributes = false): string {
    const lines = [describeRole(this)];
    if (withSkills) lines.push(this.GetSkillDesc());
    if (withState) lines.push(this.GetStateDesc());
    if (withAttributes) lines.push(this.GetAttrDesc());
    return lines.join('\n');
  }
  GetTypeDesc(): string {
    return '';
  }
  GetHpDesc(): string {
    return `血量(${this.hp}/${this.hpMax})`;
  }
  GetShieldDesc(): string {
    return `护盾${this.shield}`;
  }
  GetSkillDesc(): string {
    return describeSkills(this);
  }
  GetStateDesc(): string {
    return describeState(this);
  }
  GetAttrDesc(): string {
    return describeAttributes(this);
  }
  GetUnactReasonDesc(): string {
    // Gives the causes that CanAct tests, with death hiding the others. A fighter that can act
    // gets an empty text.
    return this.IsAlive() ? [this.isDizzy && '晕眩', this.isFrozen && '冰冻'].filter(Boolean).join('，') : '死亡';
  }

  /** What the shield leaves of a change. A hit that empties it exactly does not count as breaking it. */
  private absorb(hurt: number, reaction: Reaction): number {
    // Healing, and damage to a fighter without a shield, go through unchanged.
    if (hurt >= 0 || this.shield <= 0) return hurt;
    const left = this.shield + hurt;
    this.shield = Math.max(0, left);
    reaction.sheildLost = left < 0;
    // A shield of 30 against -50 leaves -20 for the hp and counts as broken. Against -20 it keeps
    // 10 and lets nothing through.
    return Math.min(0, left);
  }

  private countAttack(skillType: number, reaction: Reaction) {
    reaction.attackType = skillType;
    if (skillType === SkillType.ACTIVE) this.activeSkillCount++;
    if (skillType === SkillType.NORMAL_ATTACK) this.normalAttackCount++;
    // The total rises for each skill type, so it can exceed the sum of the two specific counters.
    this.attackCount++;
  }

  private countHit(skillType: number, reaction: Reaction) {
    reaction.beAttackType = skillType;
    if (skillType === SkillType.ACTIVE) this.activeSkilledCount++;
    if (skillType === SkillType.NORMAL_ATTACK) this.normalAttackedCount++;
    this.attackedCount++;
  }

  /** The parts of an effect that are lost on the dead. */
  private syncLiving(effect: RoundFightBuffLogicEffectVO, reaction: Reaction) {
    // The replacement comes before the addition, so a skill added by the same effect is not yet
    // there to be replaced. Added skills have the buff's source as creator, replacements this
    // fighter.
    if (effect.replaceSkill) this.ChangeSkill(effect.replaceSkill);
    if (effect.addSkill) this.AddSkill(effect.addSkill, effect.sourceRole);
    if (effect.anger) this.ChangeAnger(effect.anger);
    if (effect.tauntTargetStationId) {
      this.SetTauntTarget(effect.tauntTargetStationId);
      reaction.beTauntChange = true;
    }
    reaction.settleBuffType = effect.settleBuffType;
    reaction.removeBenefitBuffType = effect.removeBenefitBuffType;
  }

  /** Against a target in a state, and more when the damage comes from that very state. */
  private bonusAgainst(state: string, isOfState = false): number {
    return this.GetProperty(`ADD_DAMAGE_${state}`) + (isOfState ? this.GetProperty(`ADD_DAMAGE_TO_${state}`) : 0);
  }
}

const covers = (typeOfBuff: number, attackType: number) => typeOfBuff === ANY_ATTACK || typeOfBuff === attackType;

function byIdAndOrigin({ buffId: idA, originSourceRole: a }: Buff, { buffId: idB, originSourceRole: b }: Buff): number {
  // Each later comparison decides only when the earlier ones give 0: first the buff id, then the
  // camp of the original source, then its station.
  return idA - idB || a.camp - b.camp || a.stationId - b.stationId;
}

function triggerWithinLimit(buff: Buff, timing: number, args?: PointArgs) {
  // The trigger is handed over as a function, so that the fight model's limit governs the run,
  // keyed by buff id. Buffs that resist or pass on an attack call DoTrigger directly and do not
  // come through here.
  fightModel().reactionLimit.run('buff', buff.buffId, () => buff.DoTrigger(timing, args));
}
