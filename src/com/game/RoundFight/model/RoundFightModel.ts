import { skillRow } from 'ResourceSystem/data/skillRows';
import { EventDispatcher } from 'engine';
import { Camp, FightResult, Timing } from '../constant/codes';
import type { BattleMapPlayback } from '../control/BattleMapPlayback';
import { RoundFightControl } from '../control/RoundFightControl';
import { randomList } from '../util/chance';
import * as log from '../util/fightLog';
import { shuffle } from '../util/lists';
import { RoundFightUtil } from '../util/RoundFightUtil';
import type { ActiveSkillVO } from '../vo/ActiveSkillVO';
import { DelegateSkillContainer } from '../vo/DelegateSkillContainer';
import { RoundFightActionVO } from '../vo/RoundFightActionVO';
import type { RoundFightBuffLogicEffectVO as Effect } from '../vo/RoundFightBuffLogicEffectVO';
import type { RoundFightBuffLogicExistVO as Buff } from '../vo/RoundFightBuffLogicExistVO';
import type { RoundRoleVO as Role } from '../vo/RoundRoleVO';
import type { SkillResultVO } from '../vo/SkillResultVO';
import * as cast from './cast';
import { ReactionLimit } from './ReactionLimit';

/** How the next actor is chosen: whoever has gathered most speed, or everybody once in each ring. */
const RoundPattern = { BY_SPEED: 1, IN_RINGS: 2 } as const;

/** For a fight that is given no random numbers. */
const FALLBACK_SEED = 1;

/** Plays a fight, one turn for each call of `TurnHandler`, and tells it in records. */
export class RoundFightModel extends EventDispatcher<'NEW_THREAD_FIGHT_BEGIN'> {
  /** Gets each record as it closes, while the fighters are as the record leaves them. */
  onRecord?: (record: RoundFightActionVO) => void;
  /** None where nobody watches, as on a server. */
  playback?: BattleMapPlayback;

  selfRoles: readonly Role[] = [];
  enemyRoles: readonly Role[] = [];
  /** Both sides, the own one first. */
  roles: readonly Role[] = [];
  readonly selfDelegateContainer = new DelegateSkillContainer();
  randomSeedList: readonly number[] = [];
  maxRing = 0;
  curRing = 0;
  curTurn = 0;
  curTurnInCurRing = 0;
  curTiming = 0;
  isEnded = false;
  roundPattern: number = RoundPattern.IN_RINGS;
  /** Who is still to act. */
  toActionRolesList: Role[] = [];
  turnActorVO?: Role;
  turnActorSkillId = 0;
  /** The open record. */
  curActionVO?: RoundFightActionVO;
  /** How long the records of this turn take to show, in ms. */
  turnVisionDuration = 0;
  /** The damage ratios of the repetitions that are running. */
  comboSkillList: number[] = [];
  /** By turn: the delegate slot that cast in it. */
  delegateSkillMap = new Map<number, number>();
  /** The fight goes on without a living fighter of the own side. */
  isSelfEmptyRound = false;
  reactionLimit = new ReactionLimit();

  hiddenWeaponId = 0;
  hiddenWeaponDamage = 0;
  hiddenWeaponTargetType = 0;
  hiddenWeaponTriggerTimeGap = 0;
  hiddenWeaponManualTime = 0;
  hiddenWeaponAttackCount = 0;
  autoHiddenWeaponPause = false;

  private selfAllDead = false;
  private enemyAllDead = false;
  private selfAllDeadDirty = true;
  private enemyAllDeadDirty = true;
  /** Set where the timing does not tell whether something came before the hit of its record or after it. */
  private filing?: 'early' | 'end';

  /** Without a random list, that of the last fight serves again. */
  SetStartInfo(
    own: readonly Role[],
    enemy: readonly Role[],
    random: readonly number[] | null | undefined,
    maxRing: number,
    resetsCooldowns = false,
  ) {
    this.ClearTurnHandler();
    this.selfRoles = own;
    this.enemyRoles = enemy;
    this.roles = [...own, ...enemy];
    if (resetsCooldowns) this.selfDelegateContainer.ResetCD();
    this.selfDelegateContainer.ResetRandomIndex();
    this.maxRing = maxRing;
    this.toActionRolesList = [];
    this.randomSeedList = random ?? this.randomSeedList;
    if (this.randomSeedList.length === 0) this.randomSeedList = randomList(FALLBACK_SEED);
    if (RoundFightUtil.showPrint) log.logRandomList(this.randomSeedList);
    this.StopAutoHiddenWeaponAttack();
    this.hiddenWeaponManualTime = -1;
    this.selfAllDeadDirty = this.enemyAllDeadDirty = true;
  }

