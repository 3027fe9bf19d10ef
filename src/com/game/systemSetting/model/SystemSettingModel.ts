import { PushNotificationCfgObj } from 'ResourceSystem/data/PushNotificationCfgObj';
import { UserObj } from 'com/game/model/UserObj';
import { SystemSettingControl } from 'com/game/systemSetting/control/SystemSettingControl';
import { TaskModel } from 'com/game/task/model/TaskModel';
import type { SM_PanelFirstOpen } from 'com/zkProtocol/panelfirstopen';
import { Browser, EventDispatcher, LocalStorage, single } from 'engine';

const qualityKey = 'qualitySetting';
const qualities = ['1', '2', '3'];

/** Where the player stands, by the kind of a push notice's condition. */
const stands: Readonly<Record<number, () => number>> = {
  1: () => UserObj.ins.playerInfo.level,
  // Who has no main task left has done them all.
  2: () => TaskModel.ins.GetMainTaskId() || Number.POSITIVE_INFINITY,
};

/**
 * The settings of this device, and the push notices of mini-games. Raises "EVENT_WEIXIN_GET_NOTICE_SETTING" and
 * "EVENT_GET_SERVER_NOTICE_SETTING"; the buttons that ask for notices raise "EVENT_WEIXIN_TOUCH_REMIND" and
 * "EVENT_WEIXIN_STAGE_CLICK".
 */
export class SystemSettingModel extends EventDispatcher {
  static get ins() {
    return single(SystemSettingModel);
  }

  /** Of pictures: figures of level 3 are skeletons, those of 1 and 2 frame animations; 0 before the login. */
  qualityLevel = 0;
  /** Set by the developer console; nothing here reads it. */
  fps = 0;

  /** The host lets the game send notices at all. */
  weixinNoticeSwitch = false;
  /** What the host says of a notice: 1 for accepted. */
  weixinNoticeRightSettings = new Map<number, number>();
  /** What the player answered: 1 for accepted. */
  noticeSettings = new Map<number, number>();
  /** Whether the player has not been asked yet. */
  pushNotiObj: Record<number, boolean> = {};

  /** Takes the quality that the player chose, or the best for his device. */
  InitSetting() {
    const stored = LocalStorage.getItem(qualityKey);
    if (stored && qualities.includes(stored)) {
      this.qualityLevel = Number.parseInt(stored, 10);
      console.log(`读取缓存的画质：${this.qualityLevel}`);
    } else {
      const isPc = !Browser.isMobile;
      this.qualityLevel = !isPc && Browser.isIOS ? 2 : 3;
      console.log(`自动选择画质：${this.qualityLevel}, 是否ios:${Browser.isIOS}，是否pc:${isPc}`);
    }
    LocalStorage.setItem(qualityKey, String(this.qualityLevel));
  }

  /** Takes the player's own choice. Figures made from now on follow it. */
  setQualityLevel(level: number) {
    this.qualityLevel = level;
    LocalStorage.setItem(qualityKey, String(level));
  }

  /** Push notices, by their number: whether the player has not been asked about one yet. */
  initPushNoti({ idList }: SM_PanelFirstOpen) {
    const asked = new Set(idList);
    this.pushNotiObj = {};
    for (const id of PushNotificationCfgObj.ins.getIds()) this.pushNotiObj[id] = !asked.has(id);
  }
  /** Whether the player has come far enough for one. */
  checkPushCfg(id: number): boolean {
    const conditions = PushNotificationCfgObj.ins.GetCfg(id)?.openKey ?? [];
    return conditions.every((condition) => {
      const [kind, value] = condition.split(':').map(Number);
      const reached = stands[kind];
      return !reached || reached() >= value;
    });
  }

  /** Takes what the host says of the notices, by their templates. */
  SetWeixinNoticeRightSetting(mainSwitch: boolean, itemSettings: Readonly<Record<string, string>> = {}) {
    this.weixinNoticeSwitch = mainSwitch;
    const { ins } = PushNotificationCfgObj;
    this.weixinNoticeRightSettings = new Map(
      Object.entries(itemSettings).map(([template, word]) => [
        ins.GetIdByTemplateId(template),
        word === 'accept' ? 1 : 0,
      ]),
    );
    this.event('EVENT_WEIXIN_GET_NOTICE_SETTING');
  }
  GetWeixinNoticeHasRight(id: number): boolean {
    return this.weixinNoticeSwitch && this.weixinNoticeRightSettings.has(id);
  }
  GetWeixinNoticeRightOpen(id: number): boolean {
    return this.weixinNoticeSwitch && this.weixinNoticeRightSettings.get(id) === 1;
  }

  /** Takes what the server has kept of the player's choices. */
  GetServerNoticeInfo(settings: Map<number, number> | null) {
    this.noticeSettings = settings ?? new Map();
    this.event('EVENT_GET_SERVER_NOTICE_SETTING');
  }
  SetWeixinNoticeItemSetting(id: number, isAccepted: 0 | 1) {
    this.noticeSettings.set(id, isAccepted);
    SystemSettingControl.ins.ReqServerLogNoticeSetting();
    this.event('EVENT_WEIXIN_GET_NOTICE_SETTING');
  }
  GetWeixinNoticeState(id: number): boolean {
    return this.noticeSettings.get(id) === 1;
  }
}
