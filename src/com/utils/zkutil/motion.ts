import { playSimple } from 'app';
import { Effects } from 'com/game/f1/effect/Effects';
import { VMCView } from 'com/game/f1/vmc/VMCView';
import { BezierPath } from 'com/utils/BezierPath';
import { Ease, Handler, type Node, type Sprite, Tween } from 'engine';

/** Shows one frame animation in a container. The same path again keeps the running one, another replaces it. */
export function playSimpleVmc(
  container: Node,
  path: string | null,
  x = 0,
  y = 0,
  scale = 1,
  isRepeating = false,
  actionComplete: Handler | null = null,
  loaded: Handler | null = null,
  isRemovedAtEnd = true,
  actionName = '90',
  timerType = 1,
): VMCView | null {
  return playSimple(container, () => VMCView.createVMC(timerType), path, {
    x,
    y,
    scale,
    repeat: isRepeating,
    complete: actionComplete,
    ready: loaded,
    leaves: isRemovedAtEnd,
    actionName,
  });
}

/** Turns an item to one side, to the other and back. */
export function itemShakeTween(target: Sprite, owner: unknown) {
  const turn = ([rotation, ...others]: number[]) => {
    const next = others.length > 0 ? Handler.create(owner, turn, [others]) : null;
    Tween.to(target, { rotation }, 200, Ease.sineOut, next);
  };
  turn([22.5, -22.5, 0]);
}

/** Shakes a target that rests at (0, 0): mode 1 downwards, else along a diagonal. */
export function shock(target: Sprite, times: number, amplitude: number, mode = 0, outTime = 100, backTime = 100) {
  stopShock(target);
  const isDown = mode === 1;
  const offset = isDown || Math.random() < 0.5 ? amplitude : -amplitude;
  const { scaleX, alpha } = target;
  const done = Handler.create(null, stopShock, [target]);
  Effects.flash(target, scaleX, alpha, outTime, backTime, isDown ? 0 : offset, offset, times, 0, done);
}

export function stopShock(target: Sprite) {
  target.pos(0, 0);
  Effects.stopFlash(target);
}

type Pair = readonly [x: number, y: number];

/** The points of a Bézier curve from its start on: kind 1 has three control points, kind 2 four. */
export function getBezierPoint(controls: readonly Pair[], steps = 200, kind = 1): [x: number, y: number][] {
  const points: [number, number][] = [];
  if ((kind !== 1 && kind !== 2) || !Number.isFinite(steps) || steps <= 0) return points;
  const places = controls.slice(0, kind + 2).map(([x, y]) => ({ x, y }));
  for (let t = 0; t <= 1; t += 1 / steps) {
    const { x, y } = BezierPath.multiPointBezier(places, t);
    points.push([x, y]);
  }
  return points;
}

/** Degrees of the line from a to b. */
export function MathJiaoDu([ax, ay]: Pair, [bx, by]: Pair): number {
  return (Math.atan2(by - ay, bx - ax) * 180) / Math.PI;
}

export function MathCenter([ax, ay]: Pair, [bx, by]: Pair): [x: number, y: number] {
  return [(ax + bx) / 2, (ay + by) / 2];
}
