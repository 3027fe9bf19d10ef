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

  initPushNoti(_message: SM_PanelFirstOpen): void {
    return pending('SystemSettingModel.initPushNoti');
  }
  GetServerNoticeInfo(_settings: Map<number, number>): void {
    return pending('SystemSettingModel.GetServerNoticeInfo');
  }
}
