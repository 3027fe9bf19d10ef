import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { leavingDungeon } from 'com/game/fightResult/results';
import type { SM_ElementChallengeResult, SM_ElementDrawResult, SM_ElementInfo } from 'com/zkProtocol/element';
import { ElementControl } from './control/ElementControl';
import { ElementModel } from './model/ElementModel';

export class SM_ElementInfoHandler extends BaseHandler<SM_ElementInfo> {
  override action() {
    ElementModel.ins.updateElementInfo(this.message);
  }
}

export class SM_ElementChallengeResultHandler extends BaseHandler<SM_ElementChallengeResult> {
  override action() {
    ElementModel.ins.challengeResult = this.message;
    ElementControl.ins.openChallengeResultV(leavingDungeon());
  }
}

export class SM_ElementDrawResultHandler extends BaseHandler<SM_ElementDrawResult> {
  override action() {
    ElementModel.ins.event('ELEMENT_DRAW_RESULT', [this.message.drawIds]);
  }
}
