/*
 * Asks the player of a mini-game for leave to send a push notice when a touch lands on a given
 * button. One shared watch listens to the hosts and passes touches on as model events; each
 * started prompt checks whether the touch and its notice concern it, then asks the host. The
 * answer goes to the model, after which the host's settings are read again. A prompt must be
 * stopped, or the watch goes on listening.
 */
import { PushNotificationCfgObj } from 'ResourceSystem/data/PushNotificationCfgObj';
import { type HostTouchEvent, PlatformAliPay, PlatformTT, PlatformWechat } from 'app';
import { SettingProtocol } from 'com/game/setting/protocal/SettingProtocol';
import { Browser, type Event, Point, type Sprite, single, stage } from 'engine';
import { SystemSettingControl } from './control/SystemSettingControl';
import { SystemSettingModel } from './model/SystemSettingModel';

const hosts = () => [PlatformWechat.ins, PlatformAliPay.ins, PlatformTT.ins];

/** Tells of each touch once, however many buttons wait for it, or the host would ask the player again and again. */
class TouchWatch {
  static get ins() {
    return single(TouchWatch);
  }

  private readonly waiting = new Set<SubscribePrompt>();

  add(prompt: SubscribePrompt) {
    // Only the first prompt attaches the listeners, and only the last one to leave detaches them.
    if (this.waiting.size === 0) {
      for (const host of hosts()) host.onTouchEnd(this.onTouchEnd);
      stage.on('click', this, this.onStageClick);
    }
    this.waiting.add(prompt);
  }
  remove(prompt: SubscribePrompt) {
    // Stopping a prompt that is not waiting changes nothing.
    if (!this.waiting.delete(prompt) || this.waiting.size > 0) return;
    for (const host of hosts()) host.offTouchEnd(this.onTouchEnd);
    stage.off('click', this, this.onStageClick);
  }

  /**
   * An arrow field, so that offTouchEnd gets the very function that onTouchEnd got, with this
   * bound.
   */
  private readonly onTouchEnd = ({ changedTouches }: HostTouchEvent) => {
    const touch = changedTouches?.[0];
    if (touch) SystemSettingModel.ins.event('EVENT_WEIXIN_TOUCH_REMIND', [touch.clientX, touch.clientY]);
  };
  private onStageClick({ stageX, stageY }: Event) {
    SystemSettingModel.ins.event('EVENT_WEIXIN_STAGE_CLICK', [stageX, stageY]);
  }
}

/** Offers the player of a mini-game a push notice when he touches a button: hosts allow that inside a touch only. */
export class SubscribePrompt {
  constructor(
    private readonly button: Sprite,
    private readonly pushId: number,
  ) {}

  start() {
    TouchWatch.ins.add(this);
    SystemSettingModel.ins.on('EVENT_WEIXIN_TOUCH_REMIND', this, this.offer);
  }
  stop() {
    TouchWatch.ins.remove(this);
    SystemSettingModel.ins.off('EVENT_WEIXIN_TOUCH_REMIND', this, this.offer);
  }

  private offer(pageX: number, pageY: number) {
    const { pushId } = this;
    const model = SystemSettingModel.ins;
    const row = PushNotificationCfgObj.ins.GetCfg(pushId);
    // Touches arrive in page coordinates, but the button is measured on the stage.
    const { x, y } = stage.fromPage(pageX, pageY);
    if (!row || !this.holds(x, y) || !model.checkPushCfg(pushId)) return;
    if (!model.pushNotiObj[pushId] || model.GetWeixinNoticeState(pushId)) return;
    // The server may tell of it at the next login only.
    model.pushNotiObj[pushId] = false;
    SettingProtocol.ins.reqPanelFirstOpen(row.id);
    // Goes out with the player's answer.
    SystemSettingControl.ins.ReqGetWeixinNoticeSetting();
    const host = Browser.onAlipayMiniGame
      ? PlatformAliPay.ins
      : Browser.ttMiniGame
        ? PlatformTT.ins
        : PlatformWechat.ins;
    // Called directly within the touch event, with nothing awaited before it. If the request
    // fails, the mark stays cleared, so further touches do not ask again until it is set anew.
    host.RequestSubscribeMessage(
      row.modelId,
      (answers) => {
        console.log('拉起授权成功，用户处理为：', answers[row.modelId]);
        // A refusal, or no answer for this template, counts as 0. Stored before the settings are
        // requested below, so that the model has the answer when they arrive.
        model.SetWeixinNoticeItemSetting(pushId, answers[row.modelId] === 'accept' ? 1 : 0);
        SystemSettingControl.ins.ReqGetWeixinNoticeSetting();
        SettingProtocol.ins.reqPanelFirstOpen(row.id);
      },
      ({ errMsg }) => console.error('拉起授权失败，错误码', errMsg),
    );
  }

  private holds(x: number, y: number): boolean {
    const { button } = this;
    if (!button.isOnStage) return false;
    const corner = button.toGlobal(new Point());
    // Edges do not count: a button from 0 to 100 holds 99 but not 100.
    return x > corner.x && x < corner.x + button.width && y > corner.y && y < corner.y + button.height;
  }
}
