import type { SM_PanelFirstOpen } from 'com/zkProtocol/panelfirstopen';
import { Browser, EventDispatcher, LocalStorage, pending, single } from 'engine';

const qualityKey = 'qualitySetting';

export class SystemSettingModel extends EventDispatcher {
  static get ins() {
    return single(SystemSettingModel);
  }

  /** Of pictures: figures of level 3 are skeletons, those of 1 and 2 frame animations; 0 before the login. */
  qualityLevel = 0;

  /** Takes the quality that the player chose, or the best for his device. */
  InitSetting() {
    const stored = LocalStorage.getItem(qualityKey);
    if (stored) {
      this.qualityLevel = Number.parseInt(stored, 10);
      console.log(`读取缓存的画质：${this.qualityLevel}`);
    } else {
      const isPc = !Browser.isMobile;
      this.qualityLevel = !isPc && Browser.isIOS ? 2 : 3;
      console.log(`自动选择画质：${this.qualityLevel}, 是否ios:${Browser.isIOS}，是否pc:${isPc}`);
    }
    LocalStorage.setItem(qualityKey, String(this.qualityLevel));
  }

  /** Push notices that the player has not been asked about yet. */
  get pushNotiObj(): Readonly<Record<number, boolean>> {
    return pending('SystemSettingModel.pushNotiObj') ?? {};
  }
  /** Whether the player has come far enough for a push notice. */
  checkPushCfg(_id: number): boolean {
    return pending('SystemSettingModel.checkPushCfg') ?? false;
  }
  /** Whether the player has accepted a push notice. */
  GetWeixinNoticeState(_id: number): boolean {
    return pending('SystemSettingModel.GetWeixinNoticeState') ?? false;
  }
  SetWeixinNoticeItemSetting(_id: number, _isAccepted: 0 | 1): void {
    return pending('SystemSettingModel.SetWeixinNoticeItemSetting');
  }
  initPushNoti(_message: SM_PanelFirstOpen): void {
    return pending('SystemSettingModel.initPushNoti');
  }
  GetServerNoticeInfo(_settings: Map<number, number>): void {
    return pending('SystemSettingModel.GetServerNoticeInfo');
  }
}
