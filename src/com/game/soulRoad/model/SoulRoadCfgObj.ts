import { pending, single } from 'engine';

export class SoulRoadCfgObj {
  static get ins() {
    return single(SoulRoadCfgObj);
  }

  /** The name of the chapter-road task of a map. */
  getTaskNameById(_mapId: number, _type: number): string | undefined {
    return pending('SoulRoadCfgObj.getTaskNameById');
  }
}
