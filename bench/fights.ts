import { CM_GMCommand } from 'com/zkProtocol/gm';
import { type Visit, visit } from 'tests/visit';
import { make } from 'world/game/make';
import type { Result } from '../scripts/bench';
import { heapOf, pageScript, steadyMean } from './browser';
import type { fights as pageFights } from './page/fights';

declare const fights: typeof pageFights;

const ROUNDS = 2;
const SCENE_FRAMES = 200;
const SPEED = 4;
/** Until then pools, caches and compiled code grow. */
const WARMING_FIGHTS = 50;
const FIGHTS = 200;

/** Fights of five against five in the real client: the time of their frames, and what they leave in memory. */
export async function run(): Promise<Result[]> {
  let [frame, memory] = [0, 0];
  await visit({}, async (game) => {
    await game.client.page.addScriptTag({ content: await pageScript('fights.ts') });
    await rush(game, WARMING_FIGHTS);
    frame = await frameRatio(game);
    const before = await heapOf(game.client.page);
    await rush(game, FIGHTS);
    memory = (await heapOf(game.client.page)) / before;
  });
  return [
    { name: 'frame of five against five, against the main scene', ratio: frame, goal: 'at most 2', ok: frame <= 2 },
    { name: `memory after ${FIGHTS} fights, against before`, ratio: memory, goal: 'at most 1.05', ok: memory <= 1.05 },
  ];
}

function startFight({ world, player }: Visit) {
  world.game.answer(make(CM_GMCommand, { command: 'fight 5' }), player);
}

async function rush(game: Visit, count: number) {
  for (let i = 0; i < count; i++) {
    startFight(game);
    await game.client.page.evaluate(() => fights.rushFight());
  }
}

/** The two take turns, so that a change of the machine's load meets both. */
async function frameRatio(game: Visit): Promise<number> {
  const { page } = game.client;
  const scene: number[] = [];
  const fight: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    scene.push(...(await page.evaluate((frames) => fights.timeScene(frames), SCENE_FRAMES)));
    startFight(game);
    fight.push(...(await page.evaluate((speed) => fights.timeFight(speed), SPEED)));
  }
  return steadyMean(fight) / steadyMean(scene);
}
