/*
 * Declares the bones, their items and materials, and the tables for raising them. Ordinary bones
 * have rows for level and quality, the extra one has rows for stars. A row holds the whole gain at
 * its step and also the price of the step after it, so a raise is paid from the row where the bone
 * stands.
 */
import { BONES_FUNCTION, EXTRA_BONE, ORDINARY_BONES } from 'com/game/boneEquip/constants';
import { attr, content, type Item, item, ownIds, say, upTo } from '../../content/declare';

const own = ownIds(BONES_FUNCTION);

/**
 * Bone items take own(boneId) from the same range, so no bone may have the id 1, 2 or 3.
 */
export const BONE_MEAL = own(1);
export const BONE_AMBER = own(2);
export const BONE_STAR = own(3);
/**
 * Rows are made up to and including these steps. The price in a top row is never paid, because the
 * server stops raising there.
 */
export const most = { level: 10, quality: 3, star: 3 };

/** The row of a level or of a refinement. */
export const stepId = (boneId: number, step: number) => 10_000 * boneId + step;

const bones = [
  [say('头骨', 'Skull'), 'ATK', 3],
  [say('脊骨', 'Spine'), 'MAXHP', 24],
  [say('左翼骨', 'Left Wing Bone'), 'ATK', 3],
  [say('右翼骨', 'Right Wing Bone'), 'DEFENSE', 2],
  [say('左腿骨', 'Left Leg Bone'), 'MAXHP', 24],
  [say('右腿骨', 'Right Leg Bone'), 'DEFENSE', 2],
  [say('龙角', 'Dragon Horn'), 'SPEED', 5],
] as const;
/**
 * Must keep the order of bones above, since the two lists are joined by index.
 */
const boneIds = [...ORDINARY_BONES, EXTRA_BONE];

/** A bone at step 0 gives nothing. */
function gain(boneId: number, times: number) {
  // Gives the total, not the increase: a bone worth 3 a step gives 12 at level 4. One step of
  // quality counts as three levels.
  const [, key, value] = bones[boneIds.indexOf(boneId)];
  return times > 0 ? [attr(key, value * times)] : [];
}

const boneItem = (name: string, i: number): Item => [
  name,
  boneIds[i] === EXTRA_BONE ? 'horn' : 'dragon_bone',
  3,
  say('让站在这个位置的守护更强。', 'Strengthens the guard who stands on its position.'),
];

/**
 * Step 0 needs rows too, as they hold the first price: 2 BONE_MEAL lead to level 1, and 4 more to
 * level 2.
 */
export default content({
  items: {
    ...Object.fromEntries(bones.map(([name], i) => [own(boneIds[i]), boneItem(name, i)])),
    [BONE_MEAL]: [say('龙骨粉', 'Bone Meal'), 'flask', 2, say('提升龙骨的等级。', 'Levels up a dragon bone.')],
    [BONE_AMBER]: [
      say('龙琥珀', 'Dragon Amber'),
      'crystal_gold',
      4,
      say('激活和精炼龙骨。', 'Activates and refines bones.'),
    ],
    [BONE_STAR]: [say('龙星', 'Dragon Star'), 'moon', 5, say('给龙角加一颗星。', 'Gives the dragon horn a star.')],
  },
  tables: {
    BONERESOURCE: boneIds.map((id, i) => ({ id, type: i + 1, itemId: own(id) })),
    BONELEVELRESOURCE: ORDINARY_BONES.flatMap((boneId) =>
      [0, ...upTo(most.level, Number)].map((level) => ({
        id: stepId(boneId, level),
        boneId,
        level,
        consume: [item(BONE_MEAL, 2 * (level + 1))],
        generalAttrs: gain(boneId, level),
        score: 10 * level,
      })),
    ),
    BONEREFINERESOURCE: ORDINARY_BONES.flatMap((boneId) =>
      [0, ...upTo(most.quality, Number)].map((quality) => ({
        id: stepId(boneId, quality),
        boneId,
        quality,
        realQuality: quality + 1,
        consume: [item(BONE_AMBER, quality + 1)],
        generalAttrs: gain(boneId, 3 * quality),
        score: 30 * quality,
      })),
    ),
    BONESTARRESOURCE: upTo(most.star, (star) => ({
      id: star,
      boneId: EXTRA_BONE,
      star,
      skillLevel: star - 1,
      consume: [item(BONE_STAR, star)],
      generalAttrs: gain(EXTRA_BONE, star - 1),
      score: 50 * (star - 1),
    })),
  },
  values: {
    201701: most.level,
    201702: most.quality,
    201703: most.star,
    201704: 3, // guards below this quality cannot use the horn's stars
    201705: [BONE_MEAL, BONE_AMBER], // materials, in two lists
    201706: [BONE_STAR],
    201707: BONE_MEAL,
  },
  texts: {
    13801: say('重置成功', 'Reset done'),
    13802: say('升级成功', 'Level up!'),
    14033: say('当前：', 'Now: '),
  },
});
