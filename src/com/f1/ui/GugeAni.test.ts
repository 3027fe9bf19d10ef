/*
 * Runs GugeAni players against a made-up skeleton file in testScene, whose time the tests move on
 * by hand. They follow a file from the first request through waiting, sharing and playback to its
 * entry in needClearRes, and a player out of the pool and back. Pool, templates and file records
 * are shared by the whole module, so they are emptied before each test.
 */
import { Handler, Loader, Pool, stage, Templet, timer, timerDungoen } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { GugeAni } from './GugeAni';
import { testScene } from './testScene';

const { run } = testScene;
const URL = 'art/res/spine/rabbit.sk';

/**
 * Puts a skeleton in place and, under the same name with .png, its picture. Each animation lasts
 * 100, and by default the names equal the indexes, so playAnim(2) leads to aniIndex 2.
 */
function addFile(url = URL, names = ['0', '1', '2']) {
  const figure = {
    rate: 10,
    regions: { body: [0, 0, 10, 10] },
    bones: [{ name: 'root' }],
    slots: [{ name: 'body', bone: 0, show: 'body' }],
    skins: { default: { body: { body: { region: 'body' } } } },
    animations: names.map((name) => ({ name, duration: 100 })),
  };
  testScene.files[url] = new TextEncoder().encode(JSON.stringify(figure)).buffer;
  testScene.files[url.replace('.sk', '.png')] = [10, 10];
}

function ask(name: string, ready: string[], url = URL) {
  const player = GugeAni.createGugeAni();
  stage.addChild(player);
  player.loadAni(
    url,
    false,
    Handler.create(null, () => ready.push(name)),
  );
  return player;
}

/** As many files as arrive one after the other. */
async function arrive() {
  for (let i = 0; i < 3; i++) await testScene.pass(10);
}

beforeEach(() => {
  testScene.start();
  Pool.clearBySign('com.f1.ui.GugeAni');
  for (const url of Object.keys(Templet.dictionary)) delete Templet.dictionary[url];
  for (const map of [GugeAni.m_dontClearUrls, GugeAni.parseCompleteDic, GugeAni.urlLoadRecordList, GugeAni.mineUrl]) {
    for (const url of Object.keys(map)) delete map[url];
  }
  // GugeAni and skeletonFiles hold the same arrays, so they are emptied in place; a new array
  // would reach just one of them.
  GugeAni.needClearRes.length = GugeAni.loadingUrls.length = 0;
  quiet('warn');
});
afterEach(() => {
  timer.scale = timerDungoen.scale = 1;
  testScene.end();
  vi.restoreAllMocks();
});

describe('players of one file', () => {
  it('share one load; the first to ask is served first, then the others from the last on', async () => {
    addFile();
    const ready: string[] = [];
    for (const name of ['a', 'b', 'c']) ask(name, ready);
    await arrive();
    expect([ready, testScene.asked.length]).toEqual([['a', 'c', 'b'], 2]);
    // The template is there by now, so loadAni builds the figure at once and d is told without
    // waiting.
    ask('d', ready);
    expect(ready.at(-1)).toBe('d');
  });

  it('get it though the first to ask has gone', async () => {
    addFile();
    addFile('other.sk');
    const ready: string[] = [];
    const first = ask('a', ready);
    ask('b', ready);
    first.recover();
    // The pool hands out the player that was just recovered. Its move to other.sk drops the
    // request for c, so b alone hears of the first file.
    const second = ask('c', ready);
    second.loadAni('other.sk');
    await arrive();
    expect([ready, second.resComplete, GugeAni.loadingUrls]).toEqual([['b'], true, []]);
  });

  it('wait for the next try when it could not be had', async () => {
    const ready: string[] = [];
    ask('a', ready);
    await arrive();
    expect([ready, GugeAni.loadingUrls]).toEqual([[], []]);
    addFile();
    // Player a still waits after the failure, and this new load serves it as well.
    ask('b', ready);
    await arrive();
    expect(ready).toEqual(['b', 'a']);
  });
});

