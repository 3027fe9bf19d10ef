import { pending, single } from 'engine';

export class VarrowRoadModel {
  static get ins() {
    return single(VarrowRoadModel);
  }

  /** Whether a map of a road type is passed. */
  IsPass(_type: number, _mapId: number): boolean {
    return pending('VarrowRoadModel.IsPass') ?? false;
  }
}
