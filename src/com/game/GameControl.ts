import { GameLogin, Params } from 'app';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { ControllerCenter } from 'com/common/controller/ControllerCenter';
import { Game } from 'com/Game';
import { ActivityControl } from 'com/game/activity/control/ActivityControl';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import { BloodManager } from 'com/game/blood/BloodManager';
import { GlobalData } from 'com/game/common/data/GlobalData';
import { ShakeEggRedMgr } from 'com/game/commonActivity/ShakeEggRedMgr';
import { DailyRedModel } from 'com/game/dailyRed/DailyRedModel';
import { FunctionOpenRedModel } from 'com/game/dailyRed/FunctionOpenRedModel';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { PopManager } from 'com/game/f1/layer/PopManager';
import { ResClearManager } from 'com/game/f1/manager/ResClearManager';
import { GuideStageListener } from 'com/game/guide/GuideStageListener';
import { LoginControl } from 'com/game/login/control/LoginControl';
import { LoginProtocol } from 'com/game/login/protocol/LoginProtocol';
import { MainBottomControl } from 'com/game/mainBottom/control/MainBottomControl';
import { MainTipModule } from 'com/game/mainTip/MainTipModule';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { GameMenuControl } from 'com/game/mainview/gamemenu/GameMenuControl';
import { MapControl } from 'com/game/map/control/MapControl';
import { UserObj } from 'com/game/model/UserObj';
import { MostHeroControl } from 'com/game/mostHero/control/MostHeroControl';
import { NewBoxControl } from 'com/game/newBox/control/NewBoxControl';
import { DynamicPosShowControl } from 'com/game/notice/control/DynamicPosShowControl';
import { PersonBossControl } from 'com/game/PersonBoss/control/PersonBossControl';
import { PlayerControl } from 'com/game/player/control/PlayerControl';
import { QuirkyExperienceControl } from 'com/game/quirkyExperience/control/QuirkyExperienceControl';
import { RechargeModel } from 'com/game/recharge/model/RechargeModel';
import { SystemSettingControl } from 'com/game/systemSetting/control/SystemSettingControl';
import { VideoRewardModel } from 'com/game/videoReward/model/VideoRewardModel';
import { ToolKit } from 'com/utils/ToolKit';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { PlayerDetailInfo, SM_LoginPlayerDetailInfo } from 'com/zkProtocol/player';
import { Browser, guard, type Handler, single, timer } from 'engine';
import { GameParams } from './GameParams';

const HEARTBEAT_MS = 5000;
/** Functions whose data one request asks for, and the frames between two requests. */
const BATCH_SIZE = 3;
const BATCH_FRAMES = 2;

interface MemoryHost {
  onMemoryWarning?(warned: () => void): void;
}

/** Builds the world and the main screen, and asks for the data of the open functions. */
export class GameControl {
  static get ins() {
    return single(GameControl);
  }

  hasInitGame = false;
  /** On the main timer's clock. */
  initGameBeginTime = 0;
  /** The server's milliseconds at the first login of this page. */
  loginTimeMs = 0;
  isFirstOpen = false;
  /** Requests for function data that wait for their frame. */
  delayList: (() => void)[] = [];
  /** What waits for the end of the start. */
  delayMsgList: Handler[] = [];
  /** Functions whose data is asked for after the login, in this order. */
  // biome-ignore format: a table
  readonly reqList = [
    30012, 30028, 10058, 30045, 30002, 30038, 30043, 30032, 30037, 30050, 30001, 30047, 30029, 30006, 30005,
    30033, 30034, 30021, 30068, 30081, 30069, 30039, 30064, 30067, 30078, 30030, 30070, 30087, 30103, 30088,
    31002, 30115, 31211, 30111, 31111, 31110, 31273, 31274, 31280, 31278, 31289, 31295, 31307, 30055, 31277,
    31270, 31275, 31281, 31288, 31291, 30054,
  ];

