import { visit } from 'tests/visit';
import { sayInChat } from 'world/features/chat/server';
import type { Result } from '../scripts/bench';
import { heapOf, pageScript, steadyMean } from './browser';
import type { chat as pageChat } from './page/chat';

declare const chat: typeof pageChat;

const ROUNDS = 3;
const FRAMES = 180;
/** The spam count looks five minutes back, so it grows for that long. */
const WARMING_SECONDS = 6 * 60;
const SECONDS = 10 * 60;

/** A hundred lines a second with the chat open: the time of its frames, and what the lines leave in memory. */
export async function run(): Promise<Result[]> {
  const quiet: number[] = [];
  const busy: number[] = [];
  let memory = 0;
  await visit({ language: 'en' }, async (game) => {
    const { page } = game.client;
    await game.tap('Tap to chat');
    sayInChat(game.player, 1, 'Hello');
    await game.sees('Hello');
    await page.addScriptTag({ content: await pageScript('chat.ts') });
    await page.evaluate((seconds) => chat.rush(seconds), WARMING_SECONDS);
    // The two take turns, so that a change of the machine's load meets both.
    for (let round = 0; round < ROUNDS; round++) {
      busy.push(...(await page.evaluate((frames) => chat.timeBusy(frames), FRAMES)));
      quiet.push(...(await page.evaluate((frames) => chat.timeQuiet(frames), FRAMES)));
    }
    const before = await heapOf(page);
    await page.evaluate((seconds) => chat.rush(seconds), SECONDS);
    memory = (await heapOf(page)) / before;
  });
  const frame = steadyMean(busy) / steadyMean(quiet);
  return [
    { name: 'frame of a busy chat, against a quiet one', ratio: frame, goal: 'at most 2', ok: frame <= 2 },
    { name: 'memory after ten busy minutes, against before', ratio: memory, goal: 'at most 1.05', ok: memory <= 1.05 },
  ];
}
