/*
 * Plays boss rooms from entry to exit against a simulated server and checks what the control, the
 * model and the screens then hold. Some tests let the simulated world run by tapping buttons and
 * passing time; others inject server messages with `receive` to force orders that normal play
 * would hardly give. The helpers at the top read the figures from `BossRoleList` and the control's
 * state anew at each call, so a result taken before an action does not change with it. Each test
 * begins with its own `onField()`.
 */
import { KeptScreen } from 'com/f1/ui/KeptScreen';
import { ChatControl } from 'com/game/chat/control/ChatControl';
import { Channel } from 'com/game/chat/model/codes';
import { DanMuControl } from 'com/game/danmu/DanMuControl';
import { BottomBtnControl } from 'com/game/mainview/bottombtn/BottomBtnControl';
import * as wire from 'com/zkProtocol/neutral';
import { type Play, quiet } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { boxTicket } from 'world/features/bag/content';
import { countOf } from 'world/features/bag/server';
import { roomRecord } from 'world/features/forestBoss/Room';
import { toLong } from 'world/game/make';
import { ForestBossControl } from './control/ForestBossControl';
import { ForestBossModel } from './model/ForestBossModel';
import { enterRoom, onField } from './testField';
import { BossRoleList } from './view/BossRoleList';

const RELIVE = 'ForestBossTiredRelivePanel';
const FIGHT = 'ForestBossFightPanel';
const STRANGER = toLong(77);

const roles = () => [...BossRoleList.ins.roles.values()];
/**
 * Names of the figures whose title picture is visible. The empty array drops the others, so `[]`
 * means that nobody is marked as owner.
 */
const sealed = () => roles().flatMap(({ titlePic, info }) => (titlePic.visible ? [info?.nickname] : []));
const ownId = (game: Play) => toLong(game.player.state.id);
const ownRole = (game: Play) => BossRoleList.ins.getRole(ownId(game));
/**
 * `isDrawn` would be undefined without a map panel, and `toEqual` tells that from false: `OUTSIDE`
 * thus also demands that the panel still exists after leaving.
 */
const standing = () => {
  const { isEntering, isInDungeon, curDungeon, mapPanel } = ForestBossControl.ins;
  return { isEntering, isInDungeon, hasRoom: curDungeon !== null, isDrawn: mapPanel?.isOpen };
};
const OUTSIDE = { isEntering: false, isInDungeon: false, hasRoom: false, isDrawn: false };
const INSIDE = { isEntering: false, isInDungeon: true, hasRoom: true, isDrawn: true };

/** The next screen that the control asks for comes only when the function returned is called. */
function holdBackScreen() {
  // Taken before the spy is set, so that `arrive` calls the real method.
  const { use } = KeptScreen.prototype;
  let arrive = () => {};
  // Only the next call is held back; later screens open as usual. A `function` is needed here
  // because `this` must be the screen that was asked for.
  vi.spyOn(KeptScreen.prototype, 'use').mockImplementationOnce(function (this: KeptScreen, action) {
    arrive = () => use.call(this, action);
  });
  // Wrapped, because `arrive` is replaced only when a screen is asked for. Returning it directly
  // would hand out the empty function.
  return () => arrive();
}

