import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { Point, single } from 'engine';
import { Camp } from '../constant/codes';
import { RoleConst } from '../constant/RoleConst';

/** Which map is shown, and where on it the stations are. */
export class BattleMapModel {
  /** The configured values that hold the stations of the two sides. */
  static readonly POS_SELF = 105301;
  static readonly POS_ENEMY = 105302;

  static get ins() {
    return single(BattleMapModel);
  }

  /** Station → the point of the feet; the same on every map. */
  myPosMap: Map<number, Point> | null = null;
  enemyPosMap: Map<number, Point> | null = null;
  private _curMapId = 0;

  get curMapId(): number {
    return this._curMapId;
  }

  SetCurMapId(mapId: number) {
    this._curMapId = mapId;
    this.InitPosData();
  }

  InitPosData() {
    this.myPosMap = readStations(BattleMapModel.POS_SELF);
    this.enemyPosMap = readStations(BattleMapModel.POS_ENEMY);
  }

  GetPosByStationId(camp: number, station: number): Point | null {
    if (!this.myPosMap) this.InitPosData();
    return (camp === Camp.OWN ? this.myPosMap : this.enemyPosMap)?.get(station) ?? null;
  }

  /** The speed is in pixels a millisecond. A ball without speed, start or end is there at once. */
  GetBallFlyData(
    sourceCamp: number,
    sourceStation: number,
    targetCamp: number,
    targetStation: number,
    ballSpeed: number,
  ): [start: Point, end: Point, time: number] {
    const source = this.GetPosByStationId(sourceCamp, sourceStation);
    const target = this.GetPosByStationId(targetCamp, targetStation);
    const start = new Point((source?.x ?? 0) + RoleConst.SHOOT_PIVOT_X, (source?.y ?? 0) + RoleConst.SHOOT_PIVOT_Y);
    const end = new Point((target?.x ?? 0) + RoleConst.HIT_PIVOT_X, (target?.y ?? 0) + RoleConst.HIT_PIVOT_Y);
    const isFlying = source && target && ballSpeed > 0;
    return [start, end, isFlying ? Math.floor(Math.hypot(end.x - start.x, end.y - start.y) / ballSpeed) : 0];
  }
}

/** The entries are "station|x_y". */
function readStations(valueId: number): Map<number, Point> {
  const stations = new Map<number, Point>();
  for (const entry of ConfigCfgObj.ins.getArray(valueId) as string[]) {
    const [station, x, y] = entry.split(/[|_]/).map((part) => Number.parseInt(part, 10));
    if (Number.isFinite(x + y)) stations.set(station, new Point(x, y));
  }
  return stations;
}
