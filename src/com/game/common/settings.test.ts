/*
 * Tests client settings, links in rich text and the account without a server. Outgoing messages
 * are caught at `BaseProtocol.send` and gathered in `sent`, which most tests compare whole, so a
 * surplus message fails as surely as a missing one. The singles and the static settings are reset
 * before each test, while mocks, stubbed globals and `Browser.native` are undone after it. Many
 * cases are tables whose last column is the expected outcome.
 */
import { App, GameLogin } from 'app';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { Message } from 'com/common/connect/structure/Message';
import { long } from 'com/common/connect/utils/long';
import { ItemTipsControl } from 'com/game/bag/control/ItemTipsControl';
import { GlobalData } from 'com/game/common/data/GlobalData';
import { MapControl } from 'com/game/map/control/MapControl';
import { UserObj } from 'com/game/model/UserObj';
import { PlayerControl } from 'com/game/player/control/PlayerControl';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { AccessUtil } from 'com/utils/AccessUtil';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { CM_ClientSetting } from 'com/zkProtocol/clientsetting';
import { CM_SelectDeZar } from 'com/zkProtocol/dezar';
import { CM_UpdateHeadAndName, SM_HeadAuditInfo } from 'com/zkProtocol/wxheadandname';
import { Browser, forgetSingles, type NativeRuntime, SoundManager } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { ClientSettingId } from './ClientSettingId';

let sent: Message[];

beforeEach(() => {
  quiet('log', 'info');
  // This comes before `BadgeMgr.ins` is spied on below, so that the spy sits on the instance that
  // the test will use.
  forgetSingles();
  sent = [];
  // Replaced on the prototype, so that protocols which inherit `send` record here too. The
  // callback reads `sent` when it is called and thus finds the new array of each test.
  vi.spyOn(BaseProtocol.prototype, 'send').mockImplementation((message) => void sent.push(message));
  vi.spyOn(UIOperUtil, 'checkOpen').mockReturnValue(true);
  vi.spyOn(UIOperUtil, 'closePanelByAll').mockImplementation(() => {});
  vi.spyOn(BadgeMgr.ins, 'updateBadgeState').mockImplementation(() => {});
  // The settings are static fields and not part of a single, so they would carry over from one
  // test to the next if they were not emptied by hand.
  Object.assign(ClientSettingId, { clientSettings: new Map(), isFirstData: false });
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  // A plain assignment, which neither of the two calls above takes back. Left in place, it would
  // keep later links from opening pages.
  Browser.native = null;
});

describe('settings', () => {
  it('mute music and sounds; the first word on the music starts it, as does switching it on', () => {
    const start = vi.spyOn(MapControl.ins, 'checkAndPlaySound').mockImplementation(() => {});
    ClientSettingId.setSetting(new Map([[ClientSettingId.SOUND, 0]]));
    expect([SoundManager.soundMuted, start.mock.calls.length]).toEqual([false, 0]);
    // Each value goes in twice to show that a repeated one does nothing. The first 1 mutes the
    // music yet still counts as its first word, so the starts go from 0 to 1; the first 0 brings
    // them to 2.
    for (const isMuted of [1, 1]) ClientSettingId.updateSetting(new Map([[ClientSettingId.MUSIC, isMuted]]));
    expect([SoundManager.musicMuted, start.mock.calls.length]).toEqual([true, 1]);
    for (const isMuted of [0, 0]) ClientSettingId.updateSetting(new Map([[ClientSettingId.MUSIC, isMuted]]));
    expect([SoundManager.musicMuted, start.mock.calls.length]).toEqual([false, 2]);
  });

  it('hold at once when the player changes them', () => {
    vi.spyOn(MapControl.ins, 'checkAndPlaySound').mockImplementation(() => {});
    // The list alternates ids and values. The last id has no value and must go out as 0.
    ClientSettingId.saveSetting([ClientSettingId.MUSIC, 1, ClientSettingId.SOUND, 1, ClientSettingId.Wing_Quick]);
    expect([SoundManager.musicMuted, SoundManager.soundMuted]).toEqual([true, true]);
    expect((sent as CM_ClientSetting[])[0].clientSettings).toEqual(
      new Map([
        [ClientSettingId.MUSIC, 1],
        [ClientSettingId.SOUND, 1],
        [ClientSettingId.Wing_Quick, 0],
      ]),
    );
    // `send` is mocked and no answer arrives, so the flags can only have changed on the client's
    // own account.
    ClientSettingId.saveSetting([ClientSettingId.MUSIC, 0, ClientSettingId.SOUND, 0]);
    expect([SoundManager.musicMuted, SoundManager.soundMuted]).toEqual([false, false]);
  });

  // Columns are the stored number, the shop, the wanted state and the number sent, with null for
  // no message. Shop n has bit n - 1, and a set bit means on: shop 4 adds 8 to 5 and gives 13,
  // while switching shop 3 off takes 4 from 5 and leaves 1. A state that already holds sends
  // nothing, and 1 and 0 count as on and off. Shop 32 uses the sign bit, hence the negative
  // number; shop 33 has no bit left and is ignored.
  it.each([
    [0, 3, true, 4],
    [5, 4, true, 13],
    [5, 3, false, 1],
    [5, 3, true, null],
    [5, 3, 1, null],
    [5, 2, 0, null],
    [5, 9, false, null],
    [0, 32, true, -(2 ** 31)],
    [-(2 ** 31), 32, false, 0],
    [0, 33, true, null],
  ])('hold the red dots of shops: %i, shop %i, %s', (before, shop, isOn, after) => {
    ClientSettingId.clientSettings.set(ClientSettingId.Shop_RedPoint, before);
    ClientSettingId.setShopRedPoint(shop, isOn);
    const changes = sent.map((message) => (message as CM_ClientSetting).clientSettings);
    expect(changes).toEqual(after === null ? [] : [new Map([[ClientSettingId.Shop_RedPoint, after]])]);
    if (after !== null) expect(ClientSettingId.getShopRedPoint(shop)).toBe(isOn);
  });
});

