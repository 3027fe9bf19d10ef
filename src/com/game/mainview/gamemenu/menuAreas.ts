import type { BUTTONSORTRESOURCE } from 'ResourceSystem/csv';

/** Where the main screen has a function's button: `posType` of its row. Any other number means nowhere. */
export const menuArea = { right: 1, left: 2, list: 3, top: 4 } as const;

const areas: readonly number[] = Object.values(menuArea);

export function hasButton({ posType }: BUTTONSORTRESOURCE): boolean {
  return areas.includes(posType);
}
/** Left and right of the box button. */
export function isInGameMenu({ posType }: BUTTONSORTRESOURCE): boolean {
  return posType === menuArea.left || posType === menuArea.right;
}
