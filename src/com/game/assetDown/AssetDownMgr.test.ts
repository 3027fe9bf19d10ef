/*
 * Runs AssetDownMgr against a mocked clock, transport and file cache of the mini-game host. Each
 * test calls Start through play and then lets time go by with pass, which moves the clock in steps
 * and completes the download under way. The results are the order of the fetched files and the
 * flags in local storage. The manager is one instance for all tests, so its queue, timers and
 * switches are reset after each.
 */
import { Global } from 'app';
import { UserObj } from 'com/game/model/UserObj';
import { Browser, type Handler, IMiniFileMgr, LoaderManager, LocalStorage, loader, timer, transport } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AssetDownMgr } from './AssetDownMgr';

const realTransport = { ...transport };
const realFileMgr = { ...IMiniFileMgr };
const flags = ['resConfig', 'assetDownComplete', 'assetDownComplete50'];
/**
 * The text has three kinds of line end and an empty line. dezar/2 and unknown.png have no version
 * below and are skipped, and what.is has no known type.
 */
const lists: Record<string, string> = {
  'resConfig.txt': 'res/a.json\r\n\r\nres/b.sk\rspine/dezar/1.sk\nspine/dezar/2.sk\nres/unknown.png\nwhat.is',
  'resConfig50.txt': 'res/c.png',
};
/** What has been downloaded, and the download that is under way. */
let downloaded: string[];
let finish: Handler | null;

let now = Date.now();

beforeEach(() => {
  vi.spyOn(Browser, 'now').mockImplementation(() => now);
  timer.update();
  quiet('warn', 'error');
  downloaded = [];
  finish = null;
  LocalStorage.store = null;
  for (const flag of flags) LocalStorage.removeItem(flag);
  const file = '1';
  // Keys are in lower case although the manager asks for 'frameAnime'. The pictures of a.json and
  // b.sk are not listed and yet fetched, since only the file itself is checked for a version.
  Global.verUrls = {
    'resconfig.txt': file,
    'resconfig50.txt': file,
    res: { 'a.json': file, 'b.sk': file, 'c.png': file },
    frameanime: { dezar: { '1': { '0.json': file } } },
  };
  // Takes the version out again, so 'resConfig_1.txt' finds the entry 'resConfig.txt'.
  transport.request = async (address) => lists[address.replace(/_1(?=\.)/, '')];
  Browser.onMiniGame = true;
  IMiniFileMgr.getFileInfo = (address) => (downloaded.includes(address) ? { md5: '' } : null);
  // Only remembers the handler; pass runs it, so a download stays under way until then.
  IMiniFileMgr.downOtherFiles = (address, handler) => {
    downloaded.push(address);
    finish = handler;
  };
});
afterEach(() => {
  timer.clearAll(AssetDownMgr.ins);
  Object.assign(AssetDownMgr.ins, { _resConfig: [], downloading: false, stopRecord: false });
  for (const url of Object.keys(lists)) loader.clearRes(url);
  Object.assign(transport, realTransport);
  Object.assign(IMiniFileMgr, realFileMgr);
  Browser.onMiniGame = false;
  Global.verUrls = null;
  vi.restoreAllMocks();
});

/** Lets time pass; every download is done by the next step. */
async function pass(milliseconds: number) {
  for (let time = 0; time < milliseconds; time += 100) {
    now += 100;
    timer.update();
    await new Promise((done) => setImmediate(done));
    // Taken out before it runs, because the handler may start the next download at once and set
    // finish again, as a.json does for a.png.
    const handler = finish;
    finish = null;
    handler?.run();
  }
}

const play = (level: number) => {
  UserObj.ins.playerInfo.level = level;
  AssetDownMgr.ins.Start();
};
const complete = () => flags.slice(1).map((flag) => LocalStorage.getItem(flag));

it('fetches what the lists name, each file once with its picture', async () => {
  play(5);
  // The list is asked for after 4000 ms, so at 3000 nothing may have been fetched.
  await pass(3000);
  expect(downloaded).toEqual([]);
  await pass(8000);
  const first = ['res/a.json', 'res/a.png', 'res/b.sk', 'res/b.png', 'frameAnime/dezar/1/0.json'];
  expect(downloaded).toEqual([...first, 'frameAnime/dezar/1/0.png', 'res/c.png']);
  expect(complete()).toEqual(['1', '1']);
  expect(console.error).toHaveBeenCalledWith('找不到类型：what.is');
});

it.each([
  ['goes on after an empty first list', async () => '', ['res/c.png'], ['1', '1']],
  ['gives up without a first list', () => Promise.reject(new Error('404')), [], [null, null]],
])('%s', async (_, first, files, flagsSet) => {
  // The later list is available in both cases: an empty first text leads on to it, while a
  // rejected request ends the run.
  transport.request = async (address) => (address.includes('50') ? lists['resConfig50.txt'] : first());
  play(5);
  await pass(11_000);
  expect([downloaded, complete()]).toEqual([files, flagsSet]);
});

it('begins with the later files for players who are far on', async () => {
  // Level 20 is past the limit of 15, so the first list is left out and its flag stays unset.
  play(20);
  await pass(6000);
  expect(downloaded).toEqual(['res/c.png']);
  expect(complete()).toEqual([null, '1']);
});

it('fetches what a feature asks for, and then calls no list complete', async () => {
  LocalStorage.setItem('assetDownComplete50', '1');
  play(20);
  AssetDownMgr.ins.addRes('res/c.png');
  await pass(6000);
  expect(downloaded).toEqual(['res/c.png']);
  // Without the flag the later list is read, its file is found in the cache and the queue runs
  // empty. The earlier addRes still keeps the list from being called complete.
  LocalStorage.removeItem('assetDownComplete50');
  play(20);
  await pass(6000);
  expect(complete()).toEqual([null, null]);
});

it('fetches nothing in a web page', async () => {
  Browser.onMiniGame = false;
  play(5);
  await pass(8000);
  // The first listed file ends the run before the queue is empty, so neither flag is set.
  expect([downloaded, complete()]).toEqual([[], [null, null]]);
});

it('loads them into the page when a developer wants it', async () => {
  Browser.onMiniGame = false;
  LocalStorage.setItem('resConfig', '3');
  const load = vi.spyOn(loader, 'load');
  play(5);
  await pass(12_000);
  const files = load.mock.calls.map(([url]) => url).filter((url) => !String(url).endsWith('.txt'));
  expect(files).toEqual(expect.arrayContaining(['res/a.json', 'res/b.sk', 'res/b.png', 'res/c.png']));
  expect(complete()).toEqual(['1', '1']);
});

it('adds the list to the record of loaded files for a developer', async () => {
  LocalStorage.setItem('resConfig', '7');
  play(1);
  // 500 ms are enough, because this mode loads the list without the delay of 4000.
  await pass(500);
  expect(LoaderManager.GameRecordRes).toEqual(['res/c.png']);
  expect(downloaded).toEqual([]);
});