// One long run, since each stage needs the one before: defeat, revival, victory, loot, and then a
// second room that must carry nothing over.
it('loses a challenge, rises, wins one and gets the loot; the next room starts clean', async () => {
  const game = await onField();
  const control = ForestBossControl.ins;
  const { name } = game.player.state;
  // Counted beforehand, so that the loot can be checked as a difference, whatever the bag holds at
  // the start.
  const tickets = countOf(game.player, boxTicket);
  await enterRoom(game);
  await game.pass(1500);
  const firstOwner = control.curDungeon?.ownerName;
  // The own player comes first and the owner second, the order in which `onBeginInfo` has them
  // drawn.
  expect(
    roles()
      .map(({ info }) => info?.nickname)
      .slice(0, 2),
  ).toEqual([name, firstOwner]);
  expect(roles().map(({ isArrive, isBoss }) => isArrive || isBoss)).toEqual([true, true, true, true, true]);
  expect([sealed(), BottomBtnControl.ins.view?.visible]).toEqual([[firstOwner], false]);

  await game.tap('Seize loot');
  await game.pass(900);
  // A full bar is 80 wide, as the check after the revival shows. Between 20 and 60 means that the
  // challenge is still running and the bar is gliding, not jumping to its end.
  expect(ownRole(game)?.hpBar.width).toBeGreaterThan(20);
  expect(ownRole(game)?.hpBar.width).toBeLessThan(60);
  await game.until(() => game.isOpen(RELIVE));
  expect(ownRole(game)).toBeUndefined();
  await game.pass(5100);
  await game.tap('Rise for free');
  // Somebody else must take the loot first, so that the next challenge meets a new owner.
  await game.until(() => control.curDungeon?.ownerName !== firstOwner);
  expect([game.isOpen(RELIVE), ownRole(game)?.hpBar.width]).toEqual([false, 80]);

  await game.tap('Inspire');
  await game.tap('Raise attack');
  expect(ForestBossModel.ins.inspireVal).toBe(10);
  game.screen('ForestBossInspirePanel').close();
  await game.tap('Seize loot');
  // Compares only the beginning, because the name of the beaten player follows.
  await game.until(() => game.texts(FIGHT).some((text) => text.startsWith('You have beaten')));
  expect(sealed()).toEqual([name]);

  await game.until(() => game.isOpen('ForestBossEndPanel'));
  await game.pass(3000);
  expect([control.mapPanel?.monsterRole?.act, countOf(game.player, boxTicket) - tickets]).toEqual(['dead', 10]);
  await game.tap('OK');
  expect([standing(), roles(), BottomBtnControl.ins.view?.visible]).toEqual([OUTSIDE, [], true]);
  expect(game.texts('ForestBossMainPanel')).toContain('Kills left 2/3');
  // The boss of room 1 has just fallen, so going to his place must open no dialog.
  control.gotoBossPos(1);
  await game.pass(400);
  expect(game.isOpen('NpcDialogPanel')).toBe(false);
  for (const [button, screen] of [
    ['Drops', 'ForestBossDropLogPanel'],
    ['Kills', 'ForestBossRecordPanel'],
  ]) {
    await game.tap(button);
    expect(game.texts(screen)).toContain(name);
    game.screen(screen).close();
  }

  await enterRoom(game, 2);
  await game.pass(1500);
  // The inspiration of 10 from the first room must be gone: `onBeginInfo` takes the value from the
  // new room's own record.
  expect([roles().length, sealed(), ForestBossModel.ins.inspireVal]).toEqual([5, [firstOwner], 0]);
  await game.pass(60_000);
  // The getter drops rooms whose boss is dead and gives 0 without kills left, so 1 shows both that
  // the boss is back and that he can be fought.
  expect(ForestBossModel.ins.aliveBoosId).toBe(1);
});

// Three ways for an entry to break off while its second screen is still on the way. The late
// screen must not revive it, and no leftover may block the next entry.
it.each([
  ['a kick', (game: Play) => game.run('bosskick')],
  ['a reconnect', (game: Play) => game.reconnect()],
  [
    'the word that he is in no room',
    (game: Play) => game.receive(wire.SM_NeutralBossEnterNotify, { playerId: ownId(game) }),
  ],
])('ends an entry between its two screens at %s, and enters again', async (_, interrupt) => {
  const game = await onField();
  // Must come before `enterRoom`, or the screen would already be there.
  const arrive = holdBackScreen();
  await enterRoom(game);
  expect(standing()).toEqual({ ...INSIDE, isEntering: true, isInDungeon: false });
  // The same message as in the third case, but about somebody else: it must not end the entry.
  await game.receive(wire.SM_NeutralBossEnterNotify, { playerId: STRANGER });
  expect(standing().hasRoom).toBe(true);

  await interrupt(game);
  // The screen arrives only now, after the interruption. That the finish message was not sent
  // proves that the entry did not go on.
  arrive();
  await game.pass(400);
  expect([standing(), game.isOpen(FIGHT), game.sent(wire.CM_NeutralBossEnterFinish)]).toEqual([OUTSIDE, false, []]);

  ForestBossControl.ins.enterMoveMap();
  await game.pass(700);
  await enterRoom(game);
  expect([standing(), roles().length]).toEqual([INSIDE, 5]);
});

// The second answer comes when the player is already inside. It must neither throw him out nor
// send a leave.
it('enters once when the player has asked twice', async () => {
  const game = await onField();
  await enterRoom(game);
  await game.receive(wire.SM_NeutralBossEnter, { bossId: 1 });
  expect([standing(), game.isOpen(FIGHT), game.sent(wire.CM_NeutralBossLeave)]).toEqual([INSIDE, true, []]);
});

