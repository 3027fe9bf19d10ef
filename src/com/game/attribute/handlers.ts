import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { UserObj } from 'com/game/model/UserObj';
import type { SM_AttributeContainer, SM_AttributeUpdate } from 'com/zkProtocol/attribute';

/** Listeners of the server's two maps see them before the player's own attributes change. */
export class SM_AttributeContainerHandler extends BaseHandler<SM_AttributeContainer | SM_AttributeUpdate> {
  override action() {
    const { attributeContainer } = this.message;
    const final = attributeContainer?.finalAttribute ?? new Map();
    const { playerInfo } = UserObj.ins;
    playerInfo.updateOriginalAttr(attributeContainer?.originAttribute ?? new Map(), final);
    playerInfo.updateAttriute(final);
  }
}

export class SM_AttributeUpdateHandler extends SM_AttributeContainerHandler {}
