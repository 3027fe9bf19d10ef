import { RoadType } from 'com/game/varrowRoad/constant/names';
import { coins, content, diamonds, item, ownIds, say } from '../../content/declare';
import { boxTicket, enhanceStone } from '../bag/content';
import { dungeonRow, Monster } from '../battle/content';

export const ROAD_FUNCTION = 30012;
export const HARD_ROAD_FUNCTION = 31250;
export const ROAD_RANK_FUNCTION = 39006;
export const dungeonOfRoad: Record<number, number> = { [RoadType.NORMAL]: 8, [RoadType.HARD]: 26 };

const id = ownIds(ROAD_FUNCTION);
export const ROAD_ENDS = id(1);
const WILD_MAP = 2;
const LAST_NORMAL_CHAPTER = 3;

const { GREEN_SLIME, RED_SLIME, RASCAL, PURPLE_SLIME, SLIME_KING } = Monster;

/** Each with the monster and the level of its three nodes. */
// biome-ignore format: a table
const chapters: [name: string, ...nodes: [monster: number, level: number][]][] = [
  [say('青草坡', 'Grassy Slope'), [GREEN_SLIME, 1], [RED_SLIME, 2], [SLIME_KING, 3]],
  [say('蘑菇林', 'Mushroom Wood'), [RASCAL, 6], [PURPLE_SLIME, 9], [SLIME_KING, 12]],
  [say('落日峡谷', 'Sunset Gorge'), [RED_SLIME, 18], [RASCAL, 26], [SLIME_KING, 35]],
  [say('风暴之巅', 'Storm Peak'), [PURPLE_SLIME, 50], [RED_SLIME, 75], [SLIME_KING, 100]],
];

const roadOf = (chapter: number) => (chapter > LAST_NORMAL_CHAPTER ? RoadType.HARD : RoadType.NORMAL);
const nodeId = (chapter: number, place: number) => id(10 * chapter + place);

const nodes = chapters.flatMap(([name, ...monsters], i) =>
  monsters.map(([objectId, monsterLevel], j) => {
    const [chapter, place] = [i + 1, j + 1];
    const matter = `${chapter > LAST_NORMAL_CHAPTER ? chapter - LAST_NORMAL_CHAPTER : chapter}-${place}`;
    return { id: nodeId(chapter, place), name, chapter, place, matter, objectId, monsterLevel };
  }),
);

export default content({
  tables: {
    DUNGEONRESOURCE: Object.values(dungeonOfRoad).map(dungeonRow),
    SOULROADCONDITIONRESOURCE: chapters.map(([chaptername], i) => ({ id: i + 1, chapter: i + 1, chaptername })),
    SOULROADRESOURCE: nodes.map(({ id, name, chapter, place, matter }) => ({
      id,
      name,
      fullname: `${name} \${0}`,
      chapter,
      matter,
      difficulty: roadOf(chapter),
      showBoss: place === 3 ? 1 : 0,
    })),
    MAPRESOURCE: nodes.map(({ id, name, chapter, matter, objectId, monsterLevel }) => ({
      id,
      name,
      corresponding: matter,
      mapType: WILD_MAP,
      chapterid: chapter,
      roundMapId: chapter,
      objectId,
      monsterLevel,
      passRewardShow: String(id),
    })),
    REWARDRESOURCE: nodes.map(({ id, monsterLevel }) => ({
      id,
      rewardDefs: [item(boxTicket, 10), coins(100 * monsterLevel)],
    })),
    CHAPTERREWARDRESOURCE: chapters.map(([chapterName], i) => ({
      id: id(i + 1),
      hard: roadOf(i + 1),
      chapterid: i + 1,
      chapterName,
      unlockMap: nodeId(i + 1, 3),
      reward: [diamonds(50 * (i + 1)), item(enhanceStone, 10 * (i + 1))],
    })),
  },
  values: {
    202452: LAST_NORMAL_CHAPTER, // the hard road counts its chapters from here
    202453: [`1_${nodeId(LAST_NORMAL_CHAPTER, 3)}`, `2_${nodeId(chapters.length, 3)}`], // the last node of each road
  },
  notices: { [ROAD_ENDS]: say('这条路已经走到尽头', 'You have come to the end of this road') },
  texts: { 134100082: say('第${0}章 ${1}', 'Chapter ${0}, ${1}') },
});