  /** Builds the world, once: later logins of the same page find it standing. */
  initGame() {
    if (this.hasInitGame) return;
    this.hasInitGame = true;
    this.initGameBeginTime = timer.currTimer;
    const { mainScene } = LayerManager.ins;
    BadgeMgr.ins.onInit();
    GameLogin.ins.setTop();
    MapControl.ins;
    FrameworkGlobal.popmanager = new PopManager(mainScene);
    ActivityControl.ins;
    DynamicPosShowControl.ins;
    GuideStageListener.ins.setup();
    GameParams.initColor();
    LoginProtocol.ins.enterMap();
    Game.gameCaller?.removeAds();
    const login = LoginControl.ins;
    login.heartBeat();
    VideoRewardModel.ins.curLoginTime = Browser.now();
    timer.loop(HEARTBEAT_MS, login, login.heartBeat, null, true, true);
    if (Browser.onMiniGame && !Browser.onQQMiniGame) freeMemoryOnWarning();
  }

  /** Fills the player's record from the server's detail. */
  initPlayer(detail: SM_LoginPlayerDetailInfo) {
    console.log(`initPlayer ${timer.currTimer - this.initGameBeginTime}`);
    this.loginTimeMs ||= ToolKit.getServerTimeMS();
    const { currencies, isOpenGm, allianceId, allianceName, firstLogin, nickName } = detail;
    const detailInfo = detail.detailInfo as PlayerDetailInfo;
    const { playerInfo, playerIds } = UserObj.ins;
    Object.assign(playerInfo, { equipPetId: 0, summonPetList: null, isOpenGm });
    playerIds.push(detailInfo.id);
    playerInfo.parseByDetailInfo(detailInfo, currencies, allianceId, allianceName, null, firstLogin, nickName);
    Params.userNickName = nickName;
    MainTopControl.ins.reLogin();
    PlayerControl.ins.createRoleDezar();
  }

  /** Opens the main screen at the first login of the page, and makes what has to listen from then on. */
  enterInitGame() {
    BloodManager.ins;
    ControllerCenter.ins.enterGame();
    if (this.isFirstOpen) return;
    MainTopControl.ins.open();
    MainBottomControl.ins.open();
    GameMenuControl.ins.open();
    MainTipModule.ins;
    SystemSettingControl.ins.addAotuRuleList();
    RechargeModel.ins.GetSkuDetail();
    NewBoxControl.ins.checkTopShow();
    EquipControl.ins.checkTopShow();
    BattleVisionControl.ins;
    MostHeroControl.ins;
    ShakeEggRedMgr.ins;
    DailyRedModel.ins;
    FunctionOpenRedModel.ins;
    this.registerModuleListen();
    this.isFirstOpen = true;
  }

  registerModuleListen() {
    const { ins } = QuirkyExperienceControl;
    GlobalData.dispatcher.on('UP_FUNCTION_OPEN', ins, ins.onFunctionOpen);
  }

  /** Asks for the data of functions, a few at a time. Takes them off the list it is given. */
  initModuleServerData(functionIds: number[]) {
    while (functionIds.length > 0) {
      const batch = functionIds.splice(0, BATCH_SIZE);
      this.delayList.push(() => MainTopControl.ins.reqFunction(batch));
    }
    timer.frameLoop(BATCH_FRAMES, this, this.doDelayList);
  }

  private doDelayList() {
    const request = this.delayList.shift();
    if (request) {
      request();
      return;
    }
    timer.clear(this, this.doDelayList);
    PersonBossControl.ins.protocol.reqPersonalBossDetail();
  }

  /** Asks the server to open the activities that run now; all of them when forced. */
  reqActivity(activityIds: readonly number[], force = false) {
    const open = activityIds.filter((id) => force || ActivityModel.ins.checkActIdOpen(id));
    for (const id of open) ActivityControl.ins.sendOpenActivity(id);
  }

  /** Runs the callback at the end of the start, or at once when that has passed. */
  addIntoGameMsgHandlers(callback: Handler) {
    if (Game.isFullCfgLoaded || Game.gameCaller?.isLoginLoading === false) callback.run();
    else this.delayMsgList.push(callback);
  }
  raiseIntoGameMsgHandlers() {
    for (const callback of this.delayMsgList.splice(0)) guard(() => callback.run());
  }

  reLogin(isSceneAdded = true) {
    if (isSceneAdded) LayerManager.ins.initAddScene();
    MainTopControl.ins.reLogin();
  }

  /** Offers a text as a file to download. */
  static savetestFile(name: string, text: string) {
    ZkUtil.saveFile(name, text);
  }
}

function freeMemoryOnWarning() {
  const { wx } = globalThis as { wx?: MemoryHost };
  wx?.onMemoryWarning?.(() => {
    console.log('---MemoryWarning');
    ResClearManager.ins.clearAll2();
  });
}
