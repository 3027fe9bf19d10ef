/*
 * Two lookup tables give the moments of a turn at which a trigger point is tested, one for passive
 * skills and one for buffs, each read through a static getter. A point without a row yields
 * undefined, not an empty list, so callers must allow for both.
 */
import { Point, Timing } from '../constant/codes';

type Timings = Readonly<Record<number, readonly number[] | undefined>>;

const PASSIVE_TIMINGS: Timings = {
  [Point.FIGHT_BEGIN]: [Timing.BEGIN],
  [Point.OWN_TURN_EARLY]: [Timing.EARLY],
  [Point.NTH_RING]: [Timing.EARLY],
  [Point.HIT_BY_NORMAL]: [Timing.MID],
  [Point.HIT_BY_ACTIVE]: [Timing.MID],
  [Point.HIT]: [Timing.MID],
  [Point.ATTACKED_NORMAL]: [Timing.MID],
  [Point.ATTACKED_ACTIVE]: [Timing.MID],
  [Point.ATTACKED]: [Timing.MID],
  [Point.FRIEND_CAST_ACTIVE]: [Timing.MID],
  [Point.OWN_TURN_END]: [Timing.END],
};

/**
 * Kept apart from the passive table because the points differ: FIGHT_BEGIN has a row there and
 * none here, so for a buff it gives undefined.
 */
const BUFF_TIMINGS: Timings = {
  [Point.SOURCE_TURN_EARLY]: [Timing.EARLY],
  [Point.OWN_TURN_EARLY]: [Timing.EARLY],
  [Point.SOURCE_TURN_END]: [Timing.END],
  [Point.OWN_TURN_END]: [Timing.END],
};

/** The timings at which a trigger point is tested; none for a point that waits for an event. */
export class TriggerUtil {
  static GetPassiveSkillTriggerTiming(point: number) {
    return PASSIVE_TIMINGS[point];
  }
  static GetBuffTriggerTiming(point: number) {
    return BUFF_TIMINGS[point];
  }
}
