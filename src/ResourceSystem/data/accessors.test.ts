/*
 * Checks the config accessors against small tables made up in each test. A test fills the tables
 * through use, which also forgets earlier instances, then asks the accessors through ins. Models
 * that supply the player's or server's state are mocked, and the mocks are undone after each test.
 * The first test differs in that it loads the accessors by their file names and runs them with no
 * tables.
 */
import { readdirSync } from 'node:fs';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { TimeLimit } from 'com/game/common/TimeLimit';
import { EquipmentResourceCfgObj } from 'com/game/equip/model/EquipmentResourceCfgObj';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import { ConvertResourceCfgObj } from 'com/game/miracleManual/model/ConvertResourceCfgObj';
import { UserObj } from 'com/game/model/UserObj';
import { TaskModel } from 'com/game/task/model/TaskModel';
import { faults, forgetSingles } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import type { Pair } from '../row';
import { ActivityChallengeCfgObj } from './ActivityChallengeCfgObj';
import { ActResourceCfgObj } from './ActResourceCfgObj';
import { ButtonSortCfgObj } from './ButtonSortCfgObj';
import { ChitaGuardResourceCfgObj } from './ChitaGuardResourceCfgObj';
import { DungeonCfgObj } from './DungeonCfgObj';
import { FightArmorCfgObj } from './FightArmorCfgObj';
import { GmconfigCfgObj } from './GmconfigCfgObj';
import { HiddenWeaponLevelResourceCfgObj } from './HiddenWeaponLevelResourceCfgObj';
import { HiddenWeaponSuitResourceCfgObj } from './HiddenWeaponSuitResourceCfgObj';
import { LevelShowCfgObj } from './LevelShowCfgObj';
import { MapresourceCfgObj } from './MapresourceCfgObj';
import { ObjectresourceCfgObj } from './ObjectresourceCfgObj';
import { PlayerCfgObj } from './PlayerCfgObj';
import { ServerNoticeCfgObj } from './ServerNoticeCfgObj';
import { SkillCfgObj } from './SkillCfgObj';
import { TugWarCfgObj } from './TugWarCfgObj';

/**
 * Taken from the helper's own signature, so the two cannot drift apart.
 */
type Tables = Parameters<typeof useTables>[0];

beforeEach(() => {
  quiet('info', 'log', 'warn');
});
afterEach(() => {
  vi.restoreAllMocks();
});

/**
 * Instances must be forgotten, since some accessors derive fields from their table when made.
 * PlayerCfgObj, for one, would keep the maxLevel of the previous table.
 */
function use(tables: Tables, texts: Record<number, string> = {}) {
  forgetSingles();
  useTables(tables, { texts });
}

/**
 * Lets a test compare rows by id and order alone; undefined passes through and stays distinct from
 * an empty list.
 */
function idsOf(rows: readonly { id: number | string }[] | undefined) {
  return rows?.map(({ id }) => id);
}

// Guards the field initialisers: those that index or measure a table must cope with an empty one.
it('all accessors can be made without any table', async () => {
  use({});
  const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
  // The ending Obj is optional so that SystemNewsCfg is included, and test files and helpers such
  // as rows are passed over. Each file must export a class of its own name.
  const names = readdirSync(import.meta.dirname).flatMap((file) => /^(\w+Cfg(Obj)?)\.ts$/.exec(file)?.[1] ?? []);
  for (const name of names) {
    const { [name]: accessor } = await import(/* @vite-ignore */ `./${name}.ts`);
    // The name is given as the message, so a failure inside the loop tells which accessor it was.
    expect(accessor.ins, name).toBeInstanceOf(accessor);
  }
  // Without a lower bound the loop would also succeed if the pattern matched nothing.
  expect(names.length).toBeGreaterThan(50);
  expect(report).not.toHaveBeenCalled();
});

