/*
 * Counts the friends a player has invited and mails the rewards. The share code is the player's
 * own id as text, and a player who enters the code of another raises that host's count by one.
 * Reaching a step does not pay at once: the letter goes out when the host next enters.
 */
import { CM_CheckShareCode, CM_ShareCode, SM_InviteGiftInfo, SM_ShareCode } from 'com/zkProtocol/invitegift';
import { feature, on } from '../../game/feature';
import type { Player } from '../../game/Player';
import { readGoods } from '../bag/goods';
import { sendMail } from '../mail/server';
import { INVITE_FUNCTION, letter } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /**
     * The first two fields belong to a player as host, the last to the same player as guest.
     */
    invitations: { friends: number; rewarded: number[]; wasInvited: boolean };
  }
}

export default feature({
  functions: [INVITE_FUNCTION],
  after: ['mail'],
  fresh: () => ({ invitations: { friends: 0, rewarded: [], wasInvited: false } }),
  tell(player, _, occasion) {
    // There is no request to claim them.
    if (occasion === 'entry') mailRewards(player);
    // Comes after the mail, so the list already has the steps that were just rewarded.
    sendInfo(player);
  },
  answers: [
    on(CM_ShareCode, ({ type }, player) => player.send(SM_ShareCode, { type, code: String(player.state.id) })),
    on(CM_CheckShareCode, ({ code }, player) => {
      const { invitations } = player.state;
      const host = player.game.players.byId(Number(code));
      // An unknown code, the player's own code and a second code are all dropped without an
      // answer.
      if (!host || host === player || invitations.wasInvited) return;
      invitations.wasInvited = true;
      countFriend(host);
    }),
  ],
  commands: { invite: { takes: '', help: 'counts a friend who came by invitation', run: countFriend } },
});

function countFriend(host: Player) {
  host.state.invitations.friends++;
  sendInfo(host);
}

/**
 * Goes through all the steps, so those reached since the last entry are paid together: a host with
 * 3 friends and no rewards yet gets two letters.
 */
function mailRewards(player: Player) {
  const { tables } = player.game;
  const { friends, rewarded } = player.state.invitations;
  for (const { id = 0, inviteNum = 0, rewardId = 0 } of tables.rows('INVITEFRIENDRESOURCE')) {
    if (friends < inviteNum || rewarded.includes(id)) continue;
    // Marks the step, so the next entry passes over it.
    rewarded.push(id);
    sendMail(player, { ...letter, rewards: readGoods(tables.row('REWARDRESOURCE', rewardId)?.rewardDefs) });
  }
}

function sendInfo(player: Player) {
  const { friends, rewarded } = player.state.invitations;
  player.send(SM_InviteGiftInfo, { inviteNum: friends, rewards: rewarded });
}
