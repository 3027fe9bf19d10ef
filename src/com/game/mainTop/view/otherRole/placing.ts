import type { SCANTIMERESOURCE } from 'ResourceSystem/csv';
import type { BackgroundVO } from 'com/zkProtocol/background';
import { MainOtherRoleData } from './MainOtherRoleData';

/** Nobody goes closer to another one than this; he goes on past him. */
const SPACE = { closest: 10, step: 30 };

/** Spreads players over the stretches of a schedule row, by their weights, in any order. */
export function placePlayers({ area, value }: SCANTIMERESOURCE, players: readonly BackgroundVO[]): MainOtherRoleData[] {
  const weights = value.split('_').map(Number);
  const total = weights.reduce((sum, weight) => sum + weight, 0);
  const shuffled = shuffle(players);
  const placed: MainOtherRoleData[] = [];
  area.split('_').forEach((stretch, i) => {
    const [minPosX, maxPosX] = stretch.split(',').map(Number);
    const quota = (weights[i] / total) * shuffled.length;
    for (let count = 0; count < quota && placed.length < shuffled.length; count++) {
      const index = placed.length;
      const role = Object.assign(new MainOtherRoleData(), { index, data: shuffled[index], minPosX, maxPosX });
      role.nextPosX = findGoal(role, []);
      role.curPosX = role.nextPosX;
      placed.push(role);
    }
  });
  return placed;
}

/** Any place of his stretch, with some room to the others. */
export function findGoal(role: MainOtherRoleData, roles: readonly MainOtherRoleData[]): number {
  const { minPosX, maxPosX } = role;
  let goal = minPosX + Math.random() * (maxPosX - minPosX);
  const isTaken = (other: MainOtherRoleData) => other !== role && Math.abs(other.curPosX - goal) < SPACE.closest;
  while (roles.some(isTaken)) {
    goal += SPACE.step;
    if (goal >= maxPosX) return maxPosX;
  }
  return goal;
}

function shuffle<T>(items: readonly T[]): T[] {
  const shuffled = [...items];
  for (let i = shuffled.length - 1; i > 0; i--) {
    const other = Math.floor(Math.random() * (i + 1));
    [shuffled[i], shuffled[other]] = [shuffled[other], shuffled[i]];
  }
  return shuffled;
}
