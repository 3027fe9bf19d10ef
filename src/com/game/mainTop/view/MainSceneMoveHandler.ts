import type { RoleBaseView } from 'com/game/battleVision/view/RoleBaseView';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { CueParams } from 'com/game/f1/ui/vo/CueParams';
import { MainRoleControl, STRETCH_WIDTH } from 'com/game/mainTop/control/MainRoleControl';
import { MapControl } from 'com/game/map/control/MapControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { Lan } from 'com/lan/Lan';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Handler, type Node, timer } from 'engine';
import { DragTestHandler } from './dragTest/DragTestHandler';
import type { MainInterfaceTopUI } from './MainInterfaceTopUI';
import { roleAnimations } from './mainRole/MainRoleSpineType';
import { DepthList } from './scene/DepthList';
import { DeskEntrance, panSpeed } from './scene/DeskEntrance';
import { placeDesk, removeDesk } from './scene/desk';
import type { MainSceneBaseItem } from './scene/MainSceneBaseItem';
import { layerContainers } from './scene/MainSceneLayer';
import { StretchPictures } from './scene/StretchPictures';
import { STEP, VIEW_WIDTH } from './scene/viewWindow';

/** The character is drawn a little left of where it is, to leave room for its desk. */
const ROLE_SHIFT = 20;
const WALKING = 31107;
const WALK_BOUNDS = 200615;
const SMALLEST_MIN = { from: 10, to: 50 };
const TAP_PAUSE = 200;
const TAP_MARK = { effect: 'ground_able', y: 410 };
/** View updates from one look at the music to the next. */
const MUSIC_EVERY = 10;
const UPDATE_AFTER_OPENING = 200;

/** The way to the desk: nearly there, and too far for the desk to be in view. */
const DESK = { near: 20, far: VIEW_WIDTH / 2 };

const CONFIRM = 1419800020;
const STOP_MODE = { title: 1419800019, notice: 2000406, key: 'mainrolemove_stopbox' };
const LEAVE_EXCHANGE = { notice: 2000306, key: 'interruptPlayerExchange', left: 2000308 };

/** Walks the player's character along the main strip, with the camera. */
export class MainSceneMoveHandler {
  /** Place of the character on the strip, and of the camera. */
  curPosX = 0;
  targetPosX = 0;
  /** Left edge of what the camera sees. */
  offsetPosX = 0;
  /** 1 to the right, -1 to the left, 0 stands. */
  private moveState = 0;
  private mainRoleSpeed = 0;
  private moveEndCallBack: Handler | null = null;
  /** By the timer's clock. */
  private setOffTime = 0;
  private lastStep = 0;
  private readonly maxBgWidth = STRETCH_WIDTH * MainRoleControl.ins.dezarMapIdArr.length;
  private readonly minMovePosX: number;
  private readonly maxMovePosX: number;
  /** View updates since the character was last put at its desk. */
  private count = 0;
  private curBgmId = 0;
  private nextCanClickMoveTimeMS = 0;
  /** The player is asked whether to give the exchange up. */
  private isStopMoveByPlayerExchange = false;

  private deskAni: RoleBaseView | null = null;
  private readonly entrance: DeskEntrance;
  private readonly pictures: StretchPictures;
  private readonly layerItemList = new DepthList();
  private readonly isLogTest = DragTestHandler.isSwitchedOn;

  constructor(readonly mainTop: MainInterfaceTopUI) {
    const { bgList, mapMoveBox } = mainTop;
    this.entrance = new DeskEntrance(mainTop);
    this.pictures = new StretchPictures(bgList);
    mapMoveBox.width = this.maxBgWidth;
    mapMoveBox.on('click', this, this.onClickGround);
    const [min = 0, max = Infinity] = String(ConfigValueHelper.getArray(WALK_BOUNDS)[0] ?? '')
      .split('_')
      .map(Number);
    this.minMovePosX = min < SMALLEST_MIN.from ? SMALLEST_MIN.to : min;
    this.maxMovePosX = max;
    this.resetOpenBoxPos();
  }

  addLis() {
    SettingControl.ins.on('UPDATE_DEZAR_INFO', this, this.resetOpenBoxPos);
    timer.once(UPDATE_AFTER_OPENING, this, this.updateMap);
    this.layerItemList.start();
  }
  removeLis() {
    SettingControl.ins.off('UPDATE_DEZAR_INFO', this, this.resetOpenBoxPos);
    timer.clear(this, this.updateMap);
    this.layerItemList.stop();
    this.curBgmId = -1;
  }
  destroy() {
    this.removeLis();
    timer.clearAll(this);
    this.entrance.destroy();
    this.pictures.destroy();
    this.layerItemList.destroy();
    removeDesk(this.mainTop, this.deskAni);
  }

  /**
   * Whether the character sets off; only then does `arrived` run. A speed of 0 or less is the usual one. `again` runs
   * when the player agrees to end the automatic mode for the walk.
   */
  setTargetPosX(x: number, arrived: Handler | null = null, speed = -1, again?: () => void): boolean {
    if (!this.mayWalk(again ?? (() => this.setTargetPosX(x, arrived, speed)))) return false;
    this.walkTo(x, arrived, speed);
    return true;
  }

