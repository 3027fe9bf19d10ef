/*
 * Declares the rewards for inviting friends, 100 diamonds for one and 500 for three, and the words
 * of the letter that brings them.
 */
import { content, diamonds, ownIds, say } from '../../content/declare';

export const INVITE_FUNCTION = 31203;
const id = ownIds(INVITE_FUNCTION);

/**
 * These offsets are used for rewards as well, but here they name notices.
 */
export const letter = { title: id(1), text: id(2) };
/** [friends, diamonds] */
const steps = [
  [1, 100],
  [3, 500],
];

export default content({
  tables: {
    INVITEFRIENDRESOURCE: steps.map(([inviteNum], i) => ({
      id: i + 1,
      sort: i + 1,
      inviteNum,
      rewardId: id(i + 1),
      targetText: say(`邀请${inviteNum}位好友`, inviteNum === 1 ? 'Invite a friend' : `Invite ${inviteNum} friends`),
    })),
    REWARDRESOURCE: steps.map(([, count], i) => ({ id: id(i + 1), rewardDefs: [diamonds(count)] })),
  },
  notices: {
    [letter.title]: say('邀请有礼', 'Thanks for inviting'),
    [letter.text]: say('你的好友加入了游戏，这是给你的谢礼。', 'Your friends have joined the game. This is for you.'),
  },
});
