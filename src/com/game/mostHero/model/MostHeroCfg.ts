/*
 * Reads the stage table for one main activity at a time and answers whether a stage is still to
 * come, over, or part of the rankings. getActListByMainAct has to run first: it fills the map that
 * later lookups by stage id go through. updateCurrCfg then sets the row that other stages are
 * compared with.
 */
import type { ACTIVITYSTAGERESOURCE as Stage } from 'ResourceSystem/csv';
import { filterRows } from 'ResourceSystem/data/rows';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { ActivityRewardReviewCfg } from './ActivityRewardReviewCfg';
import type { MostHeroModel } from './MostHeroModel';

const HERO_ITEMS = 200800;

/** The stages of the ranking event. Main activities and stages go by their resource ids here. */
export class MostHeroCfg {
  /** The row of each stage of the present main activity. A higher id is a later stage. */
  readonly actMap = new Map<number, number>();
  /**
   * Null until a stage is found; noOpen and isStop both answer false meanwhile.
   */
  currCfg: Stage | null = null;

  private readonly stages = CfgManager.getConfigMap('ACTIVITYSTAGERESOURCE');

  constructor(private readonly model: MostHeroModel) {}

  /** Makes it the present main activity. */
  getActListByMainAct(mainId: number): number[] {
    const stages = this.getListByMainAct(mainId);
    // Stages of the previous main activity must go, or lookups would still find them.
    this.actMap.clear();
    for (const { activityId, id } of stages) this.actMap.set(activityId, id);
    // The order matters to the model, which falls back on the last id when no stage runs.
    return stages.map(({ activityId }) => activityId);
  }
  updateCurrCfg(stageId: number) {
    this.currCfg = this.getCfgByActId(stageId) ?? null;
  }

  getCfgById(rowId: number): Stage | undefined {
    return this.stages[rowId];
  }
  getCfgByActId(stageId: number): Stage | undefined {
    const rowId = this.actMap.get(stageId);
    return rowId === undefined ? undefined : this.getCfgById(rowId);
  }
  getListByMainAct(mainId: number): Stage[] {
    return filterRows(this.stages, ({ mainActivityId }) => mainActivityId === mainId);
  }

  noOpen(stageId: number): boolean {
    const stage = this.getCfgByActId(stageId);
    return Boolean(stage && this.currCfg && stage.id > this.currCfg.id);
  }
  isStop(stageId: number): boolean {
    if (!this.currCfg) return false;
    const stage = this.getCfgByActId(stageId);
    const isEarlier = stage !== undefined && stage.id < this.currCfg.id;
    // Once the current stage's activity is closed, every stage counts as stopped, even a later one
    // for which noOpen is also true.
    return isEarlier || !ActivityModel.ins.checkActIdOpen(this.model.currActType);
  }
  isMostHeroRank(rankType: number): boolean {
    const isOfStage = (rowId: number) => this.getCfgById(rowId)?.rankType === rankType;
    // Stages that have not begun count too, as long as the main activity is open.
    return this.model.isOpen() && (rankType === this.model.mainRankType || [...this.actMap.values()].some(isOfStage));
  }

  getMainReward(mainId: number): number {
    return ActivityRewardReviewCfg.ins.getCfgByAct(mainId);
  }
  getHeroItemId(hero: number): string | undefined {
    const entries: string[] = ConfigValueHelper.getArray(HERO_ITEMS);
    // For hero 3 an entry '3_500' gives the string '500'. The first match wins, and a hero without
    // an entry gives undefined.
    return entries.map((entry) => entry.split('_')).find(([key]) => Number(key) === hero)?.[1];
  }
}
