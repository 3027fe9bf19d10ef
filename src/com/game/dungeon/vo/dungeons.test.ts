import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { DungeonNormal, DungeonTugWar } from 'com/game/dungeon/vo/dungeons';
import { CM_ExitDungeon } from 'com/zkProtocol/dungeon';
import { quiet } from 'tests/tools/quiet';
import { expect, it, vi } from 'vitest';

it.each([
  [30, DungeonTugWar, true],
  [9, DungeonNormal, false],
])('makes the dungeon of type %i, and leaving it tells the server once', (type, Dungeon, hideTopView) => {
  quiet('log');
  quiet('warn');
  const send = vi.spyOn(BaseProtocol.prototype, 'send').mockImplementation(() => {});
  const dungeon = DungeonControl.ins.GetDungeonBaseByType(type);
  expect(dungeon).toBeInstanceOf(Dungeon);
  expect(dungeon).toMatchObject({ dungeonType: type, hideTopView });
  dungeon.Exit();
  expect(send.mock.calls).toEqual([[new CM_ExitDungeon()]]);
  vi.restoreAllMocks();
});
