import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_NewDezarSignInfo } from 'com/zkProtocol/newwuhunsign';
import { GlazedPagodaWarorderModel } from './model/GlazedPagodaWarorderModel';

export class SM_NewDezarSignInfoHandler extends BaseHandler<SM_NewDezarSignInfo> {
  override action() {
    GlazedPagodaWarorderModel.ins.updateInfo(this.message);
  }
}
