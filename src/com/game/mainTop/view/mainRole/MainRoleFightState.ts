import { Params } from 'app';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { PopManager } from 'com/game/f1/layer/PopManager';
import { MainRoleControl } from 'com/game/mainTop/control/MainRoleControl';
import { NewBoxControl } from 'com/game/newBox/control/NewBoxControl';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { type Method, timer } from 'engine';
import { MainRoleHandler } from './MainRoleHandler';
import { MainRoleRequestState } from './MainRoleRequestState';
import { roleAnimations } from './MainRoleSpineType';

/** From the beginning of a hit until the hammer meets the box. */
const CONTACT_TIME = 200;
const USUAL_HIT_TIME = 1000;
/** The piece is seen for a moment before the player is asked. */
const SHOW_TIME = 600;
const SLOWEST_RATE = 0.1;
const hitSeries = 200102;
const highestSeries = 200103;
const unset = -1;

/** A timer of the running hit. */
interface Moment {
  method: Method;
  /** From the beginning of the hit at its usual speed. */
  usual: number;
  /** By the clock of the timer. */
  end: number;
}

/** Opens a box: hammers until the piece is there, and a series of hits that depends on its quality. */
export class MainRoleFightState extends MainRoleRequestState {
  private readonly playAllTime = 2000;
  private readonly countList: number[] = [];
  private readonly timeList: number[] = [];
  private readonly maxQuality = ConfigValueHelper.getInteger(highestSeries);
  private _curQuality = 1;
  /** Hits of this opening, and those still to start. */
  private maxNum = 0;
  private num = 0;
  private isWaitBoxInfo = false;
  private isPlayingAnim = false;
  private startFightTimeMS = 0;
  private startRate = 1;
  private moments: Moment[] = [];

  constructor(handler: MainRoleHandler) {
    super(handler);
    for (const entry of ConfigValueHelper.getArray(hitSeries) as string[]) {
      const [quality, time, count] = entry.split('_').map(Number);
      this.timeList[quality] = time;
      this.countList[quality] = count;
    }
  }

  /** How fast the hammer falls. A second tap doubles it, as the player's switch does when boxes open by themselves. */
  get rate(): number {
    const { isAutoOpen, isSpeedToggle } = TreasureBoxControl.ins;
    const time = Params.ATTACK_TIME === unset ? this.timeList[this._curQuality] : Params.ATTACK_TIME;
    const count = Params.ATTACK_COUNT === unset ? this.countList[this._curQuality] : Params.ATTACK_COUNT;
    const usual = (this.playAllTime * count) / time;
    if (!(usual > 0 && Number.isFinite(usual))) return 1;
    const rate = MainRoleControl.ins.isClickAgain || (isAutoOpen && isSpeedToggle) ? 2 * usual : usual;
    return Math.max(Math.floor(10 * rate) / 10, SLOWEST_RATE);
  }

  override onEnter() {
    if (this.waitEquipment) {
      this.changeState(MainRoleHandler.state_wait_select);
      return;
    }
    MainRoleControl.ins.isClickAgain = false;
    MainRoleControl.ins.on('CLICK_AGAIN', this, this.onClickAgain);
    this.expectPiece();
    this.prepareSeries();
    this.playFight();
    this.openBox();
  }
  override onExit() {
    super.onExit();
    MainRoleControl.ins.off('CLICK_AGAIN', this, this.onClickAgain);
  }

  override onBoxInfoChange() {
    this.stay();
    if (!this.waitEquipment) {
      // The server told of something else, or refused.
      if (!this.isWaitBoxInfo) this.expectPiece();
      this.leaveSoon();
      return;
    }
    if (!this.isWaitBoxInfo) return;
    this.isWaitBoxInfo = false;
    this.stopWaiting();
    this.prepareSeries();
    // The hit that runs counts as the first.
    this.num--;
    if (!this.isPlayingAnim) this.playFight();
  }
  override onMainBoxErrorCD() {
    if (!this.waitEquipment) this.leaveSoon();
  }

  private expectPiece() {
    this.isWaitBoxInfo = true;
    this.waitForAnswer();
  }

  private openBox() {
    const boxes = TreasureBoxControl.ins;
    const { isAutoOpen } = boxes;
    if (isAutoOpen) NewBoxControl.ins.playClickEff();
    if (boxes.openBox(isAutoOpen ? boxes.openBoxCount : 1)) return;
    // The mode ends first: it would lead back here at once.
    if (isAutoOpen) boxes.stopWithoutTickets();
    this.leave();
  }

  /** Before the piece is there the series is that of the lowest quality. */
  private prepareSeries() {
    const quality = BagCfgObj.ins.getItemById(this.waitEquipment?.itemModelId ?? 0)?.quality ?? 1;
    this._curQuality = Math.min(this.maxQuality, quality);
    this.maxNum = this.hitsOf(this._curQuality);
    this.num = this.maxNum;
  }
  private hitsOf(quality: number): number {
    if (Params.ATTACK_COUNT !== unset) return Params.ATTACK_COUNT;
    if (!this.countList[quality]) console.error(`config表的id:200102找不到品质配置${quality}`);
    return this.countList[quality] || 1;
  }

  /** The next hit, or the end of the series once the piece is there. */
  private playFight() {
    this.isPlayingAnim = false;
    if (this.num > 0) {
      this.num--;
      this.playFightAni();
    } else if (this.waitEquipment) {
      this.setIsShowHunhuan(true, true);
      timer.once(SHOW_TIME, this, this.changeState, [MainRoleHandler.state_wait_select]);
      this.mainRoleHandler.playRoleAnim(roleAnimations.stand);
    }
  }

  private playFightAni() {
    const { soundId = 0, playTime = USUAL_HIT_TIME } = PlayerModel.ins.CurrenCfg ?? {};
    this.isPlayingAnim = true;
    if (!PopManager.ins.getTopBox() || TreasureBoxControl.ins.compareViewIsOpen()) GSoundManager.ins.playSound(soundId);
    this.startRate = this.rate;
    this.startFightTimeMS = timer.currTimer;
    this.mainRoleHandler.playRoleAnim(roleAnimations.hammer, false, this.startRate);
    this.moments = [this.schedule(this.playQualityEff, CONTACT_TIME), this.schedule(this.playFight, playTime)];
  }
  private schedule(method: Method, usual: number): Moment {
    const delay = usual / this.startRate;
    timer.once(delay, this, method);
    return { method, usual, end: this.startFightTimeMS + delay };
  }

  private playQualityEff() {
    this.mainRoleHandler.playQualityEff(Math.min(this.maxNum - this.num, this.maxQuality));
  }

  /** What is left of the running hit goes on at the new speed. */
  private onClickAgain() {
    const { rate, startFightTimeMS } = this;
    if (rate === this.startRate) return;
    this.startRate = rate;
    const now = timer.currTimer;
    for (const { method, usual, end } of this.moments) {
      if (now >= end) continue;
      timer.once(((usual / rate) * (end - now)) / (end - startFightTimeMS), this, method);
    }
  }
}
