/** Columns with the skills of the martial souls 1 to 6. */
const columns = ['spearSkill', 'sausageSkill', 'hammerSkill', 'rabbitSkill', 'angelSkill', 'towerSkill'] as const;

/** The skill that a row gives to a martial soul; 0 for none. */
export function skillOfSoul(row: Record<(typeof columns)[number], number> | undefined, dezarId: number): number {
  return row?.[columns[dezarId - 1]] ?? 0;
}