describe('functions', () => {
  it('have a row for each type, and an order in their menu', () => {
    use({
      BUTTONSORTRESOURCE: [
        { id: 300, type: 7, posType: 3, order: 2 },
        { id: 200, type: 7, posType: 3, order: 2, activityId: [10160] },
        { id: 900, type: 1209, posType: 3, order: 1 },
        { id: 31210 },
      ],
    });
    const buttons = ButtonSortCfgObj.ins;
    // Of the two rows of type 7 the one with the lower id is found, though it stands second. Type
    // 1209 is an exception: it leads to row 31210 although row 900 carries that type.
    expect([buttons.getIdByType(7)?.id, buttons.getIdByType(1209)?.id]).toEqual([200, 31210]);
    // Order 1 comes first, and the two rows with order 2 follow by id.
    expect(idsOf(buttons.getButtonByStatus(3))).toEqual([900, 200, 300]);
    // A button without an activity gives 0.
    expect([buttons.getActIdByButton(200), buttons.getActIdByButton(300)]).toEqual([10160, 0]);
    expect(buttons.getButtonByActId(10160)?.id).toBe(200);
  });

  // Conditions read as kind and value: 1 is a level, 2 a main task, 5 a day of the server. Task
  // 105 seen from task 100 leaves 6 tasks, as both ends count. Nothing is said once the task is
  // reached or for the unknown kind 9.
  it.each([
    [['1:60', '5:3'], 0, 'level 60·Sage, day 3 first'],
    [['2:105'], 100, '6 tasks first'],
    [['2:105'], 0, ''],
    [['2:105'], 105, ''],
    [['9:1'], 0, ''],
  ])('tell what opens them: %j at main task %i', (openKey, task, text) => {
    use(
      { BUTTONSORTRESOURCE: [{ id: 1, openKey }], CONVERTCAREERRESOURCE: [{ id: 0, limit: 60, name: 'Sage' }] },
      {
        14268000131: 'level ${0}',
        14268000132: '${0} tasks',
        14268000179: ', ',
        14268000180: 'day ${0}',
        14268000181: ' first',
      },
    );
    // Task 0 in the cases stands for a player who has finished the main tasks.
    vi.spyOn(TaskModel.prototype, 'IsMainTaskFinish').mockReturnValue(task === 0);
    vi.spyOn(TaskModel.prototype, 'GetMainTaskId').mockReturnValue(task);
    expect(ButtonSortCfgObj.ins.GetOpenConditionDesc(1)).toBe(text);
  });
});

describe('levels', () => {
  it('show as a band and the level within it', () => {
    use({
      LEVELSHOWRESOURCE: [
        { id: 1, name: 'Novice {0}', trueLv: [1, 60] },
        { id: 2, name: 'Adept {0}', trueLv: [61, 80], showLv: 60 },
      ],
    });
    const error = quiet();
    const levels = LevelShowCfgObj.ins;
    // Level 75 lies in the second band, whose showLv of 60 is taken off, which leaves 15. With a
    // template the line break stands right before the number.
    expect([levels.getLevelShowStr(75), levels.getLevelShowStr(75, true, '(Lv.{0})')]).toEqual([
      'Adept 15',
      'Adept (Lv.<br>15)',
    ]);
    expect(levels.getLevelShowStr(15, true)).toBe('Novice 15');
    // Level 99 is above both bands, so the last one is used and an error is logged: 99 less 60 is
    // 39.
    expect([levels.getLevelShowStr(99), error.mock.calls.length]).toEqual(['Adept 39', 1]);
    use({});
    // With no bands at all the bare level is shown.
    expect(LevelShowCfgObj.ins.getLevelShowStr(7)).toBe('7');
  });

  it('have the row of the top level above it', () => {
    const PLAYERLEVELRESOURCE = [{ id: 1 }, { id: 2 }, { id: 3 }];
    use({ PLAYERLEVELRESOURCE, CONFIGVALUE: [{ id: 106401, content: '2' }] });
    // The cap of 2 applies to the row that is read, while maxLevel still reports the highest key,
    // 3.
    expect([PlayerCfgObj.ins.getDataById(3)?.id, PlayerCfgObj.ins.maxLevel]).toEqual([2, 3]);
    use({ PLAYERLEVELRESOURCE });
    // Without the config value there is no cap, so level 3 keeps its own row.
    expect(PlayerCfgObj.ins.getDataById(3)?.id).toBe(3);
  });

  it('lie in the first stage whose limit reaches them', () => {
    use({ CONVERTCAREERRESOURCE: [60, 80, 100].map((limit, id) => ({ id, limit })) });
    // A limit belongs to its own stage: 60 is still stage 0 and 61 is already stage 1. Level 150
    // exceeds the limits and stays in the last stage.
    expect([60, 61, 150].map((level) => ConvertResourceCfgObj.ins.GetCareerIdByLevel(level))).toEqual([0, 1, 2]);
  });
});

