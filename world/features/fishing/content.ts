/*
 * Declares the fishing contest: the kinds of fish, the tools, the handbook, the pass with its
 * three tracks, the raffle and the fisherman who opens it. Kinds and tools are computed from short
 * lists, and the other rows refer to them and to four shared rewards by id. Pearls tie the parts
 * together, as catches pay them while tools and raffle draws cost them. The server reads prices,
 * limits and rewards from these rows, so a change here also changes what it charges and grants.
 */
import { FishingActivity, FishingChampionshipsFishType, UnlockType } from 'com/game/fishingChampionships/enum/codes';
import { fighterFigure, figure } from '../../content/data/figures';
import { coins, diamonds, item, json, ownIds, type SourceRow, say, upTo } from '../../content/declare';
import { joinTables, pool, resourceIdOf, usualPacks, withActivities } from '../activities/rows';
import { fishingBait, fishingTicket } from '../bag/content';
import { ticketId } from '../box/rules';

export const FISHING_FUNCTION = 31206;
export const RAFFLE_FUNCTION = 31233;
/**
 * Numbers are handed out in blocks: 101 on for kinds, 201 to 225 for tools, 301 to 312 for the
 * handbook, 401 to 413 for the pass, 801 to 804 for rewards. Kinds and handbook rows must not
 * overlap, because the server keeps their claims in one list.
 */
const id = ownIds(FISHING_FUNCTION);
/** What a catch pays; it buys better tools and draws. */
export const PEARL = id(1);
export const APEX_PRODUCT = id(2);
/**
 * The server charges this array, and the unlock row of the second track carries the same price as
 * JSON.
 */
export const TRACK_PRICE = [diamonds(200)];
export const SCORE_PER_BOX = 100;
export const EXTRA_BOX_REWARD = id(803);
const FISHERMAN = id(900);

const { FISHING, GIFTS, RAFFLE, PASS } = FishingActivity;
const { FISH, ROLE, BOX, OTHER } = FishingChampionshipsFishType;
/**
 * Several tables share these: the small one pays for a new kind and for the first track, the fair
 * one for catches by type and the second track, the big one for stars and the third track.
 */
const [SMALL_REWARD, FAIR_REWARD, BIG_REWARD] = [id(801), id(802), id(804)];

type Kind = SourceRow<'FISHKINDRESOURCE'>;
// biome-ignore format: a table
const species: Record<string, [name: string, type: number, star: number, size: [number, number], metres: [number, number], more?: Kind]> = {
  sprat: [say('小银鱼', 'Sprat'), FISH, 1, [70, 40], [0, 40], { commonWeight: 30 }],
  clown: [say('小丑鱼', 'Clownfish'), FISH, 1, [84, 52], [0, 60], { commonWeight: 20, speedUpInterval: 2500 }],
  puffer: [say('河豚', 'Puffer'), FISH, 2, [90, 76], [10, 90], { speed: 4, refreshSeason: [1, 2, 3] }],
  pike: [say('梭鱼', 'Pike'), FISH, 2, [140, 48], [10, 90], { speed: 10, isSprint: 1, commonWeight: 20 }],
  lantern: [say('灯笼鱼', 'Lanternfish'), FISH, 3, [110, 72], [50, 90], { commonWeight: 20 }],
  ruby: [say('红宝石鱼', 'Rubyfish'), FISH, 4, [130, 84], [20, 30], { isCall: 1, callRefreshArea: [20, 30], commonWeight: 1, maxNum: 1 }],
  king: [say('金鳞鱼王', 'Kingfish'), FISH, 5, [160, 100], [20, 70], { isPublic: 1 }],
  slime: [say('潜水史莱姆', 'Diving Slime'), ROLE, 3, [84, 70], [10, 90], { spineId: fighterFigure('slime_green'), speed: 3, maxNum: 2 }],
  chest: [say('沉船宝箱', 'Sunken Chest'), BOX, 3, [80, 80], [20, 90], { speed: 0, maxNum: 2, commonWeight: 5 }],
  bottle: [say('漂流瓶', 'Bottle'), OTHER, 1, [64, 64], [0, 30], { speed: 1, maxNum: 2, commonWeight: 5 }],
};

