/*
 * Checks the content of the equipment tips as data, without building any display. Before each test
 * small config tables, a text table and a few stubs are put in place, so that each expected line
 * can be worked out from the rows given here. One shared piece and one shared subject are the
 * starting point, and the cases override single fields of the subject. The line lists are stripped
 * of markup before they are compared.
 */
import { SkillCfgObj } from 'ResourceSystem/data/SkillCfgObj';
import { Params } from 'app';
import { long } from 'com/common/connect/utils/long';
import { UserObj } from 'com/game/model/UserObj';
import { SoulLoopIntimacyCfg } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyCfg';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { EquipmentBaseAttributeData, EquipmentExcellentData, EquipmentSkillData } from 'com/zkProtocol/equip';
import { Equipment } from 'com/zkProtocol/item';
import { forgetSingles } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { baseAttributes, excellentAttributes, type TipsLine, type TipsSubject, tipsLines } from './tipsContent';

const hat = 6;
/**
 * Two different ids, so that an expected text such as "skill 50.4" or "skill 60.0" tells which
 * table the skill was taken from.
 */
const skillOf = { slot: 50, awakening: 60 };

beforeEach(() => {
  // The brackets depend on the language: the expected texts use the full-width ones, and one test
  // below switches to "en" to get a space and plain ones.
  Params._language = 'zh';
  forgetSingles();
  quiet('log', 'info', 'warn', 'error');
  // The rows hold the edge cases: two names for type 6, of which the last must win; runeSort 9 and
  // 3 against the order of the ids; awakening rows for levels 0 and 2 but none for 1; and a skill
  // level row with isMax that gives a locked skill its level 9.
  useTables(
    {
      ATTRSHOWRESOURCE: [
        { id: 10, attr: 'ATK', str: 'Attack', type: 1, attrKind: 1 },
        { id: 40, attr: 'SPEED', str: 'Speed', attrKind: 1 },
        { id: 201, attr: 'STUN', str: 'Stun', name: 'Stops', type: 4, attrKind: 2, runeSort: 9 },
        { id: 202, attr: 'CRI', str: 'Crit', name: 'Hits hard', type: 4, attrKind: 2, runeSort: 3 },
        { id: 531, attr: 'HAT_FIGHT', str: 'Hat', type: 4 },
        { id: 543, attr: 'HAT_RESIST', str: 'Hat', type: 4 },
      ],
      CONFIGVALUE: [{ id: 105001, content: '[{"type":6,"value":"old"},{"type":6,"value":"hat"}]' }],
      CONVERTCAREERRESOURCE: [{ id: 0, showName: 'Novice', limit: 99 }],
      SOULLOOPSKILLRESOURCE: [{ id: hat, equipmentType: 'HAT', unlockLevel: 30, spearSkill: skillOf.slot }],
      SOULLOOPSKILLLEVELRESOURCE: [{ id: 1, equipmentType: 'HAT', skillLevel: 9, isMax: 1 }],
      SOULLOOPAWAKENSKILLRESOURCE: [{ id: 1, equipmentType: 'HAT', spearSkill: skillOf.awakening }],
      SOULLOOPAWAKENLEVELRESOURCE: [
        { id: 1, equipmentType: 'HAT', awakenLevel: 0, attrs: [] },
        {
          id: 2,
          equipmentType: 'HAT',
          awakenLevel: 2,
          skillLevel: 1,
          baseAttrsType: ['ATK'],
          baseAttrs: [525],
          attrs: [
            { type: 'HAT_FIGHT', value: 1000 },
            { type: 'SPEED', value: 7 },
          ],
        },
      ],
    },
    {
      texts: {
        13527: 'Skill of the ${0}',
        13528: ' at ${1}',
        13529: 'locked',
        13530: 'slot ${0}',
        13589: 'Lv${0}',
        141280275: 'Bonus',
        141280276: 'Awakened',
        141280277: 'None',
        141280278: 'Later',
        141280281: 'Battle ${0}',
        141280282: 'Resistance ${0}',
        141280292: 'Base ${0}',
      },
    },
  );
  // The section on awakening is left out when its function is not open, so by default it counts as
  // open.
  vi.spyOn(UIOperUtil, 'checkOpen').mockReturnValue(true);
  // Echoes the id and the level it was asked for, so the expected texts prove both arguments.
  vi.spyOn(SkillCfgObj.ins, 'getSkillDesByIdLv').mockImplementation((id, level) => `skill ${id}.${level}`);
  // Exactly the unlockLevel of the hat row: 30 must already count as unlocked, and 29 is tested as
  // locked.
  UserObj.ins.playerInfo.setLevel(30);
});
// One test sets the language to "en" and stubs further methods; neither may reach the next test.
afterEach(() => {
  Params._language = null;
  vi.restoreAllMocks();
});

/**
 * Object.entries turns the keys into strings, while the code looks them up as numbers, so they are
 * turned back.
 */
const amounts = (values: Record<number, number>) =>
  new Map(Object.entries(values).map(([id, value]) => [Number(id), long.fromNumber(value)]));
