/*
 * Runs a weekly boss fight that an alliance shares. The boss has no record of its own: each
 * player's state holds the damage they dealt and the moment they gave their buff, and the boss's
 * health and the buff layers are added up from the present members whenever they are needed. A
 * settled fight raises the player's own counters and then sends fresh figures to the members who
 * are online. The tick ends layers that have run out, and the end of the closed phase resets the
 * season's counters.
 */
import * as wire from 'com/zkProtocol/alliancetraining';
import { ItemTipMesg } from 'com/zkProtocol/packet';
import { SECOND } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { goodsOfReward } from '../activities/score';
import { allianceOf, membersOf, needAlliance } from '../alliance/alliances';
import { itemOf, merged } from '../bag/goods';
import { reward, shownItems } from '../bag/server';
import { challenge } from '../battle/challenge';
import { Monster } from '../battle/content';
import { monsters, teamOf } from '../battle/teams';
import { NO_TRIES } from '../contests/content';
import { needSeason, WEEKLY } from '../contests/seasons';
import { phaseOf } from '../phases/server';
import { placeOf, ranking, toRankVo } from '../rank/server';
import { BOSS, BUFF_SECONDS, CHALLENGES, FIGHT_REWARD, MOST_LAYERS, TRAINING_DUNGEON } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** The boss's wounds and the buff are the sums of what the members have here. */
    training: { fights: number; damage: number; claimed: number[]; buffedAt: number; unclaimedFights: number };
  }
}

const HEALTH = 5_000_000;
const ATTACK_PER_LAYER = 0.05;
/**
 * A function rather than a constant, because claimAchievements pushes into `claimed`. One shared
 * array would mix the claims of all players.
 */
const newSeason = () => ({ fights: 0, damage: 0, claimed: [], buffedAt: 0 });

export default feature({
  isAlwaysTold: true,
  after: ['alliance'],
  fresh: () => ({ training: { ...newSeason(), unclaimedFights: 0 } }),
  madeUp({ state }, place) {
    state.training.damage = 2000 * place;
  },
  timetables: {
    training: {
      phases: WEEKLY,
      ended({ state }, name) {
        // newSeason has no `unclaimedFights`, so the old value survives the spread and rewards for
        // fights of the past season can still be claimed.
        if (name === 'closed') state.training = { ...state.training, ...newSeason() };
      },
    },
  },
  tick({ players }) {
    // endLayer puts `buffedAt` to zero, so the first test keeps a layer that has run out from
    // being ended again on the next tick.
    for (const player of players.real) if (player.state.training.buffedAt > 0 && !isBuffing(player)) endLayer(player);
  },
  tell: sendInfo,
  allianceChanged: sendInfo,
  answers: [
    on(wire.CM_AllianceTrainingInfo, (_, player) => sendInfo(player)),
    on(wire.CM_AllianceTrainingChallenge, (_, player) => fight(player)),
    on(wire.CM_AllianceTrainingAddBuff, (_, player) => addLayer(player)),
    on(wire.CM_AllianceTrainingChallengeReward, (_, player) => claimFights(player)),
    on(wire.CM_AllianceTrainingAchieveReward, (_, player) => claimAchievements(player)),
    on(wire.CM_AllianceTrainingRank, sendRanking),
  ],
});

function members(player: Player): Player[] {
  return membersOf(player.game, needAlliance(player));
}

function healthLeft(player: Player): number {
  // Damage is stored in full even when it exceeds what the boss had left, so the sum can pass
  // 5,000,000 and the result is held at zero. Whoever is no longer a member drops out of the sum,
  // and the boss regains that much.
  return Math.max(0, HEALTH - members(player).reduce((sum, { state }) => sum + state.training.damage, 0));
}

function isBuffing({ game, state }: Player): boolean {
  // The comparison is strict: exactly BUFF_SECONDS after its start a layer no longer counts.
  return state.training.buffedAt > game.now - BUFF_SECONDS * SECOND;
}

/** Each member's layer lasts by itself. */
function buffOf(player: Player) {
  const givers = members(player).filter(isBuffing);
  const buffMemberVoList = givers.map(({ state: { id, name, training } }) =>
    make(wire.AllianceTrainingBuffMemberVo, { playerId: toLong(id), name, addTime: toLong(training.buffedAt) }),
  );
  // The latest start among the givers. The leading 0 is the answer when nobody buffs, where
  // Math.max would otherwise give -Infinity.
  const startTime = toLong(Math.max(0, ...givers.map(({ state }) => state.training.buffedAt)));
  return { layer: Math.min(givers.length, MOST_LAYERS), startTime, buffMemberVoList };
}

function unclaimedGoods({ game, state }: Player) {
  return merged(Array.from({ length: state.training.unclaimedFights }, () => goodsOfReward(game, FIGHT_REWARD)).flat());
}

