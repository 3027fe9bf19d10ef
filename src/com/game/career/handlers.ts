import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_CareerLoad, SM_CareerUpdate } from 'com/zkProtocol/career';
import { CareerControl } from './control/CareerControl';

export class SM_CareerLoadHandler extends BaseHandler<SM_CareerLoad> {
  override action() {
    CareerControl.ins.GetModel().GetInfo(this.message.careerMap);
  }
}

export class SM_CareerUpdateHandler extends BaseHandler<SM_CareerUpdate> {
  override action() {
    CareerControl.ins.GetModel().UpdateInfo(this.message.careerMap);
  }
}