it('units enter a map at the end of a point', () => {
  const MAPPOINTRESOURCE = [
    {
      id: '10_b',
      mapId: 5,
      sequence: [
        { x: 1, y: 1 },
        { x: 7, y: 8 },
      ],
    },
    { id: '9_a', mapId: 5, sequence: [{ x: 3, y: 4 }] },
    { id: '11_c', mapId: 6, sequence: [] },
  ];
  use({ MAPPOINTRESOURCE, MAPRESOURCE: [{ id: 5 }] }, { 12402: 'no point ${1} on map ${0}' });
  const maps = MapresourceCfgObj.ins;
  // Points count from 1 by the number that begins their id, so 9_a comes before 10_b despite the
  // table and the order of letters. The last step of a point's sequence is the position, which is
  // [7, 8] for 10_b.
  expect([0, 1, 2].map((index) => maps.getMapPointBornPos(5, index))).toEqual([
    [7, 8],
    [3, 4],
    [7, 8],
  ]);
  expect(maps.getMapPointBornPos('5')).toEqual([7, 8]);
  // Map 6 has a point without steps and map 7 has no points; both give undefined and do not throw.
  expect([maps.getMapPointBornPos(6), maps.getMapPointBornPos(7)]).toEqual([undefined, undefined]);
  // The message counts from 0, so asking for point 3 reports point 2.
  expect(() => maps.getMapPointBornPos(5, 3)).toThrow('no point 2 on map 5');
  // Ids may come as text.
  expect([maps.getMapById('5')?.id, maps.getMapById('0'), maps.getMapById(-3)]).toEqual([5, undefined, undefined]);
});

it('fights can be skipped from another round once the server is old enough', () => {
  const specialSkipCondtion = [{ type: 'OPEN_SERVER', value: '7', ring: '3' }];
  use({ DUNGEONRESOURCE: [{ id: 1, dungeonType: 8, skipRing: 9, forceSpeed: 20_000, specialSkipCondtion }] });
  const day = vi.spyOn(TimeLimit, 'openServerDay', 'get').mockReturnValue(6);
  const dungeons = DungeonCfgObj.ins;
  // On day 6 the special condition is not met yet, so the row's own skipRing applies.
  expect(dungeons.GetSkipRing(8)).toBe(9);
  day.mockReturnValue(7);
  // The condition holds from day 7 on, that day included. Speeds are stored in ten-thousandths, so
  // 20000 becomes 2.
  expect([dungeons.GetSkipRing(8), dungeons.GetForceSpeed(8)]).toEqual([3, 2]);
  // Rows are found by dungeonType and not by id: type 1 has no row here, though a row has the id
  // 1, so the defaults appear.
  expect([dungeons.GetSkipRing(1), dungeons.GetPlayDelay(1), dungeons.CanShowSpeed(1)]).toEqual([5, 100, true]);
});

it('notices fill their placeholders before their colours', () => {
  use({ I18NRESOURCE: [{ id: 1, value: '[ff0000]${0}[-]!' }] });
  // The placeholder stands between the colour marks, so the inserted text ends up inside the font
  // tag.
  expect(ServerNoticeCfgObj.ins.getFilterColorMsg(1, ['Hi'])).toBe("<font color='#ff0000'>Hi</font>!");
  // The missing id 2 is appended to the fixed text, which is why it ends in 182.
  expect(ServerNoticeCfgObj.ins.getFilterColorMsg(2)).toBe('hasnotI182');
  expect(ServerNoticeCfgObj.ins.getCfgById(2).channels).toEqual([]);
});

