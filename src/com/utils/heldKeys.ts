import { type Event, stage } from 'engine';

const held = new Set<number>();

stage.on('keydown', held, ({ keyCode }: Event) => held.add(keyCode));
stage.on('keyup', held, ({ keyCode }: Event) => held.delete(keyCode));

/** Whether the key of that code is down. */
export function isKeyHeld(keyCode: number): boolean {
  return held.has(keyCode);
}
