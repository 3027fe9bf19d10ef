import { faults } from '../core/fault';
import { timer } from '../core/Timer';
import type { UIComponent } from './UIComponent';

/** Components that keep resizing each other go on in the next frame instead of blocking this one. */
const MAX_ROUNDS = 20;

let waiting: UIComponent[] = [];
let scheduled = false;
let rounds = 0;
const toDraw = new Set<UIComponent>();

/**
 * The sizing at the end of a frame. It visits each component that may have a new size, children before parents,
 * and lets those that changed draw themselves once.
 */
export const layoutPass = {
  /** Number of the measuring that goes on, or 0: what it has measured once holds until it ends. */
  round: 0,

  /** Runs a measuring of its own, or as part of the one that goes on. */
  measure(step: () => void) {
    if (layoutPass.round !== 0) return step();
    layoutPass.round = ++rounds;
    try {
      step();
    } finally {
      layoutPass.round = 0;
    }
  },

  add(component: UIComponent) {
    waiting.push(component);
    schedule();
  },

  draw(component: UIComponent) {
    toDraw.add(component);
    schedule();
  },
};

function schedule() {
  if (scheduled) return;
  scheduled = true;
  timer.callLater(layoutPass, run);
}

function run() {
  for (let i = 0; i < MAX_ROUNDS && waiting.length > 0; i++) settle();
  scheduled = waiting.length > 0;
  if (scheduled) timer.frameOnce(1, layoutPass, run, null, true, true);
  const changed = [...toDraw];
  toDraw.clear();
  for (const component of changed) if (!component.destroyed) guarded(() => component.$draw());
}

function settle() {
  const batch = waiting.map((component) => ({ component, depth: depthOf(component), isResized: false }));
  waiting = [];
  batch.sort((a, b) => b.depth - a.depth);
  layoutPass.measure(() => {
    for (const entry of batch) entry.isResized = guarded(() => entry.component.$measure()) ?? false;
    for (let i = batch.length - 1; i >= 0; i--) guarded(() => batch[i].component.$place(batch[i].isResized));
  });
  for (const { component, isResized } of batch) {
    if (!isResized) continue;
    toDraw.add(component);
    guarded(() => component.$tellResize());
  }
}

/** One faulty widget must not keep the others from their places. */
function guarded<T>(step: () => T): T | undefined {
  try {
    return step();
  } catch (error) {
    faults.report(error);
    return undefined;
  }
}

function depthOf(component: UIComponent): number {
  let depth = 0;
  for (let node = component.parent; node; node = node.parent) depth++;
  return depth;
}