it('console commands come by type, one type first and backwards', () => {
  const rows = [
    ['play', 'addExp'],
    ['top', 'one'],
    ['top', 'two'],
    ['play', 'Kill'],
  ];
  // The rows get isShow here; the row added below lacks it, and its type must not appear among the
  // types.
  const GMCONFIG = rows.map(([type, content], i) => ({ id: i + 1, type, content, title: 'Title', isShow: 1 }));
  use({ GMCONFIG: [...GMCONFIG, { id: 9, type: 'hidden' }] }, { 11178: 'all', 12693: 'top' });
  const commands = GmconfigCfgObj.ins;
  expect(commands.typeArray).toEqual(['all', 'play', 'top']);
  const names = commands.getTypeTotalArray('all').map((entry) => (typeof entry === 'string' ? entry : entry.content));
  // The combined list mixes headings, which are strings, with commands. The type named by text
  // 12693 comes first with its commands reversed, and the other type keeps the order of the table.
  expect(names).toEqual(['top', 'two', 'one', 'play', 'addExp', 'Kill']);
  // The search ignores case and looks at the content only, so the shared title finds nothing.
  expect(idsOf(commands.getTypeTotalArrayByContent('KILL'))).toEqual([4]);
  expect(commands.getTypeTotalArrayByContent('TITLE')).toEqual([]);
});

