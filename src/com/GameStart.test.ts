import { App, Global, page } from 'app';
import { Game } from 'com/Game';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { GameControl } from 'com/game/GameControl';
import { testGame } from 'com/game/login/testGame';
import { PreloadControl } from 'com/game/mapLoading/PreloadControl';
import { Browser, ByteBuffer, Handler, transport } from 'engine';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { GameStart } from './GameStart';

const { heard, pass } = testGame;
const files = { res: { 'a.png': '9f3' } };
const table = [0x06, 0x06, ...Buffer.from('res'), 0x0a, ...Buffer.from('a.png'), 0x06, ...Buffer.from('9f3')];
const folders = [0x02, 0x00, 0x02, 0x02, 0x01, 0x04];

beforeEach(async () => {
  await testGame.start();
  App.recordList = [];
});
afterEach(async () => {
  Browser.native = null;
  Global.verUrls = null;
  await testGame.end();
});

/** The game begins while this load goes on; the function given ends it. */
function startWithout(load: 'config' | 'skins'): () => void {
  let done: Handler | null = null;
  const keep = (handler: Handler | null) => {
    done = handler;
  };
  if (load === 'config') vi.mocked(CfgManager.ins.loadCfg).mockImplementation((_path, handler) => keep(handler));
  else vi.mocked(PreloadControl.ins.preloadEnter).mockImplementation(keep);
  new GameStart().init();
  return () => done?.run();
}

it('logs in once, when the last of config and connection is there', async () => {
  const finish = startWithout('config');
  await pass(1000);
  expect(heard()).toEqual([]);
  finish();
  await pass(1000);
  expect(heard().filter((name) => name === 'CM_Login')).toHaveLength(1);
});

it('logs in over a new link when the first one breaks while the config is loading', async () => {
  const finish = startWithout('config');
  await pass(1000);
  await testGame.cut();
  await pass(10_000);
  finish();
  await testGame.until(() => Game.gameCaller?.isLoginLoading === false);
  expect([testGame.links.length, testGame.prompts]).toEqual([2, []]);
});

it('builds the world once, when the last of login and pictures is there', async () => {
  const finish = startWithout('skins');
  await pass(1000);
  expect([FrameworkGlobal.popmanager, heard().at(-1)]).toEqual([null, 'CM_LoginCreatePlayer']);
  finish();
  const { popmanager } = FrameworkGlobal;
  expect(popmanager).not.toBeNull();
  Game.gameCaller?.loadField();
  expect(FrameworkGlobal.popmanager).toBe(popmanager);
  await pass(10_500);
  expect(heard()).toEqual(['CM_LoginLoadMapFinish', 'CM_Heartbeat', 'CM_Heartbeat', 'CM_Heartbeat']);
});

it('waits in the phone app for the end of the intro', async () => {
  Browser.native = { deviceInfo: '{}' } as typeof Browser.native;
  App.isComicOver = false;
  new GameStart().init();
  const game = Game.gameCaller as GameStart;
  await pass(2000);
  expect([App.recordList.includes('10020'), game.isLoginLoading]).toEqual([true, true]);
  App.isComicOver = true;
  const done = vi.spyOn(GameControl.ins, 'raiseIntoGameMsgHandlers');
  for (let i = 0; i < 3; i++) game.preloadGameFinish();
  await pass(1000);
  expect([game.isLoginLoading, done.mock.calls.length]).toEqual([false, 1]);
});

it('neither stops nor stays dark when the page around it fails', async () => {
  const fail = vi.fn(() => {
    throw new Error('of the page');
  });
  vi.stubGlobal('reportLogin', fail);
  vi.stubGlobal('ZkWebApp', { instance: { endLoading: fail } });
  vi.spyOn(globalThis, 'queueMicrotask').mockImplementation(() => {});
  const held = vi.fn();
  for (const callback of [fail, held]) GameControl.ins.addIntoGameMsgHandlers(Handler.create(null, callback));
  await testGame.enter();
  const { forceLayer } = LayerManager.ins;
  expect([fail.mock.calls.length, held.mock.calls.length, forceLayer.childCount]).toEqual([3, 1, 1]);
  await pass(1000);
  expect(forceLayer.childCount).toBe(0);
  vi.unstubAllGlobals();
});

describe('the file table', () => {
  beforeEach(() => {
    Global.published = true;
    page.filesXML = 'files.bin';
  });

  function packed(bytes: number[]): ArrayBuffer {
    const buffer = new ByteBuffer(new Uint8Array(bytes));
    buffer.deflate();
    return buffer.toBytes().buffer as ArrayBuffer;
  }

  it('tells the names under which files lie on the servers', async () => {
    transport.request = async () => packed([...table, ...folders]);
    new GameStart().init();
    await pass(500);
    expect(structuredClone(Global.verUrls)).toEqual(files);
    expect(Global.getRealLoadUrl('res/a.png')).toBe('res/a_9f3.png');
    expect(App.recordList.filter((code) => code < '10014')).toEqual(['10010', '10011', '10012', '10013']);
  });

  it.each([
    ['missing', () => Promise.reject(new Error('404'))],
    ['no table', async () => new ArrayBuffer(8)],
    ['cut off', async () => packed([...table, ...folders.slice(0, -1)])],
    ['pointing nowhere', async () => packed([...table, ...folders.slice(0, -1), 0x40])],
  ])('that is %s ends the start with a prompt', async (_case, answer) => {
    transport.request = answer;
    new GameStart().init();
    await pass(5000);
    expect([testGame.prompts, testGame.restarts]).toEqual([['加载版本文件失败,尝试刷新游戏'], 1]);
    expect(App.recordList).toContain('10041');
    expect(App.recordList).not.toContain('10012');
  });
});

it('asks for the data of functions three at a time', async () => {
  await testGame.enter();
  heard();
  const sent = vi.spyOn(FrameworkGlobal.mainConnecter as object as { send: (request: object) => void }, 'send');
  GameControl.ins.initModuleServerData([1, 2, 3, 4, 5, 6, 7]);
  const counts: number[] = [];
  for (let frame = 0; frame < 12; frame++) {
    await pass(16, 16);
    counts.push(sent.mock.calls.length);
  }
  const requests = sent.mock.calls.map(([request]) => request);
  expect(requests).toMatchObject([{ idList: [1, 2, 3] }, { idList: [4, 5, 6] }, { idList: [7] }, {}]);
  expect(counts.slice(0, 9).join()).toMatch(/^0,0,1,1,2,2,3,3,4$|^0,1,1,2,2,3,3,4,4$/);
});

it.each([
  [15, '1;10_20', true],
  [21, '1;10_20', false],
  [1, '1;10_20', true],
  [0, '', false],
])('server %i in "%s": %s', (server, ranges, isIn) => {
  expect(Game.isFixRegion(server, ranges)).toBe(isIn);
});
