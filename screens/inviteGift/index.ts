/*
 * Describes a board that turns each row of the invite model into a line with its rewards and its
 * progress towards the needed number of friends. It is tied to INVITE_GIFT_INFO and keeps no state
 * of its own; its one button asks for a share code.
 */
import { InviteGiftControl } from 'com/game/inviteGift/control/InviteGiftControl';
import { InviteGiftModel, InviteState } from 'com/game/inviteGift/model/InviteGiftModel';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { board, type Screens, say } from '../kit';

const INVITATION = 1;

const InviteGiftPanel = board(({ watch }) => {
  const model = watch(InviteGiftModel.ins, 'INVITE_GIFT_INFO');
  // A state without an entry here yields undefined, so its row has no note.
  const states: Record<number, string> = {
    [InviteState.CLAIMABLE]: say('下次登录时邮寄', 'Mailed at your next login'),
    [InviteState.TAKEN]: say('已发放', 'Sent'),
  };
  return {
    title: say('邀请有礼', 'Invite friends'),
    rows: model.rows.map((row) => ({
      name: row.targetText,
      note: states[model.getTaskState(row)],
      progress: [model.getNum(), row.inviteNum],
      rewards: TableWordIndex.ins.getRewardDefsByRewardId(row.rewardId),
      dim: model.isFinish(row.id),
    })),
    pinned: [model.shareCode && { label: say('我的邀请码', 'My code'), value: model.shareCode }],
    buttons: [
      { label: say('邀请', 'Invite'), tap: () => InviteGiftControl.ins.protocol.RequestShareCode(INVITATION, '') },
    ],
  };
});

export default { 'sub.inviteGift.InviteGiftPanel': InviteGiftPanel } satisfies Screens;