/**
 * The position in the list makes the id, so king, at index 6, is id(107). Add new species at the
 * end, since players' saved catches hold these ids. An unknown key has index -1 and gives id(100),
 * which belongs to no kind.
 */
export const kindId = (key: string) => id(101 + Object.keys(species).indexOf(key));
export const sizeOf = (key: string) => species[key][3];

/**
 * The extras are spread last and so replace the defaults: a clownfish has commonWeight 20 instead
 * of 10. Pearls and points follow the star, which makes 5 for a sprat and 25 for the king. A sprat
 * of 70 by 40 gets its start at [-35, 40].
 */
const kinds = Object.entries(species).map(
  ([key, [name, type, star, [width, height], refreshArea, more]]): Kind => ({
    id: kindId(key),
    name,
    type,
    star,
    refreshArea,
    resource: `fish/${key}`,
    iconResource: `art/res/zk_icon/fish_${key}.png`,
    // The box lies on the picture, and the fish hangs by its mouth.
    area: [width, height],
    start: [-width / 2, height],
    speed: 7,
    speedUp: 12,
    refreshSeason: [1, 2, 3, 4],
    commonWeight: 10,
    rareWeight: 5 * star,
    maxNum: 99,
    unlockReward: SMALL_REWARD,
    coinReward: 5 * star,
    pointReward: 5 * star,
    ...more,
  }),
);

/** Metres of the line, width of the hook, fish that the sinker carries. */
const effects = [(level: number) => 20 + 10 * level, (level: number) => 30 + 10 * level, (level: number) => 4 + level];
/**
 * Types 1, 2 and 3 are line, hook and sinker, in the order of the effects. Level 1 costs nothing,
 * as players begin with it, and level 3 costs 40 pearls. A sinker may not run ahead of the line:
 * its level 3 asks for type 1 at level 2. The hook's hit box widens with its effect, from 40 to
 * 80.
 */
const tools = effects.flatMap((effectAt, i) =>
  upTo(
    5,
    (level): SourceRow<'FISHEQUIPMENTLEVELRESOURCE'> => ({
      id: id(200 + 10 * i + level),
      type: i + 1,
      level,
      effect: effectAt(level),
      consume: 20 * (level - 1),
      hitBox: i === 1 ? [effectAt(level), 50] : [],
      levelLimit: i === 2 ? [1, level - 1] : [],
    }),
  ),
);

const fishingRun = { activityId: resourceIdOf(FISHING) };
/**
 * The pass rows belong to this activity, although the score that the server holds against their
 * conditions is that of the fishing activity.
 */
const passRun = { activityId: resourceIdOf(PASS) };
/**
 * The weights add up to 100, so they can be read as percentages.
 */
const raffle = pool(RAFFLE_FUNCTION, { actId: RAFFLE, itemId: PEARL, itemNum: 30, multiItemNum: 300 }, [
  { rewards: [coins(1000)], weight: 50 },
  { rewards: [item(fishingTicket, 1)], weight: 30 },
  { rewards: [item(fishingBait, 1)], weight: 15 },
  { rewards: [diamonds(100)], weight: 5 },
]);

/**
 * The tiers of the pass ask for 40 to 200 points, and extra boxes begin beyond the last one. The
 * handbook's star rows ask for 5 and 20 stars, out of 25 for one of each kind, so a new species or
 * a changed star shifts how hard they are.
 */
