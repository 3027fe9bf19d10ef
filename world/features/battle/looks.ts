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

const nameRows = (names: Record<number, string>, type: number) =>
  Object.keys(names).map((id) => ({ id: Number(id), type, displayType: type, imgName: `name_${id}` }));

export const flyNameRows: SourceRow<'BATTLEFLYNUMBERRESOURCE'>[] = [
  ...nameRows(skillNames, 2),
  ...nameRows({ ...boonNames, ...baneNames }, 1),
];

/** Heights on a figure, from its feet. */
const [CHEST, HEAD] = [-65, -128];
const flies = { ballType: 1, ballSpeed: 1 };

export const effectRows: SourceRow<'EFFECTSHOWRESOURCE'>[] = [
  { id: 11, resPath: 'ball', ...flies, scale: '0.6' },
  { id: 12, resPath: 'ball', ...flies },
  { id: 16, resPath: 'ice_ball', ...flies },
  { id: 13, resPath: 'aura' },
  { id: 14, resPath: 'heal' },
  { id: 15, resPath: 'revival' },
  { id: 21, resPath: 'hit', pivotY: CHEST },
  { id: 22, resPath: 'slash', pivotY: CHEST },
  { id: 23, resPath: 'fire', pivotY: CHEST },
  { id: 24, resPath: 'frost', pivotY: CHEST },
  { id: 25, resPath: 'thunder', pivotY: HEAD },
  { id: 26, resPath: 'cast', pivotY: CHEST },
  { id: 31, resPath: 'shield', pivotY: CHEST },
  { id: 32, resPath: 'poison', pivotY: CHEST },
  { id: 33, resPath: 'burning', pivotY: CHEST },
  { id: 34, resPath: 'stun', pivotY: HEAD },
  // A ring around a unit: how it grows, what circles, and its attack.
  { id: 41, resPath: 'hit', scale: '0.5', pivotY: -100 },
  { id: 42, resPath: 'orb' },
  { id: 43, resPath: 'slash', pivotX: 150, pivotY: CHEST },
].map((row) => ({ scale: '1', ...row }));
