import { pending, single } from 'engine';
import type { MAPRESOURCE } from '../csv';

export class MapresourceCfgObj {
  static get ins() {
    return single(MapresourceCfgObj);
  }

  getMapById(_mapId: number | string): MAPRESOURCE | undefined {
    return pending('MapresourceCfgObj.getMapById');
  }
}
