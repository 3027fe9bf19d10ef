/*
 * Checks when UIOperUtil calls a function open, which message a closed one brings, and which
 * control or panel each function type leads to. Every test runs on a small button table and on
 * spies over the menu and notice singletons. The `isOpen` flag steers the menu's answer, and
 * `told` gathers the notice ids and texts meant for the player. In the second group target methods
 * are replaced by empty ones and their recorded arguments compared. Tables, flags and spies are
 * set up before each test, because the singletons outlive it.
 */
import type { MALLRESOURCE } from 'ResourceSystem/csv';
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { Params } from 'app';
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { testScene } from 'com/f1/ui/testScene';
import { UIManager } from 'com/f1/ui/UIManager';
import { Game } from 'com/Game';
import { AllianceModel } from 'com/game/alliance/model/AllianceModel';
import { ArenaControl } from 'com/game/arena/control/ArenaControl';
import { CommonControl } from 'com/game/common/control/CommonControl';
import { PopManager } from 'com/game/f1/layer/PopManager';
import { FightArmorControl } from 'com/game/fightArmor/control/FightArmorControl';
import { FishingChampionshipsControl } from 'com/game/fishingChampionships/control/FishingChampionshipsControl';
import { GlazedPagodaControl } from 'com/game/glazedPagoda/control/GlazedPagodaControl';
import { GoalActivityControl } from 'com/game/goalActivity/control/GoalActivityControl';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { MallControl } from 'com/game/mall/control/MallControl';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { RankControl } from 'com/game/rank/control/RankControl';
import { ClassUtils, type Handler } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { featureOpeners } from './featureOpeners';
import { TableWordIndex } from './TableWordIndex';
import { UIOperUtil } from './UIOperUtil';

/**
 * `openKey` "1:20" asks for level 20, and `pay: 0` ties a row to `Game.isSupportP`. Only 30002
 * names an activity, which changes the message for a closed function. Type 99 has a button row but
 * no opener.
 */
const functions = [
  { id: 30001, type: 1, pay: 1, openKey: ['1:20'] },
  { id: 30002, type: 2, pay: 1, openKey: ['1:20'], activityId: [10001] },
  { id: 30003, type: 3, pay: 0 },
  { id: 30012, type: 12, pay: 1 },
  { id: 30099, type: 99, pay: 1 },
  { id: 31210, type: 1209, pay: 1 },
  { id: 31294, type: 1294, pay: 1 },
];

let isOpen: boolean;
/**
 * Both notice spies push here, so ids appear as numbers and condition texts as strings, in the
 * order they were sent.
 */
let told: unknown[];