describe('equipment and companions', () => {
  it('name skills, and make a plain record for an effect once', () => {
    const error = quiet();
    use({ SKILLRESOURCE: [{ id: 1001, skillName: 'Spark' }] }, { 13591: 'none' });
    const skills = SkillCfgObj.ins;
    // An unknown skill still gets a label, with text 13591 in place of its name.
    expect([skills.getSkillNameDesc(1001), skills.getSkillNameDesc(7)]).toEqual(['[Spark(1001)]', '[none(7)]']);
    const effect = skills.getEffectShowCfg(5);
    // The number is 1 because both bounds are 1, and 65 is the record's own default. The second
    // request must return the very same object.
    expect([effect?.num.val, effect?.skillspeed, skills.getEffectShowCfg(5) === effect]).toEqual([1, 65, true]);
    // Two requests for effect 5 log one error, since the second is answered from the map.
    expect(error).toHaveBeenCalledTimes(1);
  });

  it('find what a suit of armour asks for', () => {
    use({
      FIGHTARMORRESOURCE: [
        { id: 1, itemId: 50, type: 2, group: 4, suiteName: 'Dawn' },
        { id: 2, type: 1, group: 4, suiteName: 'Dusk' },
      ],
      FIGHTARMORPROGRESSRESOURCE: [
        { id: 1, fightId: 1, level: 1, iconImg: 'a' },
        { id: 2, fightId: 1, level: 2 },
      ],
      FIGHTARMORSUITRESOURCE: [4, 2, 6].map((suitQualityCondition, id) => ({ id, type: 4, suitQualityCondition })),
    });
    const armour = FightArmorCfgObj.ins;
    // The pieces come by type, so row 2 precedes row 1, yet the suit takes its name from row 1.
    expect([armour.GetSuitName(4), idsOf(armour.GetArmorCfgsBySuit(4))]).toEqual(['Dawn', [2, 1]]);
    // The bounds are the smallest and largest condition of the suit, 2 and 6 out of 4, 2 and 6.
    // Suit 5 has no rows and gives 0 for both.
    expect([4, 5].map((suit) => [armour.GetMinQualityBySuit(suit), armour.GetMaxQualityBySuit(suit)])).toEqual([
      [2, 6],
      [0, 0],
    ]);
    // Level 2 has a row without a picture and level 3 has no row; neither may yield a broken path.
    expect([1, 2, 3].map((level) => armour.GetIconUrlByItemId(50, level))).toEqual([
      'art/res/fightAmorIcon/a.png',
      '',
      '',
    ]);
  });

  it('pass over a spoilt suit of hidden weapons', () => {
    vi.spyOn(faults, 'report').mockImplementation(() => {});
    use({ HIDDENWEAPONSUITRESOURCE: [7, 8].map((id) => ({ id, suits: [1] })) });
    const suits = HiddenWeaponSuitResourceCfgObj.ins;
    // The broken JSON makes each reading of this field throw, which stands for a cell that cannot
    // be parsed. Suit 8 must still be listed.
    Object.defineProperty(suits.getCfg(7), 'suits', { get: () => JSON.parse('[1,') });
    expect([...suits.getAllSuitObj().keys()]).toEqual([8]);
  });

  it('know the suits and levels of hidden weapons, and the items that give mounts', () => {
    use({
      HIDDENWEAPONRESOURCE: [{ id: 1 }],
      HIDDENWEAPONSUITRESOURCE: [{ id: 8, suits: [1, 2] }],
      HIDDENWEAPONLEVELRESOURCE: [1, 40].map((level, id) => ({ id, weaponId: 1, level })),
      CHITAGUARDRESOURCE: [{ id: 3, consume: [{ type: 'Item', value: '77:1' }] }],
      ITEMRESOURCE: [{ id: 77 }],
    });
    const suits = HiddenWeaponSuitResourceCfgObj.ins;
    // Weapon 2 belongs to suit 8 through the suit's list alone, although it has no weapon row.
    expect([suits.getSuitId(2), suits.checkIsSuit(3)]).toEqual([8, false]);
    expect(
      suits
        .getAllSuitObj()
        .get(8)
        ?.map((weapon) => weapon?.id),
    ).toEqual([1, undefined]);
    // Weapon 2 has no level rows, so its highest level falls back to 1. The row for level 40 has
    // id 1, as ids here are positions in the list.
    const levels = HiddenWeaponLevelResourceCfgObj.ins;
    expect([levels.getMaxLevel(1), levels.getMaxLevel(2), levels.getCfg(1, 40)?.id]).toEqual([40, 1, 1]);
    const mounts = ChitaGuardResourceCfgObj.ins;
    // The cost '77:1' names the item before the colon. An item that gives no mount yields -1.
    expect([77, 78].map((item) => mounts.getHorseItemIdByActiveItemId(item))).toEqual([3, -1]);
  });

  it('choose pieces by job, and skills by level', () => {
    use({
      EQUIPMENTRESOURCE: [
        { id: 1, itemId: 10, jobLimit: [1, 2] },
        { id: 2, itemId: 10, jobLimit: [2] },
        { id: 3, itemId: 11 },
      ],
      GUARDBASICRESOURCE: [{ id: 5, skillId: '5_100_1|10_100_2|20_200_1' }],
    });
    // Both rows of item 10 admit job 2, and the second is expected. Item 11 has no job limit and
    // is found for this job too.
    UserObj.ins.playerInfo.job = 2;
    const pieces = EquipmentResourceCfgObj.ins;
    expect([10, 11, 12].map((item) => pieces.getDataByItemId(item)?.id)).toEqual([2, 3, undefined]);
    // biome-ignore format: a table
    expect([1, 9, 10, 30].map((level) => GuardCfgObj.ins.getSkillByIdLv(5, level).join())).toEqual([
      '100,1', '100,1', '100,2', '200,1',
    ]);
  });
});

