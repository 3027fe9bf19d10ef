/*
 * Declares the bosses as maps, each with a level to enter, a reward and the prices of its sweeps.
 * A map and its reward share one id. Ids rise in the order of the list, and the server takes that
 * as the order in which bosses are beaten, so a new boss belongs at the end.
 */
import { coins, content, item, ownIds, say } from '../../content/declare';
import { boxTicket } from '../bag/content';
import { dungeonRow, Monster } from '../battle/content';

export const BOSS_FUNCTION = 30029;
export const BOSS_DUNGEON = 5;
export const BOSS_MAP_TYPE = 101;
/**
 * The key of the daily sweeps for players without privileges; with its value of 2 they do not
 * reach the third price.
 */
export const USUAL_SWEEPS = 103101;

const id = ownIds(BOSS_FUNCTION);
export const NO_SWEEP_LEFT = id(1);

/** The monster, its level, and the level that the player needs. */
const bosses = [
  [Monster.RED_SLIME, 2, 4],
  [Monster.RASCAL, 6, 6],
  [Monster.PURPLE_SLIME, 14, 10],
  [Monster.SLIME_KING, 30, 20],
  [Monster.SLIME_KING, 80, 40],
];

/**
 * The fourth boss gets id(4), needs player level 20 and gives 80 tickets and 2000 coins.
 */
export default content({
  tables: {
    DUNGEONRESOURCE: [dungeonRow(BOSS_DUNGEON)],
    MAPRESOURCE: bosses.map(([objectId, monsterLevel, level], i) => ({
      id: id(i + 1),
      name: say(`第${i + 1}位首领`, `Boss ${i + 1}`),
      mapType: BOSS_MAP_TYPE,
      objectId,
      monsterLevel,
      enterConditionDefs: [{ type: 'GTLevel', value: level }],
      passRewardShow: String(id(i + 1)),
      sweepConsume: [0, 20, 50],
    })),
    REWARDRESOURCE: bosses.map((_, i) => ({
      id: id(i + 1),
      rewardDefs: [item(boxTicket, 20 * (i + 1)), coins(500 * (i + 1))],
    })),
  },
  values: { [USUAL_SWEEPS]: 2 },
  notices: {
    1004401: say('花费${0}钻石扫荡一次吗？', 'Sweep once for ${0} diamonds?'),
    [NO_SWEEP_LEFT]: say('扫荡次数用完了', 'No sweep is left'),
  },
});