  /** Puts the character at its desk. */
  resetOpenBoxPos() {
    if (this.entrance.moveState !== 0) return;
    this.curPosX = MainRoleControl.ins.birthPosX;
    this.targetPosX = this.curPosX;
    this.count = 0;
    this.updateMap();
    this.expectArrival(null);
    // The exchange was dropped with the walk.
    MainRoleControl.ins.isGotoExchange = false;
    this.mainTop.mainRoleHandler.setDir(true);
  }

  /** Keeps a tap on something in the scene from being one on the ground too. */
  resetNextCanClickMoveTimeMS() {
    this.nextCanClickMoveTimeMS = ToolKit.getServerTimeMS() + TAP_PAUSE;
  }

  /** Puts a view into the container of a layer. */
  setToParent(view: Node, layer: number) {
    const container = layerContainers[layer as keyof typeof layerContainers];
    if (container) this.mainTop[container].addChild(view);
  }
  /** For what stands on the strip, once it has its place. */
  addToLayerList(item: MainSceneBaseItem) {
    this.layerItemList.add(item);
  }
  removeToLayerList(item: MainSceneBaseItem) {
    this.layerItemList.remove(item);
  }

  get isWalking(): boolean {
    return this.moveState !== 0 || this.entrance.moveState !== 0;
  }
  isInOpenBoxPos(): boolean {
    return this.curPosX === MainRoleControl.ins.birthPosX;
  }
  /** Walks to the desk, where boxes are opened. */
  openBoxMove(arrived: Handler) {
    if (this.entrance.moveState !== 0) return;
    if (MainRoleControl.ins.isGotoExchange) {
      this.setTargetPosX(0);
      return;
    }
    const { birthPosX } = MainRoleControl.ins;
    const distance = Math.abs(this.curPosX - birthPosX);
    // Who cannot walk yet could not open boxes otherwise.
    if (distance < DESK.near || !UIOperUtil.checkOpen(WALKING)) this.arriveAtDesk(arrived);
    else if (distance > DESK.far) this.goAheadToDesk(birthPosX, distance, arrived);
    else this.setTargetPosX(birthPosX, Handler.create(this, this.arriveAtDesk, [arrived]));
  }

  /** The desk of the player's martial soul, made anew. */
  getDeskAnim(): RoleBaseView | null {
    removeDesk(this.mainTop, this.deskAni);
    this.deskAni = placeDesk(this.mainTop, PlayerModel.ins.dezarId, roleAnimations.stand);
    return this.deskAni;
  }

  /** Asks the player who walks to another martial soul whether he wants something else instead. */
  interruptPlayerExchange() {
    this.isStopMoveByPlayerExchange = true;
    ask({
      str: NoticeControl.ins.getNoticeConfig(LEAVE_EXCHANGE.notice),
      key: LEAVE_EXCHANGE.key,
      yesFun: Handler.create(this, this.leaveExchange),
      onCloseFun: Handler.create(this, this.goOn),
    });
  }
  private goOn() {
    this.isStopMoveByPlayerExchange = false;
  }
  private leaveExchange() {
    this.goOn();
    MainRoleControl.ins.isGotoExchange = false;
    NoticeControl.ins.noticeConfig(LEAVE_EXCHANGE.left);
    this.setTargetPosX(this.curPosX);
  }

  private mayWalk(again: () => void): boolean {
    if (!UIOperUtil.checkOpen(WALKING) || this.entrance.moveState !== 0) return false;
    if (MainRoleControl.ins.isGotoExchange) this.interruptPlayerExchange();
    else if (TreasureBoxControl.ins.isAutoOpen) this.askToStopMode(again);
    else return !this.mainTop.isPlayingOpenBoxAnim();
    return false;
  }
  private askToStopMode(again: () => void) {
    ask({
      titleLabel: Lan.getLan(STOP_MODE.title),
      str: NoticeControl.ins.getNoticeConfigWithJobChange(STOP_MODE.notice),
      key: STOP_MODE.key,
      yesFun: Handler.create(this, this.stopMode, [again]),
    });
  }
  private stopMode(again: () => void) {
    TreasureBoxControl.ins.stopAutoOpenBox();
    this.mainTop.mainRoleHandler.stopFight();
    TreasureBoxControl.ins.closeCompareView();
    again();
  }

  private walkTo(x: number, arrived: Handler | null, speed: number) {
    const { minMovePosX, maxMovePosX, maxBgWidth, curPosX, mainTop } = this;
    this.mainRoleSpeed = speed > 0 ? speed : MainRoleControl.ins.mainRoleSpeed;
    this.expectArrival(arrived);
    this.targetPosX = within(within(x, minMovePosX, maxMovePosX), 0, maxBgWidth);
    if (this.moveState === 0) {
      timer.loop(STEP, this, this.walk);
      timer.frameLoop(1, this, this.glide);
      this.setOffTime = timer.currTimer;
      this.lastStep = 0;
    }
    this.moveState = this.targetPosX >= curPosX ? 1 : -1;
    if (this.targetPosX !== curPosX) mainTop.mainRoleHandler.setDir(this.moveState === 1);
    ZkUtil.playSimpleVmc(mainTop.mapClickPoint, null);
    ZkUtil.playSimpleVmc(
      mainTop.mapClickPoint,
      ResourceNames.getEffectUrl(TAP_MARK.effect),
      this.targetPosX,
      TAP_MARK.y,
    );
  }

