import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_EnterDungeon } from 'com/zkProtocol/dungeon';
import { DungeonControl } from './control/DungeonControl';

export class SM_EnterDungeonHandler extends BaseHandler<SM_EnterDungeon> {
  override action() {
    DungeonControl.ins.EnterDungeonMap(this.message.dungeonType, this.message.mapId, false, false);
  }
}
