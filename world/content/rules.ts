import type { TableName } from 'ResourceSystem/tables';
import { anchors, taskGuide } from '../features/guide/content';
import { area } from './menus';
import type { SourceRow, SourceTables } from './tables';

/** UI types that open a list. */
const LIST_TYPES = [10, 27];
/** No type, and those that are the same screen for all their functions. */
const SHARED_TYPES = [0, 10, 9001];
/** Cells of 98 px that the screen has room for. */
const LONGEST_LIST = 9;

/** What rows of a table must be together, so that the game can work with them. */
const rules: { [Name in TableName]?: (rows: readonly SourceRow<Name>[]) => string[] } = {
  ACTIVERESOURCE: (rows) =>
    [...new Set(rows.map(({ group }) => group))].flatMap((group) =>
      checkGuide(rows.filter((row) => row.group === group)),
    ),
  BUTTONSORTRESOURCE: (rows) => [...checkMenus(rows), ...checkTypes(rows)],
  CONFIGVALUE: (rows) =>
    rows.filter(({ content }) => isBrokenJson(content)).map(({ id, content }) => `${id}, content: no JSON: ${content}`),
  I18NRESOURCE: (rows) => findCircles(new Map(rows.map(({ id, overlapId }) => [id, overlapId])), 'overlapId'),
  PANDORADROPRESOURCE: (rows) =>
    rows.flatMap((row) =>
      Object.entries(row)
        .filter(([field, cell]) => field.startsWith('item') && !/^\S+ \d+(_\d+)?$/.test(String(cell)))
        .map(([field, cell]) => `${row.id}, ${field}: "weight item_count" is wanted, not "${cell}"`),
    ),
  SKILLRESOURCE: (rows) =>
    findCircles(new Map(rows.map(({ id, skillGroup }) => [id, skillGroup?.map(Number)])), 'skillGroup'),
};

export function findBrokenRules(content: SourceTables): string[] {
  return Object.entries(rules).flatMap(([name, check]) => {
    const rows = content[name as TableName];
    return rows ? (check as (rows: unknown) => string[])(rows).map((fault) => `${name} ${fault}`) : [];
  });
}

function checkMenus(rows: readonly SourceRow<'BUTTONSORTRESOURCE'>[]): string[] {
  const crowded = [area.right, area.left].filter((side) => rows.filter(({ posType }) => posType === side).length > 2);
  const long = rows.filter(
    ({ type = 0, twoButton = [] }) => LIST_TYPES.includes(type) && twoButton.length > LONGEST_LIST,
  );
  return [
    ...crowded.map((side) => `posType ${side}: a third menu button would land under the box button`),
    ...long.map(({ id }) => `${id}, twoButton: more than ${LONGEST_LIST} cells outgrow the screen`),
  ];
}

/** A UI type is open or closed with the lowest function that has it, whichever button was tapped. */
function checkTypes(rows: readonly SourceRow<'BUTTONSORTRESOURCE'>[]): string[] {
  const ascending = rows.toSorted((a, b) => Number(a.id) - Number(b.id));
  return ascending.flatMap(({ id, type = 0 }) => {
    const owner = ascending.find((row) => row.type === type)?.id;
    return SHARED_TYPES.includes(type) || owner === id ? [] : `${id}, type: ${type} belongs to function ${owner}`;
  });
}

/** A gap would end a guide, and one whose last step is not saved would come back at every start. */
function checkGuide(rows: SourceRow<'ACTIVERESOURCE'>[]): string[] {
  const [{ group }] = rows;
  const steps = rows.toSorted((a, b) => (a.step ?? 0) - (b.step ?? 0));
  const known = new Set<number>(Object.values(anchors));
  const faults = steps.flatMap(({ id, step = 0, ctor = 0 }, i) => [
    ...(i > 0 && step !== (steps[i - 1].step ?? 0) + 1 ? [`${id}, step: group ${group} has no step ${step - 1}`] : []),
    ...(ctor && !known.has(ctor) ? [`${id}, ctor: there is no anchor ${ctor}`] : []),
  ]);
  const last = steps[steps.length - 1];
  if (!last.save && group !== taskGuide) faults.push(`${last.id}, save: the last step of group ${group} must be saved`);
  return faults;
}

function isBrokenJson(text: unknown): boolean {
  if (typeof text !== 'string' || !/^\s*[[{]/.test(text)) return false;
  try {
    JSON.parse(text);
    return false;
  } catch {
    return true;
  }
}

/** Rows that lead back to themselves would never end. */
function findCircles(next: Map<unknown, unknown>, field: string): string[] {
  const leadsTo = (from: unknown, goal: unknown, passed = new Set()): boolean =>
    [next.get(from) ?? []].flat().some((id) => {
      if (id === goal) return true;
      if (passed.has(id)) return false;
      passed.add(id);
      return leadsTo(id, goal, passed);
    });
  return [...next.keys()].filter((id) => leadsTo(id, id)).map((id) => `${id}, ${field}: leads back to itself`);
}
