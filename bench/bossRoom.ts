/*
 * Compares frames in a full boss room with frames of the main scene, and the heap after 50 visits
 * to a room with the heap before. The helpers nest: one opens the boss screen, the other enters a
 * room from there and fills it, and both run the given steps before they leave again. Time in the
 * client is moved on through the added page script, so that script must be in the page before the
 * first helper runs.
 */
import type { ForestBossControl } from 'com/game/forestBoss/control/ForestBossControl';
import type { ForestBossCfgObj } from 'com/game/forestBoss/model/ForestBossCfgObj';
import { SM_NeutralBossChangeHp, SM_NeutralBossPlayerJoin } from 'com/zkProtocol/neutral';
import type { Holding } from 'tests/client';
import { type Visit, visit } from 'tests/visit';
import { roomRecord } from 'world/features/forestBoss/Room';
import { toLong } from 'world/game/make';
import type { Result } from '../scripts/bench';
import { heapOf, pageScript, steadyMean } from './browser';
import type { fights as pageFights } from './page/fights';

declare const fights: typeof pageFights;
declare const com: Holding<'game.forestBoss.control.ForestBossControl', typeof ForestBossControl> &
  Holding<'game.forestBoss.model.ForestBossCfgObj', typeof ForestBossCfgObj>;

const TURNS = 2;
const FRAMES = 200;
/** The player, and one on each of the nine places. */
const FULL_ROOM = 10;
const ROUND_MS = 4000;
/** Until then pools, caches and compiled code grow. */
const WARMING_ROUNDS = 20;
const ROUNDS = 50;

/** A boss room with all places taken, in the real client: the time of its frames, and what rooms leave in memory. */
export async function run(): Promise<Result[]> {
  const scene: number[] = [];
  const room: number[] = [];
  let memory = 0;
  await visit({ commands: ['level 20'] }, async (game) => {
    const { page } = game.client;
    const timeFrames = () => page.evaluate((frames) => fights.timeScene(frames), FRAMES);
    await page.addScriptTag({ content: await pageScript('fights.ts') });
    await onField(game, () => playRounds(game, WARMING_ROUNDS));
    // The two take turns, so that a change of the machine's load meets both.
    for (let turn = 0; turn < TURNS; turn++) {
      scene.push(...(await timeFrames()));
      await onField(game, () => inFullRoom(game, async () => room.push(...(await timeFrames()))));
    }
    await onField(game, async () => {
      // Both readings are taken on the open boss screen, outside a room, so what the screen itself
      // holds counts in both and only the rooms make a difference.
      const before = await heapOf(page);
      await playRounds(game, ROUNDS);
      memory = (await heapOf(page)) / before;
    });
  });
  // Frames of 12 ms in the room and 8 ms in the scene give 1.5, within the goal of 2.
  const frame = steadyMean(room) / steadyMean(scene);
  return [
    { name: 'frame of a full boss room, against the main scene', ratio: frame, goal: 'at most 2', ok: frame <= 2 },
    {
      name: `memory after ${ROUNDS} boss rooms, against before`,
      ratio: memory,
      goal: 'at most 1.05',
      ok: memory <= 1.05,
    },
  ];
}

function rush({ client }: Visit, milliseconds = ROUND_MS) {
  return client.page.evaluate((time) => fights.rushFor(time), milliseconds);
}

async function rushUntil(game: Visit, isReached: () => Promise<boolean>) {
  // The state is asked for before each step, so nothing is rushed if it is reached already.
  while (!(await isReached())) await rush(game, 100);
}

async function onField(game: Visit, steps: () => Promise<unknown>) {
  const { page } = game.client;
  await page.evaluate(() => com.game.forestBoss.control.ForestBossControl.ins.enterMoveMap());
  await rushUntil(game, () => page.evaluate(() => com.game.forestBoss.control.ForestBossControl.ins.isMainOpen()));
  await rush(game);
  await steps();
  await page.evaluate(() => com.game.forestBoss.control.ForestBossControl.ins.closeForestBossMainPanel(false));
  await rush(game);
}

async function inFullRoom(game: Visit, steps: () => Promise<unknown>) {
  const { client, player, world } = game;
  const { page } = client;
  // Counts as 0 while the client has no current dungeon, so the wait for entry can ask before the
  // room exists.
  const count = () => page.evaluate(() => com.game.forestBoss.control.ForestBossControl.ins.curDungeon?.playerNum ?? 0);
  await page.evaluate(() => {
    const { control, model } = com.game.forestBoss;
    control.ForestBossControl.ins.enterMap(model.ForestBossCfgObj.ins.getAlliesBossMaps()[0]);
  });
  // The number of joins below depends on this count, so the client must have entered first.
  await rushUntil(game, async () => (await count()) > 0);
  // With one player inside this is `slice(1, 10)`, nine others, which makes ten. The first of the
  // made-up players is left out. The bounds are worked out once, before any join is sent.
  for (const other of world.game.players.madeUp.slice(1, 1 + FULL_ROOM - (await count()))) {
    player.send(SM_NeutralBossPlayerJoin, { joinPlayer: roomRecord(other) });
  }
  player.send(SM_NeutralBossChangeHp, { maxHp: toLong(9999), beforeHp: toLong(9999), afterHp: toLong(1234) });
  // The joins arrive in the page some time after they are sent; without this wait the steps could
  // time a room that is still filling.
  await rushUntil(game, async () => (await count()) >= FULL_ROOM);
  await rush(game);
  await steps();
  await page.evaluate(() => com.game.forestBoss.control.ForestBossControl.ins.exitMap());
  await rush(game, 500);
}

async function playRounds(game: Visit, rounds: number) {
  // The steps are empty, as entering, filling and leaving the room is the whole round.
  for (let round = 0; round < rounds; round++) await inFullRoom(game, async () => {});
}
