import { pending, single } from 'engine';

export class VarrowRoadModel {
  static get ins() {
    return single(VarrowRoadModel);
  }

  /** The next fight follows by itself. */
  isAuto = false;

  /** Whether a map of a road type is passed. */
  IsPass(_type: number, _mapId: number): boolean {
    return pending('VarrowRoadModel.IsPass') ?? false;
  }

  GetCurMapId(_type: number): number {
    return pending('VarrowRoadModel.GetCurMapId') ?? 0;
  }
}
