/*
 * Checks how a role's level, attributes, purse and look respond to new data, and which events,
 * sounds, notices and host reports follow. Tests log in a player through the helpers below, build
 * a bare RoleInfo, or call computeAttributes directly. Recording starts just before the change
 * under test, so earlier events do not count. The player lives in UserObj.ins, so a second login
 * within one test falls on the same player.
 */
import { ConchSDK } from 'app';
import { long } from 'com/common/connect/utils/long';
import { gameBus } from 'com/game/common/data/gameBus';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { ResCoinGoldUpdateMessageHandler } from 'com/game/player/handlers';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { ToolKit } from 'com/utils/ToolKit';
import { AttributeContainerVO } from 'com/zkProtocol/gameobjects';
import { PlayerDetailInfo } from 'com/zkProtocol/player';
import { SM_Purse } from 'com/zkProtocol/purse';
import { Browser, type EventDispatcher, faults, forgetSingles, type NativeRuntime } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { RoleInfo } from './RoleInfo';
import { computeAttributes } from './roleAttributes';

const number = (value: number) => long.fromNumber(value);
const fill = <T extends object>(object: T, fields: Partial<T>) => Object.assign(object, fields);

beforeEach(() => {
  quiet('log', 'info', 'warn');
  // Without this the player of the previous test would remain. The test of the hosts needs one
  // that starts at level 0.
  forgetSingles();
  // Attribute 30 goes by the name MAXHP here, so tests can send either. The two texts are the
  // currency names expected in the purse notices.
  useTables(
    { ATTRSHOWRESOURCE: [{ id: 30, attr: 'MAXHP' }], ROLERESOURCE: [{ id: 1, job: 1001, modelResourse: 'plain' }] },
    { texts: { 10657: '钻石', 10569: 'coins' } },
  );
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  // Values assigned to Browser are not mocks, so vi does not restore them, and a host switched on
  // in one test would stay on in the next.
  Object.assign(Browser, { native: null, onQQMiniGame: false });
});

/** The names of the events that something raises, from now on. */
function record(source: EventDispatcher): string[] {
  const names: string[] = [];
  // Taken before the spy replaces it. Calling source.event inside the mock would call the mock
  // again without end.
  const { event } = source;
  vi.spyOn(source, 'event').mockImplementation((type, data) => {
    names.push(type);
    // The real method still runs, so listeners added by a test are told as usual.
    return event.call(source, type, data);
  });
  return names;
}

/**
 * Given fields replace whole properties: a test that passes its own attributeContainerVO loses
 * both maps below, and with them the 1000 health.
 */
const detail = (fields: Partial<PlayerDetailInfo> = {}) =>
  fill(new PlayerDetailInfo(), {
    id: number(7),
    name: 's1.Ann',
    job: 1001,
    level: 5,
    exp: number(20),
    battleScore: number(1200),
    attributeContainerVO: fill(new AttributeContainerVO(), {
      originAttribute: new Map([[10, '20']]),
      finalAttribute: new Map([[30, number(1000)]]),
    }),
    ...fields,
  });

/**
 * Currencies map a type to an amount; type 1 is gold and type 2 is coins.
 */
function login(fields?: Partial<PlayerDetailInfo>, currencies = new Map([[1, 10]])) {
  const { playerInfo } = UserObj.ins;
  playerInfo.parseByDetailInfo(detail(fields), currencies, null, '', null, false, 's1.Ann');
  return playerInfo;
}

