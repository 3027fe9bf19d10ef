/*
 * Checks the helpers of ZkUtil: filling table texts, unpacking rewards and covering costs, locks
 * and pauses over time, widgets, dialogs, the clipboard, seen marks, map loading and small number
 * tools. Tests feed rows through `useTables` or spy on the singletons that serve them, then
 * compare plain results. The time tests replace the clock and drive the engine's timer by hand, so
 * no real waiting is needed. Loads are caught at the loader, which lets a test decide when or
 * whether they finish.
 */
import * as csv from 'ResourceSystem/csv';
import { MapresourceCfgObj } from 'ResourceSystem/data/MapresourceCfgObj';
import { Params } from 'app';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { BagModel } from 'com/game/bag/model/BagModel';
import { ChallengeTowerResourceCfgObj } from 'com/game/crackdownPagoda/model/ChallengeTowerResourceCfgObj';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import type { PopManager } from 'com/game/f1/layer/PopManager';
import type { CueParams } from 'com/game/f1/ui/vo/CueParams';
import { VMCView } from 'com/game/f1/vmc/VMCView';
import { RewardDefines } from 'com/game/missionEnd/model/RewardDefines';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { Browser, Button, ByteBuffer, type Handler, Image, List, loader, Sprite, timer } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { ToolKit } from './ToolKit';
import { ZkUtil } from './ZkUtil';

beforeEach(() => {
  quiet('info', 'log');
});
afterEach(() => {
  vi.restoreAllMocks();
  // Stubbed globals such as `navigator` are not undone by restoring spies, so they need a call of
  // their own.
  vi.unstubAllGlobals();
});

describe('texts of tables', () => {
  const tower = Object.assign(new csv.CHALLENGETOWERRESOURCE(), {
    name: 'Floor ${a}',
    isReplace: 1,
    storey: 3,
    stage: 2,
  });
  // Each parameter becomes one task entry; called without any, it builds a task with an empty
  // list, whose placeholder must become empty text.
  const task = (isReplace: number, ...params: string[]) =>
    Object.assign(new csv.TASKRESOURCE(), {
      describe: 'Pass ${a}!',
      isReplace,
      task: params.map((param) => ({ param })),
    });

  // `isReplace` chooses the filling of a task: 0 leaves the placeholder, 1 inserts the parameter
  // itself, 2 the name of a tower layer, 3 the map named in the middle of "1:20:3". A layer or map
  // that is not found empties the whole text, while a map without a name only empties the
  // placeholder. The parameter "$&" must arrive literally; as a replacement string it would insert
  // the matched placeholder again.
  it.each([
    [tower, 'name', 'Floor 3-2'],
    [tower, 'mapId', ''],
    [
      Object.assign(new csv.MAPRESOURCE(), { name: 'Wood ${a}', isReplace: 0, corresponding: '7' }),
      'name',
      'Wood ${a}',
    ],
    [task(0, '4'), 'describe', 'Pass ${a}!'],
    [task(1, '$&'), 'describe', 'Pass $&!'],
    [task(2, '4'), 'describe', 'Pass Floor 3-2!'],
    [task(2, '5'), 'describe', ''],
    [task(3, '1:20:3'), 'describe', 'Pass !'],
    [task(3, '1:21:3'), 'describe', ''],
    [task(1), 'describe', 'Pass !'],
    [task(3), 'describe', 'Pass !'],
    [new csv.CONFIGVALUE(), 'content', ''],
  ])('%# are filled', (row, field, text) => {
    vi.spyOn(ChallengeTowerResourceCfgObj.ins, 'getData').mockImplementation((layer) =>
      layer === 4 ? tower : undefined,
    );
    // Compares with the string "20", so the map id has to be passed on as cut from the parameter,
    // not as a number.
    vi.spyOn(MapresourceCfgObj.ins, 'getMapById').mockImplementation((id) =>
      id === '20' ? Object.assign(new csv.MAPRESOURCE(), { id: 20 }) : undefined,
    );
    expect(ZkUtil.getNewDes(row, field)).toBe(text);
  });

  it('name the job of the player', () => {
    vi.spyOn(NoticeControl.ins, 'getNoticeConfig').mockImplementation((id) => (id === 7 ? 'a_b_$&' : ''));
    // Job 0 takes the first part of "a_b_$&", as a default; 2 and 3 take the second and third, and
    // 4 lies past the end and gives nothing. Placeholders of another form, like {x}, stay.
    const named = [0, 2, 3, 4].map((job) => ZkUtil.replaceJobStr('{jobI18_7}, {jobI18_8}{x}', job));
    expect(named).toEqual(['a, {x}', 'b, {x}', '$&, {x}', ', {x}']);
  });

  it('appear letter by letter, coloured words at once', () => {
    // The colour word comes out as one piece, so its tag is never shown half written. The "[" near
    // the end opens no complete colour and is split like ordinary letters.
    expect(ZkUtil.daziji('a[ff0000]red[-]b\n[c')).toEqual([
      'a',
      "<font color='#ff0000'>red</font>",
      'b',
      '\n',
      '[',
      'c',
    ]);
    // None of these brackets forms a colour word, so each is a piece of its own. The length would
    // expose a search that starts over at every bracket.
    expect(ZkUtil.daziji(']['.repeat(100_000))).toHaveLength(200_000);
  });
});

