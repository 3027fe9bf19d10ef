/*
 * Takes the server's messages about the player and stores what they bring: money, level,
 * experience and battle score in the `playerInfo` of `UserObj`, other details in `PlayerModel`.
 * Messages about his name, picture and martial soul go through `PlayerControl`, which keeps state
 * of its own. Apart from the purse handler, which also words a notice and works out a gold total,
 * little is computed here.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { long } from 'com/common/connect/utils/long';
import { MallControl } from 'com/game/mall/control/MallControl';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { PlayerControl } from 'com/game/player/control/PlayerControl';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { Lan } from 'com/lan/Lan';
import type { SM_CashCoinInfo } from 'com/zkProtocol/cashcoinmall';
import type { SM_DeZarInfo } from 'com/zkProtocol/dezar';
import type {
  SM_BattleScore_Update,
  SM_CurrentGameType,
  SM_LoadPlayer,
  SM_PlayerBreakLevel,
  SM_PlayerIpInfo,
  SM_PlayerLevelup,
  SM_PlayerUpgrade,
} from 'com/zkProtocol/player';
import type { SM_Purse } from 'com/zkProtocol/purse';
import type { SM_HeadAuditInfo, SM_UpdateHeadAndName } from 'com/zkProtocol/wxheadandname';

/**
 * The numbers are the purse types as the server sends them. `goldChange` carries a difference to
 * apply to `gold`, not a total.
 */
const currencies = { gold: 1, coin: 2, contribution: 6, goldChange: 26, cashCoin: 10012 };
/** Changes for this reason are shown elsewhere. */
const quietReason = 14006;

/**
 * `value` is the new total of a currency and `changeValue` the size of the step, whose direction
 * is in `isAdd`.
 */
export class ResCoinGoldUpdateMessageHandler extends BaseHandler<SM_Purse> {
  override action() {
    const { type, value, changeValue, isAdd } = this.message;
    const { playerInfo } = UserObj.ins;
    playerInfo.changeValue = changeValue;
    this.showChange();
    if (playerInfo.IsCurrency(type)) playerInfo.setCoinValue(type, value);
    if (type === currencies.contribution) playerInfo.contribution = value;
    // Here the total is worked out from the gold held so far: with 500 gold, a change of 30 and
    // `isAdd` false, 470 is stored. The result depends on the old amount, so handling the same
    // message twice would count the change twice.
    if (type === currencies.goldChange) {
      const change = changeValue.toNumber();
      playerInfo.setCoinValue(currencies.gold, playerInfo.gold + (isAdd ? change : -change));
    }
    // Comes last, so that the list is updated with the new amounts already stored.
    MallControl.ins.updateList();
  }

  private showChange() {
    const { type, changeValue, isAdd, needNotify, reasonId } = this.message;
    // Silent unless the server asks for a notice, and silent for a change of zero.
    if (!needNotify || changeValue.toNumber() <= 0 || reasonId === quietReason) return;
    const notices = NoticeControl.ins;
    if (type === currencies.coin) notices.noticeConfig(10001, [counted(changeValue, Lan.getLan(10569))]);
    else if (type !== currencies.gold) return;
    else if (isAdd) notices.noticeConfig(10001, [counted(changeValue, Lan.getLan(10657))]);
    else notices.noticeConfig(1000099, [String(changeValue)]);
  }
}

/** Latin letters would run into the number. */
function counted(count: long, name: string): string {
  // Gives "5 Gold" for a name in Latin letters, but "5金币" for one in Chinese. Only the first
  // character of the name decides.
  return /^\p{Script=Latin}/u.test(name) ? `${count} ${name}` : `${count}${name}`;
}

export class SM_CashCoinInfoHandler extends BaseHandler<SM_CashCoinInfo> {
  override action() {
    // `setCoinValue` gets a number here, hence the conversion.
    UserObj.ins.playerInfo.setCoinValue(currencies.cashCoin, Number(this.message.cashCoinNum));
  }
}

export class ResLevelUpdateHandler extends BaseHandler<SM_PlayerUpgrade> {
  override action() {
    const { playerInfo } = UserObj.ins;
    playerInfo.exp = this.message.exp;
    playerInfo.level = this.message.level;
  }
}

/** The experience comes with the level. */
export class ResExpUpdateHandler extends BaseHandler {}

export class SM_BattleScore_UpdateHandler extends BaseHandler<SM_BattleScore_Update> {
  override action() {
    UserObj.ins.playerInfo.fightPower = this.message.newBattleScore;
  }
}

export class SM_CurrentGameTypeHandler extends BaseHandler<SM_CurrentGameType> {
  override action() {
    PlayerModel.ins.setCurGameType(this.message.gameType);
  }
}

export class SM_PlayerIpInfoHandler extends BaseHandler<SM_PlayerIpInfo> {
  override action() {
    PlayerModel.ins.setIpLocation(this.message.ipLocation);
  }
}

export class SM_HeadAuditInfoHandler extends BaseHandler<SM_HeadAuditInfo> {
  override action() {
    console.log('HeadAndName:', this.message);
    PlayerControl.ins.updateHeadAuditInfo(this.message);
  }
}

export class SM_UpdateHeadAndNameHandler extends BaseHandler<SM_UpdateHeadAndName> {
  override action() {
    console.log('HeadAndName:', this.message);
    PlayerControl.ins.updateWxUserInfoSuccess(this.message);
  }
}

/**
 * The three messages share the field `playerVO`, so one action serves them all; the two classes
 * below inherit it unchanged. Listeners of `PlayerModel` can't tell which message came.
 */
export class SM_LoadPlayerHandler extends BaseHandler<SM_LoadPlayer | SM_PlayerLevelup | SM_PlayerBreakLevel> {
  override action() {
    PlayerModel.ins.setInfoData(this.message.playerVO);
  }
}
export class SM_PlayerLevelupHandler extends SM_LoadPlayerHandler {}
export class SM_PlayerBreakLevelHandler extends SM_LoadPlayerHandler {}

/**
 * Besides storing the martial soul, `updateDezar` forgets the choice still waiting for an answer,
 * so that a reconnect doesn't send it again.
 */
export class SM_DeZarInfoHandler extends BaseHandler<SM_DeZarInfo> {
  override action() {
    PlayerControl.ins.updateDezar(this.message.type);
  }
}
