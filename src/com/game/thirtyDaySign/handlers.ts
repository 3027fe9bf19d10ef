import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_ThirtyDaySignInfo } from 'com/zkProtocol/thirtysign';
import { ThirtyDaySignModel } from './model/ThirtyDaySignModel';

export class SM_ThirtyDaySignInfoHandler extends BaseHandler<SM_ThirtyDaySignInfo> {
  override action() {
    ThirtyDaySignModel.ins.updateInfo(this.message);
  }
}
