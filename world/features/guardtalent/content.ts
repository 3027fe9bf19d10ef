/*
 * Builds the talent tree of the guards from three types, with the talents and the lines that show
 * and limit them.
 */
import { attr, content, type SourceRow, say } from '../../content/declare';

/** The one kind of talent point. */
export const POINT = 1;

const types = [
  { name: say('力量', 'Might'), key: 'ATK', gain: 10 },
  { name: say('坚守', 'Bulwark'), key: 'DEFENSE', gain: 6 },
  { name: say('活力', 'Vigour'), key: 'MAXHP', gain: 80 },
];

/** Each type has a first talent, and a choice of two behind it. */
const talents = types.flatMap(({ name, key, gain }, i) => {
  // Type 2 gets the ids 21, 22 and 23, which give 6, 12 and 18 DEFENSE for 1, 2 and 3 points.
  const [talentType, first] = [i + 1, 10 * (i + 1) + 1];
  return [1, 2, 3].map(
    (step): SourceRow<'GUARDTALENTRESOURCE'> => ({
      id: first + step - 1,
      talentType,
      name,
      quality: step + 1,
      preTalent: step > 1 ? [first] : [],
      attrs: [attr(key, gain * step)],
      consume: [POINT, step],
    }),
  );
});

export default content({
  tables: {
    GUARDTALENTRESOURCE: talents,
    GUARDTALENTTYPERESOURCE: [1, 2, 3].flatMap((talentType) => {
      const id = 10 * talentType;
      return [
        { id: id + 1, talentType, line: 1, talentID: [0, id + 1, 0], unlockStar: 0, activeNum: 1 },
        { id: id + 2, talentType, line: 2, talentID: [id + 2, 0, id + 3], unlockStar: 1, activeNum: 1 },
      ];
    }),
  },
});
