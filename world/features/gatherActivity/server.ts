/*
 * Runs a welfare event in which a player draws diamonds once a day for each of two teams and
 * claims one reward for joining. Both claims check and mark the state first, then pay through
 * payDiamonds, which also sends the new state to the client. The teams are put together from
 * made-up players when the message is built and are not stored. Telling the feature also sends an
 * empty recall message and a pop-up entry for the guest event.
 */
import { SM_FriendRecallInfo } from 'com/zkProtocol/friendrecall';
import {
  CM_MassWelfareDraw,
  CM_MassWelfareJoinReward,
  MassTeamMemberVO,
  MassTeamVO,
  SM_MassWelfareInfo,
} from 'com/zkProtocol/masswelfare';
import { PopUpMessageVo } from 'com/zkProtocol/player';
import { SM_PopUpCPMessage } from 'com/zkProtocol/popup';
import { diamonds } from '../../content/declare';
import { DAY, dayStart } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { refusals } from '../activities/content';
import { readGoods } from '../bag/goods';
import { reward } from '../bag/server';
import { isOpen } from '../functions/server';
import { looksOf } from '../profile/looks';
import { GUEST_EVENT, HUB, PARTNER_EVENT, RECALL, WELFARE } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** The teams with which the player has drawn today. */
    massWelfare: { drawn: number[]; hasJoinReward: boolean };
  }
}

/**
 * These are the request's types and also what is kept in drawn.
 */
const [OWN_TEAM, JOINED_TEAM] = [1, 2];
const MOST_DRAWN_DIAMONDS = 30;
const JOIN_DIAMONDS = 50;

export default feature({
  functions: [HUB, WELFARE, RECALL, PARTNER_EVENT, GUEST_EVENT],
  fresh: () => ({ massWelfare: { drawn: [], hasJoinReward: false } }),
  midnight(_, { massWelfare }) {
    // The join reward is not reset, so it can be claimed once and not daily.
    massWelfare.drawn = [];
  },
  tell(player) {
    // The entry runs out at the end of the current day.
    const endTime = toLong(dayStart(player.game.now) + DAY);
    const entry = make(PopUpMessageVo, {
      type: 1,
      buttonId: String(GUEST_EVENT),
      // A page of the world's own stands for that of a guest.
      url: 'gallery',
      endTime,
    });
    sendWelfare(player);
    // Nobody here is away for long, so there is nobody to call back.
    player.send(SM_FriendRecallInfo);
    player.send(SM_PopUpCPMessage, { messageVos: [entry] });
  },
  answers: [on(CM_MassWelfareDraw, draw), on(CM_MassWelfareJoinReward, (_, player) => claimJoinReward(player))],
});

function draw({ type }: CM_MassWelfareDraw, player: Player) {
  const { drawn } = player.state.massWelfare;
  // An unknown type is refused here, so drawn can hold nothing but the two team numbers.
  need(isOpen(player, WELFARE) && (type === OWN_TEAM || type === JOINED_TEAM));
  need(!drawn.includes(type), refusals.noDrawsLeft);
  // Marked before the payment, because payDiamonds sends the state and the client must see this
  // draw as used.
  drawn.push(type);
  // Gives 1 to 30 diamonds: a random 0.5 makes 1 + 15 = 16.
  payDiamonds(player, 1 + Math.floor(player.game.random() * MOST_DRAWN_DIAMONDS));
}

function claimJoinReward(player: Player) {
  const { massWelfare } = player.state;
  need(isOpen(player, WELFARE) && !massWelfare.hasJoinReward, refusals.nothingToClaim);
  // Set first for the same reason as in draw: the message sent with the payment carries this flag.
  massWelfare.hasJoinReward = true;
  payDiamonds(player, JOIN_DIAMONDS);
}

function payDiamonds(player: Player, count: number) {
  reward(player, readGoods([diamonds(count)]));
  sendWelfare(player);
}

function sendWelfare(player: Player) {
  const { drawn, hasJoinReward } = player.state.massWelfare;
  const [first, second, third] = player.game.players.madeUp;
  // Draw times are 1 until that team's draw is used, then 0. The player leads his own team of
  // three and is the single member of the third made-up player's team.
  player.send(SM_MassWelfareInfo, {
    selfDrawTime: Number(!drawn.includes(OWN_TEAM)),
    joinDrawTime: Number(!drawn.includes(JOINED_TEAM)),
    myTeamVO: teamOf(player, first, second),
    joinTeamVO: teamOf(third, player),
    joinRewardStatus: hasJoinReward,
  });
}

function teamOf(...players: Player[]): MassTeamVO {
  // The first player given becomes the leader, and his id serves as the team's id, so at least one
  // is needed.
  const [leader, ...members] = players.map((player) => {
    const { playerId, name, dezarType, headDisguise, rebirthLv } = looksOf(player);
    // Two fields are spelled differently in looks and in this message, so they are renamed by
    // hand; spreading looks would miss them.
    return make(MassTeamMemberVO, { playerId, name, headDisguise, deZarType: dezarType, rebirthLevel: rebirthLv });
  });
  return make(MassTeamVO, { teamId: leader.playerId, leader, members });
}
