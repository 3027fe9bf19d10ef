import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { UIManager } from 'com/f1/ui/UIManager';
import { AllianceMassControl } from 'com/game/allianceMass/control/AllianceMassControl';
import { AllianceExerciseModel } from 'com/game/arenaExercise/model/AllianceExerciseModel';
import { gameBus } from 'com/game/common/data/gameBus';
import { EditorController } from 'com/game/editor/EditorController';
import { ForestBossControl } from 'com/game/forestBoss/control/ForestBossControl';
import { GoldenHammerModel } from 'com/game/goldenHammer/model/GoldenHammerModel';
import { LingBingModel } from 'com/game/lingBing/model/LingBingModel';
import { MailModel } from 'com/game/mail/model/MailModel';
import { RuneModel } from 'com/game/rune/model/RuneModel';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { VideoRewardControl } from 'com/game/videoReward/control/VideoRewardControl';
import { VideoRewardModel } from 'com/game/videoReward/model/VideoRewardModel';
import { type EventDispatcher, type Method, stage } from 'engine';
import type { MainInterfaceTopUI } from '../MainInterfaceTopUI';

export const BOSS_LINES = 'sub.forestBoss.view.ForestBossPrvLineBossView';
const CLICK_SOUND = 438;

type Reaction = readonly [source: EventDispatcher, type: string, react: Method];

/** What the main screen does when features have news or the player taps one of its parts. */
export function reactionsOf(view: MainInterfaceTopUI): Reaction[] {
  const { sideColumn, playerInfo } = view;
  const showMass = () => sideColumn.updateMass();
  const showHammer = () => sideColumn.updateGoldHammer();
  const showIceChallenge = () => view.updateLingBing();
  const expand = () => view.OnAttrExpand();
  return [
    [stage, 'resizeComplete', () => view.resizeHandler()],
    [MailModel.ins, 'DoRefreshMialInfos', () => view.mailBtn.updateRed()],
    [VideoRewardModel.ins, 'GOBLIN_INFO', () => view.updateGoblinShow()],
    [playerInfo, 'update_lv', () => view.onLevelUp()],
    [playerInfo, 'update_attribute', () => view.refreshAttribute()],
    [SettingControl.ins, 'UPDATE_DEZAR_INFO', () => view.updateDezar()],
    [BadgeMgr.ins, BadgeMgr.ins.getChangeEventKey(BadgeEnum.MIRACLE_INNERBTN), () => view.updateMiracle()],
    [RuneModel.ins, 'UP_AUTO_COMPONENT', (isDone: boolean) => showRuneTip(view, isDone)],
    [AllianceMassControl.ins, 'MYTEAM', showMass],
    [AllianceMassControl.ins, 'MYTEAM_MAINNUM', showMass],
    [AllianceExerciseModel.ins, 'UPDATA_INFO', showMass],
    [GoldenHammerModel.ins, 'ON_GOLDEN_HAMMER_INFO_CHANGE', showHammer],
    [LingBingModel.ins, 'UPDATE_LING_BING_STATE', showIceChallenge],
    [LingBingModel.ins, 'UPDATE_INFO', showIceChallenge],
    [LingBingModel.ins, 'UPDATE_TIME', (left: number, stageId: number) => view.lingBingView.onOpen(left, stageId)],
    // A function may open after its data came.
    [gameBus, 'BUTTON_SWITCH_SHOW', showMass],
    [gameBus, 'BUTTON_SWITCH_SHOW', showIceChallenge],
    [ForestBossControl.ins, 'MAIN_OPEN_LINEVIEW', () => UIManager.ins.openModuleByName(BOSS_LINES, '', view)],
    [view.goblinVideo, 'click', () => clickRabbit(view)],
    [view.massBtn, 'click', () => sideColumn.openMass()],
    [view.goldenHammerBtn, 'click', () => sideColumn.openHammer()],
    [view.imgBaseAttr, 'click', expand],
    [view.btnExpandAttr, 'click', expand],
    [view.btnUnexpand, 'click', () => view.OnAttrHide()],
    [view.btnShowAttr, 'click', () => view.OnShowAllAttr()],
    [view.btnGM, 'click', () => EditorController.ins.openGMView()],
  ];
}

function showRuneTip({ runeComBg, runeComTxt }: MainInterfaceTopUI, isShown: boolean) {
  RuneModel.ins.isShowAutoCompleteTips = isShown;
  runeComBg.visible = isShown;
  runeComTxt.visible = isShown;
}

function clickRabbit(view: MainInterfaceTopUI) {
  GSoundManager.ins.playSound(CLICK_SOUND);
  VideoRewardControl.ins.openGoblinPanel();
  view.mainSceneMoveHandler.resetNextCanClickMoveTimeMS();
}