describe('a link', () => {
  // The script address contains "http" and so reaches the page branch, where it must be refused.
  // Both JSON records with text numbers must arrive as numbers. The last four rows end without any
  // call: an item event, a link that its view follows, an action that does nothing, and text
  // without a colon.
  it.each<[string, unknown[]]>([
    ['UI_OPEN:1203', ['feature', 1203]],
    ['{"UI_OPEN":"7","TARGET":"x"}', ['feature', 7, 'x']],
    ['{"Access":"12"}', ['access', 12]],
    ['{"ITEM_TIP":5}', ['item', 5]],
    ['https://example.org/a', ['page', 'https://example.org/a', '_blank', 'noopener']],
    ['javascript:alert("http")', []],
    ['event:item:3', []],
    ['x:FirstPayPanelExtra', []],
    ['{"FUNC_UTIL":"1_2"}', []],
    ['plain', []],
  ])('%s opens %j', (text, expected) => {
    const opened: unknown[] = [];
    // Puts the name and all arguments into one flat list. An extra undefined target after 1203
    // would make the list longer and fail the first row.
    const note =
      (what: string) =>
      (...args: unknown[]) =>
        void opened.push(what, ...args);
    vi.spyOn(UIOperUtil, 'openUIByType').mockImplementation(note('feature') as never);
    vi.spyOn(AccessUtil, 'executeAccess').mockImplementation(note('access') as never);
    vi.spyOn(ItemTipsControl.ins, 'openItemTips').mockImplementation(note('item') as never);
    vi.stubGlobal('open', note('page'));
    GlobalData.ins.onLink(text);
    expect(opened).toEqual(expected);
    // With a native host no page may open, so the list has to stay as it was. Only texts with
    // "http" are followed again, because the others would rightly add their call a second time.
    Browser.native = {} as NativeRuntime;
    if (text.includes('http')) GlobalData.ins.onLink(text);
    expect(opened).toEqual(expected);
  });
});

describe('the account', () => {
  it('has sound answers before and after the login', () => {
    const user = UserObj.ins;
    // biome-ignore format: a table
    expect([user.headUrl, user.createAccountSecondStr, user.getTeammatesByPersonId(long.ZERO)]).toEqual([
      'skins/skins_head.png', '0', null,
    ]);
    // 2999 milliseconds make 2 whole seconds: the time is cut, not rounded.
    Object.assign(user, { orgServerId: 3, countId: 'abc', createAccountTime: long.fromNumber(2999) });
    user.playerInfo.personId = long.fromNumber(7);
    user.playerInfo.setLevel(5);
    expect([user.account, user.createAccountSecondStr]).toEqual(['3_abc', '2']);
    // The player's own id 7 has index 0, and the unknown id 8 gets 1.
    expect([7, 8].map((id) => user.getIndexById(long.fromNumber(id)))).toEqual([0, 1]);
    // biome-ignore format: a table
    expect([user.getRoleByIndex(2), user.enoughLevelPlayers(['1', '5']), user.enoughLevelPlayers(['1', '6'])]).toEqual([
      undefined, true, false,
    ]);
  });

  it('sends the martial soul that was chosen in the launcher once', () => {
    const control = PlayerControl.ins;
    GameLogin.ins.event('select_dezar', 4);
    expect(PlayerModel.ins.dezarId).toBe(4);
    GameLogin.ins.dezarId = 3;
    control.createRoleDezar();
    control.createRoleDezar();
    // Two calls leave one message. It carries the 3 set on `GameLogin`, not the 4 that the event
    // brought earlier.
    expect(sent).toEqual([Object.assign(new CM_SelectDeZar(), { type: 3 })]);
    UserObj.ins.playerInfo.setLevel(2);
    // At level 2 a late choice no longer counts, so the model keeps 3.
    GameLogin.ins.event('select_dezar', 4);
    expect(PlayerModel.ins.dezarId).toBe(3);
  });

  // The clock stands at 100. Types 1 and 2 hold the request back while their end, 200, is ahead;
  // type 2 with its end at 50 is over, and type 3 does not hold it back even with an end ahead.
  it.each([
    [1, 200, 0],
    [2, 200, 0],
    [2, 50, 1],
    [3, 200, 1],
  ])('may take name and picture from the host: pause %i until %i', (cdType, end, requests) => {
    vi.spyOn(ToolKit, 'getServerTimeMS').mockReturnValue(100);
    const userInfo = { nickName: 'Ann', avatarUrl: 'a.png' };
    // The stub answers at once, so the request is already in `sent` when the test looks.
    vi.stubGlobal('wx', { getUserProfile: ({ success }: any) => success({ userInfo }) });
    const pause = Object.assign(new SM_HeadAuditInfo(), { cdType, cdEndTime: long.fromNumber(end) });
    PlayerControl.ins.updateHeadAuditInfo(pause);
    PlayerControl.ins.getWxUserInfo();
    expect(sent).toHaveLength(requests);
    if (requests === 0) return;
    expect(sent[0]).toEqual(Object.assign(new CM_UpdateHeadAndName(), { nickName: 'Ann', headUrl: 'a.png' }));
    expect(App.UserProfile).toBe(userInfo);
  });
});
