/*
 * Measures how many whole fights the rules get through in a second. The rules are loaded once,
 * outside the timing and before the first fight; then ten rounds play the same team against
 * itself, and the fastest round counts.
 */
import { RoleType } from 'com/game/battleVision/constant/codes';
import type { Result } from '../scripts/bench';
import { collectTables } from '../world/content/build';
import { Monster, Skill } from '../world/features/battle/content';
import { fight, loadRules, MAX_RING } from '../world/features/battle/fight';
import type { Team } from '../world/features/battle/teams';
import { Tables } from '../world/game/tables';

const FIGHTS = 100;
const ROUNDS = 10;
const GOAL = 300;

const skills = [Skill.FLAME_SLASH, Skill.HEALING_LIGHT, Skill.THUNDER, Skill.POISON_MIST, Skill.GUARDIAN_OATH];

/** So tough that every fight runs through all its rings. */
const team: Team = {
  fighters: skills.map((skill, i) => ({
    station: i + 1,
    roleType: RoleType.MONSTER,
    configId: Monster.SLIME_KING,
    skinId: 0,
    level: 5,
    atkType: 1,
    skills: [Skill.SWING, skill, Skill.RISE_AGAIN],
    attributes: { MAXHP: 20_000, ATK: 150, DEFENSE: 80, SPEED: 30 + i, CRI_RATE: 1000 },
  })),
};

/** Whole fights, from making the fighters to the finished report. */
export async function run(): Promise<Result[]> {
  loadRules(new Tables(collectTables()));
  let best = 0;
  for (let round = 0; round < ROUNDS; round++) {
    const start = performance.now();
    // Each round uses the seeds 1 to 100 again, so that the rounds can be compared with each
    // other.
    for (let seed = 1; seed <= FIGHTS; seed++) fight(team, team, seed);
    // This is a rate, so the best is the highest: 100 fights in 250 ms make 400 a second, above
    // the goal of 300.
    best = Math.max(best, (FIGHTS * 1000) / (performance.now() - start));
  }
  const name = `fights of five a side over ${MAX_RING} rings, in a second`;
  return [{ name, ratio: best, goal: `at least ${GOAL}`, ok: best >= GOAL }];
}
