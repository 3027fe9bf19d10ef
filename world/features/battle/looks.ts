/*
 * Turns tables of ids and names into the rows that fly over a fight, and lists the effect rows
 * under the ids of `Fx`. The same name tables feed the pictures of this feature, so an entry added
 * here gets a row and an image under one id. It is all built once, when the module loads.
 */
import { type SourceRow, say } from '../../content/declare';

/** The names that fly as pictures, with the ids of their rows. */
export const skillNames: Record<number, string> = {
  1: say('烈焰斩', 'Flame Slash'),
  3: say('治愈之光', 'Healing Light'),
  4: say('重生', 'Rise Again'),
  5: say('雷霆一击', 'Thunderbolt'),
  6: say('冰霜新星', 'Frost Nova'),
  7: say('守护誓约', 'Guardian Oath'),
  8: say('旋风突刺', 'Whirlwind'),
  9: say('毒雾', 'Poison Mist'),
};
/**
 * Boons and banes share one range of ids: they are spread into one object below and drawn into one
 * folder. An id in both would lose its boon row.
 */
export const boonNames: Record<number, string> = {
  2: say('攻击提升', 'Attack up'),
  12: say('防御提升', 'Defence up'),
  13: say('速度提升', 'Speed up'),
  17: say('恢复', 'Recovery'),
};
export const baneNames: Record<number, string> = {
  14: say('眩晕', 'Stunned'),
  15: say('灼烧', 'Burning'),
  16: say('中毒', 'Poisoned'),
  18: say('沉默', 'Silenced'),
};

/**
 * Object keys are strings, so the id is turned back into a number. Id 3 with type 2 gives `{ id:
 * 3, type: 2, displayType: 2, imgName: 'name_3' }`.
 */
const nameRows = (names: Record<number, string>, type: number) =>
  Object.keys(names).map((id) => ({ id: Number(id), type, displayType: type, imgName: `name_${id}` }));

export const flyNameRows: SourceRow<'BATTLEFLYNUMBERRESOURCE'>[] = [
  ...nameRows(skillNames, 2),
  ...nameRows({ ...boonNames, ...baneNames }, 1),
];

/** Ids of the effects, for the rows of skills and buffs. */
// biome-ignore format: a table
export const Fx = {
  SMALL_BALL: 11, FIREBALL: 12, AURA: 13, HEAL: 14, REVIVAL: 15, ICE_BALL: 16,
  HIT: 21, SLASH: 22, FIRE: 23, FROST: 24, THUNDER: 25, CAST: 26,
  SHIELD: 31, POISON: 32, BURNING: 33, STUN: 34,
  NEW_STAR: 41, STAR: 42, STAR_ATTACK: 43,
};

/** Heights on a figure, from its feet. */
const [CHEST, HEAD] = [-65, -128];
const flies = { ballType: 1, ballSpeed: 1 };

/**
 * The closing `map` puts the default scale before the row, so a row's own scale wins: SMALL_BALL
 * keeps '0.6', FIREBALL gets '1'.
 */
export const effectRows: SourceRow<'EFFECTSHOWRESOURCE'>[] = [
  { id: Fx.SMALL_BALL, resPath: 'ball', ...flies, scale: '0.6' },
  { id: Fx.FIREBALL, resPath: 'ball', ...flies },
  { id: Fx.ICE_BALL, resPath: 'ice_ball', ...flies },
  { id: Fx.AURA, resPath: 'aura' },
  { id: Fx.HEAL, resPath: 'heal' },
  { id: Fx.REVIVAL, resPath: 'revival' },
  { id: Fx.HIT, resPath: 'hit', pivotY: CHEST },
  { id: Fx.SLASH, resPath: 'slash', pivotY: CHEST },
  { id: Fx.FIRE, resPath: 'fire', pivotY: CHEST },
  { id: Fx.FROST, resPath: 'frost', pivotY: CHEST },
  { id: Fx.THUNDER, resPath: 'thunder', pivotY: CHEST },
  { id: Fx.CAST, resPath: 'cast', pivotY: CHEST },
  { id: Fx.SHIELD, resPath: 'shield', pivotY: CHEST },
  { id: Fx.POISON, resPath: 'poison', pivotY: CHEST },
  { id: Fx.BURNING, resPath: 'burning', pivotY: CHEST },
  { id: Fx.STUN, resPath: 'stun', pivotY: HEAD },
  { id: Fx.NEW_STAR, resPath: 'hit', scale: '0.5', pivotY: -100 },
  { id: Fx.STAR, resPath: 'orb' },
  { id: Fx.STAR_ATTACK, resPath: 'slash', pivotX: 150, pivotY: CHEST },
].map((row) => ({ scale: '1', ...row }));
