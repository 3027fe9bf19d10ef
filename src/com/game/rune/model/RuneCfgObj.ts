import type {
  MARKRESOURCE,
  RUNEBASICTRESOURCE,
  RUNESUITRESOURCE,
  TALENTRESOURCE,
  TALENTSTARRESOURCE,
  TALENTUPDATERESOURCE,
} from 'ResourceSystem/csv';
import { groupRows, indexRows, rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { single } from 'engine';
import { RuneModel } from './RuneModel';

const BOX_ITEM_VALUE = 100121;
const QUENCH_ITEM_VALUE = 100122;
const TOP_QUENCH_LEVEL_VALUE = 100133;
const UNKNOWN_CHANCE = -1;

/** The numbers of a cell that joins them with "|". */
export function numbersOf(cell: string | undefined): number[] {
  return cell ? cell.split('|').map(Number) : [];
}

/** The tables of runes, talents and marks. */
export class RuneCfgObj {
  static get ins() {
    return single(RuneCfgObj);
  }

  private readonly suits = groupRows(CfgManager.getConfigMap('RUNESUITRESOURCE'), (row) => row.type);
  private readonly levels = indexRows(CfgManager.getConfigMap('RUNELEVELRESOURCE'), (row) => row.level);
  private readonly marksByType = groupRows(CfgManager.getConfigMap('MARKRESOURCE'), (row) => row.type);
  private readonly marksByItem = indexRows(CfgManager.getConfigMap('MARKRESOURCE'), (row) => row.itemId);
  /** In percent, by quench level. */
  private readonly chances = new Map<number, number[]>();

  get boxItemId(): number {
    return ConfigValueHelper.getInteger(BOX_ITEM_VALUE);
  }
  get quenchItemId(): number {
    return ConfigValueHelper.getInteger(QUENCH_ITEM_VALUE);
  }
  getRuneCastResMaxLv(): number {
    return ConfigValueHelper.getInteger(TOP_QUENCH_LEVEL_VALUE);
  }

  getRuneInfoById(id: number): RUNEBASICTRESOURCE | undefined {
    return CfgManager.getConfigMap('RUNEBASICTRESOURCE')[id];
  }
  /** By suit type, in rising order. */
  getTotalSuits(): ReadonlyMap<number, RUNESUITRESOURCE[]> {
    return this.suits;
  }
  getRuneSuitResBySuitType(type: number): RUNESUITRESOURCE[] | undefined {
    return this.suits.get(type);
  }
  getSuitNames(): string[] {
    return Array.from(this.suits.values(), ([first]) => first.name);
  }
  getRuneRewardByLv(level: number): string[] {
    const reward = this.levels.get(level)?.reward;
    return reward ? reward.split('=') : [];
  }

  /** A level without experience of its own takes that of the last one. */
  getRealmExpByLv(level: number): number {
    const realms = CfgManager.getConfigMap('RUNEREALMRESOURCE');
    const realm = realms[level];
    return realm ? realm.exp || (realms[rowsOf(realms).length]?.exp ?? 0) : 0;
  }

  /** A chance of a quench level in percent; -1 until the server has sent the level's weights. */
  getCastAttsByCurIndexAndLv(index: number, level: number): number {
    const weights = RuneModel.ins.runeStepAttrs.get(level);
    if (!weights) return UNKNOWN_CHANCE;
    const chances = this.chances.get(level) ?? inPercent(numbersOf(weights));
    this.chances.set(level, chances);
    return chances[index] ?? 0;
  }

  getTalentInfoById(id: number): TALENTRESOURCE | undefined {
    return CfgManager.getConfigMap('TALENTRESOURCE')[id];
  }
  getTalentUpdateInfoByLv(level: number): TALENTUPDATERESOURCE | null {
    return CfgManager.getConfigMap('TALENTUPDATERESOURCE')[level] ?? null;
  }
  getTalentStarCfgByGrade(talentId: number): TALENTSTARRESOURCE | null {
    return CfgManager.getConfigMap('TALENTSTARRESOURCE')[talentId] ?? null;
  }
  getTalentCollectInfoObj() {
    return CfgManager.getConfigMap('TALENTCOLLECTRESOURCE');
  }

  getMarkInfosByType(types: readonly (number | string)[]): MARKRESOURCE[] {
    return types.flatMap((type) => this.marksByType.get(Number(type)) ?? []);
  }
  getMarkInfoByItemId(itemId: number): MARKRESOURCE | undefined {
    return this.marksByItem.get(itemId);
  }
}

function inPercent(weights: readonly number[]): number[] {
  const total = weights.reduce((sum, weight) => (weight > 0 ? sum + weight : sum), 0);
  return weights.map((weight) => (weight > 0 ? (100 * weight) / total : weight));
}
