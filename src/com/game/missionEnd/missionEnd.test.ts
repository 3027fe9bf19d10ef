/*
 * Runs the whole game to check two things around the end of a fight: which calls close the boss
 * panel, and when a player's hit points are refilled.
 */
import { BossControl } from 'com/game/boss/BossControl';
import { BossModel } from 'com/game/boss/BossModel';
import { UserObj } from 'com/game/model/UserObj';
import { ReliveModel } from 'com/game/relive/model/ReliveModel';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { MissionEndControl } from './control/MissionEndControl';
import { MissionEndBossModel } from './model/MissionEndBossModel';
import { MissionEndModel } from './model/MissionEndModel';

it("keeps the end of a boss fight and closes the boss's screen for it, but not for an end without data", async () => {
  const game = await play();
  const boss = BossControl.ins;
  BossModel.ins.bossId = 2005;
  boss.open();
  await game.until(() => boss.isPanelOpen);
  expect(game.texts('BossInfoPanel').join()).toContain('2005');
  // Null returns before anything is stored or closed, so the panel has to stay open.
  MissionEndControl.ins.setBossData(null);
  expect(boss.isPanelOpen).toBe(true);
  // A fresh model starts with markSts false, so true shows that the control marked it before
  // storing it.
  MissionEndControl.ins.setBossData(new MissionEndBossModel());
  expect([boss.isPanelOpen, MissionEndModel.ins.getBossModel()?.markSts]).toEqual([false, true]);
});

it("fills a living player's hit points only when asked to", async () => {
  await play();
  const { playerInfo } = UserObj.ins;
  // One hit point is still alive, which the plain call must leave untouched.
  playerInfo.HP = 1;
  ReliveModel.ins.reliveAllMyPlayer();
  expect(playerInfo.HP).toBe(1);
  ReliveModel.ins.reliveAllMyPlayer(true);
  expect(playerInfo.HP).toBeGreaterThan(1);
});
