import { BadgeMgr } from 'com/badge/BadgeMgr';
import { MessagePool } from 'com/common/connect/MessagePool';
import * as requestTools from 'com/common/connect/requestTools';
import { GugeAni } from 'com/f1/ui/GugeAni';
import { Game } from 'com/Game';
import { KovaAnimationView } from 'com/game/f1/animation/KovaAnimationView';
import { HelpCtrl } from 'com/game/help/control/HelpCtrl';
import { LoginControl } from 'com/game/login/control/LoginControl';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { CurrencyBarItem } from 'com/game/mainTop/view/CurrencyBarItem';
import { MapControl } from 'com/game/map/control/MapControl';
import { PreloadControl } from 'com/game/mapLoading/PreloadControl';
import { UserObj } from 'com/game/model/UserObj';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { UIAniControl } from 'com/game/uiAni/UIAniControl';
import { handlers } from 'com/handlers';
import { Lan } from 'com/lan/Lan';
import { CommonTabControl } from 'com/utils/CommonTabControl';
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { ServerNoticeCfgObj } from 'ResourceSystem/data/ServerNoticeCfgObj';
import { type LateClasses, late } from './late';

const classes: LateClasses = {
  BadgeMgr,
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
  PreloadControl,
  ServerNoticeCfgObj,
  SettingControl,
  UIAniControl,
  UserObj,
  requestTools,
};
Object.assign(late, classes);
MessagePool.handlerClasses = handlers;