it('monsters scale the values of their level, but for the special ones', () => {
  use({
    OBJECTRESOURCE: [{ id: 1, attackCoefficient: 3333, hpCoefficient: 12_000, speedCoefficient: 1 }],
    MONSTERLEVELRESOURCE: [
      { id: 1, ATK: '1000', MAXHP: '250000000000', SPEED: 'x' },
      {
        id: 2,
        ATK: '1',
        SPEED: '7',
        specialAttrs: [
          { type: 'CRI_DAMAGE', value: 5.5 },
          { type: 'CRI_DAMAGE', value: 9 },
        ],
      },
    ],
  });
  const monsters = ObjectresourceCfgObj.ins;
  const valuesAt = (level: number) =>
    Object.fromEntries(monsters.getAttrById(1, level).map(({ type, value }) => [type, value]));
  // ATK is 1000 × 3333 / 10000 = 333.3, rounded up to 334. MAXHP exceeds 32 bits and must not be
  // cut, and the unreadable SPEED counts as 0.
  expect(valuesAt(1)).toMatchObject({ ATK: 334, MAXHP: 300_000_000_000, SPEED: 0, CRI_DAMAGE: 0 });
  // Tiny products are rounded up to 1, as 7 × 1 / 10000 for SPEED. CRI_DAMAGE takes the first of
  // its two entries and drops the fraction.
  expect(valuesAt(2)).toMatchObject({ ATK: 1, MAXHP: 0, SPEED: 1, CRI_DAMAGE: 5, GET_CURE: 0 });
  // Compares identity, as the omitted level defaults to 1 and must reach the same stored list.
  expect(monsters.getAttrById(1)).toBe(monsters.getAttrById(1, 1));
  const shown = monsters.GetMonsterAttr(9, 1);
  // Monster 9 does not exist, yet it gets the full list of 16 scaled and 14 special attributes,
  // all 0.
  expect([shown.length, shown[1].attrName, shown.every(({ value }) => value === 0)]).toEqual([30, 'ATK', true]);
});

describe('activities', () => {
  // Activity 10 runs with resource 500, other ids have none, and the server is on its fourth day.
  beforeEach(() => {
    vi.spyOn(ActivityModel.prototype, 'getActivityResIdByActId').mockImplementation((id) => (id === 10 ? 500 : -1));
    vi.spyOn(ActivityModel.prototype, 'GetOpenServerDay').mockReturnValue(4);
  });

  it('offer what their run has on this day', () => {
    // No days means open on any day, and both ends of a range count, so [4, 4] is open on day 4. A
    // range needs two ends: the lone 4 is not offered.
    const days: Pair[] = [[], [3, 5], [4, 4], [5, 9], [4]];
    use({ ACTIVITYCHALLENGERESOURCE: days.map((openday, id) => ({ id, activityId: 500, openday })) });
    const error = quiet();
    expect(idsOf(ActivityChallengeCfgObj.ins.GetChallengeCfg(10))).toEqual([0, 1, 2]);
    expect([11, -1].map((id) => ActivityChallengeCfgObj.ins.GetChallengeCfg(id))).toEqual([[], []]);
    // The three lookups log one error in all, so only one of the two unknown ids is reported.
    expect(error).toHaveBeenCalledTimes(1);
  });

  it('name their tabs and pictures', () => {
    use({ ACTRESOURCE: [{ id: 500, tabName: ['1_Shop', '2_Rank_old'], mainBg: 'bg', buttonIcon: 'b' }] });
    const pictures = ActResourceCfgObj.ins;
    // The number before the underscore becomes the key and the next part the name; what follows a
    // second underscore is dropped.
    expect([...(pictures.getTabNameObj(10) ?? [])]).toEqual([
      [1, 'Shop'],
      [2, 'Rank'],
    ]);
    // Backgrounds are asked for by activity, which leads to row 500, but button icons below by the
    // row's id itself.
    expect([10, 11].map((id) => pictures.getMainBg(id))).toEqual(['res/unpack/bg.png', '']);
    expect([500, 501].map((id) => pictures.getBtnIcon(id))).toEqual(['art/res/buttons2/b.png', '']);
  });

  it('give the rewards of a stage up to the next one in the table', () => {
    use({ TUGOFWARREWARDRESOURCE: [1, 1, 2, 2, 3, 2].map((segmentId, id) => ({ id, segmentId, rewardId: 1 })) });
    // Row 5 has segment 2 as well, but it comes after segment 3 has begun and is left out.
    expect(idsOf(TugWarCfgObj.ins.GetRewardByTypeAndSegment(1, 2))).toEqual([2, 3]);
  });
});