  /** Plays the beginning and the first turn. */
  DoFightStart() {
    this.isEnded = false;
    this.curRing = 0;
    this.curTiming = Timing.EARLY;
    this.reactionLimit = new ReactionLimit();
    if (RoundFightUtil.showPrint) log.logStart(this.roles);
    this.event('NEW_THREAD_FIGHT_BEGIN', [this.selfRoles, this.enemyRoles]);
    this.FightBeginHandler();
    this.TurnHandler();
  }

  /** Plays one turn, or waits with it while the playback is paused. */
  TurnHandler() {
    if (this.isEnded) return;
    if (this.playback?.isPaused()) return this.playback.onceOnPauseChange(this, this.OnPauseChanged);
    this.reactionLimit.startTurn();
    const actor = this.GetNextActRole();
    this.turnActorVO = actor;
    if (this.CheckEnd() || !actor) return;
    this.curTurn++;
    this.curTurnInCurRing++;
    if (RoundFightUtil.showPrint) log.logTurn(this.curTurn, actor);
    this.EarlyTurnHandler();
    if (this.CheckEnd()) return;
    this.MidTurnHandler(actor);
    if (!this.CheckEnd()) this.EndTurnHandler();
  }

  OnPauseChanged() {
    if (!this.playback?.isPaused()) this.TurnHandler();
  }

  /** Casts a skill, with all that follows from it. */
  TurnActorSkillHandler(skill: ActiveSkillVO, ratio = 1, isCombo = false) {
    const caster = skill.owner;
    caster.damageInTurn = 0;
    this.filing = 'early';
    const targets = cast.meetDefences(this.GetAttackTargetByActiveSkill(skill), skill);
    caster.activeSkillTargets = targets;
    const results = cast.workOutResults(skill, targets, ratio, isCombo);
    const reactions = cast.applyResults(caster, targets, results);
    this.filing = 'end';
    if (RoundFightUtil.buffEnable) cast.handOutBuffs(skill, targets);
    this.curActionVO?.SetMidTurnData(caster.camp, caster.stationId, skill.cfg, results);
    cast.fireReactions(caster, targets, reactions);
    this.triggerAt(Timing.MID);
    this.filing = undefined;
  }

  /** Those whom all of the skill's conditions choose. A condition that chooses nobody does not count. */
  GetAttackTargetByActiveSkill({ owner, targetConditions }: ActiveSkillVO): Role[] {
    let targets: Role[] | undefined;
    for (const condition of targetConditions) {
      const chosen = condition.GetTarget(owner);
      if (chosen.length > 0) targets = targets?.filter((role) => chosen.includes(role)) ?? chosen;
    }
    return targets ?? [];
  }

  /** Ends the fight if it is decided, and gives the result; 0 while it goes on. */
  CheckEnd(): number {
    const result = this.result();
    if (result) this.FightEnd(result);
    return result;
  }

  ForceFightEnd() {
    this.FightEnd(FightResult.LOSS, false, true);
  }

  FightEnd(result: number, byHiddenWeapon = false, isForced = false) {
    if (this.isEnded) return;
    this.isEnded = true;
    if (!byHiddenWeapon) this.PackActionVisionVO(true, result);
    this.curActionVO = this.turnActorVO = undefined;
    this.ClearTurnHandler();
    if (RoundFightUtil.showPrint) log.logEnd(this.curTurn, result, byHiddenWeapon, this.roles);
    const isWin = result === FightResult.WIN;
    if (isWin) for (const role of this.selfRoles) role.ClearTempAttrContainer();
    const ownStatus = isWin ? this.GetSelfStatus() : undefined;
    const isImmediate = isForced || !this.playback?.isWatching();
    RoundFightControl.ins.EndRoundFight(result, ownStatus, this.GetEnemyStatus(), this.delegateSkillMap, isImmediate);
  }