it('enters the room that the server names when the player has asked for two', async () => {
  const game = await onField();
  // With this delay both requests are out before the first answer arrives.
  game.world.game.trouble.delayMs = 500;
  for (const roomId of [1, 2]) await enterRoom(game, roomId);
  await game.until(() => standing().isInDungeon);
  // Exactly one finish is sent, for room 1, although room 2 was asked for last.
  expect(game.sent(wire.CM_NeutralBossEnterFinish)).toMatchObject([{ bossId: 1 }]);
  expect(game.texts()).toContain('Glade King Lv.10');
});

it('drops what is said of a room that was not asked for, but shows its loot', async () => {
  const game = await onField();
  const errors = quiet();
  await game.receive(wire.SM_NeutralBossEnter, { bossId: 1 });
  await game.receive(wire.SM_NeutralBossPlayerDie, { playerId: ownId(game) });
  await game.receive(wire.SM_NeutralBossLootResult);
  // Three messages come, but only one error is reported, and no entry begins.
  expect([errors.mock.calls.length, ForestBossControl.ins.isEntering]).toEqual([1, false]);
  expect([game.isOpen(RELIVE), game.isOpen('ForestBossEndPanel')]).toEqual([false, true]);
});

it('does without the records of players who are not shown, and shows names letter for letter', async () => {
  const game = await onField();
  // Silences the server's own answer, so the detail made by hand below is the first that the room
  // gets.
  game.world.on(wire.CM_NeutralBossEnterFinish, () => {});
  await enterRoom(game);
  await game.pass(2500);
  const other = Object.assign(roomRecord(game.world.game.players.madeUp[0]), { nickname: '<b>y</b>' });
  // The own player is missing from this list on purpose, so `m_mainPlayer` stays null.
  await game.receive(wire.SM_NeutralBossDetailInfo, { bossId: 1, maxHp: toLong(1), joinPlayers: [other] });
  await game.receive(wire.SM_NeutralBossOwnerAlter, { newOwner: other.playerId });
  expect(sealed()).toEqual(['<b>y</b>']);
  expect(game.texts('BossMapPanel')).toContain('<b>y</b>');

  await game.receive(wire.SM_NeutralBossOwnerAlter, { newOwner: STRANGER });
  // Carries no end time or hit points. It passes only because `onPlayersHpPerSec` looks for the
  // player before it reads them.
  await game.receive(wire.SM_NeutralBossPkResult, { playerId: STRANGER });
  await game.receive(wire.SM_NeutralBossPlayerDie, { playerId: STRANGER });
  // The two figures left are the boss and the one listed player.
  expect([ForestBossControl.ins.curDungeon?.ownerName, sealed(), roles().length]).toEqual(['', [], 2]);

  const death = { playerId: ownId(game), killerName: '<b>x</b>', killerAllianceName: 'Wolves' };
  // The panel must open even though the own player has no record in the list. Markup in the
  // killer's name has to appear as plain text.
  await game.receive(wire.SM_NeutralBossPlayerDie, death);
  expect(game.texts(RELIVE)).toContain('[Wolves]<b>x</b> has beaten you');
});

// The room starts with five figures: the boss, the own player and three others. Seven newcomers
// make ten others for nine places, so eleven figures stand and the last newcomer waits.
it('has nine places for others, gives a free one to who waits, and draws the lower in front', async () => {
  const game = await onField();
  await enterRoom(game);
  const newcomers = game.world.game.players.madeUp.slice(2, 9).map((player) => roomRecord(player));
  for (const joinPlayer of newcomers) await game.receive(wire.SM_NeutralBossPlayerJoin, { joinPlayer });
  const [first, last] = [newcomers[0].playerId, newcomers[6].playerId];
  expect([roles().length, BossRoleList.ins.getRole(last)]).toEqual([11, undefined]);

  await game.receive(wire.SM_NeutralBossPlayerDie, { playerId: first });
  await game.pass(1200);
  expect(BossRoleList.ins.getRole(first)).toBeUndefined();
  // The one who waited now stands in a place, since the death handler offers every listed player
  // to the scene again.
  expect(BossRoleList.ins.getRole(last)).toMatchObject({ x: 125, y: 425 });
  const layer = ForestBossControl.ins.mapPanel?.boxSpineBottom;
  const depths = roles()
    .sort((a, b) => Number(layer?.getChildIndex(a)) - Number(layer?.getChildIndex(b)))
    .map(({ y }) => y);
  // Figures are sorted by their layer index, so their y values must already rise. `toSorted`
  // copies, which keeps `depths` as it was measured.
  expect(depths).toEqual(depths.toSorted((a, b) => a - b));
});

