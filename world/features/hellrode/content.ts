/*
 * Declares a challenge of ten waves that grow harder, a reward for each wave, prizes for reaching
 * certain waves and prizes for two bands of the ranking. The wave, prize and rank rows hold only
 * reward ids, and the REWARDRESOURCE rows at the end give those ids their goods, so both sides
 * must work out the same id.
 */
import { TideReward } from 'com/game/hellrode/constants';
import { coins, content, diamonds, item, ownIds, say, upTo } from '../../content/declare';
import { enhanceStone } from '../bag/content';
import { dungeonRow, monsterInTurn } from '../battle/content';

export const TIDE_FUNCTION = 30111;
export const TIDE_DUNGEON = 23;

/**
 * Offsets are split by use: waves take 1 to 10, prizes start at 101 and rank bands at 201. More
 * than 100 waves would run into the prizes.
 */
const id = ownIds(TIDE_FUNCTION);
const LAYERS = 10;

const { PERSONAL, SERVER } = TideReward;
/** The kind, and the layer to pass. */
// biome-ignore format: a table
const prizes = [[PERSONAL, 1], [PERSONAL, 4], [PERSONAL, 7], [SERVER, 2], [SERVER, 6]];
// biome-ignore format: a table
const rankBands = [[1, 3], [4, 50]];

/**
 * Wave 3, for example, has monsters of level 9 and pays 900 coins and 3 stones. The two rank bands
 * pay 200 and 100 diamonds.
 */
export default content({
  tables: {
    DUNGEONRESOURCE: [dungeonRow(TIDE_DUNGEON)],
    BEASTTIDECHALLENGERESOURCE: upTo(LAYERS, (layer) => ({
      id: layer,
      layer,
      round: 1,
      name: say(`第${layer}波`, `Wave ${layer}`),
      reward: id(layer),
      objectId: monsterInTurn(layer),
      monsterLevel: layer ** 2,
      roundMapId: 5,
    })),
    BEASTTIDEREWARDRESOURCE: prizes.map(([type, condition], i) => ({
      id: i + 1,
      type,
      condition,
      reward: id(101 + i),
    })),
    BEASTTIDERANKRESOURCE: rankBands.map(([rankCeil, rankFloor], i) => ({
      id: i + 1,
      rankType: 1,
      rankCeil,
      rankFloor,
      rewardDefs: id(201 + i),
    })),
    REWARDRESOURCE: [
      ...upTo(LAYERS, (layer) => ({ id: id(layer), rewardDefs: [coins(300 * layer), item(enhanceStone, layer)] })),
      ...prizes.map(([, layer], i) => ({ id: id(101 + i), rewardDefs: [diamonds(30 * layer)] })),
      ...rankBands.map((_, i) => ({ id: id(201 + i), rewardDefs: [diamonds(200 / (i + 1))] })),
    ],
  },
  notices: { 1005911: say('挑战失败，自动挑战已停止', 'The fight is lost, so Auto has stopped') },
});
