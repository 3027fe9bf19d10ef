/** Columns with the skills of the martial souls 1 to 6. */
export const soulSkills = [
  'spearSkill',
  'sausageSkill',
  'hammerSkill',
  'rabbitSkill',
  'angelSkill',
  'towerSkill',
] as const;

/** The skill that a row gives to a martial soul; 0 for none. */
export function skillOfSoul(row: Record<(typeof soulSkills)[number], number> | undefined, dezarId: number): number {
  return row?.[soulSkills[dezarId - 1]] ?? 0;
}