export default withActivities(
  {
    [FISHING]: { name: say('钓鱼大赛', 'Fishing') },
    [GIFTS]: { name: say('钓鱼礼包', 'Fishing Gifts'), packs: usualPacks(item(fishingBait, 1)) },
    [RAFFLE]: { name: say('钓鱼抽奖', 'Fishing Raffle') },
    [PASS]: { name: say('钓鱼战令', 'Fishing Pass') },
  },
  {
    tables: joinTables(raffle, {
      SPINERESOURCE: [figure(FISHERMAN, 'fishing/fishnpc', [0, 1])],
      NPCRESOURCE: [
        {
          id: FISHERMAN,
          name: say('老渔夫', 'Old Fisherman'),
          npcType: 5,
          buttonId: FISHING_FUNCTION,
          spineId: FISHERMAN,
          mapDezarId: 6,
          px: 850,
          py: 418,
          layer: 10,
          modelZoom: 80,
        },
      ],
      FISHKINDRESOURCE: kinds,
      FISHEQUIPMENTLEVELRESOURCE: tools,
      FISHHANDBOOKRESOURCE: [5, 20].map((star, i) => ({ id: id(301 + i), ...fishingRun, star, reward: BIG_REWARD })),
      FISHTYPEHANDBOOKRESOURCE: [
        { id: id(311), ...fishingRun, type: FISH, catchType: 3, reward: FAIR_REWARD },
        { id: id(312), ...fishingRun, type: BOX, catchType: 1, reward: FAIR_REWARD },
      ],
      FISHWARORDERRESOURCE: upTo(5, (level) => ({
        id: id(400 + level),
        ...passRun,
        level,
        condition: 40 * level,
        commonReward: SMALL_REWARD,
        creamReward: FAIR_REWARD,
        apexReward: BIG_REWARD,
      })),
      FISHWARUNLOCKRESOURCE: [
        { id: id(411), ...passRun, rewardType: 1, unlockType: UnlockType.FREE },
        { id: id(412), ...passRun, rewardType: 2, unlockType: UnlockType.GOODS, condition: json(TRACK_PRICE) },
        { id: id(413), ...passRun, rewardType: 3, unlockType: UnlockType.PRODUCT, condition: String(APEX_PRODUCT) },
      ],
      REWARDRESOURCE: [
        { id: SMALL_REWARD, rewardDefs: [item(PEARL, 10)] },
        { id: FAIR_REWARD, rewardDefs: [item(ticketId, 20)] },
        { id: BIG_REWARD, rewardDefs: [diamonds(50)] },
        { id: EXTRA_BOX_REWARD, rewardDefs: [coins(500)] },
      ],
    }),
    items: {
      [PEARL]: [say('珍珠', 'Pearl'), 'fish_pearl', 3, say('用于升级渔具和抽奖。', 'Buys better tackle and draws.')],
    },
    products: { [APEX_PRODUCT]: { name: say('巅峰钓鱼战令', 'Apex Fishing Pass'), money: 30 } },
    values: {
      105704: String(fishingTicket),
      105705: '4_6', // the sums of the tools' levels that show the raffle, and open it
      105709: String(fishingBait),
      105712: ['20_4', '50_6'], // "above metres_fish in ten metres"
      105716: '0', // no items protect, lead or light here
      105717: 0,
      105718: 0,
      105720: `${SCORE_PER_BOX}_${EXTRA_BOX_REWARD}`,
      105724: [`${kindId('king')}:1`], // the trial's big fish and tools
      105725: ['1:2', '2:3', '3:3'],
      105733: 3, // bands in ten metres
      105734: [120, 80], // sprints: distance of the hook, speed and time, chance, fish between two sprinters
      105735: [25, 800],
      105736: 2000,
      105737: 2,
    },
    texts: {
      141280179: say('春季', 'Spring'),
      141280180: say('夏季', 'Summer'),
      141280181: say('秋季', 'Autumn'),
      141280182: say('冬季', 'Winter'),
      141280183: say('鱼线', 'Line'),
      141280184: say('鱼钩', 'Hook'),
      141280185: say('鱼坠', 'Sinker'),
    },
  },
);
