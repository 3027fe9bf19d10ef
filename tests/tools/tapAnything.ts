// These functions run in a browser's page too, so each stands alone.
import type { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import type { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import type { PopManager } from 'com/game/f1/layer/PopManager';
import type * as Engine from 'engine';

/**
 * Taps the middle of something that listens for taps and can be reached there, or one time in six just anywhere. Tells
 * what was tapped, by the names on the way to it.
 */
export function tapAnything(engine: typeof Engine, random: () => number): string {
  const { stage, topAt, TouchManager } = engine;
  const tap = (x: number, y: number) => {
    TouchManager.ins.press(x, y);
    TouchManager.ins.release(x, y);
  };
  if (random() < 1 / 6) {
    const [x, y] = [random() * stage.width, random() * stage.height];
    tap(x, y);
    return `${Math.round(x)}, ${Math.round(y)}`;
  }

  const middleOf = (node: any) => node.toGlobal({ x: node.width / 2, y: node.height / 2 });
  const isReached = (node: any) => {
    const { x, y } = middleOf(node);
    return x > 0 && y > 0 && x < stage.width && y < stage.height && node.contains(topAt(x, y));
  };
  const isTapped = (node: any) => ['click', 'mousedown', 'mouseup'].some((type) => node.hasListener(type));
  const below = (node: any): any[] => (node.visible ? [node, ...node._children.flatMap(below)] : []);
  const targets = below(stage).filter((node) => node !== stage && isTapped(node) && isReached(node));
  const target = targets[Math.floor(random() * targets.length)];
  if (!target) return 'nothing';

  const names: string[] = [];
  for (let node = target; node !== stage; node = node.parent) names.unshift(node.debugName || node.label || node.name);
  const { x, y } = middleOf(target);
  tap(x, y);
  return names.filter((name) => typeof name === 'string' && name).join(' / ');
}

interface Places {
  DungeonControl: typeof DungeonControl;
  BattleVisionControl: typeof BattleVisionControl;
  PopManager: typeof PopManager;
}

/** Takes one step towards the main screen: skips the fight or closes the uppermost window. True once it is reached. */
export function stepHome({ DungeonControl, BattleVisionControl, PopManager }: Places): boolean {
  const top = PopManager.ins.curBox;
  if (top?.debugName.endsWith('.BattleMapPanel')) BattleVisionControl.ins.VisionRoundEnd();
  else top?.close();
  return !top && !DungeonControl.ins.curDungeon;
}
