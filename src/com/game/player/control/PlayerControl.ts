import { App, GameLogin } from 'app';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { PlayerProtocol } from 'com/game/player/protocol/PlayerProtocol';
import { Lan } from 'com/lan/Lan';
import { ToolKit } from 'com/utils/ToolKit';
import type { SM_HeadAuditInfo, SM_UpdateHeadAndName } from 'com/zkProtocol/wxheadandname';
import { LocalStorage, single } from 'engine';

/** The answer of the WeChat host when the player shares his profile. */
interface HostProfile {
  userInfo: { nickName: string; avatarUrl: string };
}
interface ProfileHost {
  getUserProfile?(request: { desc: string; success(profile: HostProfile): void; fail(): void }): void;
}

/** The player's martial soul, and his name and picture from the host. */
export class PlayerControl {
  /** The player has changed his martial soul in the scene; from then on the server's answers are shown. */
  static isNotice = false;

  static get ins() {
    return single(PlayerControl);
  }

  readonly protocol = new PlayerProtocol();
  /** When the player may change his picture again. */
  smHeadAuditInfo: SM_HeadAuditInfo | null = null;
  /** The martial soul that a new player chose, until the server has taken it. */
  private unconfirmedDezar: number | null = null;

  constructor() {
    GameLogin.ins.on('select_dezar', this, this.onUpdateSelect);
  }

  /** The launcher shows a martial soul for a new player to choose. */
  onUpdateSelect(id: number) {
    if (!this.hasOutgrownChoice) PlayerModel.ins.setDezar(id);
  }

  /** The choice in the launcher counts at the first level only. */
  private get hasOutgrownChoice(): boolean {
    return UserObj.ins.playerInfo.level > 1;
  }

  /** Sends the martial soul that a new player chose in the launcher, once. */
  createRoleDezar() {
    const { dezarId } = GameLogin.ins;
    if (!dezarId || dezarId < 0 || this.hasOutgrownChoice) return;
    this.protocol.tocSelectDeZar(dezarId);
    PlayerModel.ins.setDezar(dezarId);
    this.unconfirmedDezar = dezarId;
    GameLogin.ins.dezarId = null;
  }

  /** The choice may have been lost with the old link. */
  onReconnect() {
    if (this.unconfirmedDezar) this.protocol.tocSelectDeZar(this.unconfirmedDezar);
  }

  /** The server tells the player's martial soul. */
  updateDezar(id: number) {
    this.unconfirmedDezar = null;
    PlayerModel.ins.setDezar(id);
    if (PlayerControl.isNotice) NoticeControl.ins.noticeConfig(2000301);
  }

  tocRoleDezar(id: number) {
    PlayerControl.isNotice = true;
    this.protocol.tocSelectDeZar(id);
  }

  /** The icon of a martial soul. */
  getDezarIcon(id: number): string {
    return `art/res/createRole/settingDezarIcon${id}.png`;
  }

  /** Asks the WeChat host for the player's name and picture. */
  getWxUserInfo() {
    const pause = this.profilePause();
    if (pause) {
      NoticeControl.ins.addToGeneral(pause);
      return;
    }
    const { wx } = globalThis as { wx?: ProfileHost };
    wx?.getUserProfile?.({
      desc: Lan.getLan(13539),
      success: (profile) => {
        console.log('用户同意');
        LocalStorage.setItem('getUserProfile', '1');
        this.wxHeadReview(profile);
      },
      fail: () => console.log('用户拒绝'),
    });
  }

  /** Why the player has to wait before he changes his picture. */
  private profilePause(): string | null {
    const { cdType, cdEndTime } = this.smHeadAuditInfo ?? {};
    if (!cdEndTime || ToolKit.getServerTimeMS() >= cdEndTime.toNumber()) return null;
    if (cdType === 1) return Lan.getLan(141280252);
    if (cdType !== 2) return null;
    const { year, month, day, hour, minute } = ToolKit.getServerDateByTimeMS(cdEndTime.toNumber());
    return Lan.getLan(141280253, [year, month, day, hour, minute]);
  }

  wxHeadReview({ userInfo }: HostProfile) {
    App.UserProfile = userInfo;
    this.protocol.reqUpdateHeadAndName(userInfo.nickName, userInfo.avatarUrl);
  }

  updateWxUserInfoSuccess(message: SM_UpdateHeadAndName | null) {
    if (!message) return;
    const { nickName, headUrl } = message;
    const user = UserObj.ins;
    user.playerInfo.nickName = nickName;
    user.playerInfo.headUrl = headUrl;
    user.headUrl = headUrl;
    PlayerModel.ins.event('WX_USER_INFO_REQ_SUC');
  }

  updateHeadAuditInfo(message: SM_HeadAuditInfo) {
    this.smHeadAuditInfo = message;
  }
}