  /** Files the first that is given into the open record. */
  AddToActionVisionVO(timing: number, added?: Buff, effect?: Effect, removed?: Buff) {
    if (RoundFightUtil.showPrint) log.logBuffChange(added, removed);
    if (timing < Timing.BEGIN || timing > Timing.END) return;
    this.curActionVO?.file(this.filing ?? (timing <= Timing.EARLY ? 'early' : 'end'), added, effect, removed);
  }

  /** Closes the open record, and opens the next unless the fight is over. */
  PackActionVisionVO(isEnd = false, result: number = FightResult.OPEN) {
    const record = this.curActionVO;
    this.curActionVO = isEnd ? undefined : new RoundFightActionVO();
    if (!record) return;
    record.SetBaseInfo(this.maxRing, this.curRing, this.curTurn, isEnd, result);
    this.onRecord?.(record);
    if (this.playback?.isWatching()) this.playback.show(record);
  }

  /** Each fighter reads the shared list at a place of its own, so its luck does not hang on the others' draws. */
  GetRandomSeed(role: Role, purpose: number): number {
    if (role.randomSeedIndex >= this.randomSeedList.length) role.randomSeedIndex = 0;
    const number = this.randomSeedList[role.randomSeedIndex++];
    if (RoundFightUtil.showPrint) log.logDraw(role, number, purpose);
    return number;
  }

  /** By real chance, not from the fight's list. */
  GetRandomNumFromList<T>(list: T[], count: number): T[] {
    return list.length <= count ? list : shuffle(list, () => Math.floor(Math.random() * 100)).slice(0, count);
  }

  /** Finds the dead too. */
  GetRole(camp: number, stationId: number): Role | undefined {
    if (camp === Camp.DELEGATE) return this.selfDelegateContainer.GetDelegate(stationId);
    return this.sideOf(camp).find((role) => role.stationId === stationId);
  }
  GetRolesByCamp(camp: number): readonly Role[] | undefined {
    if (camp === Camp.OWN || camp === Camp.DELEGATE) return this.selfRoles;
    return camp === Camp.ENEMY ? this.enemyRoles : undefined;
  }
  GetRoleByRow(camp: number, row: number, livingOnly = true): Role[] {
    return this.sideOf(camp).filter((role) => role.GetRowIndex() === row && (!livingOnly || role.IsAlive()));
  }
  /** The living among them. */
  CopyRoleList(roles: readonly Role[]): Role[] {
    return roles.filter((role) => role.IsAlive());
  }
  livingOf(camp: number): Role[] {
    return this.CopyRoleList(this.GetRolesByCamp(camp) ?? []);
  }

  GetSelfRoles() {
    return this.selfRoles;
  }
  GetEnemyRoles() {
    return this.enemyRoles;
  }
  GetCurBigTurn() {
    return this.curRing;
  }
  GetCurTurnInCurRing() {
    return this.curTurnInCurRing;
  }
  GetCurTiming() {
    return this.curTiming;
  }
  GetCurActionVO() {
    return this.curActionVO;
  }
  IsTurnActor(role: Role): boolean {
    return role === this.turnActorVO;
  }
  GetTurnActorSkillCfg() {
    return this.turnActorSkillId ? skillRow(this.turnActorSkillId) : undefined;
  }
  GetSkillSlotInfo(index: number) {
    return this.selfDelegateContainer.GetSkillSlotInfo(index);
  }

  TryGetResultVOBySourceAndEffect(results: readonly SkillResultVO[], source: Role, target: Role) {
    return results.find(
      (result) =>
        result.sourceRoleCamp === source.camp &&
        result.sourceRoleStationId === source.stationId &&
        result.effectRoleCamp === target.camp &&
        result.effectRoleStationId === target.stationId,
    );
  }

  OnRoleDeadOrRebirth({ camp }: Role) {
    if (camp === Camp.OWN) this.selfAllDeadDirty = true;
    if (camp === Camp.ENEMY) this.enemyAllDeadDirty = true;
  }
  IsAllDead(camp: number): boolean {
    return camp === Camp.OWN ? this.IsSelfAllDead() : camp === Camp.ENEMY && this.IsEnemyAllDead();
  }
  IsSelfAllDead(): boolean {
    if (this.selfAllDeadDirty) this.selfAllDead = this.livingOf(Camp.OWN).length === 0;
    this.selfAllDeadDirty = false;
    return this.selfAllDead;
  }
  IsEnemyAllDead(): boolean {
    if (this.enemyAllDeadDirty) this.enemyAllDead = this.livingOf(Camp.ENEMY).length === 0;
    this.enemyAllDeadDirty = false;
    return this.enemyAllDead;
  }

