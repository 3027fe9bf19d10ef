/*
 * Keeps a set of bones for each battle position and lets the player raise them one by one, level a
 * whole position or reset bones for their price. Prices, scores and attributes all come from the
 * table rows of the present steps, found by rowOf. Scores and attributes are summed from the
 * state, so they are sent after the bones have changed. Scores cover all positions, but attributes
 * only those where a guard stands.
 */
import { BONES_FUNCTION, BoneUpType, EXTRA_BONE, ORDINARY_BONES } from 'com/game/boneEquip/constants';
import { POSITIONS } from 'com/game/guard/constants';
import {
  BoneVo,
  CM_BoneOneKeyReset,
  CM_BoneOneKeyUpLevel,
  CM_BoneReset,
  CM_BoneUp,
  SM_BoneInfo,
  SM_BoneReset,
  SM_BoneScore,
  SM_BoneSingleInfo,
  SM_BoneUp,
} from 'com/zkProtocol/bone';
import { feature, on } from '../../game/feature';
import { make } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { type Goods, itemOf, items, readGoods } from '../bag/goods';
import { canPay, give, pay, reward } from '../bag/server';
import { readAttributes } from '../growth/attributes';
import { sendAttributes } from '../growth/server';
import { guardOn } from '../guard/guards';
import { BONE_AMBER, BONE_MEAL, BONE_STAR, most, stepId } from './content';

type Growth = keyof typeof most;
type Bone = { boneId: number } & Record<Growth, number>;

declare module '../../game/feature' {
  interface PlayerState {
    /** All seven of each battle position. */
    bones: Record<number, Bone[]>;
  }
}

/**
 * Stars begin at 1 because the star table has no row 0. Its first row gives no attributes.
 */
const FIRST = { level: 0, quality: 0, star: 1 };
/**
 * Activating and refining both raise the quality. Activating is the step from 0 to 1, and raise
 * tells the two apart.
 */
const growths: Record<number, Growth> = {
  [BoneUpType.ACTIVATE]: 'quality',
  [BoneUpType.LEVEL]: 'level',
  [BoneUpType.REFINE]: 'quality',
  [BoneUpType.STAR]: 'star',
};
/**
 * Enough to bring one bone to level 5 (2 + 4 + 6 + 8 + 10 = 30) and to quality 2 (1 + 2 = 3), and
 * to give the extra one its second star.
 */
const START_GIFT = [items(BONE_MEAL, 30), items(BONE_AMBER, 3), items(BONE_STAR, 1)];

export default feature({
  functions: [BONES_FUNCTION],
  after: ['guard'],
  fresh() {
    // Called once for each position, so that each has bone objects of its own. With shared ones, a
    // raise would show on all positions.
    const set = () => [...ORDINARY_BONES, EXTRA_BONE].map((boneId) => ({ boneId, ...FIRST }));
    return { bones: Object.fromEntries(POSITIONS.map((position) => [position, set()])) };
  },
  begin: (player) => give(player, START_GIFT),
  tell(player) {
    player.send(SM_BoneInfo, { boneInfoMap: boneInfoOf(player) });
    sendScores(player);
  },
  answers: [
    on(CM_BoneUp, raise),
    on(CM_BoneReset, reset),
    on(CM_BoneOneKeyUpLevel, levelAll),
    on(CM_BoneOneKeyReset, resetAll),
  ],
  shows: (player) => ({ boneInfoMap: boneInfoOf(player) }),
  attributes(player) {
    const rows = POSITIONS.flatMap((position) => (guardOn(player, position) ? rowsOf(player, position) : []));
    return readAttributes(
      player.game.tables,
      rows.flatMap(({ generalAttrs = [] }) => generalAttrs),
    );
  },
});

/** Bones that are not active are left out, but for the extra one. */
function boneInfoOf({ state }: Player): Map<number, BoneVo[]> {
  // The quality of the extra bone stays 0, so the first test alone would hide it.
  const isListed = ({ boneId, quality }: Bone) => quality > 0 || boneId === EXTRA_BONE;
  return new Map(POSITIONS.map((position) => [position, state.bones[position].filter(isListed).map(toVo)]));
}

