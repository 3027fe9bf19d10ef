import type { SourceRow } from './tables';

type Row = SourceRow<'BUTTONSORTRESOURCE'>;
type Drawing = () => string;

/** A function in the plan of the menus. */
export interface Planned {
  id: number;
  name: string;
  icon: Drawing;
  level: number;
  row: Row;
  /** The cells of its list, or the tabs of its screen. */
  children: Planned[];
}

/** It takes icon, level and need of payments from its function. */
type Tab = [id: number, name: string, row?: Row & { level?: number }];

export function entry(
  id: number,
  name: string,
  icon: Drawing,
  level: number,
  row: Row = {},
  below: (Planned | Tab)[] = [],
): Planned {
  const fromTab = ([tabId, tabName, { level: from = level, ...more } = {}]: Tab) =>
    entry(tabId, tabName, icon, from, { pay: row.pay ?? 1, ...more });
  return {
    id,
    name,
    icon,
    level,
    row,
    children: below.map((child) => (Array.isArray(child) ? fromTab(child) : child)),
  };
}

/** Gives functions their places in an area of the main screen, in this order. */
export const placed = (posType: number, functions: Planned[]): Planned[] =>
  inOrder(functions).map((planned) => ({ ...planned, row: { ...planned.row, posType } }));

/** The functions, each followed by all that stands below it. */
export const withChildren = (functions: Planned[]): Planned[] =>
  functions.flatMap((planned) => [planned, ...withChildren(inOrder(planned.children))]);

export const rowOf = ({ level, row, children }: Planned): Row => ({
  ...(level > 1 && byLevel(level)),
  twoButton: children.map(({ id }) => id),
  ...row,
});

/** The condition, and as `key` the level that screens name in their texts. */
const byLevel = (level: number): Row => ({ openKey: [`1:${level}`], openType: 1, key: String(level) });

const inOrder = (functions: Planned[]) =>
  functions.map((planned, i) => ({ ...planned, row: { ...planned.row, order: i + 1 } }));