const piece = Object.assign(new Equipment(), {
  baseAttributeData: Object.assign(new EquipmentBaseAttributeData(), { attributes: amounts({ 10: 901, 40: 5 }) }),
  excellentData: Object.assign(new EquipmentExcellentData(), { attributes: amounts({ 201: 300, 202: 500 }) }),
  skillData: Object.assign(new EquipmentSkillData(), { skillLevel: 4 }),
});
const own: TipsSubject = {
  equipment: piece,
  slot: hat,
  dezarId: 1,
  isOwn: true,
  isSetting: false,
  awakeLevel: 0,
  soulLoopLevel: 0,
};
/** Texts without markup. */
const plain = (lines: TipsLine[]) =>
  lines.map((line) => {
    // Room numbers and "-" pass unchanged, so the spacing is compared as well; headers get a "# "
    // to tell them from texts.
    if (typeof line !== 'object') return line;
    return ('text' in line ? line.text : `# ${line.header}`).replace(/<.*?>/g, '');
  });

it('lists the attributes of a piece, with a gap for what it lacks', () => {
  expect(baseAttributes(piece).map((line) => line && [line.name, line.value])).toEqual([
    ['Attack', '901'],
    null,
    null,
    ['Speed', '5'],
  ]);
  expect(excellentAttributes(piece)?.map(({ name, value, description }) => [name, value, description])).toEqual([
    ['Crit', '5%', 'Hits hard'],
    ['Stun', '3%', 'Stops'],
  ]);
  expect(excellentAttributes(new Equipment())).toBeNull();
});

describe('the lines of the tips', () => {
  // Level 0 has a row without attrs, so both bonuses stand at +0%. Crit is named and not Stun
  // because 202 is the higher id of the two of that kind.
  const awakenedLines = ['# Bonus', 'Battle +0%（Crit+0%）', 'Resistance +0%', '# Awakened', 'Lv0\u00a0skill 60.0'];

  // biome-ignore format: a table
  it.each<[who: string, subject: Partial<TipsSubject>, level: number, lines: unknown[]]>([
    ['an own piece', {}, 30, [20, '-', 18, '# Skill of the hat', 'Lv4 skill 50.4', 10, '-', 18, ...awakenedLines]],
    [
      'an own piece before its skill is there',
      {},
      29,
      [20, '-', 18, '# Skill of the hat（ at 30）', 'locked skill 50.9', 10, '-', 18, ...awakenedLines],
    ],
    [
      "another player's piece",
      { isOwn: false },
      1,
      [20, '-', 18, '# Skill of the hat', 'Lv4 skill 50.4', 10, '-', 18, ...awakenedLines],
    ],
    [
      'a slot as it can become',
      { isSetting: true, awakeLevel: 2, equipment: Object.assign(new Equipment(), { skillData: piece.skillData }) },
      30,
      [
        18, '# Skill of the hat（ at 30）', 'locked skill 50.9', 18, '# Bonus', 'Battle +10%', 'Resistance +0%',
        'Base Attack+5.25%', 'Speed+7', '# Awakened', 'Lv1\u00a0skill 60.1',
      ],
    ],
  ])('of %s', (_, subject, level, expected) => {
    // Replaces the level 30 from beforeEach; tipsLines reads it when called, so it has to be set
    // first.
    UserObj.ins.playerInfo.setLevel(level);
    expect(plain(tipsLines({ ...own, ...subject }))).toEqual(expected);
  });

  it('of an awakened slot tell what that makes of the piece', () => {
    const lines = plain(tipsLines({ ...own, awakeLevel: 2 }));
    // With level 2 the crit of 500 gains 1000 * 500 / 10000 = 50, shown as 0.5%. The attack of 901
    // gains 901 * 525 / 10000 = 47.3, rounded up to 48.
    expect(lines.slice(lines.indexOf('# Bonus') + 1, lines.indexOf('# Awakened'))).toEqual([
      'Battle +10%（Crit+0.5%）',
      'Resistance +0%',
      'Base Attack+5.25%（+48）',
      'Speed+7',
    ]);
    Params._language = 'en';
    expect(plain(tipsLines({ ...own, awakeLevel: 2 }))).toContain('Base Attack+5.25% (+48)');
    // Level 1 has no row in the table, which leads to the two fallback lines.
    expect(plain(tipsLines({ ...own, awakeLevel: 1 })).slice(-2)).toEqual(['# None', 'Later']);
    vi.spyOn(UIOperUtil, 'checkOpen').mockReturnValue(false);
    // What remains is the skill section alone: 20, "-", 18, the header and the skill text.
    expect(tipsLines(own)).toHaveLength(5);
  });

  it('describe the skill of the soul ring at its own level', () => {
    vi.spyOn(SoulLoopIntimacyCfg.ins, 'getAttrStr').mockReturnValue('more of all');
    // Skill id and level in one string, which must come apart as skill 70 at level 3.
    vi.spyOn(SoulLoopIntimacyCfg.ins, 'getSkillStr').mockReturnValue('70_3');
    const lines = plain(tipsLines({ ...own, soulLoopLevel: 8 }));
    expect(lines).toEqual(expect.arrayContaining(['more of all', 'skill 70.3']));
    // The stubs still answer here, so it is the level 0 of the subject that keeps the section
    // away.
    expect(plain(tipsLines(own))).not.toContain('more of all');
  });
});
