/*
 * Gives the guard screens a common look: a row for a kind of guard, a fuller row for an owned one,
 * a sorted list and the position buttons. guardRow and nameOf both build on kindRow, so a change
 * there shows in either.
 */
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { POSITIONS } from 'com/game/guard/constants';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import { GuardModel } from 'com/game/guard/model/GuardModel';
import type { Guard } from 'com/zkProtocol/item';
import { type Block, levelText, type Row, say } from '../kit';

/** Each of the guards' screens lies over the one that leads to it. */
export const Layer = { GUARD: 310, GEAR: 320, WORKSHOP: 330 };

/**
 * An unknown kind gives an empty name and no quality instead of an error. The same id serves for
 * the guard config and the bag icon.
 */
export function kindRow(kind: number): Row {
  const row = GuardCfgObj.ins.getGuardBaseObj(kind);
  return { name: row?.name ?? '', icon: BagCfgObj.ins.getIconById(kind), quality: row?.quality };
}

/**
 * Zero stars or position 0 give false, which the filter removes. Star 2 at position 1 gives the
 * level text, ★★ and the position name, two spaces apart.
 */
export function guardRow({ itemModelId, level, star, battlePos }: Guard): Row {
  const parts = [levelText(level), star > 0 && '★'.repeat(star), battlePos > 0 && positionName(battlePos)];
  return { ...kindRow(itemModelId), note: parts.filter(Boolean).join('  ') };
}

/** For a question about the guard. */
export function nameOf({ itemModelId, level, star }: Guard): string {
  return `${kindRow(itemModelId).name} ${levelText(level)} ${'★'.repeat(star)}`.trim();
}

/**
 * Sorts a copy, because sort works in place and would reorder the model's own list.
 */
export function sortedGuards(): Guard[] {
  return [...GuardModel.ins.guardPropsList].sort(GuardModel.sortGuard);
}

export function positionName(position: number): string {
  return say(`${position}号位`, `Position ${position}`);
}

/** A button for each position, of which one is chosen. */
export function positionButtons(chosen: number, choose: (position: number) => unknown, dot?: (at: number) => boolean) {
  const buttons = POSITIONS.map((position) => ({
    label: positionName(position),
    quiet: position !== chosen,
    enabled: !GuardModel.ins.isPosLocked(position),
    dot: dot?.(position),
    tap: () => choose(position),
  }));
  return { buttons } satisfies Block;
}
