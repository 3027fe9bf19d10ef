/*
 * Holds the state of the fight on show: the begin record with both sides' units, a first-in,
 * first-out queue of actions, the running total of enemy hurt and a cached answer to whether the
 * enemies are all dead. SetBeginInfo starts a fight by clearing queue and total before it takes
 * the new record. Without a record the getters fall back to empty lists, null or 0. A death or
 * rebirth only marks the cached answer as stale, and the next IsEnemyAllDead counts again.
 */
import { BattleVisionEvent } from '../constant/BattleVisionEvent';
import { Camp } from '../constant/codes';
import { BattleVisionControl } from '../control/BattleVisionControl';
import type { BattleUnitVO } from '../vo/BattleUnitVO';
import type { BattleVisionBeginInfoVO, SoulEquipVO } from '../vo/BattleVisionBeginInfoVO';
import type { RoundFightActionVisionVO } from '../vo/RoundFightActionVisionVO';

/** The fight that is being played: its units, and the actions that wait to be shown. */
export class BattleVisionModel {
  vo: BattleVisionBeginInfoVO | null = null;
  /** Oldest first. */
  turnActionVisionVOList: RoundFightActionVisionVO[] = [];
  enemyTotalHurt = 0;
  /** Free for the feature screens. */
  mapId = 0;
  private enemyAllDead = false;
  private enemyAllDeadDirty = false;

  get isPause(): boolean {
    return BattleVisionControl.ins.isPause;
  }

  SetBeginInfo(info: BattleVisionBeginInfoVO) {
    this.Clear();
    this.vo = info;
    // The cached answer was worked out from the former record's units.
    this.enemyAllDeadDirty = true;
  }

  Clear() {
    // Empties the array in place, so whoever got it from GetturnActionVisionVOList sees it empty
    // too.
    this.turnActionVisionVOList.length = 0;
    this.enemyTotalHurt = 0;
  }

  HasActionVO(): boolean {
    return this.turnActionVisionVOList.length > 0;
  }
  AddActionVO(action: RoundFightActionVisionVO) {
    this.turnActionVisionVOList.push(action);
  }
  /** Takes the next action out of the queue. */
  GetActionVO(): RoundFightActionVisionVO | null {
    return this.turnActionVisionVOList.shift() ?? null;
  }
  GetturnActionVisionVOList(): RoundFightActionVisionVO[] {
    return this.turnActionVisionVOList;
  }
  IsNextActionActor(camp: number, station: number): boolean {
    // Looks without taking. With an empty queue `next` is undefined and equals no camp, so the
    // right-hand side is not reached.
    const next = this.turnActionVisionVOList.at(0);
    return next?.sourceRoleCamp === camp && next.sourceRoleStation === station;
  }

  GetSelfRoles(): BattleUnitVO[] {
    return this.vo?.selfRoles ?? [];
  }
  GetEnemyRoles(): BattleUnitVO[] {
    return this.vo?.enemyRoles ?? [];
  }
  GetSelfSoulEquip(): SoulEquipVO | null {
    return this.vo?.selfSoulEquip ?? null;
  }
  GetEnemySoulEquip(): SoulEquipVO | null {
    return this.vo?.enemySoulEquip ?? null;
  }
  GetMaxRing(): number {
    return this.vo?.maxRing ?? 0;
  }

  GetRole(camp: number, station: number): BattleUnitVO | null {
    // Every camp other than OWN is looked up among the enemies.
    const units = camp === Camp.OWN ? this.GetSelfRoles() : this.GetEnemyRoles();
    return units.find((unit) => unit.stationId === station) ?? null;
  }
  GetAliveEnemyStationIds(): number[] {
    // flatMap drops the empty arrays: stations 1, 2 and 3 with 2 dead give [1, 3].
    return this.GetEnemyRoles().flatMap((unit) => (unit.IsAlive() ? unit.stationId : []));
  }

  SummarizeEnemeyHurt(value: number) {
    // Counts by size, whatever the sign: -30 and then 20 make 50.
    this.enemyTotalHurt += Math.abs(value);
    BattleVisionControl.ins.event(BattleVisionEvent.ENEMY_SUMMARY_HURT_CHANGE);
  }
  GetSummaryEnemeyHurt(): number {
    return this.enemyTotalHurt;
  }

  OnRoleDead(unit: BattleUnitVO) {
    if (unit.camp === Camp.ENEMY) this.enemyAllDeadDirty = true;
  }
  OnRoleRebirth(unit: BattleUnitVO) {
    if (unit.camp === Camp.ENEMY) this.enemyAllDeadDirty = true;
  }
  IsEnemyAllDead(): boolean {
    if (this.enemyAllDeadDirty) this.CheckEnemyAllDead();
    return this.enemyAllDead;
  }
  CheckEnemyAllDead(): boolean {
    // With no enemies, or no record yet, `some` finds nobody and the answer is true.
    this.enemyAllDead = !this.GetEnemyRoles().some((unit) => unit.IsAlive());
    this.enemyAllDeadDirty = false;
    return this.enemyAllDead;
  }
}