function raise({ guardIndex, upType, boneId }: CM_BoneUp, player: Player) {
  const bone = find(player, guardIndex, boneId);
  const growth = need(growths[upType]);
  // growthsOf keeps stars to the extra bone, and level and quality to the others.
  need(growthsOf(bone).includes(growth) && bone[growth] < most[growth]);
  // A bone at quality 0 can only be activated, and one above it can only be levelled or refined.
  need(growth === 'star' || (upType === BoneUpType.ACTIVATE) === (bone.quality === 0));
  // Must come before the increase, since the price of the next step is in the row of the present
  // one.
  pay(player, priceOf(player, bone, growth));
  bone[growth]++;
  player.send(SM_BoneUp, { guardIndex, upType, boneVo: toVo(bone) });
  sendGains(player);
}

/** Raises the lowest bone for as long as that can be paid. */
function levelAll({ guardIndex }: CM_BoneOneKeyUpLevel, player: Player) {
  const bones = need(player.state.bones[guardIndex]);
  // The filter makes a new array, so sorting it leaves the order in the state alone. Among equal
  // levels the bone that comes first in the set is raised first.
  const lowest = (): Bone | undefined =>
    bones.filter(({ quality, level }) => quality > 0 && level < most.level).sort((a, b) => a.level - b.level)[0];
  let bone: Bone | undefined = need(lowest());
  do {
    // Only the later rounds are tested with canPay, so running out of material after some levels
    // simply ends the loop.
    pay(player, priceOf(player, bone, 'level'));
    bone.level++;
    bone = lowest();
  } while (bone && canPay(player, priceOf(player, bone, 'level')));
  sendPosition(player, guardIndex);
}

function reset({ guardIndex, resetType, boneId }: CM_BoneReset, player: Player) {
  const bone = find(player, guardIndex, boneId);
  refund(player, [bone]);
  player.send(SM_BoneReset, { guardIndex, resetType, boneVo: toVo(bone) });
  sendGains(player);
}

function resetAll({ guardIndex }: CM_BoneOneKeyReset, player: Player) {
  refund(player, need(player.state.bones[guardIndex]));
  sendPosition(player, guardIndex);
}

/** Takes the bones back to their start, and returns the price of each step. */
function refund(player: Player, bones: readonly Bone[]) {
  const sums = new Map<number, number>();
  for (const bone of bones) {
    for (const growth of growthsOf(bone)) {
      while (bone[growth] > FIRST[growth]) {
        // The step goes down before the price is read, because a row holds the price of the step
        // after it. From level 3 the rows 2, 1 and 0 return 6 + 4 + 2 = 12.
        bone[growth]--;
        const [price] = priceOf(player, bone, growth);
        sums.set(itemOf(price), (sums.get(itemOf(price)) ?? 0) + price.count);
      }
    }
  }
  // An empty map means that all the bones were at their start already, so nothing has been changed
  // when this refuses.
  need(sums.size > 0);
  reward(
    player,
    [...sums].map(([id, count]) => items(id, count)),
  );
}

function find({ state }: Player, position: number, boneId: number): Bone {
  return need(state.bones[position]?.find((bone) => bone.boneId === boneId));
}

function growthsOf({ boneId }: Bone): Growth[] {
  return boneId === EXTRA_BONE ? ['star'] : ['quality', 'level'];
}

function rowOf({ game: { tables } }: Player, bone: Bone, growth: Growth) {
  // Stars belong to a single bone, so the star alone is the row id.
  if (growth === 'star') return need(tables.row('BONESTARRESOURCE', bone.star));
  const table = growth === 'level' ? 'BONELEVELRESOURCE' : 'BONEREFINERESOURCE';
  return need(tables.row(table, stepId(bone.boneId, bone[growth])));
}

function rowsOf(player: Player, position: number) {
  return player.state.bones[position].flatMap((bone) => growthsOf(bone).map((growth) => rowOf(player, bone, growth)));
}

function priceOf(player: Player, bone: Bone, growth: Growth): Goods[] {
  return readGoods(rowOf(player, bone, growth).consume);
}

function sendPosition(player: Player, guardIndex: number) {
  // A bone that a reset has taken back to quality 0 is missing from this list.
  player.send(SM_BoneSingleInfo, { guardIndex, boneVoList: boneInfoOf(player).get(guardIndex) });
  sendGains(player);
}

function sendGains(player: Player) {
  sendScores(player);
  sendAttributes(player);
}

function sendScores(player: Player) {
  const scoreOn = (position: number) => rowsOf(player, position).reduce((total, { score = 0 }) => total + score, 0);
  player.send(SM_BoneScore, { scoreMap: new Map(POSITIONS.map((position) => [position, scoreOn(position)])) });
}

function toVo(bone: Bone): BoneVo {
  return make(BoneVo, bone);
}