describe('rewards and costs', () => {
  const entry = (quality: number, type: string) => ({ itemData: { quality, type } });

  it('are sorted for display', () => {
    // Given in reverse of the expected order: higher quality comes first, and at equal quality
    // EQUIPMENT precedes PANDORA.
    const entries = [entry(3, 'GEM'), entry(5, 'PANDORA'), entry(5, 'EQUIPMENT')];
    const sorted = [entry(5, 'EQUIPMENT'), entry(5, 'PANDORA'), entry(3, 'GEM')];
    expect(ZkUtil.sortItemsDefined(entries)).toEqual(sorted);
    // The array passed in is itself reordered, so callers must not count on its old order. The
    // argument 2 leaves no entries here, while 9 below returns the very same array.
    expect([entries, ZkUtil.sortItemsDefined(entries, 2)]).toEqual([sorted, []]);
    expect(ZkUtil.sortItemsDefined(entries, 9)).toBe(entries);
  });

  it('come out of boxes', () => {
    // "Item 8_3" means three of item 8, and "Item 6" without a count means one. The entry that
    // cannot be read is skipped with a warning and does not stop the others.
    const drops = { id: 5, item1: 'Item 8_3', item2: 'broken', item10: 'Item 6' };
    // Item 7 is a box without a gift row, which gives an empty result and a warning. Item 8 is no
    // box and 9 has no row; both give an empty result.
    useTables({
      ITEMRESOURCE: [
        { id: 5, type: 'PANDORA' },
        { id: 6, type: 'WISHFULBOX' },
        { id: 7, type: 'WISHFULBOX' },
        { id: 8 },
      ],
      PANDORADROPRESOURCE: [drops],
      GIFTBOXRESOURCE: [{ id: 6, rewardId: 1 }],
      REWARDRESOURCE: [{ id: 1, rewardDefs: [{ type: 'Item', value: '8:2' }] }],
    });
    const warn = quiet('warn');
    const contents = (id: number) => ZkUtil.parseRewardByRewardId(id).map(({ modelId, num }) => [modelId, num]);
    expect([5, 6, 7, 8, 9].map(contents)).toEqual([
      [
        [8, 3],
        [6, 1],
      ],
      [[8, 2]],
      [],
      [],
      [],
    ]);
    for (const text of ['PANDORADROPRESOURCE 5, item2: broken', 'GIFTBOXRESOURCE CANNOT FIND ID =7']) {
      expect(warn).toHaveBeenCalledWith(text);
    }
  });

  it('must all be covered', () => {
    const cost = (type: string, subType: string, num: number) =>
      Object.assign(new RewardDefines(), { type, subType, num });
    // Currency codes with the amounts held. The costs for Gold and GUARD_CATCH_NET equal their
    // holdings, which pins that an exact match is enough.
    const purse = { 1: 10, 2: 5, 11102: 4 };
    for (const [type, amount] of Object.entries(purse)) UserObj.ins.playerInfo.setCoinValue(Number(type), amount);
    vi.spyOn(BagModel.ins, 'getItemNumByModelId').mockReturnValue(2);
    const gold = cost('Currency', 'Gold', 10);
    expect(ZkUtil.checkIsEnough([])).toBe(true);
    expect(ZkUtil.checkIsEnough([gold, cost('Item', '', 2), cost('Currency', 'GUARD_CATCH_NET', 4)])).toBe(true);
    // The covered Gold does not make up for the missing Coin: one shortfall fails the whole list.
    expect(ZkUtil.checkIsEnough([cost('Currency', 'Coin', 6), gold])).toBe(false);
    // The two checks differ on LODE_COIN: `checkIsEnough` refuses it even at a cost of 0, while
    // `isEnoughConsume` accepts a cost of 6.
    expect(ZkUtil.checkIsEnough([cost('Currency', 'LODE_COIN', 0)])).toBe(false);
    expect([ZkUtil.isEnoughConsume('Coin', 6), ZkUtil.isEnoughConsume('LODE_COIN', 6)]).toEqual([false, true]);
  });

  it('large battle powers count less', () => {
    // Each entry is a band "from_to_rate", with bounds in hundreds of millions and the rate in
    // ten-thousandths. For 300 million, the first 200 count in full and the remaining 100 at 8000,
    // so 200 + 80 = 280 million. 90 million stays inside the first band and is unchanged.
    useTables({ CONFIGVALUE: [{ id: 100712, content: '["0_2_10000", "2_5_8000", "5_100_5000"]' }] });
    expect([300_000_000, 90_000_000].map(ZkUtil.battleDecayFun)).toEqual([280_000_000, 90_000_000]);
    useTables({});
    expect(ZkUtil.battleDecayFun(300_000_000)).toBe(300_000_000);
  });
});

