/*
 * Loads the feature classes, copies them into the shared `late` object and gives `MessagePool` its
 * handlers. It exports nothing: importing it is what does the work, once per module load. Its
 * imports are evaluated before its own statements, so top-level code in those modules cannot count
 * on `late` being filled yet.
 */
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { ServerNoticeCfgObj } from 'ResourceSystem/data/ServerNoticeCfgObj';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { MessagePool } from 'com/common/connect/MessagePool';
import * as requestTools from 'com/common/connect/requestTools';
import { GugeAni } from 'com/f1/ui/GugeAni';
import { Game } from 'com/Game';
import { ChatControl } from 'com/game/chat/control/ChatControl';
import { KovaAnimationView } from 'com/game/f1/animation/KovaAnimationView';
import { HelpCtrl } from 'com/game/help/control/HelpCtrl';
import { LoginControl } from 'com/game/login/control/LoginControl';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { CurrencyBarItem } from 'com/game/mainTop/view/CurrencyBarItem';
import { MapControl } from 'com/game/map/control/MapControl';
import { PreloadControl } from 'com/game/mapLoading/PreloadControl';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { UIAniControl } from 'com/game/uiAni/UIAniControl';
import { handlers } from 'com/handlers';
import { Lan } from 'com/lan/Lan';
import { CommonTabControl } from 'com/utils/CommonTabControl';
import { ZkUtil } from 'com/utils/ZkUtil';
import { type LateClasses, late } from './late';

/**
 * The full `LateClasses` type, not the partial one, makes the compiler reject a forgotten name.
 */
const classes: LateClasses = {
  BadgeMgr,
  ChatControl,
  CommonTabControl,
  ConfigCfgObj,
  CurrencyBarItem,
  Game,
  GugeAni,
  HelpCtrl,
  KovaAnimationView,
  Lan,
  LoginControl,
  MainTopControl,
  MapControl,
  NoticeControl,
  PreloadControl,
  ServerNoticeCfgObj,
  SettingControl,
  TreasureBoxControl,
  UIAniControl,
  UserObj,
  ZkUtil,
  requestTools,
};
// Fills the existing object instead of replacing it, because the modules that imported `late` hold
// that same object and so see the classes from here on.
Object.assign(late, classes);
MessagePool.handlerClasses = handlers;
