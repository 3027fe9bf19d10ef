import { forgetSingles } from 'engine';
import type { SourceRow } from 'world/content/tables';
import { useTables } from 'world/content/useTables';
import { hiddenAttributeRows, stateValueRows } from 'world/features/battle/properties';
import { Camp, SkillType, Timing } from './constant/codes';
import { RoundFightControl } from './control/RoundFightControl';
import type { RoundFightActionVO } from './vo/RoundFightActionVO';
import type { RoundRoleVO } from './vo/RoundRoleVO';
import { HeroRoleVO } from './vo/roles';

export type SkillRow = SourceRow<'SKILLRESOURCE'>;
export type BuffRow = SourceRow<'EFFECTRESOURCE'>;

/** The normal attack that every fighter has: the first enemy takes its attack as damage. */
export const HIT = 1;
export const firstEnemy = [{ side: 'ENEMY', sortType: 'STATION', sortOrder: 'ASC', rangeNum: 1 }];

// biome-ignore format: a table
const VALUES = {
  99603: 'DIZZY,FROZEN,SILENCE', 99608: 'BLEED,BURN,POISON', 99606: 5000, 99612: 0.8, 99613: 1, 99614: 0.5, 99615: 1,
  99616: 1.5, 99617: 0.5, 99618: 3, 99619: 0.5, 99620: 3, 99621: 0.5, 99622: 3, 99623: 0.5, 99624: 3, 102801: 8000,
  104501: 100, 200501: 3,
};

// biome-ignore format: a table
const PLAIN = [
  'ATK', 'DEFENSE', 'MAXHP', 'SPEED', 'ATK_REVISE', 'DEFENSE_REVISE', 'MAXHP_REVISE', 'CRI_RATE', 'CRI_RATE_RESISTANCE',
  'CRI_DAMAGE', 'CRI_DAMAGE_RESISTANCE', 'STUN_RATE', 'SUCKBLOOD_ALL', 'GET_CURE', 'REDUCE_COMMON_HURT_RATE',
];
/** Kind and battle kind. */
// biome-ignore format: a table
const RATES = {
  ATK_RATE: [2, 1], DEFENSE_RATE: [2, 1], MAXHP_RATE: [2, 1], SPEED_RATE: [2, 1],
  DOWN_ADDED: [3, 1], UP_MULTIPLIED: [2, 2], DOWN_MULTIPLIED: [3, 2],
};

interface Rules {
  skills?: SkillRow[];
  buffs?: BuffRow[];
  /** Configured values to leave out. */
  without?: number[];
}

/** Starts afresh with these rows. */
export function useRules({ skills = [], buffs = [], without = [] }: Rules = {}) {
  const attributes = [
    ...PLAIN.map((attr) => ({ attr, attrType: 1 })),
    ...Object.entries(RATES).map(([attr, [attrType, battleAttrType]]) => ({ attr, attrType, battleAttrType })),
  ];
  const values = Object.entries(VALUES).map(([id, content]) => ({ id: Number(id), content: String(content) }));
  useTables({
    SKILLRESOURCE: [{ ...attack(HIT), type: SkillType.NORMAL_ATTACK, hurtDelay: 300 }, ...skills],
    EFFECTRESOURCE: buffs,
    ATTRSHOWRESOURCE: [
      ...attributes.map((row, i) => ({ id: i + 1, attrName: row.attr, ...row })),
      ...hiddenAttributeRows,
    ],
    STATEVALUERESOURCE: [...stateValueRows, { id: 99, attr: 'SIGNS', type: 1, param: 'SIGN' }],
    CONFIGVALUE: values.filter(({ id }) => !without.includes(id)),
  });
  forgetSingles();
  return RoundFightControl.ins.model;
}

/** An active skill that costs nothing. */
export function attack(id: number, more: SkillRow = {}): SkillRow {
  return { id, type: SkillType.ACTIVE, damageBaseAddtionRatio: '10000', targetCondition: firstEnemy, ...more };
}

export const gives = (buffId: number, side = 'SELF', triggerRate = '10000'): SkillRow => ({
  triggerBuff: [{ buffId: String(buffId), triggerRate }],
  triggerBuffCondition: [{ side }],
});

export function passive(id: number, triggerPoint: number, triggerParam: string, more: SkillRow): SkillRow {
  return { id, type: SkillType.PASSIVE, triggerPoint, triggerParam, ...more };
}

/** With 1,000 hp, an attack of 100 and no defence, unless told otherwise. */
export function fighter(attributes: Record<string, number> = {}, ...skills: number[]): RoundRoleVO {
  const role = new HeroRoleVO();
  const usual = { MAXHP: 1000, ATK: 100, ATK_REVISE: 10_000, DEFENSE_REVISE: 10_000, MAXHP_REVISE: 10_000 };
  for (const [name, value] of Object.entries({ ...usual, ...attributes })) role.SetOriginProperty(name, value);
  for (const id of [HIT, ...skills]) role.AddSkill(id, role);
  role.getReady();
  return role;
}

/** Puts both sides on the stations from 1 up. Gives the records, as they come once the fight is started. */
export function lineUp(own: RoundRoleVO[], enemy: RoundRoleVO[], random = [0], maxRing = 20): RoundFightActionVO[] {
  for (const role of [...own, ...enemy]) {
    role.camp = own.includes(role) ? Camp.OWN : Camp.ENEMY;
    role.stationId = (role.isSelf ? own : enemy).indexOf(role) + 1;
    role.hpMaxStart = role.hpMax;
  }
  const records: RoundFightActionVO[] = [];
  RoundFightControl.ins.SetStartInfo(own, enemy, random, maxRing, true);
  RoundFightControl.ins.model.onRecord = (record) => records.push(record);
  return records;
}

/** Starts the fight and plays so many turns. */
export function playTurns(turns: number) {
  const { model } = RoundFightControl.ins;
  model.DoFightStart();
  for (let turn = 1; turn < turns; turn++) model.TurnHandler();
}

/** Gives the buff, if it stays. */
export function applyBuff(bearer: RoundRoleVO, buffId: number, source = bearer, ring = 1) {
  bearer.AddBuff(Timing.MID, ring, source, source, buffId);
  return bearer.buffList.find((buff) => buff.buffId === buffId && buff.sourceRole === source);
}