describe('time', () => {
  let now = 0;
  // Moves the clock in steps of 100 ms and updates the timer at each, so that timers come due one
  // after another and not in a single jump.
  const wait = (seconds: number) => {
    for (let i = 0; i < seconds * 10; i++) {
      now += 100;
      timer.update();
    }
  };
  beforeEach(() => {
    // Has to be read before the spy is set, because from then on `Browser.now` returns this
    // variable.
    now = Browser.now() + 100_000;
    vi.spyOn(Browser, 'now').mockImplementation(() => now);
    // Lets the timer take in the jump of the clock before a test starts to measure.
    timer.update();
  });

  it('keeps an action from being repeated', () => {
    // 0 means the action is free and the call locks it; the second call gets the 10 seconds still
    // left. Without a name nothing is locked.
    expect([ZkUtil.disableBtn('buy', 10), ZkUtil.disableBtn('buy', 10), ZkUtil.disableBtn()]).toEqual([0, 10, 0]);
    wait(5);
    expect(ZkUtil.disableBtn('buy')).toBeLessThan(7);
    wait(7);
    // 5 + 7 = 12 seconds have passed, more than the lock of 10, so the action is free again.
    expect([ZkUtil.tempArr, ZkUtil.disableBtn('buy', 10)]).toEqual([[expect.anything()], 0]);
    ZkUtil.stopDisableBtn();
    expect(ZkUtil.tempArr).toEqual([]);
  });

  it('stands still during a pause', () => {
    const tick = vi.fn();
    timer.loop(100, null, tick);
    ZkUtil.globalPause(500);
    // Four steps make 400 ms, still within the pause of 500, so the loop of 100 ms has not ticked
    // once. The further second ends the pause.
    wait(0.4);
    expect([ZkUtil.isGlobalPausing(), tick.mock.calls.length]).toEqual([true, 0]);
    wait(1);
    expect(ZkUtil.isGlobalPausing()).toBe(false);
    expect(tick).toHaveBeenCalled();
    // The timer is shared and restoring spies does not stop its loops, so this one is cleared with
    // the same caller and function.
    timer.clear(null, tick);
  });

  it('closes words while a table says so, by the clock of the server', () => {
    // The two ends are written in different date forms, and both must be understood.
    useTables({ CONFIGVALUE: [{ id: 82601, content: '2030-01-01 08:00:00|2030/1/2 8:00' }] });
    const notice = vi.spyOn(NoticeControl.ins, 'noticeConfig').mockReturnValue(undefined);
    const serverTime = vi.spyOn(ToolKit, 'getServerTimeMS');
    // Midnight UTC is 08:00 in the table, so its times are read as eight hours ahead of UTC.
    const first = Date.UTC(2030, 0, 1);
    // Both ends belong to the closed time: the exact first and last millisecond are closed, one
    // before and one after are open. The notice therefore appears twice.
    const closed = [first - 1, first, first + 86_400_000, first + 86_400_001].map((time) => {
      serverTime.mockReturnValue(time);
      return ZkUtil.limitWordShow();
    });
    expect(closed).toEqual([false, true, true, false]);
    expect(notice).toHaveBeenCalledTimes(2);
    useTables({});
    expect(ZkUtil.limitWordShow()).toBe(false);
  });
});