describe('a level', () => {
  it.each([
    ['changes', 5, 6, ['update_lv', 'LEVEL', 411]],
    ['stays', 5, 5, ['LEVEL']],
    ['starts again', 5, 1, ['update_lv', 'LEVEL']],
  ])('that %s', (_, from, to, expected) => {
    const player = login({ level: from });
    const events: unknown[] = record(player);
    // Player events, this bus event and the sound id 411 all go into one array, so their order is
    // checked too. A wrong id would leave false in place of the name.
    gameBus.once('LEVEL', null, (id: long) => events.push(id === player.personId && 'LEVEL'));
    vi.spyOn(GSoundManager.ins, 'playSound').mockImplementation((id) => events.push(id));
    player.level = to;
    expect(events).toEqual(expected);
  });

  it('reaches the hosts while the old one stands, but the phone app not at login', () => {
    const levels: unknown[] = [];
    // The stored level is read at the moment of the report, which shows that the hosts hear of the
    // new level before it is set. The two hosts name their fields differently, hence the
    // fallbacks.
    const tell = (host: string) => (role: any) =>
      void levels.push([
        host,
        role.drlevel ?? role.roleLevel,
        UserObj.ins.playerInfo.level,
        role.drlevelmtime ?? role.roleLevelMTime,
      ]);
    Object.assign(Browser, { native: {} as NativeRuntime, onQQMiniGame: true });
    vi.stubGlobal('VLSDK', { roleLevelUp: tell('QQ') });
    vi.spyOn(ConchSDK, 'upgradeRoleInfo').mockImplementation(tell('phone'));
    // In milliseconds; the reports carry whole seconds, so 1700.999 is cut to 1700.
    vi.spyOn(Date, 'now').mockReturnValue(1_700_999);
    // The login goes from 0 to 5, and the phone app is skipped while the stored level is 0. The
    // step to 6 reaches both, the phone app first.
    login({ level: 5 }).level = 6;
    expect(levels).toEqual([
      ['QQ', '5', 0, 1700],
      ['phone', '6', 5, 1700],
      ['QQ', '6', 5, 1700],
    ]);
  });

  it('is not lost when a host fails', () => {
    const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
    Object.assign(Browser, { onQQMiniGame: true });
    vi.stubGlobal('VLSDK', {
      roleLevelUp() {
        throw new Error('host');
      },
    });
    expect(login().level).toBe(5);
    // The error ends up in faults.report instead of stopping the setter.
    expect(report).toHaveBeenCalledOnce();
  });
});

describe('attributes', () => {
  const base = 'up_base_attribute';
  const changed = 'up_org_attribute';
  const points = 'UPDATE_ATTRIBUTE_POINT';
  const end = 'update_attribute';
  const first = { MAXHP: 100, 10: 5 };

  // The events are those of the last update only. In "rise", health goes from 100 to 130 and gains
  // 30; attribute 10 falls, and 20 had no old value, so neither counts as a gain.
  it.each<[string, Record<string, number>[], string[], Record<string, number>?]>([
    ['come for the first time', [first], [changed, end]],
    ['rise', [first, { 30: 130, 10: 4, 20: 9 }], [base, changed, end], { 30: 30 }],
    ['are repeated', [first, first], [end]],
    ['bring points', [first, { 5: 3 }], [changed, points, end]],
  ])('that %s', (_, updates, expected, gains = {}) => {
    const role = new RoleInfo();
    const events = record(role);
    let told: ReadonlyMap<string, number> = new Map();
    role.on(base, null, (map) => (told = map));
    for (const values of updates) {
      // Emptied in place, because the spy keeps pushing to this same array.
      events.length = 0;
      role.updateAttriute(new Map(Object.entries(values)));
    }
    // Health events are left out, as they depend on the maximum and not on the merge tested here.
    expect(events.filter((name) => name !== 'update_hp')).toEqual(expected);
    expect(Object.fromEntries(told)).toEqual(gains);
  });

  it('keep the health within its maximum', () => {
    const role = new RoleInfo();
    role.updateAttriute(new Map([['MAXHP', 40]]));
    expect([role.HP, role.getFinalAttriute('MAXHP'), role.getAttriute(11)]).toEqual([40, 40, 0]);
    role.HP = number(0);
    role.relive();
    expect(role.isDead).toBe(true);
  });

  // Rates are in 1/10000. Health of 100 at 500 gives 105, and 5000 of the 30 from equipment adds
  // 15. Only the buffed part of the attack rate counts, so 1000 gives 110. Reductions leave 0.7 ×
  // 0.8 = 0.56, hence 4400; bonuses give 1.1 × 1.1 = 1.21, hence 2100. Attack speed is (10 + 5) ×
  // 1.1 = 16.5, rounded up to 17.
  it.each([
    ['a health rate', { 30: 100, 31: 500 }, {}, { 30: 105 }],
    ['health from equipment', { 30: 100, 51: 5000, 57: 30 }, {}, { 30: 115 }],
    ['an attack rate of its own', { 10: 100, 11: 5000 }, {}, { 10: 100 }],
    ['an attack rate from buffs', { 10: 100, 11: 500 }, { 11: 1000 }, { 10: 110 }],
    ['two reductions', { 22: 3000 }, { 22: 2000 }, { 22: 4400 }],
    ['two bonuses', { 28: 1000 }, { 28: 1000 }, { 28: 2100 }],
    ['a buff alone', {}, { 22: 2000 }, { 22: 2000 }],
    ['attack speed', { 34: 1000, 44: 10 }, { 19: 5 }, { 19: 17 }],
  ])('add up: %s', (_, own, buffs, expected) => {
    const read = (values: object) => new Map<string, number>(Object.entries(values));
    expect(Object.fromEntries(computeAttributes(read(own), read(buffs)))).toMatchObject(expected);
  });
});

