/*
 * Lays out a tower of twelve layers in storeys of three, with a map, a monster and a coin reward
 * for each layer, first-pass prizes for two storeys and five trophies to pick from. One list of
 * layers feeds both the tower's rows and the map rows. The ids made from a layer tie the tables
 * together: a tower row names its map by that id, and the map shows the reward of the same id.
 */
import { content, diamonds, ownIds, say, upTo } from '../../content/declare';
import { dungeonRow, monsterInTurn } from '../battle/content';

export const TOWER_FUNCTION = 30046;
export const TOWER_DUNGEON = 100;
/** The last stage of each storey offers trophies. */
export const STAGES = 3;

/**
 * Layers take the numbers 1 to 12 and the first-pass prizes 101 and 102, so the two kinds do not
 * collide in the reward table.
 */
const id = ownIds(TOWER_FUNCTION);
const LAYERS = 12;
const TOWER_MAP_TYPE = 100;

/**
 * A trophy's id is its place here plus one, and players' climbs hold trophies by that id, so a new
 * one belongs at the end. The value is added once for each copy held.
 */
const trophies: [name: string, icon: string, attrId: number, value: number][] = [
  [say('火焰之心', 'Heart of Flame'), 'flame', 10, 60],
  [say('月光之盾', 'Moon Ward'), 'moon', 20, 40],
  [say('生命之叶', 'Leaf of Life'), 'leaf', 30, 600],
  [say('疾风之羽', 'Swift Feather'), 'feather', 40, 20],
  [say('雷霆之牙', 'Thunder Fang'), 'bolt', 10, 100],
];

/**
 * Layer 7, for example, is storey 3 (7 / 3 rounded up), stage 1 (6 % 3 + 1).
 */
const layers = upTo(LAYERS, (layer) => ({
  layer,
  storey: Math.ceil(layer / STAGES),
  stage: ((layer - 1) % STAGES) + 1,
}));

/**
 * Monster levels grow with the square of the layer: 1 on layer 1, 6 on layer 3, 96 on layer 12.
 * The two prizes belong to storeys 2 and 4, so they come with layers 6 and 12, and bring 100 and
 * 200 diamonds.
 */
export default content({
  tables: {
    DUNGEONRESOURCE: [dungeonRow(TOWER_DUNGEON)],
    CHALLENGETOWERRESOURCE: layers.map((row) => ({
      ...row,
      mapId: id(row.layer),
      name: say('试炼塔${0}', 'Tower ${0}'),
      isReplace: 1,
    })),
    MAPRESOURCE: layers.map(({ layer, storey, stage }) => ({
      id: id(layer),
      corresponding: `${storey}-${stage}`,
      mapType: TOWER_MAP_TYPE,
      roundMapId: storey + 2,
      objectId: monsterInTurn(layer),
      monsterLevel: Math.ceil((2 * layer ** 2) / 3),
      passRewardShow: String(id(layer)),
    })),
    CHALLENGETOWERPASSREWARDRESOURCE: upTo(2, (i) => ({
      id: i,
      unlockStorey: 2 * i,
      desc: say('首次通过第${0}层', 'Pass storey ${0} for the first time'),
      isReplace: 1,
      reward: id(100 + i),
    })),
    REWARDRESOURCE: [
      ...upTo(LAYERS, (layer) => ({
        id: id(layer),
        rewardDefs: [{ type: 'Currency', value: `ENDLESS_TOWER_COIN:${10 * layer}` }],
      })),
      ...upTo(2, (i) => ({ id: id(100 + i), rewardDefs: [diamonds(100 * i)] })),
    ],
    CHALLENGETOWERBOOTYRESOURCE: trophies.map(([name, icon, attrId, foundatuon], i) => ({
      id: i + 1,
      name,
      icon,
      attrId,
      foundatuon,
    })),
  },
  values: { 104303: 10 }, // what the quick fight asks for
});
