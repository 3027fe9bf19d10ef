import { type Block, type Button, buttonsOf, present, type Row } from '../description';

const MOST_SIDE_BUTTONS = 2;

/** The buttons at the right of a card. */
export function sideButtonsOf(row: Row): Button[] {
  const buttons = buttonsOf(row);
  return buttons.length > MOST_SIDE_BUTTONS ? [] : buttons;
}

/** What stands below the name of a card. */
export function middleOf(row: Row): Block[] {
  const { note, lines, progress, costs, rewards } = row;
  const buttons = buttonsOf(row);
  const tiles = [
    ...present(rewards).map((item) => ({ item })),
    ...present(costs).map((item) => ({ item, isCost: true })),
  ];
  return present<Block>([
    note,
    ...present(lines),
    progress && { progress },
    tiles.length > 0 && { tiles },
    buttons.length > MOST_SIDE_BUTTONS && { buttons },
  ]);
}
