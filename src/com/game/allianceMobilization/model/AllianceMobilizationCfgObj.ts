/*
 * Answers questions about the mobilisation's tables: tasks and their prices, stages, the levels of
 * each war order and the rewards of the rankings. A stage leads to a war order through
 * `battlePassId`, and that id then selects rows from the battle pass and ranking tables, sorted by
 * their own id. The getters fetch a table at each use, while the sorted levels of a war order and
 * the total of tasks are kept after the first reading.
 */
import type {
  ALLIANCEMOBILIZATIONSTAGERESOURCE,
  ALLIANCEMOBILIZATIONTASKRESOURCE,
  ALLIANCEMOBILIZATIONBATTLEPASSRESOURCE as WarOrderLevel,
} from 'ResourceSystem/csv';
import { filterRows, findRow, sortRows } from 'ResourceSystem/data/rows';
import type { TableMap } from 'ResourceSystem/row';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { single } from 'engine';

const TOTAL_TASKS = 202901;
const BUY_LIMIT = 202903;
const NOT_FOR_SALE = -1;

/** The tables of the mobilisation. A war order is its battle pass; most questions take that one's id. */
export class AllianceMobilizationCfgObj {
  static get ins() {
    return single(AllianceMobilizationCfgObj);
  }

  /**
   * Filled by `getWarorderByType`, whose callers share one array per id and must not change it.
   */
  private readonly warOrders = new Map<number, WarOrderLevel[]>();
  private totalTasks: number | undefined;

  get BattlePassResource() {
    return CfgManager.getConfigMap('ALLIANCEMOBILIZATIONBATTLEPASSRESOURCE');
  }
  get PersonTaskCdResource() {
    return CfgManager.getConfigMap('ALLIANCEMOBILIZATIONPERSONTASKCDRESOURCE');
  }
  get RankRewardResource() {
    return CfgManager.getConfigMap('ALLIANCEMOBILIZATIONRANKREWARDRESOURCE');
  }
  get PersonRankRewardResource() {
    return CfgManager.getConfigMap('ALLIANCEMOBILIZATIONPERSONRANKREWARDRESOURCE');
  }
  get StageResource() {
    return CfgManager.getConfigMap('ALLIANCEMOBILIZATIONSTAGERESOURCE');
  }
  get TaskResource() {
    return CfgManager.getConfigMap('ALLIANCEMOBILIZATIONTASKRESOURCE');
  }
  get TaskNumResource() {
    return CfgManager.getConfigMap('ALLIANCEMOBILIZATIONTASKNUMRESOURCE');
  }

  getTaskCfgById(id: number): ALLIANCEMOBILIZATIONTASKRESOURCE | undefined {
    return this.TaskResource[id];
  }
  getTaskQuality(id: number): number {
    return this.getTaskCfgById(id)?.quality ?? 1;
  }
  getTaskTotalTime(): number {
    return (this.totalTasks ??= ConfigValueHelper.getInteger(TOTAL_TASKS));
  }
  getTaskBuyLimitTime(): number {
    return ConfigValueHelper.getInteger(BUY_LIMIT);
  }
  /** The price of the day's n-th further acceptance, from 1: 0 when it is free, -1 when there is none. */
  getTaskBuyCostByTime(n: number): number {
    const price = this.TaskNumResource[n]?.consume;
    // Only the first entry of the parsed price counts. A missing row or an empty price gives -1,
    // while a price that parses to no entry gives 0 and so counts as free.
    return price ? (TableWordIndex.ins.getParseRewardObjByDefs(price)[0]?.num ?? 0) : NOT_FOR_SALE;
  }

  getMileCfgByMileType(stage: number): ALLIANCEMOBILIZATIONSTAGERESOURCE | undefined {
    return this.StageResource[stage];
  }
  /** The id of a stage's war order. */
  getRewardIdByMileType(stage: number): number {
    return this.getMileCfgByMileType(stage)?.battlePassId ?? 1;
  }

  /** A list of the caller's own. */
  getWarorderProgressByType(id: number): WarOrderLevel[] {
    return rowsOfWarOrder(this.BattlePassResource, id);
  }
  getWarorderByType(id: number): WarOrderLevel[] {
    const levels = this.warOrders.get(id) ?? this.getWarorderProgressByType(id);
    this.warOrders.set(id, levels);
    return levels;
  }
  isMaxWarorderLv(id: number, level: number): boolean {
    const last = this.getWarorderByType(id).at(-1);
    return level > 0 && last !== undefined && level >= last.level;
  }
  getWarorderAllianceLevelByScore(score: number, id: number): number {
    const levels = this.getWarorderByType(id);
    // Points of 100, 250 and 400 with a score of 250 find 400 at index 2, hence level 2: reaching
    // the points is enough. When no row is above the score, the result is the number of rows. This
    // relies on points that rise with the row id.
    const next = levels.findIndex(({ alliancePoint }) => alliancePoint > score);
    return next < 0 ? levels.length : next;
  }
  getMaxWarorderScore(id: number): number {
    return this.getWarorderByType(id).at(-1)?.alliancePoint ?? 0;
  }
  /** What the level after this one takes. */
  getWarorderLevelScore(id: number, level: number): number {
    const levels = this.getWarorderByType(id);
    // Level n has its successor at index n, as rows count from 0. At the last level the index is
    // held, so with three rows level 3 gives the third row's points again.
    return levels[Math.min(level, levels.length - 1)]?.alliancePoint ?? 0;
  }

  getPlayerRankRewardByType(id: number) {
    return rowsOfWarOrder(this.PersonRankRewardResource, id);
  }
  getAllianceRankRewardByType(id: number) {
    return rowsOfWarOrder(this.RankRewardResource, id);
  }
  getPlayerRankRewardLimitByType(id: number): number {
    // The limit is read from the first row found, so the rows of one id are expected to agree on
    // it.
    return findRow(this.PersonRankRewardResource, ({ battlePassId }) => battlePassId === id)?.personLimit ?? 0;
  }
  getAllianceRankRewardLimitByType(id: number): number {
    return findRow(this.RankRewardResource, ({ battlePassId }) => battlePassId === id)?.allianceLimit ?? 0;
  }
}

function rowsOfWarOrder<Row extends { id: number; battlePassId: number }>(table: TableMap<Row>, id: number): Row[] {
  return sortRows(
    filterRows(table, ({ battlePassId }) => battlePassId === id),
    (row) => row.id,
  );
}
