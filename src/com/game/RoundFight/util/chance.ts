import { WHOLE } from '../constant/codes';
import { RoundFightControl } from '../control/RoundFightControl';
import type { RoundRoleVO } from '../vo/RoundRoleVO';

// Each draw moves the fighter's place in the random list, so it matters which chances go without one.

const LIST_LENGTH = 1000;

export function draw(role: RoundRoleVO, purpose: number): number {
  return RoundFightControl.ins.GetModel().GetRandomSeed(role, purpose);
}

/** Draws only when the outcome is in doubt. */
export function happens(chance: number, role: RoundRoleVO, purpose: number): boolean {
  return chance >= WHOLE || (chance > 0 && draw(role, purpose) < chance);
}

/** Draws for every chance but exactly none and exactly all. */
export function happensByDraw(chance: number, role: RoundRoleVO, purpose: number): boolean {
  return chance === WHOLE || (chance !== 0 && draw(role, purpose) < chance);
}

/** The random numbers of one fight, from 0 to 9,999. Neighbouring seeds give unrelated lists. */
export function randomList(seed: number): number[] {
  const list: number[] = [];
  for (let state = seed | 0; list.length < LIST_LENGTH; ) {
    state = (state + 0x9e3779b9) | 0;
    let mixed = Math.imul(state ^ (state >>> 16), 0x85ebca6b);
    mixed = Math.imul(mixed ^ (mixed >>> 13), 0xc2b2ae35);
    list.push(((mixed ^ (mixed >>> 16)) >>> 0) % WHOLE);
  }
  return list;
}
