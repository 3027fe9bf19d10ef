import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_EnterDungeonFinish, CM_ExitDungeon } from 'com/zkProtocol/dungeon';

export class DungeonProtocol extends BaseProtocol {
  ReqEnterDungeonFinish() {
    this.request(CM_EnterDungeonFinish);
  }

  ReqExitDungeon() {
    this.request(CM_ExitDungeon);
  }
}
