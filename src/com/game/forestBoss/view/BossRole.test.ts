/*
 * Exercises the avatar's walking, steering and acts against a running game that is started afresh
 * for each case. A helper places an avatar, gives it a record and has its loop run on the frame
 * timer; cases then let game time pass and compare position, act and facing with values worked out
 * from 360 pixels a second. Cases with obstacles first replace the map data with a small grid of
 * tiles 50 pixels wide.
 */
import { RoleBaseView } from 'com/game/battleVision/view/RoleBaseView';
import { BossPlayerVO } from 'com/game/dungeon/vo/BossPlayerVO';
import { MapObj } from 'com/game/map/model/MapObj';
import { ByteBuffer, timer } from 'engine';
import { type Play, play } from 'tests/play';
import { beforeEach, expect, it, vi } from 'vitest';
import { rooms } from 'world/features/forestBoss/content';
import { BossRole } from './BossRole';
import { bossRecord } from './roleRecords';

let game: Play;
beforeEach(async () => {
  game = await play();
});

function roleAt(x: number, y: number, record: BossPlayerVO | null = new BossPlayerVO()): BossRole {
  const role = new BossRole().pos(x, y);
  // The record must come before the act, since `setAct` does nothing without one.
  role.info = record;
  role.setAct('stand');
  timer.frameLoop(1, role, role.loop);
  return role;
}

/** "#" is a wall. */
function useGrid(...rows: string[]) {
  // The width is taken from the first row, so rows must be equally long.
  const [gridW, gridH] = [rows[0].length, rows.length];
  const tileByteArrays = new ByteBuffer();
  tileByteArrays.writeUint32(gridW);
  tileByteArrays.writeUint32(gridH);
  for (const tile of rows.join('')) tileByteArrays.writeUint8(Number(tile === '#'));
  MapObj.ins.data = { gridW, gridH, gridWMax: gridW, gridHMax: gridH, tileByteArrays };
}

it('walks straight to the middle of a tile and tells of it once, however often it is sent', async () => {
  const role = roleAt(20, 600);
  const arrived = vi.fn();
  role.on('complete', null, arrived).pathByCoo(113, 565, 0, false);
  await game.pass(280);
  // Both points lie in the tile whose middle is 125, 575, so the second order leaves the walk
  // alone. The way is about 108 pixels, or 300 ms: still running at 280, there at 300.
  role.pathByCoo(101, 551, 0, false);
  expect([role.act, arrived.mock.calls.length]).toEqual(['run', 0]);
  await game.pass(20);
  expect([role.x, role.y, role.act, arrived.mock.calls.length]).toEqual([125, 575, 'stand', 1]);
});

it('keeps its speed across waypoints, and faces the way it goes', async () => {
  const role = roleAt(0, 0);
  // Two stretches of 75 ms leave 250 of the 400 ms for the way back: 90 pixels from 54 gives -36.
  const waypoints = [27, 54, -306].map((x) => ({ x, y: 0 }));
  role.pathByAStarArray(waypoints, []);
  expect([role.direct, role.roleAni?.scaleX]).toEqual([90, 0.6]);
  await game.pass(400);
  expect([role.x, role.direct, role.roleAni?.scaleX]).toEqual([-36, -90, -0.6]);
});

it('finds its way around a wall, and stops short of a target', async () => {
  useGrid('..#...', '..#...', '......');
  const role = roleAt(25, 25);
  expect(role.moveToTarget(275, 25, 50, 50)).toBe(false);
  while (role.isPathing) {
    await game.pass(20);
    expect(MapObj.ins.canWalkByCoo(role.x, role.y)).toBe(true);
  }
  // The stop lies 50 short of 275, and a reach of 30 + 20 just includes it.
  expect([role.x, role.y, role.moveToTarget(275, 25, 30, 20)]).toEqual([225, 25, true]);
  expect(role.pos(99, 25).pathByCoo(125, 25)).toBe(false);
});

it('slides along a wall with its full step when it is steered into it', async () => {
  useGrid('......', '######');
  const role = roleAt(10, 49);
  role.moveByAngle(Math.PI / 4);
  await game.pass(500);
  // 500 ms make 180 pixels, all spent sideways; the slanted step alone would give only about 127.
  expect([Math.round(role.x), role.y]).toEqual([190, 49]);
  role.moveByAngle(Math.PI / 2);
  await game.pass(100);
  role.moveByAngle(Number.NaN);
  expect([Math.round(role.x), role.act, role.isPathing]).toEqual([190, 'stand', false]);
});

it('stands again after a shake, but not when it is killed during one', async () => {
  const boss = roleAt(0, 0, bossRecord(rooms[0].objectId, ''));
  for (const last of ['stand', 'dead']) {
    boss.setAct('hit');
    // The shake swings out for 30 ms, rests for 20 and returns over 200, so at 60 ms it is still
    // tilted. Death must cancel the rest, or its end would set "stand".
    await game.pass(60);
    expect(boss.roleSpine?.rotation).toBeGreaterThan(0);
    if (last === 'dead') boss.setAct('dead');
    await game.pass(300);
    expect([boss.act, boss.roleSpine?.rotation]).toEqual([last, 0]);
  }
});

it('plays an attack that was due before its figure had come', () => {
  const load = vi.spyOn(RoleBaseView.prototype, 'LoadRes').mockImplementation(() => {});
  const role = roleAt(0, 0);
  role.playHiddenWeapon();
  vi.spyOn(RoleBaseView.prototype, 'PlayAnimeByIndex').mockImplementation(
    (_index, _loop, played) => void played?.run(),
  );
  expect(role.act).toBe('attack');
  // The fourth argument is the load handler, which replays the pending act; the mocked animation
  // ends at once and so leads back to "stand".
  load.mock.calls[0][3]?.run();
  expect(role.act).toBe('stand');
});
