import type { ALIENTRAINRESOURCE } from 'ResourceSystem/csv';
import { filterRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { single } from 'engine';

const BLOOD_MARKER = 203301;
const BLOOD_INTERVAL = 203302;
const MONSTER = 2;

/** The monsters of the alien training, and the damage that it shows. */
export class MiniGameCfgObj {
  static get ins() {
    return single(MiniGameCfgObj);
  }

  /** The damage that stands for a random one, from the first number of `bloodInterval` to below the second. */
  readonly bloodHp = ConfigValueHelper.getInteger(BLOOD_MARKER);
  readonly bloodInterval: number[] = ConfigValueHelper.getArray(BLOOD_INTERVAL);

  private readonly monsterIds = filterRows(this.map, (row) => row.type === MONSTER).map((row) => row.id);

  get map() {
    return CfgManager.getConfigMap('ALIENTRAINRESOURCE');
  }

  getResCfgById(id: number): ALIENTRAINRESOURCE | undefined {
    return this.map[id];
  }
  /** One id; 0 without monsters. The first and the last come half as often as the others. */
  getRandomMonsterIds(): number {
    return this.monsterIds[Math.round(Math.random() * (this.monsterIds.length - 1))] ?? 0;
  }
  decHp(value: number): number {
    if (value !== this.bloodHp) return value;
    const [low = value, high = low] = this.bloodInterval;
    return Math.floor(Math.random() * (high - low)) + low;
  }
}
