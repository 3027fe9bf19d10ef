import { DungeonProtocol } from 'com/game/dungeon/protocol/DungeonProtocol';
import { type DungeonBase, DungeonNormal, dungeonsByType } from 'com/game/dungeon/vo/dungeons';
import { pending, single } from 'engine';

export class DungeonControl {
  static get ins() {
    return single(DungeonControl);
  }

  private readonly protocol = new DungeonProtocol();

  ExitDungeonMap(): void {
    return pending('DungeonControl.ExitDungeonMap');
  }

  ReqExitDungeon() {
    this.protocol.ReqExitDungeon();
  }

  GetDungeonBaseByType(dungeonType: number): DungeonBase {
    const Dungeon = dungeonsByType[dungeonType];
    if (!Dungeon) console.log(`副本类型${dungeonType}使用通用副本生命周期对象`);
    return Object.assign(new (Dungeon ?? DungeonNormal)(), { dungeonType });
  }
}
