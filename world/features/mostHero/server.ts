/*
 * Turns the shared stage list into the lookups that the feature needs, keyed by activity type,
 * task module or rank type, and adds a main ranking over all stages.
 */
import { feature } from '../../game/feature';
import type { Player } from '../../game/Player';
import { rankByScore } from '../activities/score';
import { HERO_FUNCTION, MAIN_RANKING, stages } from './content';

/**
 * The callback chooses the key, which must differ between stages, or the later one replaces the
 * earlier.
 */
const byStage = <T>(entry: (stage: (typeof stages)[number]) => [number, T]) => Object.fromEntries(stages.map(entry));

export default feature({
  functions: [HERO_FUNCTION],
  runs: byStage(({ type, days }) => [type, { days }]),
  taskModules: byStage(({ moduleId, type }) => [moduleId, { activityId: type }]),
  ranks: { ...byStage(({ rankType, type }) => [rankType, rankByScore(type)]), [MAIN_RANKING]: totalScore },
});

/**
 * A stage without a score adds 0, and a total of 0 becomes undefined.
 */
function totalScore(player: Player): number | undefined {
  return stages.reduce((total, { type }) => total + (rankByScore(type)(player) ?? 0), 0) || undefined;
}