  SetAutoHiddenWeaponPause(isPaused: boolean) {
    this.autoHiddenWeaponPause = isPaused;
    console.error(`设置自动暗器攻击：${isPaused ? '暂停' : '继续'}`);
  }
  IsAutoHiddenWeaponPause(): boolean {
    return this.autoHiddenWeaponPause;
  }

  AutoHiddenWeaponAttack() {
    if (this.autoHiddenWeaponPause) return;
    let stations = this.livingOf(Camp.ENEMY).map((role) => role.stationId);
    // The playback lags behind, and may still show enemies standing.
    if (stations.length === 0 && this.playback?.isWatching()) stations = this.playback.livingEnemyStations();
    this.DoHiddenWeaponAttack(this.GetEnemeyByHiddenWeaponType(this.hiddenWeaponTargetType, stations));
  }

  /** Only in a fight that is watched can it win. */
  DoHiddenWeaponAttack(stations: readonly number[]) {
    const targets = stations.flatMap((station) => this.GetRole(Camp.ENEMY, station) ?? []);
    if (!RoundFightUtil.hiddenWeaponEnable || targets.length === 0) return;
    const wasOpen = !this.isLost() && !this.IsEnemyAllDead();
    const hits = targets.map((target) => {
      const reaction = target.ChangeHp(-this.hiddenWeaponDamage);
      const hasKilled = reaction.dead;
      reaction.fire();
      return { station: target.stationId, wins: hasKilled && wasOpen && this.IsEnemyAllDead() };
    });
    this.hiddenWeaponAttackCount++;
    if (!this.playback?.isWatching()) return;
    if (hits.some(({ wins }) => wins)) this.FightEnd(FightResult.WIN, true);
    for (const { station, wins } of hits) {
      this.playback.showHiddenWeapon(this.hiddenWeaponId, station, this.hiddenWeaponDamage, wins);
    }
  }

  // The engine keeps no clock and no state between fights. Whoever drives it hooks in at these.

  FightStart() {}
  ClearTurnHandler() {}
  UpdateDelegateCDHandler() {}
  StopAutoHiddenWeaponAttack() {}
  DoHiddenWeaponManualAttack() {}
  GetEnemeyByHiddenWeaponType(_targetType: number, _candidates: readonly number[]): number[] {
    return [];
  }
  GetSelfStatus(): object {
    return {};
  }
  GetEnemyStatus(): object {
    return {};
  }

  private FightBeginHandler() {
    if (RoundFightUtil.showPrint) log.logBeginning();
    this.curTurn = 0;
    this.curActionVO = new RoundFightActionVO();
    this.filing = undefined;
    this.delegateSkillMap = new Map();
    this.DealWithPassiveConstantTrigger(Timing.BEGIN, 1);
    for (const role of this.roles) role.SortPassiveSkill();
    this.DealWithBuffEffect(Timing.BEGIN);
    this.PackActionVisionVO();
    for (const role of this.roles) {
      role.hpMaxStart = role.hpMax;
      role.atkStart = role.atk;
      role.defStart = role.def;
    }
    this.selfDelegateContainer.BindSkillUser();
    if (RoundFightUtil.showPrint) log.logDelegates(this.selfDelegateContainer);
  }

  private GetNextActRole(): Role | undefined {
    const queue = this.toActionRolesList;
    if (queue.length > 0) {
      while (queue.length > 0 && !queue[0].IsAlive()) queue.shift();
      if (queue.length > 0) return queue.shift();
      // This ring ends between two turns, so ahead of all else in the open record.
      this.filing = 'early';
      this.RindEnd();
      this.filing = undefined;
    }
    const living = this.CopyRoleList(this.roles);
    for (const role of living) role.PushTurnStep();
    return this.roundPattern === RoundPattern.IN_RINGS ? this.startRing(living) : this.takeFastest(living);
  }

