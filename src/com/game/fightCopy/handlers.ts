import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_ChangeMap, SM_MonsterDropItems } from 'com/zkProtocol/world';

// The client goes by other news; these are for developers to see.

export class SM_ChangeMapHandler extends BaseHandler<SM_ChangeMap> {
  override action() {
    console.log('SM_ChangeMap', this.message);
  }
}

export class SM_MonsterDropItemsHandler extends BaseHandler<SM_MonsterDropItems> {
  override action() {
    console.log('SM_MonsterDropItems 怪物掉落：', this.message);
  }
}
