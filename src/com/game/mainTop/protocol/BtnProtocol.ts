import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_FunctionClick } from 'com/zkProtocol/functionopen';
import { CM_FunctionReq } from 'com/zkProtocol/functionreq';

export class BtnProtocol extends BaseProtocol {
  /** Reports the tap on a function's button. */
  sendClickBtn(id: number) {
    this.request(CM_FunctionClick, { id });
  }

  /** Asks for the data of functions. */
  reqFunction(idList: number[]) {
    this.request(CM_FunctionReq, { idList });
  }
}
