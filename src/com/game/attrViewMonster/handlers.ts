import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { AttrShowControl } from 'com/game/attr/AttrShowControl';
import type { SM_ViewMonsterInfo } from 'com/zkProtocol/copydynamicattr';

export class SM_ViewMonsterInfoHandler extends BaseHandler<SM_ViewMonsterInfo> {
  override action() {
    console.warn(this.message);
    const attributes = this.message.monsterInfoBox?.attributeContainerVO?.finalAttribute ?? new Map();
    AttrShowControl.ins.OpenAttrShow(AttrShowControl.ins.GetAttrVO(attributes));
  }
}