  /** The whole own side acts first, however fast the enemy is. */
  private startRing(living: Role[]): Role | undefined {
    this.curRing++;
    this.curTurnInCurRing = 0;
    living.sort((a, b) => a.camp - b.camp || b.turnPosition - a.turnPosition || a.stationId - b.stationId);
    this.toActionRolesList = living;
    return living.shift();
  }

  /** Who ties with the fastest so far acts next. */
  private takeFastest(living: readonly Role[]): Role | undefined {
    let fastest: Role | undefined;
    for (const role of living) {
      if (!fastest || role.turnPosition > fastest.turnPosition) fastest = role;
      else if (role.turnPosition === fastest.turnPosition) this.toActionRolesList.push(role);
    }
    return fastest;
  }

  private EarlyTurnHandler() {
    if (RoundFightUtil.showPrint) log.logPhase('回合前');
    this.turnVisionDuration = 0;
    const slot = this.selfDelegateContainer.CasterDelegateSkill();
    if (slot?.skillVO) {
      this.delegateSkillMap.set(this.curTurn, slot.slotIndex);
      this.TurnActorSkillHandler(slot.skillVO);
      this.closeRecord();
    }
    this.triggerAt(Timing.EARLY);
  }

  private MidTurnHandler(actor: Role) {
    this.curTiming = Timing.MID;
    if (RoundFightUtil.showPrint) log.logPhase('回合中', actor);
    const skill = actor.CanAct() ? actor.CasterSkill() : undefined;
    this.turnActorSkillId = skill?.skillId ?? 0;
    if (skill) {
      this.TurnActorSkillHandler(skill);
      this.repeat(skill, cast.combosByBuffs);
      this.repeat(skill, cast.combosByMastery);
    }
    actor.ResetTurnPosition();
  }

  /** Each repetition has a record of its own; the last stays open for the end of the turn. */
  private repeat(skill: ActiveSkillVO, ratiosOf: (skill: ActiveSkillVO) => number[]) {
    const opponents = skill.owner.campOpposite;
    if (this.IsAllDead(opponents)) return;
    this.comboSkillList = ratiosOf(skill);
    for (const ratio of this.comboSkillList) {
      this.closeRecord();
      if (this.IsAllDead(opponents)) break;
      this.TurnActorSkillHandler(skill, ratio, true);
    }
    this.comboSkillList = [];
  }

  private EndTurnHandler() {
    this.curTiming = Timing.END;
    if (RoundFightUtil.showPrint) log.logPhase('回合后');
    this.triggerAt(Timing.END);
    if (this.toActionRolesList.length === 0) this.RindEnd();
    this.turnActorVO = undefined;
    if (this.CheckEnd()) return;
    this.closeRecord();
    this.curTiming = Timing.EARLY;
  }

  private RindEnd() {
    const hasRunOut = (buff: Buff) => buff.GetDeactiveBigTurn() > 0 && buff.GetDeactiveBigTurn() <= this.curRing;
    for (const role of this.roles) role.endBuffs(Timing.END, hasRunOut);
  }

  private triggerAt(timing: number) {
    this.DealWithPassiveConstantTrigger(timing, this.curRing);
    this.DealWithBuffEffect(timing);
  }

  private DealWithPassiveConstantTrigger(timing: number, ring: number) {
    for (const role of this.roles) {
      if (timing !== Timing.BEGIN || role.IsAlive()) role.TryTriggerPassiveSkillByConstantPoint(timing, ring);
    }
  }

  private DealWithBuffEffect(timing: number) {
    for (const role of this.roles) if (role.IsAlive()) role.triggerBuffsByConstantPoint(timing);
  }

  private closeRecord() {
    this.turnVisionDuration += this.curActionVO?.GetDuration() ?? 0;
    this.PackActionVisionVO();
  }

  /** With both sides dead, the fight is lost. */
  private result(): number {
    if (this.isLost()) return FightResult.LOSS;
    if (this.IsEnemyAllDead()) return FightResult.WIN;
    const isRingOver = this.curTiming === Timing.END && this.toActionRolesList.length === 0;
    return isRingOver && this.curRing >= this.maxRing ? FightResult.OUT_OF_RINGS : FightResult.OPEN;
  }

  private isLost(): boolean {
    return this.IsSelfAllDead() && !this.isSelfEmptyRound;
  }

  private sideOf(camp: number): readonly Role[] {
    return camp === Camp.OWN ? this.selfRoles : this.enemyRoles;
  }
}