  /** Forgets the walk before, with the ring around its goal. */
  private expectArrival(arrived: Handler | null) {
    this.moveEndCallBack = arrived;
    this.mainTop.mainNpcHandler.showNpcSelectEff();
  }

  private walk() {
    if (this.isStopMoveByPlayerExchange) return;
    this.mainTop.mainRoleHandler.playMoveAnim();
    const from = this.curPosX;
    this.curPosX += (this.moveState * this.mainRoleSpeed * STEP) / 1000;
    if ((this.curPosX - this.targetPosX) * this.moveState > 0) {
      this.curPosX = this.targetPosX;
      this.moveEnd();
    }
    this.lastStep = this.curPosX - from;
    this.updateMap();
  }
  /** Steps and frames do not keep the same time: the camera shows where between two steps the character is. */
  private glide() {
    if (this.moveState === 0) timer.clear(this, this.glide);
    // Frames that take longer than a step have one step each.
    if (this.moveState === 0 || this.isStopMoveByPlayerExchange || timer.delta > STEP) this.lastStep = 0;
    const sinceStep = (timer.currTimer - this.setOffTime - 1) % STEP;
    this.placeCamera(this.curPosX - this.lastStep * (1 - (sinceStep + 1) / STEP));
  }
  private moveEnd() {
    this.stand();
    const { moveEndCallBack } = this;
    this.moveEndCallBack = null;
    moveEndCallBack?.run();
  }
  private stand() {
    this.mainTop.mainRoleHandler.stopMoveAnim();
    this.pictures.stopScroll();
    this.moveState = 0;
    timer.clear(this, this.walk);
  }

  /** Moves the camera to the character, and tells everybody who shows things in its view only. */
  private updateMap() {
    const { mainNpcHandler, mainOtherRoleHandler, mainSceneEffHandler } = this.mainTop;
    this.placeCamera(this.curPosX);
    if (this.count % MUSIC_EVERY === 0) this.updateMusic();
    this.count++;
    mainNpcHandler.onPosChange();
    mainOtherRoleHandler.onMapPosChange();
    mainSceneEffHandler.onPosChange();
  }

  private placeCamera(x: number) {
    const left = Math.max(0, Math.min(x - VIEW_WIDTH / 2, this.maxBgWidth - VIEW_WIDTH));
    this.offsetPosX = Math.floor(left);
    this.pictures.scrollTo(this.offsetPosX);
    this.mainTop.mapMoveBox.x = -this.offsetPosX;
    // The strip moves by whole pixels; the character must not tremble with it.
    if (this.entrance.moveState === 0) this.placeRole(x - (left - this.offsetPosX));
    else this.placeRole(this.entrance.rolePosX);
  }
  placeRole(x: number) {
    this.mainTop.roleBox.x = x - ROLE_SHIFT;
  }

  private updateMusic() {
    const bgmId = MainRoleControl.ins.getBgmId(Math.floor(this.curPosX / STRETCH_WIDTH));
    if (!bgmId || bgmId === this.curBgmId) return;
    this.curBgmId = bgmId;
    const { ins } = MapControl;
    ins.mapsound = bgmId;
    ins.onHideMusic();
    ins.onShowMusic();
  }

  private onClickGround() {
    const pause = this.nextCanClickMoveTimeMS - ToolKit.getServerTimeMS();
    // A clock that was set back tells nothing.
    if (pause > 0 && pause <= TAP_PAUSE) return;
    const { mapMoveBox } = this.mainTop;
    const { mouseX, mouseY } = mapMoveBox;
    this.setTargetPosX(mouseX);
    if (this.isLogTest) console.warn(`map pos: ${this.targetPosX}, ${mapMoveBox.height - mouseY}`);
  }

  private arriveAtDesk(arrived: Handler) {
    // A walk that goes on would end the character's next animation.
    if (this.moveState !== 0) this.stand();
    this.resetOpenBoxPos();
    arrived.run();
  }

  private goAheadToDesk(deskX: number, distance: number, arrived: Handler) {
    const { curPosX, entrance } = this;
    if (!this.mayWalk(() => this.openBoxMove(arrived))) return;
    this.walkTo(deskX, Handler.create(entrance, entrance.enter), panSpeed(distance));
    entrance.start(curPosX, deskX, Handler.create(this, this.arriveAtDesk, [arrived]));
  }
}

function within(value: number, min: number, max: number): number {
  return Math.min(Math.max(value, min), max);
}

/** A question that the player can choose not to be asked again. */
function ask(question: Partial<CueParams>) {
  const confirmLabel = Lan.getLan(CONFIRM);
  FrameworkGlobal.popmanager.cue(Object.assign(new CueParams(), { confirmLabel, hasCheck: true }, question));
}