// The death handler also runs after the boss has fallen and again offers all listed players to the
// scene. The waiting one must still stay out, so the list shrinks by the dead player alone.
it('lets nobody in once the boss has fallen, neither who dies then nor who waits for his place', async () => {
  const game = await onField();
  await enterRoom(game);
  const newcomers = game.world.game.players.madeUp.slice(2, 9).map((player) => roomRecord(player));
  for (const joinPlayer of newcomers) await game.receive(wire.SM_NeutralBossPlayerJoin, { joinPlayer });
  await game.receive(wire.SM_NeutralBossLootResult, { bossId: 1 });
  const ids = () => roles().map(({ info }) => String(info?.playerId));
  const before = ids();
  const [{ playerId }] = newcomers;
  await game.receive(wire.SM_NeutralBossPlayerDie, { playerId });
  expect(ids()).toEqual(before.filter((id) => id !== String(playerId)));
});

it('shows a hit for every blow and for a thrown weapon, and none once the room is left', async () => {
  const game = await onField();
  await enterRoom(game);
  await game.pass(2500);
  const { mapPanel: scene } = ForestBossControl.ins;
  const [boss, own] = [scene?.monsterRole, ownRole(game)];
  if (!scene || !boss || !own) throw new Error('the room is empty');
  // Without art no effect ever ends.
  const before = boss.childCount;
  // Children of the boss only pile up here, so the difference counts the hits: four in 1260 ms.
  await game.pass(42 * 30);
  expect(boss.childCount - before).toBe(4);

  // Ends the blows, so that the one child added afterwards can only come from the thrown weapon.
  scene.stop();
  await game.pass(700);
  const calm = boss.childCount;
  scene.PlayHiddenWeaponFlyEffect(own, boss);
  await game.pass(1100);
  expect([boss.childCount - calm, scene.playingHiddenWeaponEffList]).toEqual([1, []]);

  // Thrown just before leaving, so it is still in flight; the exit must empty the list and the
  // layer.
  scene.PlayHiddenWeaponFlyEffect(own, boss);
  await game.tap('Leave', 'Chat');
  expect([scene.playingHiddenWeaponEffList, scene.boxBackEffect.childCount]).toEqual([[], 0]);
});

// The server's leave message about the own player takes the path through `exitMap`. It must close
// the room, stop the flying chat, and send one leave in return.
it('flies what is said in the room until the server takes the player out', async () => {
  const game = await onField();
  await enterRoom(game);
  ChatControl.ins.cm_chat(Channel.FIELD, 'mine');
  await game.settle();
  expect(DanMuControl.ins.playingList).toHaveLength(1);

  const reborn = vi.fn();
  ForestBossControl.ins.on('UPDATE_RELIVE_BORN', null, reborn);
  await game.receive(wire.SM_NeutralBossPlayerLeave, { playerId: ownId(game) });
  expect([standing(), reborn.mock.calls, game.sent(wire.CM_NeutralBossLeave).length]).toEqual([OUTSIDE, [[1]], 1]);
  expect([DanMuControl.ins.isOpen, DanMuControl.ins.playingList]).toEqual([false, []]);
});

it('inspires, keeps whom a player aims at until the boss falls, and lists the kill and its loot', async () => {
  const game = await onField();
  await enterRoom(game);
  await game.tap('Inspire');
  await game.tap('Raise attack');
  expect(game.texts('ForestBossInspirePanel')).toContain('+10%');

  // Held in a variable because the control drops its room on leaving, while the owner's name is
  // still needed for the lists at the end.
  const room = ForestBossControl.ins.curDungeon;
  const playerId = ownId(game);
  await game.receive(wire.SM_NeutralBossPlayerChangeState, { playerId, state: 2, targetPlayerId: STRANGER });
  await game.until(() => game.isOpen('ForestBossEndPanel'));
  // Comes after the boss has fallen, so `setState` ignores it: state 2 and the target remain.
  await game.receive(wire.SM_NeutralBossPlayerChangeState, { playerId, state: 3 });
  // Must be read before OK is tapped, because `OnExit` puts an empty map in place of the records.
  expect(room?.getPkVo(playerId)).toMatchObject({ state: 2, targetId: STRANGER, curHp: 10_000 });

  await game.tap('OK');
  await game.pass(400);
  expect(game.isOpen('ForestBossInspirePanel')).toBe(false);
  for (const [button, list] of [
    ['Kills', 'ForestBossRecordPanel'],
    ['Drops', 'ForestBossDropLogPanel'],
  ]) {
    await game.tap(button);
    expect(game.texts(list)).toContain(room?.ownerName);
    game.screen(list).close();
  }
});
