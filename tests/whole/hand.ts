import { GameButton } from 'com/common/component/GameButton';
import { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { PopManager } from 'com/game/f1/layer/PopManager';
import { type Sprite, stage, TouchManager, topAt } from 'engine';
import type { Play } from 'tests/play';
import { isCell, servedFunctions } from 'tests/tools/functions';
import { stepHome } from 'tests/tools/tapAnything';
import { expect } from 'vitest';

const STEP_MS = 100;
const MOST_STEPS_HOME = 400;

/** What a player can open by a button: in a menu, in a list, or beside the equipment. */
export function functionsWithButton({ world }: Play): number[] {
  const slotsOn = (node: any): number[] => [
    ...(node.functionIds?.slice(0, 1) ?? []),
    ...node._children.flatMap(slotsOn),
  ];
  const slots = slotsOn(stage);
  return servedFunctions(world.game)
    .filter((planned) => planned.row.posType || isCell(planned) || slots.includes(planned.id))
    .map(({ id }) => id);
}

/** Those that a finger reaches. */
export function buttonsOn(node: Sprite): GameButton[] {
  if (!node.visible) return [];
  if (!(node instanceof GameButton)) return (node._children as Sprite[]).flatMap(buttonsOn);
  const { x, y } = middleOf(node);
  const isOnStage = x > 0 && y > 0 && x < stage.width && y < stage.height;
  return isOnStage && !node.disabled && node.label && node.contains(topAt(x, y)) ? [node] : [];
}

export function middleOf(node: Sprite) {
  return node.toGlobal({ x: node.width / 2, y: node.height / 2 });
}

export function tap({ x, y }: { x: number; y: number }) {
  TouchManager.ins.press(x, y);
  TouchManager.ins.release(x, y);
}

/** Skips fights and closes windows, until the main screen is reached. */
export async function goHome(game: Play, after: readonly string[] = [], stepMs = STEP_MS) {
  for (let steps = 0; !stepHome({ DungeonControl, BattleVisionControl, PopManager }); steps++) {
    expect(steps, `steps home after ${after.join('\n')}`).toBeLessThan(MOST_STEPS_HOME);
    await game.pass(stepMs);
  }
}
