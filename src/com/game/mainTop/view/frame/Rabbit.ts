import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { ServerNoticeCfgObj } from 'ResourceSystem/data/ServerNoticeCfgObj';
import { GugeAni } from 'com/f1/ui/GugeAni';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { VideoRewardCfgObj } from 'com/game/videoReward/model/VideoRewardCfgObj';
import { GiftState, VideoRewardModel } from 'com/game/videoReward/model/VideoRewardModel';
import { Handler, Tween, timer } from 'engine';
import type { MainInterfaceTopUI } from '../MainInterfaceTopUI';

const GROUND_Y = 320;
const LINE = 1003910;
const CHECK_TIME = 1000;
const GROW_TIME = 200;
/** Room of the bubble beside its text. */
const BUBBLE_MARGIN = 60;

/** Stands in the scene while a daily gift is left, and calls out when one can be claimed. */
export class Rabbit {
  private readonly _modelRes = 'art/res/spine/tuzi/tuzhi.sk';
  private _modelAni: GugeAni | null = null;
  private readonly rabbitShowTime = pause(103206);
  private readonly rabbitHideTime = pause(103207);
  private canReward = false;

  constructor(private readonly view: MainInterfaceTopUI) {}

  updateGoblinShow() {
    const { goblinVideo } = this.view;
    goblinVideo.visible = VideoRewardModel.ins.checkCanGoblinShow();
    this._modelAni?.recover();
    this._modelAni = null;
    if (!goblinVideo.visible) {
      this.rest();
      return;
    }
    this._modelAni = goblinVideo.addChild(GugeAni.createGugeAni());
    this._modelAni.loadAni(this._modelRes, false, Handler.create(this, this.stand));
    goblinVideo.pos(VideoRewardModel.ins.getGoblinPosX(PlayerModel.ins.dezarId), GROUND_Y);
    this.updateText();
    timer.loop(CHECK_TIME, this, this.checkRabbitTalkShow);
  }

  destroy() {
    this._modelAni?.recover();
    this._modelAni = null;
    this.rest();
  }

  private stand(rabbit: GugeAni) {
    rabbit.scale(1, 1);
    rabbit.pos(0, 60);
    rabbit.playAnim(1);
  }

  private updateText() {
    const { rabbitTalkTxt, rabbitTalkBg } = this.view;
    rabbitTalkTxt.text = ServerNoticeCfgObj.ins.getFilterColorMsg(LINE).replace(/<[^>]*>/g, '');
    rabbitTalkTxt.width = rabbitTalkTxt.textWidth;
    rabbitTalkBg.width = rabbitTalkTxt.textWidth + BUBBLE_MARGIN;
  }

  private checkRabbitTalkShow() {
    const rows = VideoRewardCfgObj.ins.getAllDailyCfg();
    this.canReward = rows.some(({ id }) => VideoRewardModel.ins.getDailyStateById(id) === GiftState.claimable);
    if (!this.canReward) return;
    timer.clear(this, this.checkRabbitTalkShow);
    this.playRabbitTalk();
  }

  private playRabbitTalk() {
    const { rabibttalkBox, rabbitTalkBg } = this.view;
    if (rabibttalkBox.visible) return;
    rabibttalkBox.visible = true;
    rabbitTalkBg.scale(0.2, 0.2);
    Tween.to(rabbitTalkBg, { scaleX: 1, scaleY: 1 }, GROW_TIME, null, null, 0, true);
    timer.once(this.rabbitHideTime, this, this.hideRabbitTalk);
  }

  private hideRabbitTalk() {
    this.view.rabibttalkBox.visible = false;
    timer.once(this.rabbitShowTime, this, this.checkRabbitTalkShow);
  }

  private rest() {
    this.view.rabibttalkBox.visible = false;
    timer.clear(this, this.hideRabbitTalk);
    timer.clear(this, this.checkRabbitTalkShow);
  }
}

/** Configured seconds as milliseconds. Without a pause the bubble would come and go without end. */
function pause(id: number): number {
  return Math.max(1000 * (ConfigCfgObj.ins.getContenIntById(id) || 0), 1000);
}
