import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';

export class PeakMatchConst {
  static get TICKET_ITEM_ID(): number {
    return ConfigCfgObj.ins.getInteger(203701);
  }
}
