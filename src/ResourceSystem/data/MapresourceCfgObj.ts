import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { Lan } from 'com/lan/Lan';
import { single } from 'engine';
import type { MAPPOINTRESOURCE, MAPRESOURCE } from '../csv';
import { filterRows, groupRows, rowsOf, sortRows } from './rows';

const wildMap = 2;

/** Maps, and the points on them at which units enter. Lists of map ids hold texts, as the keys of the table are. */
export class MapresourceCfgObj {
  static get ins() {
    return single(MapresourceCfgObj);
  }

  private readonly types = groupRows(this.map, (row) => row.mapType, idText);
  private readonly chapters = groupRows(
    filterRows(this.map, (row) => row.mapType === wildMap),
    (row) => row.chapterid,
    idText,
  );
  /** Map → its points, in the order of the numbers with which their ids begin. */
  readonly mapPoint: ReadonlyMap<number, readonly MAPPOINTRESOURCE[]> = groupRows(
    sortRows(rowsOf(this.mapPointMap), (point) => Number.parseInt(point.id, 10)),
    (point) => point.mapId,
  );

  get map() {
    return CfgManager.getConfigMap('MAPRESOURCE');
  }
  get mapPointMap() {
    return CfgManager.getConfigMap('MAPPOINTRESOURCE');
  }

  getMapById(mapId: number | string): MAPRESOURCE | undefined {
    return Number.parseInt(String(mapId), 10) > 0 ? this.map[mapId] : undefined;
  }
  getElement(mapId: number | string): MAPRESOURCE | undefined {
    return this.getMapById(mapId);
  }

  getMapsByType(mapType: number): MAPRESOURCE[] {
    return filterRows(this.map, (row) => row.mapType === mapType);
  }
  getFirstMapByType(mapType: number): MAPRESOURCE | undefined {
    return this.getMapsByType(mapType)[0];
  }
  getMinIdByType(mapType: number): string | undefined {
    return sortRows(this.types.get(mapType) ?? [], Number)[0];
  }
  getMapIdsByGroupId(group: number): string[] {
    return filterRows(this.map, (row) => row.group === group).map(idText);
  }

  /** Chapter → its maps in the wilds. */
  getChaperIds(): ReadonlyMap<number, readonly string[]> {
    return this.chapters;
  }
  getWildChapter(chapterId: number): readonly string[] | undefined {
    return this.chapters.get(chapterId);
  }

  getMapPoints(mapId: number | string): readonly MAPPOINTRESOURCE[] | undefined {
    return this.mapPoint.get(Number(mapId));
  }
  /** Where units enter at a point: the end of its sequence. Points count from 1; 0 is the last one. */
  getMapPointBornPos(mapId: number | string, index = 0): [x: number, y: number] | undefined {
    const points = this.getMapPoints(mapId);
    if (!points) return undefined;
    const position = (index || points.length) - 1;
    if (!points[position]) throw new Error(Lan.getLan(12402, [mapId, position]));
    const end = points[position].sequence.at(-1);
    return end && [end.x, end.y];
  }
}

function idText(row: MAPRESOURCE): string {
  return String(row.id);
}
