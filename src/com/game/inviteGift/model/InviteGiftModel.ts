import type { INVITEFRIENDRESOURCE } from 'ResourceSystem/csv';
import { rowsOf } from 'ResourceSystem/data/rows';
import { PlatformAliPay, PlatformTT, PlatformWechat } from 'app';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import type { SM_InviteGiftInfo, SM_ShareCode } from 'com/zkProtocol/invitegift';
import { Browser, EventDispatcher, single } from 'engine';

export const InviteState = { CLAIMABLE: 1, UNREACHED: 2, TAKEN: 3 } as const;

/** The friends who came by the player's invitation, and the rewards for them. */
export class InviteGiftModel extends EventDispatcher<'INVITE_GIFT_INFO'> {
  static get ins() {
    return single(InviteGiftModel);
  }

  shareCode = '';
  inviteGiftMsg: SM_InviteGiftInfo | null = null;

  get rows(): INVITEFRIENDRESOURCE[] {
    return rowsOf(CfgManager.getConfigMap('INVITEFRIENDRESOURCE'));
  }

  /** The code comes when the player has asked to share, so it is shared at once. */
  updateShareCode({ code }: SM_ShareCode) {
    this.shareCode = code;
    this.event('INVITE_GIFT_INFO');
    const query = `shareCode=${code}`;
    if (Browser.onAlipayMiniGame) PlatformAliPay.ins.aliShare(query);
    else if (Browser.ttMiniGame) PlatformTT.ins.ttShare(query);
    else if (Browser.onQQMiniGame) PlatformWechat.ins.qqShare(query);
    else PlatformWechat.ins.wxShare(query);
  }

  updateInviteGiftInfo(info: SM_InviteGiftInfo) {
    this.inviteGiftMsg = info;
    BadgeMgr.ins.updateBadgeState(BadgeEnum.INVITE_GIFT_REWARD);
    this.event('INVITE_GIFT_INFO');
  }

  getNum(): number {
    return this.inviteGiftMsg?.inviteNum ?? 0;
  }
  isFinish(rowId: number): boolean {
    return this.inviteGiftMsg?.rewards.includes(rowId) ?? false;
  }
  getTaskState({ id, inviteNum }: INVITEFRIENDRESOURCE): number {
    if (this.isFinish(id)) return InviteState.TAKEN;
    return this.inviteGiftMsg && this.getNum() >= inviteNum ? InviteState.CLAIMABLE : InviteState.UNREACHED;
  }
  checkRewardRed(): boolean {
    return this.inviteGiftMsg !== null && this.rows.some((row) => this.getTaskState(row) === InviteState.CLAIMABLE);
  }
}
