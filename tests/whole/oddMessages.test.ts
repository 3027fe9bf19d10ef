import { createHash } from 'node:crypto';
import { format } from 'node:util';
import { createContext, Script } from 'node:vm';
import { Connecter } from 'com/common/connect/Connecter';
import { serverMessages } from 'com/common/connect/serverMessages';
import type { Message } from 'com/common/connect/structure/Message';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { PopManager } from 'com/game/f1/layer/PopManager';
import { LingBingModel } from 'com/game/lingBing/model/LingBingModel';
import { SM_PromptRefresh } from 'com/zkProtocol/admin';
import { SM_PersonalRankPanel } from 'com/zkProtocol/lingbing';
import * as player from 'com/zkProtocol/player';
import { LingBingPlayerRankInfoVO } from 'com/zkProtocol/rank';
import { ByteBuffer, TouchManager, timer } from 'engine';
import { expectBackHome } from 'screens/arena/testSteps';
import type { BattleMapPanel } from 'screens/battle/BattleMapPanel';
import { type Play, play, quiet } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { make } from 'world/game/make';
import { seeded } from 'world/game/random';
import { OddValues } from './OddValues';

/** `SEEDS=4,5,6 npm test -- tests/whole/oddMessages.test.ts` plays others. */
const SEEDS = (process.env.SEEDS ?? '2,19,36').split(',').map(Number);
/** It is the purpose of these to begin or end a session. */
const SESSION_MESSAGES: unknown[] = [
  player.SM_LoginPlayerInfoList,
  player.SM_LoginSuccess,
  player.SM_LoginFail,
  player.SM_ReconnectFail,
  player.SM_RefreshPush,
  SM_PromptRefresh,
];
const FRAME_MS = 20;
const SECOND = 1000;
const MOST_WINDOWS = 50;
/** On the real clock. Only a loop that would freeze the game comes near it. */
const FROZEN_MS = 10_000;

it.each(SEEDS)('holds when every message is odd, in order %i', async (seed) => {
  vi.spyOn(Math, 'random').mockImplementation(seeded(seed));
  const soundBodies = recordBodies();
  const game = await play('everything', 'alliance');
  const errors = quiet('error', 'warn', 'log');
  const errorsDuring = async (step: () => Promise<unknown>) => {
    errors.mockClear();
    await step();
    const thrown = errors.mock.calls.filter((parts) => parts.some((part) => part instanceof Error));
    return [
      ...new Set(
        thrown.map((parts) =>
          format(...parts)
            .split('\n', 4)
            .join('\n'),
        ),
      ),
    ];
  };

  const sound = new Map(soundBodies);
  for (const { id, Class, odd } of messagesInOrder(seed)) {
    const body = sound.get(id);
    const another = body ? odd.spoil(new Class().read(new ByteBuffer(body))) : odd.record(Class);
    for (const message of [odd.record(Class), another]) deliver(id, message);
    await game.pass(FRAME_MS);
    await leaveDungeon(game);
  }

  const early = await errorsDuring(() => passSeconds(game, 10));
  const late = await errorsDuring(() => passSeconds(game, 10));
  expect(
    late.filter((error) => early.includes(error)),
    'timers that go on failing',
  ).toEqual([]);

  await closeWindows(game);
  const tellTruth = async () => {
    game.world.game.enter(game.player);
    await closeWindows(game);
    await expectBackHome(game);
  };
  expect(await errorsDuring(tellTruth), 'sound messages that fail afterwards').toEqual([]);
});

it('does not freeze over a page that begins far beyond any ranking', async () => {
  await play();
  const entry = new OddValues(seeded(1)).record(LingBingPlayerRankInfoVO);
  const page = make(SM_PersonalRankPanel, { begin: 2 ** 31 - 1, playerRankInfoVOS: [entry] });
  deliver(page.getId(), page);
  expect(LingBingModel.ins.playerRankInfoVOS).toHaveLength(0);
});

/** Each message has chances of its own, so that a change to one leaves all others as they were. */
function messagesInOrder(seed: number) {
  return serverMessages
    .filter(([, Class]) => !SESSION_MESSAGES.includes(Class))
    .map(([id, Class]) => {
      const random = seeded(createHash('sha1').update(`${seed} ${id}`).digest().readUIntBE(0, 3) + 1);
      return { id, Class, place: random(), odd: new OddValues(random) };
    })
    .sort((a, b) => a.place - b.place);
}

/** The latest body of each message that the world sends, from now on. */
function recordBodies(): Map<number, Uint8Array> {
  const bodies = new Map<number, Uint8Array>();
  const { receiveData } = Connecter.prototype;
  vi.spyOn(Connecter.prototype, 'receiveData').mockImplementation(function (this: Connecter, id, body) {
    bodies.set(id, body.toBytes().slice());
    receiveData.call(this, id, body);
  });
  return bodies;
}

// A test's own timeout cannot end a loop; that of a script can.
const guarded = { script: new Script('step()'), context: createContext() };

/** Hands a message to the connection and runs a frame. Throws whatever escapes them. */
function deliver(id: number, message: Message) {
  const body = new ByteBuffer(message.write().toBytes());
  guarded.context.step = () => {
    FrameworkGlobal.mainConnecter?.receiveData(id, body);
    vi.advanceTimersByTime(FRAME_MS);
    timer.update();
  };
  try {
    guarded.script.runInContext(guarded.context, { timeout: FROZEN_MS });
  } catch (cause) {
    throw new Error(`${message.constructor.name} stops the game`, { cause });
  }
}

/** A fight that leads nowhere ends by itself or offers the way out. */
async function leaveDungeon(game: Play) {
  for (let seconds = 0; DungeonControl.ins.curDungeon; seconds++) {
    expect(seconds, 'seconds without a way out of the dungeon').toBeLessThan(60);
    const map = game.isOpen('BattleMapPanel') ? game.screen<BattleMapPanel>('BattleMapPanel') : null;
    if (map?.leaveButton.visible) TouchManager.ins.sendEvents([map.leaveButton], 'click', 0);
    await passSeconds(game, 1);
  }
}

/** Lets the windows come that are on their way, and closes them from the top. No mask may stay. */
async function closeWindows(game: Play) {
  await passSeconds(game, 5);
  await leaveDungeon(game);
  for (let closed = 0; PopManager.ins.curBox && closed < MOST_WINDOWS; closed++) {
    PopManager.ins.curBox.close();
    await passSeconds(game, 1);
  }
  expect([PopManager.ins.curBox?.debugName, PopManager.ins.hasMaskLayer]).toEqual([undefined, false]);
}

async function passSeconds(game: Play, seconds: number) {
  for (let second = 0; second < seconds; second++) {
    vi.advanceTimersByTime(SECOND - FRAME_MS);
    await game.pass(FRAME_MS);
  }
}
