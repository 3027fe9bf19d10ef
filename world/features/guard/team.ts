import { RoleType } from 'com/game/battleVision/constant/codes';
import { EXTRA_BONE } from 'com/game/boneEquip/constants';
import type { Player } from '../../game/Player';
import { normalAttack } from '../battle/content';
import { type Fighter, namedAttributes, type Team, teamOf } from '../battle/teams';
import { kinds, skillLevelAt } from './content';
import { attributesOfGuard, guardsOf, type OwnedGuard } from './guards';

const FIRST_STATION = 3;
const GUARD_SPEED = 10;

/** Whoever holds a battle position stands behind the player. */
export function standInTeam(player: Player, { fighters }: Team) {
  for (const guard of guardsOf(player).filter(({ position }) => position > 0))
    fighters.push(toFighter(player, guard, FIRST_STATION + guard.position - 1));
}

/** The player with up to three guards that were chosen for this fight. */
export function teamWith(player: Player, guards: readonly OwnedGuard[]): Team {
  const team = teamOf(player);
  const others = team.fighters.filter(({ roleType }) => roleType !== RoleType.GUARD);
  return { ...team, fighters: [...others, ...guards.map((guard, i) => toFighter(player, guard, FIRST_STATION + i))] };
}

export function toFighter(player: Player, guard: OwnedGuard, station: number): Fighter {
  const { atkType, skill } = kinds.find(({ id }) => id === guard.kind)!;
  return {
    station,
    roleType: RoleType.GUARD,
    configId: guard.kind,
    skinId: 0,
    level: guard.level,
    atkType,
    skills: [normalAttack(atkType), skill],
    skillLevel: skillLevelAt(guard.level) + (hasHornStar(player, guard) ? 1 : 0),
    attributes: { SPEED: GUARD_SPEED, ...namedAttributes(player.game, attributesOfGuard(player, guard)) },
  };
}

/** A star of the horn on its position makes a guard's skill one level better. */
function hasHornStar({ state }: Player, { position }: OwnedGuard): boolean {
  return Boolean(state.bones[position]?.some(({ boneId, star }) => boneId === EXTRA_BONE && star > 1));
}
