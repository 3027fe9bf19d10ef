import { type Block, isRow, present } from './description';
import type { Goods } from './goods';
import { middleOf } from './views/rowParts';

/** The blocks, each row followed by those that it is made of. */
export function flatten(blocks: readonly Block[]): Block[] {
  return blocks.flatMap((block) => (isRow(block) ? [block, ...flatten(middleOf(block))] : [block]));
}

export function costsIn(blocks: readonly Block[]): Goods[] {
  const tiles = flatten(blocks).flatMap((block) => (typeof block === 'object' && 'tiles' in block ? block.tiles : []));
  return present(present(tiles).map(({ isCost, item }) => isCost && item));
}
