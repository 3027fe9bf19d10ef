import { type Block, type Button, buttonsOf, isRow, present } from './description';

/** The blocks of something that has ended: they can still be read, but only buttons that last take a tap. */
export function endedBlocks(blocks: readonly Block[]): Block[] {
  return blocks.map((block) => {
    if (typeof block === 'string') return block;
    if (isRow(block)) {
      const lines = endedBlocks(present(block.lines));
      return { ...block, lines, dot: false, button: false, buttons: endedButtons(buttonsOf(block)) };
    }
    if ('buttons' in block) return { buttons: endedButtons(present(block.buttons)) };
    if (!('tiles' in block)) return block;
    return { ...block, tiles: present(block.tiles).map((tile) => ({ ...tile, dot: false, tap: undefined })) };
  });
}

export function endedButtons(buttons: readonly Button[]): Button[] {
  return buttons.map((button) => (button.lasts ? button : { ...button, enabled: false, dot: false }));
}
