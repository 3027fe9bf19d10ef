/*
 * Checks that ids in one table lead to rows that exist in another. `links` says which columns hold
 * references, `findBrokenLinks` first gathers the keys of every table and then walks each cell,
 * and two helpers turn a cell into targets: `linked` by the column's declaration, `itemsIn` by the
 * shape of the value. The outcome is a list of messages, empty when each target was found.
 */
import { soulSkills } from 'ResourceSystem/data/soulSkills';
import type { TableName } from 'ResourceSystem/tables';
import type { Row } from './check';
import { columnsOf, type SourceTables } from './tables';

/** The table whose rows a column names, by id or as a list of ids. Where ids stand otherwise, a function finds them. */
type Link = TableName | [TableName, (cell: any) => unknown];

/**
 * `soulSkills` holds column names, and each of these columns refers to a skill. `as const` keeps
 * the table name a literal type, which `Link` requires.
 */
const skillOfEachSoul = Object.fromEntries(soulSkills.map((column) => [column, 'SKILLRESOURCE' as const]));

/**
 * A column that is not listed here is still searched for items, but its plain ids go unchecked.
 */
const links: { [Name in TableName]?: Record<string, Link> } = {
  ACCESSRESOURCE: {
    buttonId: 'BUTTONSORTRESOURCE',
    guide: 'FUNCTIONACTIVERESOURCE',
  },
  BATTLESKILLRESOURCE: { skills: 'SKILLRESOURCE', defaultSkill: 'SKILLRESOURCE', baseAoeSkill: 'SKILLRESOURCE' },
  BUTTONSORTRESOURCE: { twoButton: 'BUTTONSORTRESOURCE', npcId: 'NPCRESOURCE' },
  CONVERTCAREERRESOURCE: { condition: 'TASKRESOURCE' },
  DAILYBENEFITSRESOURCE: { rewardID: 'REWARDRESOURCE' },
  EFFECTRESOURCE: {
    effectShowid: 'EFFECTSHOWRESOURCE',
    surroundEffectId: 'EFFECTSHOWRESOURCE',
    nameFlyId: 'BATTLEFLYNUMBERRESOURCE',
  },
  EQUIPMENTRESOURCE: { itemId: 'ITEMRESOURCE', jobLimit: 'JOBRESOURCE' },
  EQUIPMENTSHOWRESOURCE: { jobId: 'JOBRESOURCE' },
  GIFTBOXRESOURCE: { id: 'ITEMRESOURCE', rewardId: 'REWARDRESOURCE' },
  I18NRESOURCE: { overlapId: 'I18NRESOURCE' },
  ITEMRESOURCE: {
    disguiseId: 'DISGUISERESOURCE',
    waybutton: ['ACCESSRESOURCE', (ways: { key: number }[]) => ways.map(({ key }) => key)],
  },
  JOBRESOURCE: { spineId: 'SPINERESOURCE' },
  MAINSHOWRESOURCE: { mapDezarId: 'PLAYEREXCHANGERESOURCE' },
  MALLRESOURCE: { rewardId: 'REWARDRESOURCE', rechargeId: 'RECHARGERESOURCE' },
  NPCRESOURCE: {
    spineId: 'SPINERESOURCE',
    dezarSpineId: 'SPINERESOURCE',
    mapDezarId: 'PLAYEREXCHANGERESOURCE',
    buttonId: 'BUTTONSORTRESOURCE',
    npcSoundId: 'SOUNDEVENTRESOURCE',
  },
  OBJECTRESOURCE: { spineId: 'SPINERESOURCE', dezarSpineId: 'SPINERESOURCE', normalAttackSkillId: 'SKILLRESOURCE' },
  PANDORADROPRESOURCE: { id: 'ITEMRESOURCE' },
  PLAYEREXCHANGERESOURCE: {
    soulSpine: 'SPINERESOURCE',
    bgSpine: 'SPINERESOURCE',
    soundId: 'SOUNDEVENTRESOURCE',
    atkSound: 'SOUNDEVENTRESOURCE',
    bgmId: 'SOUNDEVENTRESOURCE',
  },
  ROLERESOURCE: { job: 'JOBRESOURCE' },
  SKILLRESOURCE: {
    skillGroup: 'SKILLRESOURCE',
    nameFlyId: 'BATTLEFLYNUMBERRESOURCE',
    targetGroundEffect: 'EFFECTSHOWRESOURCE',
    triggerBuff: ['EFFECTRESOURCE', (buffs: { buffId: string }[]) => buffs.flatMap(({ buffId }) => buffId.split('_'))],
  },
  SOULLOOPAWAKENSKILLRESOURCE: skillOfEachSoul,
  SOULLOOPSKILLRESOURCE: skillOfEachSoul,
  SOUNDEVENTRESOURCE: { EventSoundID: 'SOUNDRESOURCE' },
  TASKRESOURCE: { nextTriggerTaskId: 'TASKRESOURCE' },
};

/** References to rows that the content lacks. */
export function findBrokenLinks(content: SourceTables): string[] {
  const tables = Object.entries(content) as [TableName, readonly Row[]][];
  // The first column of a table counts as its key.
  const keyOf = Object.fromEntries(tables.map(([name]) => [name, columnsOf(name)[0].name]));
  // Keys are compared as text, because some ids are cut out of strings: the number 5 and the text
  // "5" must match.
  const keys = new Map(tables.map(([name, rows]) => [name, new Set(rows.map((row) => String(row[keyOf[name]])))]));

  // A table that the content does not contain has no key set, so every reference to it is
  // reported. A message reads like "GIFTBOXRESOURCE 20002, rewardId: there is no REWARDRESOURCE
  // 3".
  return tables.flatMap(([name, rows]) =>
    rows.flatMap((row) =>
      Object.entries(row).flatMap(([field, cell]) =>
        [...linked(name, field, cell), ...itemsIn(cell)]
          .filter(([table, id]) => !keys.get(table)?.has(String(id)))
          .map(([table, id]) => `${name} ${row[keyOf[name]]}, ${field}: there is no ${table} ${id}`),
      ),
    ),
  );
}

type Target = [table: TableName, id: unknown];

function linked(name: TableName, field: string, cell: unknown): Target[] {
  const link = links[name]?.[field];
  // An empty cell or 0 means no reference, as with `rechargeId` 0 on goods that cost no money. A 0
  // inside a list is still looked up.
  if (!link || !cell) return [];
  // A bare table name means that the cell itself is the id or the list of ids.
  const [table, find] = typeof link === 'string' ? [link, (ids: unknown) => ids] : link;
  // Wrapping and flattening treats both forms alike: 3 gives one target, [101, 102] gives two.
  return [find(cell)].flat().map((id) => [table, id]);
}

/** Rewards and prices name items as "id:count", in whatever table they stand. */
function itemsIn(cell: unknown): Target[] {
  if (typeof cell !== 'object' || !cell) return [];
  const { type, value } = cell as { type?: unknown; value?: unknown };
  // The value "10000:30" yields item 10000; the count is dropped.
  if (type === 'Item') return [['ITEMRESOURCE', String(value).split(':')[0]]];
  // Lists and nested records are searched to any depth, while texts and numbers end the search.
  return Object.values(cell).flatMap(itemsIn);
}
