import type { ELITEMONSTERRESOURCE, ELITEMONSTERSUITERESOURCE, ELITESPECIALEFFECTRESOURCE } from 'ResourceSystem/csv';
import { eachRow, indexRows, rowsOf } from 'ResourceSystem/data/rows';
import type { ConfigAttr } from 'com/game/attribute/AttributeType';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { RewardDefines } from 'com/game/missionEnd/model/RewardDefines';
import { single } from 'engine';
import { attrsAtLevel, type EliteAttr } from './attrsAtLevel';

/** An entry of a ladder holds from its level on. */
interface Rung {
  level: number;
}
interface CostRung extends Rung {
  itemId: number;
  count: number;
}
export interface EliteSkill extends Rung {
  skillId: number;
  skillLevel: number;
}

/** Elite monsters, their suits and the stages of their awakening. */
export class EliteMonsterCfgObj {
  static get ins() {
    return single(EliteMonsterCfgObj);
  }

  /** The first row of each elite. */
  readonly eliteMonsterMap = new Map<number, ELITEMONSTERRESOURCE>();
  readonly eliteMonsterIds: readonly number[];
  readonly allAttrTypes: readonly string[];
  /** Piece item → `id` of its row. */
  readonly pieceItemId2EliteIds = new Map<number, number>();
  readonly suitIds = [...indexRows(this.suits, (row) => row.groupId).keys()];
  /** By "group_level". */
  readonly suitLevelMap = indexRows(this.suits, (row) => `${row.groupId}_${row.lv}`);
  readonly specialArr = rowsOf(this.specials);

  private readonly costs = new Map<number, CostRung[]>();
  private readonly skills = new Map<number, EliteSkill[]>();

  constructor() {
    const attrTypes = new Set<string>();
    const noteTypes = ({ attrs }: { attrs: readonly ConfigAttr[] }) =>
      attrs.forEach(({ type }) => void attrTypes.add(type));
    eachRow(this.monsters, (row) => this.index(row));
    eachRow(this.monsters, noteTypes);
    eachRow(this.suits, noteTypes);
    this.eliteMonsterIds = [...this.eliteMonsterMap.keys()];
    this.allAttrTypes = [...attrTypes];
  }

  get eliteMonsterCount(): number {
    return this.eliteMonsterIds.length;
  }
  private get monsters() {
    return CfgManager.getConfigMap('ELITEMONSTERRESOURCE');
  }
  private get suits() {
    return CfgManager.getConfigMap('ELITEMONSTERSUITERESOURCE');
  }
  private get specials() {
    return CfgManager.getConfigMap('ELITESPECIALEFFECTRESOURCE');
  }

  /** One row serves every level. */
  getRes(eliteId: number, _level = 0): ELITEMONSTERRESOURCE | undefined {
    return this.eliteMonsterMap.get(eliteId);
  }
  getBaseCfgById(id: number): ELITEMONSTERRESOURCE | undefined {
    return this.monsters[id];
  }
  getSuitRes(groupId: number, level: number): ELITEMONSTERSUITERESOURCE | undefined {
    return this.suitLevelMap.get(`${groupId}_${level}`);
  }
  getSpecialCfg(id: number): ELITESPECIALEFFECTRESOURCE | null {
    return this.specials[id] ?? null;
  }
  getAllSpecialCfgs(): ELITESPECIALEFFECTRESOURCE[] {
    return this.specialArr;
  }

  /** The pieces for the step from a level to the next; from level 0 that is the activation. */
  getConsume(eliteId: number, level: number): RewardDefines | null {
    const rung = rungAt(this.costs.get(eliteId), level);
    if (!rung) return null;
    const cost = new RewardDefines();
    cost.setData(rung.itemId, rung.count);
    return cost;
  }

  getSkillDatas(eliteId: number): EliteSkill[] | undefined {
    return this.skills.get(eliteId);
  }
  getSkillInfo(eliteId: number, level: number): EliteSkill | null {
    return rungAt(this.skills.get(eliteId), level);
  }
  getSkillId(eliteId: number, level: number): number {
    return this.getSkillInfo(eliteId, level)?.skillId ?? 0;
  }
  getSkillLevel(eliteId: number, level: number): number {
    return this.getSkillInfo(eliteId, level)?.skillLevel ?? 0;
  }

  getAttr(eliteId: number, level: number): EliteAttr[] {
    return attrsAtLevel(this.getRes(eliteId)?.attrs ?? [], level);
  }

  private index(row: ELITEMONSTERRESOURCE) {
    const { id, eliteId, itemconsume: itemId } = row;
    if (!this.eliteMonsterMap.has(eliteId)) this.eliteMonsterMap.set(eliteId, row);
    this.pieceItemId2EliteIds.set(itemId, id);
    const costs = readLadder(row.consume).map(([level, count]) => ({ level, itemId, count }));
    const skills = readLadder(row.battleSkill).map(([level, skillId, skillLevel]) => ({ level, skillId, skillLevel }));
    this.costs.set(eliteId, costs);
    this.skills.set(eliteId, skills);
  }
}

/** "0_10|5_20" as lists of numbers. */
function readLadder(cell: string | null): number[][] {
  return cell ? cell.split('|').map((entry) => entry.split('_').map(Number)) : [];
}

function rungAt<T extends Rung>(ladder: readonly T[] | undefined, level: number): T | null {
  return ladder?.findLast((rung) => rung.level <= level) ?? null;
}
