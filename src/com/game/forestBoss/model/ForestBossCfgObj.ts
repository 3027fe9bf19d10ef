import type { FORESTBOSSRESOURCE } from 'ResourceSystem/csv/adventure';
import { filterRows, rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The rooms of the field bosses. */
export class ForestBossCfgObj {
  static get ins() {
    return single(ForestBossCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('FORESTBOSSRESOURCE');
  }

  getForestBossMapById(roomId: number): FORESTBOSSRESOURCE | undefined {
    return this.map[roomId];
  }
  getAlliesBossMaps(): FORESTBOSSRESOURCE[] {
    return rowsOf(this.map);
  }
  getForestBossMapIds(): string[] {
    return Object.keys(this.map);
  }
  getForestBossMapsByLineType(lineType = 0): FORESTBOSSRESOURCE[] {
    return filterRows(this.map, ({ type }) => type === lineType);
  }
}

/** The picture of a room, and the one that continues it upwards on tall screens. */
export function roomPictures({ background }: FORESTBOSSRESOURCE): [room: string, above: string] {
  return [`art/res/forestMap/${background}.jpg`, `art/res/forestMap/${background}_1.jpg`];
}
