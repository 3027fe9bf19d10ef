/*
 * Takes the tables of the hunt when the object is built and answers lookups by level, layer and
 * boss type from them. The layers on show depend on `AllianceMassModel`, which in turn looks
 * levels up here; the two meet only inside getters and methods, so neither class needs the other
 * while the modules load.
 */
import type { HUNTINGSOULLEVELRESOURCE, HUNTINGSOULLEVELUNLOCKRESOURCE } from 'ResourceSystem/csv';
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { groupRows, rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import { AllianceMassModel } from './AllianceMassModel';

const BOSS_TYPES = 201110;
const SHOWN_LAYERS = 4;
const NO_LOWEST_DIFFICULTY = 9999;

export interface BossKind {
  bossType: number;
  bossSpine: string;
  dezarSpine: string;
  name: string;
  desi18: string;
}

/** The levels of the hunt, the layers that group them, and the kinds of bosses. */
export class AllianceMassCfgObj {
  static get ins() {
    return single(AllianceMassCfgObj);
  }

  readonly map = CfgManager.getConfigMap('HUNTINGSOULLEVELRESOURCE');
  readonly unlockMap = CfgManager.getConfigMap('HUNTINGSOULLEVELUNLOCKRESOURCE');
  readonly bossCfgArr: BossKind[] = ConfigCfgObj.ins.getArray(BOSS_TYPES).map(parseBossKind);
  /**
   * Field initialisers run from top to bottom, so this has to stay below `map`.
   */
  private readonly levelsByLayer = groupRows(this.map, ({ layer }) => layer);
  private readonly layers = rowsOf(this.unlockMap);

  /** The few layers that the screens show; they move along as the alliance unlocks more. */
  get unlockArr(): HUNTINGSOULLEVELUNLOCKRESOURCE[] {
    const { allInfo } = AllianceMassModel.ins;
    if (!allInfo) return this.layers;
    // With 10 layers and an `unlocklayer` of 3 the rows at 3 to 6 show; with 9 the start stops at
    // 6, so that four remain. Fewer than four layers give a negative limit, which becomes 0.
    const first = Math.max(0, Math.min(this.layers.length - SHOWN_LAYERS, allInfo.unlocklayer));
    return this.layers.slice(first, first + SHOWN_LAYERS);
  }

  getCfgBySoulLevel(id: number): HUNTINGSOULLEVELRESOURCE | undefined {
    return this.map[id];
  }
  getUnlockCfgBySoulLevel(id: number): HUNTINGSOULLEVELUNLOCKRESOURCE | undefined {
    return this.unlockMap[id];
  }
  getLevelByLayer(layer: number): HUNTINGSOULLEVELRESOURCE[] | undefined {
    return this.levelsByLayer.get(layer);
  }
  getBossCfgByType(type: number): BossKind | undefined {
    return this.bossCfgArr.findLast(({ bossType }) => bossType === type);
  }

  /** The range of difficulties in which a layer has that boss. */
  getLevelByLayerAndBoss(layer: number, bossType: number): [lowest: number, highest: number] {
    const levels = this.getLevelByLayer(layer)?.filter(({ monsterType }) => monsterType === bossType) ?? [];
    const difficulties = levels.map(({ difficulty: [first] }) => first);
    // Difficulties 3, 7 and 5 give [3, 7]; a boss that the layer lacks gives [9999, 0], so a
    // lowest above the highest means none.
    return [Math.min(NO_LOWEST_DIFFICULTY, ...difficulties), Math.max(0, ...difficulties)];
  }
}

function parseBossKind(text: string): BossKind {
  const [type, bossSpine, dezarSpine, name, desi18] = text.split('_');
  return { bossType: Number(type), bossSpine, dezarSpine, name, desi18 };
}
