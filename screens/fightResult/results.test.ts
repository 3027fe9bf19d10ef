/*
 * Drives the win and defeat panels from a running fight, opening them through the same functions
 * as the game modes. Each test gets a fresh game that already stands in a battle, because what is
 * checked is mostly who leaves the dungeon, and when.
 */
import { AccessCfgObj } from 'ResourceSystem/data/AccessCfgObj';
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { itemInfosOf, openFailurePanel, openWinPanel, updateWinPanel } from 'com/game/fightResult/results';
import { CM_ExitDungeon } from 'com/zkProtocol/dungeon';
import { Handler } from 'engine';
import { play } from 'tests/play';
import { beforeEach, expect, it, vi } from 'vitest';

const [DIAMONDS, COINS] = [1, 2];
const [SHOP_WAY, MAIL] = [1, 30036];
const coins = itemInfosOf(new Map([[7, { itemModelId: COINS, num: 250 }]]));

let game: Awaited<ReturnType<typeof play>>;

beforeEach(async () => {
  game = await play('everything', { language: 'en' });
  await game.run('fight');
  await game.until(() => game.isOpen('BattleMapPanel'));
});

it('shows the rewards of a win, and leaves the dungeon when nobody else will', async () => {
  // No panel is open yet, so there is nothing to update and the answer is false.
  expect(updateWinPanel(coins, null)).toBe(false);
  openWinPanel({ itemInfos: coins, tips: 'Damage: 90' });
  await game.until(() => game.isOpen('FightResultWinPanel'));
  // Gives the reward cells time to grow in before their texts are read.
  await game.pass(500);
  expect(game.texts('FightResultWinPanel')).toEqual(expect.arrayContaining(['Damage: 90', 'Coins', '250']));
  await game.tap('OK');
  expect(game.sent(CM_ExitDungeon)).toHaveLength(1);
});

it('takes a later result, counts down anew, and runs only the last callback', async () => {
  const [first, last] = [vi.fn(), vi.fn()];
  openWinPanel({ itemInfos: coins, closeTime: 3, callback: Handler.create(null, first) });
  await game.until(() => game.isOpen('FightResultWinPanel'));
  await game.pass(2000);
  // Two of the three seconds are gone here. The update starts again at 3, so 2.5 seconds later the
  // button shows (1); without a restart the panel would have closed long before.
  updateWinPanel(itemInfosOf([{ itemModelId: DIAMONDS, num: 5 }]), Handler.create(null, last));
  await game.pass(2500);
  expect(game.texts('FightResultWinPanel').toSorted()).toEqual(['5', 'Diamonds', 'OK (1)', 'Rewards']);
  await game.pass(1000);
  // The first callback was replaced and must never run. The last one runs when the time is up, and
  // since it does not leave, the dungeon stays current.
  expect([first.mock.calls.length, last.mock.calls.length]).toEqual([0, 1]);
  expect(DungeonControl.ins.curDungeon).not.toBeNull();
});

it('leads from a defeat out of the dungeon to a way to grow, also to a screen that has been open before', async () => {
  // Points the way at the mail screen, so that the test knows which panel has to open.
  const way = AccessCfgObj.ins.GetCfg(SHOP_WAY)!;
  way.link = [{ key: 1, value: ButtonSortCfgObj.ins.getButtonById(MAIL)!.type }];
  // The second round meets panels that have been opened before, where a first opening no longer
  // hides mistakes in their reuse.
  for (let defeat = 0; defeat < 2; defeat++) {
    await game.run('fight');
    openFailurePanel(8);
    await game.until(() => game.isOpen('CommonFailedPanel'));
    await game.tap('Go', way.name);
    await game.pass(500);
    expect([game.isOpen('MailPanel'), DungeonControl.ins.curDungeon]).toEqual([true, null]);
  }
});