beforeEach(() => {
  testScene.start();
  quiet('error', 'log', 'info', 'warn');
  const values = [{ id: 203715, content: '[5]' }];
  // Config value 203715 lists the servers for function 31294: server 5 is on it, server 1 is not.
  // Reward row 8 belongs to the article offered further down.
  useTables({ BUTTONSORTRESOURCE: functions, CONFIGVALUE: values, REWARDRESOURCE: [{ id: 8, rewardDefs: [] }] });
  isOpen = true;
  told = [];
  const menu = GameMenuType.ins;
  // With this answer the lookup stops at the first group of functions, so `getButtonOpen` alone
  // decides.
  vi.spyOn(menu, 'hasOpenButtonObj').mockReturnValue(true);
  // Reads the flag at call time, so a test can still switch functions off after the setup.
  vi.spyOn(menu, 'getButtonOpen').mockImplementation(() => isOpen);
  vi.spyOn(NoticeControl.ins, 'noticeConfig').mockImplementation((id) => void told.push(id));
  vi.spyOn(NoticeControl.ins, 'addToGeneral').mockImplementation((text) => void told.push(text));
  vi.spyOn(ButtonSortCfgObj.ins, 'GetOpenConditionDesc').mockReturnValue('at level 20');
  vi.spyOn(Game, 'isSupportP').mockReturnValue(true);
  // Below the 20 that the open keys ask for, so a key fails unless a test raises the level.
  UserObj.ins.playerInfo.level = 10;
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

describe('whether a function is open', () => {
  // The third value is what the player is told, or null for an open function. 30002 fails its key
  // at level 10 and gets the condition; at level 20 the key passes and the activity notice 1000100
  // takes over. 31294 has no activity: server 1 is not listed and gives 2005522, while server 5
  // falls through to the condition. 99999 has no row and so counts as open although the flag is
  // off.
  it.each([
    [30001, {}, ['at level 20']],
    [30002, {}, ['at level 20']],
    [30002, { level: 20 }, [1000100]],
    [31294, {}, [2005522]],
    [31294, { server: 5 }, ['at level 20']],
    [99999, {}, null],
  ])('%i with %o', (functionId, { level = 10, server = 1 }: { level?: number; server?: number }, reason) => {
    isOpen = false;
    UserObj.ins.playerInfo.level = level;
    vi.spyOn(Params, 'SERVER', 'get').mockReturnValue(server);
    expect(UIOperUtil.checkOpen(functionId)).toBe(reason === null);
    // The first call did not ask for a message, so the list must still be empty before the second
    // call fills it.
    expect(told).toEqual([]);
    UIOperUtil.checkOpen(functionId, true);
    expect(told).toEqual(reason ?? []);
  });

  it('is no while it is only announced, and silent about payments that are not allowed', () => {
    expect(UIOperUtil.checkOpen(30003, true)).toBe(true);
    // The menu still says the function is switched on; the `early` mark alone closes it.
    GameMenuModel.ins.openIds[30003] = { early: true } as never;
    expect(UIOperUtil.checkOpen(30003)).toBe(false);
    // Spies are restored after a test but plain fields are not, so the mark is removed by hand.
    GameMenuModel.ins.openIds = {};
    // A `pay: 0` row now returns false before the step that explains a closed function, hence no
    // message despite `true`.
    vi.mocked(Game.isSupportP).mockReturnValue(false);
    expect([UIOperUtil.checkOpen(30003, true), told]).toEqual([false, []]);
  });

  it('comes from the first group of functions that knows it', () => {
    const menu = GameMenuType.ins;
    vi.mocked(menu.hasOpenButtonObj).mockReturnValue(false);
    expect(UIOperUtil.checkOpen(30001)).toBe(false);
    vi.spyOn(menu, 'hasExtractOpenButtonObj').mockReturnValue(true);
    vi.spyOn(menu, 'getExtractFunction').mockReturnValue(true);
    expect(UIOperUtil.checkOpen(30001)).toBe(true);
    // This group is asked before the extract group. Once it claims the function its own answer
    // counts, and the extract group's yes is no longer reached.
    vi.spyOn(menu, 'hasOtherOpenButtonObj').mockReturnValue(true);
    expect(UIOperUtil.checkOpen(30001)).toBe(false);
  });
});

describe('the way into a feature', () => {
  beforeEach(() => {
    // A refused click ends `openUIByType` before any opener is looked up.
    vi.spyOn(MainTopControl.ins, 'clickButton').mockReturnValue(true);
  });

  // Replaces a method by an empty one and returns the spy, so the call is recorded without running
  // its body.
  const called = (object: object, method: string) => vi.spyOn(object as any, method).mockImplementation(() => {});

  // Spies are wrapped in functions because the table is built while tests are collected; made
  // there, they would exist before the setup and be lost after the first restore. The values show
  // what each opener makes of the same input: type 51 hands on the number 7, type 1290 the string,
  // and type 1223 passes 31223 instead of the given 30099.
  it.each([
    [12, () => called(ArenaControl.ins, 'openArenaPanel'), [1]],
    [1025, () => called(ArenaControl.ins, 'openArenaPanel'), [2]],
    [51, () => called(RankControl.ins, 'OpenRank'), [7]],
    [1290, () => called(GoalActivityControl.ins, 'OpenGoalActivityPanel'), ['7']],
    [1234, () => called(FishingChampionshipsControl.ins, 'openFishingChampionshipsMainPanel'), [{ tab: 3 }]],
    [8, () => called(UIManager.ins, 'openModuleByName'), ['sub.rune.RunePanel']],
    [69, () => called(UIManager.ins, 'openModuleByName'), ['sub.rune.RunePanel', '', { talent: true }]],
    [1223, () => called(UIManager.ins, 'openModuleByName'), ['sub.commonWarorder.view.CommonWarorderPanel', '', 31223]],
  ])('of type %i', (type, spy, values) => {
    const open = spy();
    expect(UIOperUtil.openUIByType(type, 30099, 0, 0, '7')).toBe(true);
    // Comparing the whole list of calls also proves that the feature was opened exactly once.
    expect(open.mock.calls).toEqual([values]);
  });

  it('leads somewhere for every type, and every screen on it exists', async () => {
    // Imported for its side effects, since nothing is taken from it; the class lookup by name
    // below relies on the screens being loaded.
    await import('screens/index');
    const open = called(UIManager.ins, 'openModuleByName');
    // Without an alliance, openers such as 1401 would send a notice and open no panel, so their
    // screen names would go unchecked.
    vi.spyOn(AllianceModel.ins, 'hasAlliance', 'get').mockReturnValue(true);
    called(BaseProtocol.prototype, 'request');
    // Calls the openers directly, past the click and comic checks, and keeps the types that throw,
    // so a failure names the culprits.
    const failed = Object.keys(featureOpeners).filter((type) => {
      try {
        featureOpeners[Number(type)]?.(30099, 1);
        return false;
      } catch {
        return true;
      }
    });
    const unknown = open.mock.calls.map(([name]) => name as string).filter((name) => !ClassUtils.getClass(name));
    expect([failed, unknown]).toEqual([[], []]);
    // Guards against an empty success: if the openers stopped calling `openModuleByName`, the list
    // of unknown screens would be empty too.
    expect(open.mock.calls.length).toBeGreaterThan(60);
  });

  it('is closed to players without an alliance', () => {
    const open = called(UIManager.ins, 'openModuleByName');
    const hasAlliance = vi.spyOn(AllianceModel.ins, 'hasAlliance', 'get').mockReturnValue(false);
    UIOperUtil.openUIByType(1401);
    expect([open.mock.calls, told]).toEqual([[], [1000115]]);
    hasAlliance.mockReturnValue(true);
    UIOperUtil.openUIByType(1401);
    expect(open.mock.calls).toEqual([['sub.alliance.view.AllianceShopPanel', '', '0']]);
  });

  it('begins with an effect at the first visit of the armour', () => {
    const open = called(FightArmorControl.ins, 'OpenMainPanel');
    // Runs the handler at once, as if the effect had ended; the panel opens only through it on the
    // first visit.
    vi.spyOn(GlazedPagodaControl.ins, 'openDouKaiEffPanel').mockImplementation((done: Handler) => void done.run());
    FightArmorControl.ins.firstOpen = false;
    // The first round plays the effect and sets `firstOpen`, the second goes straight to the
    // panel: two openings, one effect.
    for (let i = 0; i < 2; i++) UIOperUtil.openUIByType(1307);
    expect([open.mock.calls.length, FightArmorControl.ins.firstOpen]).toEqual([2, true]);
    expect(GlazedPagodaControl.ins.openDouKaiEffPanel).toHaveBeenCalledOnce();
  });

  it('offers an article only when one is named', () => {
    const open = called(MallControl.ins, 'openMallBuyTipsPanel');
    const goods = { id: 5, rewardId: 8 } as MALLRESOURCE;
    vi.spyOn(MallCfgObj.ins, 'getItemById').mockReturnValue(goods);
    vi.spyOn(TableWordIndex.ins, 'getParseRewardObjByDefs').mockReturnValue([{ modelId: 10001, num: 3 } as never]);
    UIOperUtil.openUIByType(2901, 30029);
    UIOperUtil.openUIByType(2901, 30029, 0, 0, 5);
    expect(open.mock.calls).toEqual([[goods, 10001, 3]]);
    // Type 2901 has no button of its own, so `getModuleId` turns it into 29, with or without an
    // article.
    expect(vi.mocked(MainTopControl.ins.clickButton).mock.calls).toEqual([[29], [29]]);
  });

  it('opens nothing for a closed button, and the comic for whoever has not seen it', () => {
    const open = called(ArenaControl.ins, 'openArenaPanel');
    // 30012 is the row id of type 12. The click is allowed here, so the false result comes from
    // the comic alone; afterwards the refused click is tested by itself.
    const comic = vi.spyOn(CommonControl.ins, 'checkIsNeedShowComic').mockImplementation((id) => id === 30012);
    expect(UIOperUtil.openUIByType(12)).toBe(false);
    comic.mockReturnValue(false);
    vi.mocked(MainTopControl.ins.clickButton).mockReturnValue(false);
    expect(UIOperUtil.openUIByType(12)).toBe(false);
    expect(open).not.toHaveBeenCalled();
  });

  it('ends in a message for a type that nobody knows', () => {
    const cue = called(PopManager.ins, 'cue');
    // True although no feature opened, because the missing opener is answered with a pop-up.
    expect(UIOperUtil.openUIByType(99)).toBe(true);
    expect(cue.mock.calls).toMatchObject([[{ btnMode: 1, titleLabel: '' }]]);
  });
});