describe('the login', () => {
  it('fills the player, and leaves what a later one does not list', () => {
    vi.spyOn(ToolKit, 'getServerTime').mockReturnValue(100);
    // Brings only coins; the next login brings only gold, and the coins must still be 5 after it.
    login({ expiredTime: 100 }, new Map([[2, 5]]));
    const player = login();
    expect(player).toMatchObject({ gold: 10, coin: 5, level: 5, HP: 1000, showName: 'Ann', showID: 'plain' });
    expect([player.isUser(), player.expiredTime]).toEqual([true, 0]);
    // An expiry equal to the server time already counts as passed.
    expect(login({ expiredTime: 100 }).expiredTime).toBe(-1);
    expect(player.originAttribute).toEqual(new Map([[10, '20']]));
  });
});

describe('the purse', () => {
  // The value is the new amount, while changeValue is what notices show: gold goes from 10 to 30
  // although the change says 20.
  const message = (fields: Partial<SM_Purse>) =>
    fill(new SM_Purse(), { type: 1, value: number(30), changeValue: number(20), isAdd: true, ...fields });

  // Each case lists the amounts afterwards and the notice calls; an empty list demands that none
  // was made. With type 26, the change of 20 is also taken from gold, so 10 becomes -10.
  it.each<[string, Partial<SM_Purse>, Record<number, number>, unknown[][]]>([
    ['gains gold', { needNotify: true }, { 1: 30 }, [[10001, ['20钻石']]]],
    ['loses gold', { needNotify: true, isAdd: false }, { 1: 30 }, [[1000099, ['20']]]],
    ['loses coins', { type: 2, needNotify: true, isAdd: false }, { 2: 30 }, [[10001, ['20 coins']]]],
    ['changes silently', {}, { 1: 30 }, []],
    ['changes for a quiet reason', { needNotify: true, reasonId: 14006 }, { 1: 30 }, []],
    ['does not change', { needNotify: true, changeValue: long.ZERO }, { 1: 30 }, []],
    ['moves gold through another currency', { type: 26, isAdd: false }, { 1: -10, 26: 30 }, []],
    ['has no place for a currency', { type: 99 }, { 99: 0 }, []],
  ])('%s', (_, fields, amounts, notices) => {
    const shown = vi.spyOn(NoticeControl.ins, 'noticeConfig').mockImplementation(() => {});
    // Type 99 is left out, so its case starts without an amount and must still read 0 after the
    // message.
    const player = login({}, new Map([1, 2, 26].map((type) => [type, 10])));
    const handler = new ResCoinGoldUpdateMessageHandler();
    handler.setMessage(message(fields));
    handler.action();
    for (const [type, amount] of Object.entries(amounts)) expect(player.getCoinValueByType(Number(type))).toBe(amount);
    expect(shown.mock.calls).toEqual(notices);
  });
});

describe('the look', () => {
  // The first two names end in a plain model's number and stay as they are even at 9. Others get
  // 09 from strength 9, 07 from 7, and nothing below that.
  it.each([
    ['m001', 9, 'm001'],
    ['m00201', 9, 'm00201'],
    ['m003', 9, 'm00309'],
    ['m003', 8, 'm00307'],
    ['m003', 6, 'm003'],
  ])('of %s at strength %i', (name, strength, expected) => {
    expect(new RoleInfo().addStrengthURL(name, strength)).toBe(expected);
  });

  it('is gone when the role waits for its next use', () => {
    const role = fill(new RoleInfo(), { job: 1001, sex: 1, titleId: 4, level: 3, wingShowID: 'w' });
    // Starts after the filling, whose setters may raise events of their own. Clearing the role
    // must raise none.
    const events = record(role);
    role.recover(false);
    expect(role).toMatchObject({ job: 0, sex: 1, titleId: 0, level: 0, wingShowID: null, weaponId: 0, HP: 100 });
    expect(events).toEqual([]);
  });
});
