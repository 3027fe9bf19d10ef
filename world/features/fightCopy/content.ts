/*
 * Builds the table rows for two kinds of copy map, with their rewards and the grading of fights. A
 * map and its reward share one id, taken from the position in the list, and passRewardShow repeats
 * that id as text. Grades are written once per map type under the id ten times the type plus the
 * grade, so type 4 with grade 3 is row 43. Their limits must go from loosest to tightest, because
 * the server takes the last row that a fight meets.
 */
import { coins, content, item, ownIds, say } from '../../content/declare';
import { enhanceStone, extraStone } from '../bag/content';
import { dungeonRow, Monster } from '../battle/content';

export const BLOOD_TOWN_FUNCTION = 30045;
export const KILL_CITY_FUNCTION = 39004;
export const COPY_DUNGEON = 200;
/** As map types. */
export const Copy = { KILL_CITY: 3, BLOOD_TOWN: 4 };

const id = ownIds(BLOOD_TOWN_FUNCTION);

// biome-ignore format: a table
const maps: [name: string, type: number, monster: number, level: number, reward: number][] = [
  [say('红叶小镇', 'Redleaf Town'), Copy.BLOOD_TOWN, Monster.RED_SLIME, 3, enhanceStone],
  [say('赤月广场', 'Red Moon Square'), Copy.BLOOD_TOWN, Monster.SLIME_KING, 20, enhanceStone],
  [say('外城', 'Outer City'), Copy.KILL_CITY, Monster.RASCAL, 8, extraStone],
  [say('内城', 'Inner City'), Copy.KILL_CITY, Monster.PURPLE_SLIME, 40, extraStone],
];

/** The grades A, S and SS, each with the most rounds that its fight may take. */
// biome-ignore format: a table
const grades = [[3, 20], [4, 4], [5, 2]];

export default content({
  tables: {
    DUNGEONRESOURCE: [dungeonRow(COPY_DUNGEON)],
    MAPRESOURCE: maps.map(([name, mapType, objectId, monsterLevel], i) => ({
      id: id(i + 1),
      name,
      mapType,
      objectId,
      monsterLevel,
      passRewardShow: String(id(i + 1)),
    })),
    REWARDRESOURCE: maps.map(([, , , level, reward], i) => ({
      id: id(i + 1),
      rewardDefs: [item(reward, level), coins(100 * level)],
    })),
    COPYEVALUATIONRESOURCE: Object.values(Copy).flatMap((type) =>
      grades.map(([passlevel, passtime]) => ({ id: 10 * type + passlevel, type, passlevel, passtime })),
    ),
  },
});
