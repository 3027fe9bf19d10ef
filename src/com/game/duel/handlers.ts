import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_DuelResult } from 'com/zkProtocol/duel';
import { DuelControl } from './DuelControl';

export class SM_DuelResultHandler extends BaseHandler<SM_DuelResult> {
  override action() {
    DuelControl.ins.GetModel().SetDuelResult(this.message);
    DuelControl.ins.OpenDuelResult();
  }
}