describe('a file', () => {
  it('waits for its release once the last player let it go, unless it is kept', async () => {
    addFile();
    addFile('mine.sk');
    GugeAni.addMineUrl('mine.sk');
    const players = [ask('a', []), ask('b', []), ask('c', [], 'mine.sk')];
    await arrive();
    players[0].recover();
    expect(GugeAni.needClearRes).toEqual([]);
    for (const player of players.slice(1)) player.recover();
    expect(GugeAni.needClearRes).toEqual([URL]);
    ask('d', []);
    expect(GugeAni.needClearRes).toEqual([]);
  });

  it('is released, too, when all have gone before it came', async () => {
    addFile();
    ask('a', []).destroy();
    // Emptied here so that an entry found later must come from the arrival of the file.
    GugeAni.needClearRes.length = 0;
    await arrive();
    expect([GugeAni.needClearRes, Loader.getRes(URL)]).toEqual([[URL], expect.anything()]);
  });
});

describe('animations', () => {
  async function ready(timerType = 1) {
    addFile();
    const player = GugeAni.createGugeAni(timerType);
    stage.addChild(player);
    player.loadAni(URL, false);
    await arrive();
    return player;
  }
  const shown = ({ sln }: GugeAni) => sln!.player.aniIndex;

  it('play by name, in turn, or once to the end', async () => {
    const player = await ready();
    const stopped = vi.fn();
    player.on('stopped', null, stopped);
    player.setRate(0.7);
    // playAnim brings its own rate, 1 by default, which replaces the 0.7.
    player.playAnim(2);
    expect([shown(player), player.getRate()]).toEqual([2, 1]);
    player.playAllAnimOnce(1);
    run(150);
    expect([shown(player), stopped.mock.calls.length]).toEqual([2, 0]);
    run(100);
    expect(stopped).toHaveBeenCalledOnce();
    player.play();
    // The series before counted in an index of its own, so play goes on from 0 and starts with 1.
    const order = [shown(player)];
    for (let i = 0; i < 3; i++) {
      run(110);
      order.push(shown(player));
    }
    expect(order).toEqual([1, 2, 0, 1]);
    player.stop();
    run(300);
    expect([shown(player), player.sln!.player.isPlaying]).toEqual([1, false]);
  });

  it('begin at the speed set before the file was chosen', async () => {
    addFile();
    const player = GugeAni.createGugeAni();
    player.setRate(2);
    // No file was held before, so loadAni does not clear the player, and the speed lasts until the
    // figure is built.
    player.loadAni(URL, false);
    await arrive();
    expect(player.getRate()).toBe(2);
  });

  it.each([
    { timerType: 1, main: 0, fight: 1, time: 0 },
    { timerType: 1, main: 1, fight: 0, time: 20 },
    { timerType: 2, main: 1, fight: 4, time: 80 },
    { timerType: 2, main: 1, fight: 0, time: 0 },
  ])('pause and hurry with timer $timerType at speeds $main and $fight', async ({ timerType, main, fight, time }) => {
    const player = await ready(timerType);
    timer.scale = main;
    timerDungoen.scale = fight;
    player.playAnim(0);
    run(20);
    // The expected time is 20 times the scale of the timer followed: a fight speed of 4 gives 80,
    // and the other timer's scale has no effect.
    expect(player.sln!.player.time).toBe(time);
  });
});

it('goes back to the pool once, without its figure', async () => {
  addFile();
  const error = quiet();
  const player = ask('a', []);
  await arrive();
  player.playOnce();
  player.on('stopped', null, () => player.recover());
  // recover removes this listener before it drops the figure, so it is not called back into
  // itself.
  player.recover();
  expect(error).not.toHaveBeenCalled();
  // The player is in the pool already: it reports that and returns, or the pool could hand it to
  // two owners.
  player.recover();
  expect(error.mock.calls).toEqual([['重复释放spine?']]);
  expect([player.sln, player.parent, GugeAni.createGugeAni()]).toEqual([null, null, player]);
});