describe('widgets', () => {
  it('a button gets the skin asked for last', () => {
    const loads: Handler[] = [];
    // Keeps the handlers instead of loading, so the test can finish the loads in the order it
    // likes.
    vi.spyOn(loader, 'load').mockImplementation((_url, complete) => {
      loads.push(complete as Handler);
      return loader;
    });
    const button = new Button();
    for (const skin of ['a/1.png', 'a/1.png', 'a/2.png']) ZkUtil.setButtonSkin2(button, skin);
    // Three requests but two loads: asking again for the skin already on its way starts nothing
    // new.
    expect(loads).toHaveLength(2);
    // The older load finishes first but is out of date, so the button stays bare until the load of
    // a/2.png is done.
    loads[0].run();
    expect(button.skin).toBe('');
    loads[1].run();
    expect(button.skin).toBe('a/2.png');
    ZkUtil.setButtonSkin2(button, 'a/3.png');
    // A skin set directly while a load is running wins; the late handler must not overwrite it.
    button.skin = 'a/4.png';
    loads.at(-1)?.run();
    expect(button.skin).toBe('a/4.png');
  });

  it('a picture keeps its shape in a box', () => {
    const image = new Image();
    const picture = vi.spyOn(image, 'measureWidth', 'get').mockReturnValue(200);
    vi.spyOn(image, 'measureHeight', 'get').mockReturnValue(100);
    ZkUtil.setImageSize(image, 120);
    expect([image.width, image.height]).toEqual([120, 60]);
    // The picture is 200 by 100. The width allows a scale of 0.6 and the height only 0.3, so the
    // smaller one gives 60 by 30.
    ZkUtil.setImageSize(image, 120, 30);
    expect([image.width, image.height]).toEqual([60, 30]);
    // A picture without a measured width has no shape to keep, so the size of the last call stays.
    picture.mockReturnValue(0);
    ZkUtil.setImageSize(image, 500);
    expect(image.width).toBe(60);
  });

  it('a list stands in the middle of its parent', () => {
    const list = new Sprite().setSize(500, 10).addChild(new List());
    list.width = 400;
    ZkUtil.resetListCenter(list, 3, 90, 10, 0, 5);
    expect(list.x).toBe(100);
    // 30 items of 90 are far wider than the list, so its own width of 400 counts: (500 - 400) / 2
    // = 50.
    ZkUtil.resetListCenter(list, 30, 90, 10);
    expect(list.x).toBe(50);
    list.array = [1, 2];
    ZkUtil.centerList(list, 10, 100);
    expect(list.x).toBe(110);
    expect(ZkUtil.findList(list.content)).toBe(list);
  });

  it('a container shows one simple animation', () => {
    const container = new Sprite();
    // Each call makes a new view, so comparing instances shows whether one was kept or replaced.
    // Updating only notes the url, and recovering takes the view off its parent.
    vi.spyOn(VMCView, 'createVMC').mockImplementation(() => {
      const view = new VMCView();
      vi.spyOn(view, 'updatePose').mockImplementation((url) => {
        view.url = url;
      });
      vi.spyOn(view, 'recover').mockImplementation(() => {
        view.removeSelf();
      });
      return view;
    });
    const first = ZkUtil.playSimpleVmc(container, 'a.json');
    expect(ZkUtil.playSimpleVmc(container, 'a.json')).toBe(first);
    const second = ZkUtil.playSimpleVmc(container, 'b.json');
    expect([container.childCount, second?.parent, first?.parent]).toEqual([1, container, null]);
    // An empty url clears the container and returns null.
    expect([ZkUtil.playSimpleVmc(container, ''), container.childCount]).toEqual([null, 0]);
  });
});

it('asks with the settings given', () => {
  const cue = vi.fn();
  FrameworkGlobal.popmanager = { cue } as Partial<PopManager> as PopManager;
  // Settings left empty or out fall back to these texts: the title to 10007 and the cancel label
  // to 10092. The confirm label was given, so "Sell" replaces "OK".
  useTables({}, { texts: { 10000: 'OK', 10007: 'Notice', 10092: 'No' } });
  ZkUtil.showMsgBox('Sell?', null, null, 'sell', 5, '', 1, 0, 'Sell');
  const asked: Partial<CueParams> = { titleLabel: 'Notice', str: 'Sell?', btnMode: 1, key: 'sell', hasCheck: true };
  expect(cue).toHaveBeenCalledWith(expect.objectContaining({ ...asked, confirmLabel: 'Sell', cancelLabel: 'No' }));
});

