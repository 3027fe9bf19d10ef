/*
 * Builds the tables, chip items and quality notices of the relics from short lists, so a new
 * artifact brings its own chip, draw and level rows. Prices and attributes are worked out from
 * level and quality here, and the server reads them back from the tables.
 */
import { attr, content, type Item, item, ownIds, say, upTo } from '../../content/declare';

export const ARTIFACTS = 30028;
const id = ownIds(ARTIFACTS);

export const CHIPS_TO_ACTIVATE = 10;
/**
 * Has to stay below 10, as the update rows are numbered by 10 * place + level: place 1 at level 3
 * is id(13), and a level 10 would run into the next artifact.
 */
const TOP_LEVEL = 5;

/** An artifact, its chips and its row of the draw have the same id. */
export const artifacts = [
  { id: id(1), name: say('月光石', 'Moonstone'), icon: 'moon', quality: 3 },
  { id: id(2), name: say('深海珠', 'Deep Pearl'), icon: 'pearl', quality: 3 },
  { id: id(3), name: say('黎明号角', 'Dawn Horn'), icon: 'horn', quality: 5 },
];

const chips = artifacts.map(({ id, name, icon, quality }): [number, Item] => [
  id,
  [name + say('碎片', ' Chip'), icon, quality, say('用来激活和升级神器。', 'Activates and raises a relic.')],
]);

// biome-ignore format: a table
const qualityNames = [
  say('普通', 'Common'), say('优秀', 'Good'), say('精良', 'Fine'), say('稀有', 'Rare'),
  say('史诗', 'Epic'), say('传说', 'Legendary'), say('神话', 'Mythic'),
];

/**
 * Level 3 costs 2 * 3 = 6 chips; at level 0 the product is 0, so `||` falls back to the 10 of the
 * activation. ATK is 2 * quality * level, which is 20 for quality 5 at level 2.
 */
export default content({
  tables: {
    ARTIFACTRESOURCE: artifacts.map(({ id, name, quality }) => ({ id, name, quality, chip: id })),
    ARTIFACTLOTTORYRESOURCE: artifacts.map(({ id, quality }) => ({
      id,
      quality,
      artifact: id,
      weight: 1,
      reward: [item(id, 2)],
    })),
    // Level 0 holds the price of the activation.
    ARTIFACTUPDATERESOURCE: artifacts.flatMap(({ id: artifactId, quality }, place) =>
      [0, ...upTo(TOP_LEVEL, Number)].map((level) => ({
        id: id(10 * place + level),
        artifactId,
        level,
        isMax: Number(level === TOP_LEVEL),
        consume: [item(artifactId, 2 * level || CHIPS_TO_ACTIVATE)],
        attrs: [attr('ATK', 2 * quality * level)],
      })),
    ),
    ATTRIBUTEBONUSRESOURCE: [3, 5].map((quality) => ({
      id: id(quality),
      quality,
      level: 3,
      attrs: [attr('MAXHP', 50 * quality)],
    })),
  },
  items: Object.fromEntries(chips),
  notices: Object.fromEntries(qualityNames.map((name, i) => [1000512 + i, name])),
});
