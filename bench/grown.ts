import { type Visit, visit } from 'tests/visit';
import type { Result } from '../scripts/bench';
import { pageScript, steadyMean } from './browser';
import type { grown as pageGrown } from './page/grown';

declare const grown: typeof pageGrown;

const ENTRIES = 5;
const ROUNDS = 4;
const FRAMES = 200;
const NEW = 'new';

/** A player with everything against a new one: how soon he stands in the scene, and the time of his frames. */
export async function run(): Promise<Result[]> {
  const entry = new Comparison();
  const idle = new Comparison();
  const boxes = new Comparison();
  await visit({ language: 'en', commands: ['everything'] }, async (game) => {
    const both = [game, await game.join(NEW)];
    // They take turns, so that a change of the machine's load meets both.
    const each = async (measure: (player: Visit) => Promise<number[]>, comparison: Comparison) => {
      for (const [index, player] of both.entries()) comparison.times[index].push(...(await measure(player)));
    };
    for (let round = 0; round < ENTRIES; round++) await each(enterAgain, entry);

    const content = await pageScript('grown.ts');
    for (const { client } of both) await client.page.addScriptTag({ content });
    for (let round = 0; round < ROUNDS; round++) await each(timeFrames, idle);
    for (const { client } of both) await client.page.evaluate(() => grown.openBoxes());
    for (let round = 0; round < ROUNDS; round++) await each(timeFrames, boxes);
    for (const { client } of both) {
      if (!(await client.page.evaluate(() => grown.isOpeningBoxes()))) throw new Error('the boxes have stopped');
    }
  });
  return [
    entry.result('entry of a player with everything, against a new one', 1.25),
    idle.result('frame of a player with everything, against a new one', 1.5),
    boxes.result('the same while boxes open by themselves', 1.5),
  ];
}

/** Times of the player with everything, and of the new one. */
class Comparison {
  readonly times: [number[], number[]] = [[], []];

  result(name: string, most: number): Result {
    const ratio = steadyMean(this.times[0]) / steadyMean(this.times[1]);
    return { name, ratio, goal: `at most ${most}`, ok: ratio <= most };
  }
}

async function enterAgain({ client, account }: Visit): Promise<number[]> {
  await client.page.reload();
  return [await client.enter(account)];
}

function timeFrames({ client }: Visit): Promise<number[]> {
  return client.page.evaluate((frames) => grown.timeFrames(frames), FRAMES);
}
