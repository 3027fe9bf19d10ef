/*
 * Tests the opening of boxes through a started world and a connected client, and the weighted draw
 * by calling it directly. Each test gets a new world and player, so bags do not carry over.
 */
import { SM_RewardItem } from 'com/zkProtocol/core';
import { CM_UseItem } from 'com/zkProtocol/item';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { toLong } from '../../game/make';
import type { Player } from '../../game/Player';
import { seeded } from '../../game/random';
import { TestClient } from '../../game/TestClient';
import { startWorld, type World } from '../../world';
import { addItem, countOf } from '../bag/server';
import { draw } from './server';

const [pandora, wishes, awakenStone] = [20001, 20002, 10103];
let world: World;
let client: TestClient;
let player: Player;

beforeEach(async () => {
  // A fixed seed makes the drawn gifts the same on each run.
  world = await startWorld({ random: seeded(3) });
  client = await TestClient.play(world.url, 'ann');
  player = world.game.players.find('ann') as Player;
});
afterEach(() => world.close());

function use(itemId: number, num = 1, params = new Map<string, string>()) {
  const stack = player.state.bag.stacks.find((held) => held.itemId === itemId);
  // Without such a stack the guid is 0.
  client.send(CM_UseItem, { guid: toLong(stack?.id ?? 0), num, params });
}

it('gives what a box holds and takes the box', async () => {
  addItem(player, pandora, 3);
  use(pandora, 2);
  const { items } = await client.next(SM_RewardItem);
  // Three boxes less the two used leave one.
  expect([items.size, countOf(player, pandora)]).toEqual([2, 1]);
});

it('lets the player choose, but only what is in the box', async () => {
  addItem(player, wishes, 1);
  // Place 9 is not in the box, so this request must fail without costing the box; the next one
  // still needs it.
  use(wishes, 1, new Map([['index', '9']]));
  use(wishes, 1, new Map([['index', '0']]));
  await client.next(SM_RewardItem);
  expect([countOf(player, wishes), countOf(player, awakenStone)]).toEqual([0, 5]);
});

it('draws by the weights of the table', () => {
  const { tables } = world.game;
  // The rolls lie just before and after the borders near 0.5 and 0.8, and 0 tests the lower end.
  const drawn = [0, 0.49, 0.51, 0.79, 0.81].map((number) => draw(tables, () => number, pandora));
  expect(drawn.map((goods) => goods?.kind === 'item' && [goods.id, goods.count])).toEqual([
    [10000, 20],
    [10000, 20],
    [10101, 10],
    [10101, 10],
    [10104, 1],
  ]);
});
