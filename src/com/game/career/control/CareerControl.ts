import { CareerModel } from 'com/game/career/model/CareerModel';
import { EventDispatcher, single } from 'engine';

/** Raises "GET_INFO", and "UPDATE_RECORD" with the number of a record. */
export class CareerControl extends EventDispatcher {
  static get ins() {
    return single(CareerControl);
  }

  private readonly model = new CareerModel();

  GetModel(): CareerModel {
    return this.model;
  }
}