it('tells the player that a text was copied only when it was', async () => {
  const notice = vi.spyOn(NoticeControl.ins, 'addToGeneral').mockReturnValue(undefined);
  vi.spyOn(Params, 'isDebugMode', 'get').mockReturnValue(false);
  const warn = quiet('warn');
  const writeText = vi.fn().mockRejectedValueOnce(new Error('denied')).mockResolvedValueOnce(undefined);
  vi.stubGlobal('navigator', { clipboard: { writeText } });
  ZkUtil.setClipboardData('a');
  // Waiting for the warning proves that the refusal has been handled; checked earlier, the missing
  // notice would prove nothing.
  await vi.waitFor(() => expect(warn).toHaveBeenCalledTimes(1));
  expect(notice).not.toHaveBeenCalled();
  ZkUtil.setClipboardData('b');
  await vi.waitFor(() => expect(notice).toHaveBeenCalledTimes(1));
  expect(writeText.mock.calls).toEqual([['a'], ['b']]);
});

it('remembers what the player has looked at, until tomorrow or the next run', () => {
  useTables({ BUTTONSORTRESOURCE: [{ id: 5 }] });
  expect(ZkUtil.getDailyRedState(5)).toBe(true);
  ZkUtil.setDailyRedState(5);
  expect([ZkUtil.getDailyRedState(5), ZkUtil.getDailyRedState(6)]).toEqual([false, true]);
  const error = quiet();
  ZkUtil.setFunctionRedState(5);
  expect([error.mock.calls, ZkUtil.getFunctionRedState(5)]).toEqual([[['设置失败']], false]);
  const activity = vi.spyOn(ActivityModel.ins, 'GetInfoDicByActivityId');
  // The seen mark belongs to one run of the activity, told by its stop time: after a mark made at
  // 1, a stop time of 2 counts as a new run and shows the dot again.
  activity.mockReturnValue({ stopTime: 1 } as any);
  ZkUtil.setFunctionRedState(5);
  expect(ZkUtil.getFunctionRedState(5)).toBe(false);
  activity.mockReturnValue({ stopTime: 2 } as any);
  expect(ZkUtil.getFunctionRedState(5)).toBe(true);
});

it('loads the pieces around the corner of a map', () => {
  // Builds a map file by hand: six 32-bit numbers, then the folder name, all deflated. The
  // backslash in the name must become a slash in the urls.
  const file = new ByteBuffer();
  for (const value of [1, 1, 256, 256, 3, 20]) file.writeUint32(value);
  file.writeUTF('a\\b');
  file.deflate();
  const load = vi.spyOn(loader, 'load').mockReturnValue(loader);
  // `slice` copies the bytes into a buffer of exactly their length; the buffer behind the original
  // array may be larger.
  ZkUtil.loadBinComplete(file.toBytes().slice().buffer as ArrayBuffer);
  const [small, pieces] = load.mock.calls.map(([url]) => url);
  expect(small).toBe('art/res/map/mapres/a/b/small.jpg');
  expect(pieces).toHaveLength(27);
  // The pieces go outwards from the corner: piece 3 comes before 2, which fits rows of three,
  // where 3 lies directly below 0.
  expect(pieces.slice(0, 4)).toEqual([0, 1, 3, 2].map((i) => `art/res/map/mapres/a/b/bgfm${i}.jpg`));
});

it('draws curves and reads numbers', () => {
  const curve = ZkUtil.getBezierPoint([
    [1, 2],
    [5, 5],
    [9, 2],
  ]);
  // Without a count the curve has 200 points and begins on the first control point; a count of 0
  // gives an empty list.
  expect([curve.length, curve[0]]).toEqual([200, [1, 2]]);
  expect(
    ZkUtil.getBezierPoint(
      [
        [1, 2],
        [5, 5],
        [9, 2],
      ],
      0,
    ),
  ).toEqual([]);
  expect([1.239, 1.2, 5].map(ZkUtil.checkNumPrecision)).toEqual([1.24, 1.2, 5]);
  // Every "." is replaced and taken as a plain character, and "$&" is inserted literally.
  expect([ZkUtil.formatOrgServerName(''), ZkUtil.replaceStr('a.b.c', '.', '$&')]).toEqual(['', 'a$&b$&c']);
  expect([ZkUtil.eval('1+2*x', { x: 3 }), ZkUtil.format('{0}-{1}', 3, 4)]).toEqual([7, '3-4']);
});
