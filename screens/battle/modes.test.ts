import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { play } from 'tests/play';
import { describe, expect, it } from 'vitest';
import { isInDungeon } from 'world/features/battle/challenge';

const results = [
  'FightResultWinPanel',
  'RaceTowerWinPanel',
  'CopyResultPanel',
  'GlobalSoulTowerResultPanel',
  'CommonFailedPanel',
];

// biome-ignore format: a table
describe.each([
  ['the road', 30012, ['Challenge', 'Fight']],
  ['the personal boss', 30029, ['Challenge']],
  ['the endless tower', 30046, ['Challenge']],
  ['the race tower', 31278, ['Challenge']],
  ['the beast tide', 30111, ['Challenge']],
  ['the nine trials', 31211, ['Challenge']],
  ['the kill city', 39004, ['Enter']],
  ['the soul tower', 31270, ['Soul Tower', 'Challenge'], ['event 31270', 'phase cup 0']],
])('%s', (_, functionId, taps, commands = []) => {
  it.each([['win', 100], ['loss', 0.001]])('leaves the dungeon after a %s, and the next box opens', async (outcome, strength) => {
    const game = await play('level 20', ...commands, { language: 'en' });
    game.player.state.growth.strength = strength;
    await game.open(functionId);
    for (const label of taps) await game.tap(label);
    await game.until(() => results.some((name) => game.isOpen(name)));
    expect(game.isOpen('CommonFailedPanel') || game.texts().includes('Defeat')).toBe(outcome === 'loss');
    await game.tap('OK');
    expect([DungeonControl.ins.curDungeon, isInDungeon(game.player)]).toEqual([null, false]);
    for (const page of game.opened.toReversed()) if (game.isOpen(page)) game.screen(page).close();
    TreasureBoxControl.ins.openBox(1);
    await game.until(() => game.player.state.tasks.deeds.OPEN_BOX === 1);
  });
});

it('leads from a defeat to the boxes, which the window of the mode does not cover again', async () => {
  const game = await play('level 20', { language: 'en' });
  game.player.state.growth.strength = 0.001;
  await game.open(30012);
  await game.tap('Challenge');
  await game.tap('Fight');
  await game.until(() => game.isOpen('CommonFailedPanel'));
  await game.tap('Go', 'Chests');
  await game.pass(500);
  expect([game.isOpen('SoulRoadPanel'), DungeonControl.ins.curDungeon]).toEqual([false, null]);
});