function sendInfo(player: Player) {
  // healthLeft and buffOf both go through needAlliance, so a player without an alliance has to
  // leave before them.
  if (!allianceOf(player)) return;
  const { fights, damage, claimed } = player.state.training;
  const { startOf } = phaseOf(player, 'training');
  const { layer, startTime, buffMemberVoList } = buffOf(player);
  player.send(wire.SM_AllianceTrainingInfo, {
    bossId: BOSS,
    maxHp: toLong(HEALTH),
    remainHp: toLong(healthLeft(player)),
    challengeTime: fights,
    totalDamage: toLong(damage),
    achieveRewards: claimed,
    canRewardItems: shownItems(unclaimedGoods(player)),
    buffLayer: layer,
    buffStartTime: startTime,
    buffMemberVoList,
    // The client counts a season as running only after its first instant.
    startTime: toLong(startOf('open') - SECOND),
    endTime: toLong(startOf('closed')),
  });
}

function fight(player: Player) {
  const { game, state } = player;
  need(healthLeft(player) > 0);
  needSeason(player, 'training');
  need(state.training.fights < CHALLENGES, NO_TRIES);
  const own = teamOf(player);
  // Each layer adds 5% of the attack: with three layers ATK is multiplied by 1 + 0.05 × 3 = 1.15.
  for (const { attributes } of own.fighters)
    if (attributes) attributes.ATK *= 1 + ATTACK_PER_LAYER * buffOf(player).layer;
  // Taken before the fight, so settle tells those who were members when it began.
  const fellows = members(player);
  challenge(player, {
    dungeonType: TRAINING_DUNGEON,
    own,
    enemy: monsters(game, [Monster.SLIME_KING], state.growth.level),
    settle({ damage }) {
      state.training.fights++;
      state.training.unclaimedFights++;
      state.training.damage += damage;
      const rewardItemList = goodsOfReward(game, FIGHT_REWARD).map((goods) =>
        make(ItemTipMesg, { itemModelId: itemOf(goods), num: goods.count }),
      );
      player.send(wire.SM_AllianceTrainingResult, { maxHp: toLong(HEALTH), damage: toLong(damage), rewardItemList });
      for (const member of fellows) if (member.isOnline) sendInfo(member);
    },
  });
}

function addLayer(player: Player) {
  const { game, state } = player;
  const { layer, buffMemberVoList } = buffOf(player);
  needSeason(player, 'training');
  // A player can give one layer at a time. `playerId` is a Long in the message and must become a
  // number before it can equal the id in the state.
  need(layer < MOST_LAYERS && !buffMemberVoList.some(({ playerId }) => playerId.toNumber() === state.id));
  state.training.buffedAt = game.now;
  tellBuff(player);
}

function endLayer(player: Player) {
  // Cleared before telling, so the members receive the buff without this layer. A player who has
  // left the alliance still loses the layer, but has nobody to tell.
  player.state.training.buffedAt = 0;
  if (allianceOf(player)) tellBuff(player);
}

function tellBuff(player: Player) {
  for (const member of members(player)) member.send(wire.SM_AllianceTrainingBuffInfo, buffOf(player));
}

function claimFights(player: Player) {
  needAlliance(player);
  need(player.state.training.unclaimedFights > 0);
  // unclaimedGoods reads the counter, so the goods must be worked out before it goes to zero.
  reward(player, unclaimedGoods(player));
  player.state.training.unclaimedFights = 0;
  sendInfo(player);
}

function claimAchievements(player: Player) {
  const { game, state } = player;
  const { damage, claimed } = state.training;
  const rows = game.tables.rows('ALLIANCECHALLENGEACHIEVERESOURCE');
  // The player's own damage counts here, not the alliance's. With 6000 damage, unclaimed rows at
  // 2000 and 5000 are both due and are paid together.
  const due = rows.filter((row) => Number(row.damage) <= damage && !claimed.includes(row.id ?? 0));
  needAlliance(player);
  need(due.length > 0);
  // `claimed` is the very array in the state, so this push is what records the claim.
  claimed.push(...due.map(({ id = 0 }) => id));
  reward(player, merged(due.flatMap(({ rewardId }) => goodsOfReward(game, rewardId))));
  sendInfo(player);
}

function sendRanking({ begin, end }: wire.CM_AllianceTrainingRank, player: Player) {
  const fellows = members(player);
  // `||` turns both the false of an outsider and a damage of 0 into undefined, so neither yields a
  // score.
  const places = ranking(player.game, (each) => (fellows.includes(each) && each.state.training.damage) || undefined);
  // Places count from 1 and `end` is included: 11 to 20 becomes slice(10, 20), which is ten
  // places.
  const rankList = places.slice(begin - 1, end).map(toRankVo);
  player.send(wire.SM_AllianceTrainingRank, { begin, end, rankList, ownerRank: toRankVo(placeOf(player, places)) });
}
