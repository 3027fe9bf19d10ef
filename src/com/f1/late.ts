/*
 * Holds one shared object through which low-level code reaches feature classes without loading
 * them. The imports are type-only and vanish at run time, so this module pulls in no feature and
 * closes no import circle. The object starts empty and its type is partial, so callers must allow
 * for each entry being undefined.
 */
import type { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import type { ServerNoticeCfgObj } from 'ResourceSystem/data/ServerNoticeCfgObj';
import type { BadgeMgr } from 'com/badge/BadgeMgr';
import type * as requestTools from 'com/common/connect/requestTools';
import type { GugeAni } from 'com/f1/ui/GugeAni';
import type { Game } from 'com/Game';
import type { ChatControl } from 'com/game/chat/control/ChatControl';
import type { KovaAnimationView } from 'com/game/f1/animation/KovaAnimationView';
import type { HelpCtrl } from 'com/game/help/control/HelpCtrl';
import type { LoginControl } from 'com/game/login/control/LoginControl';
import type { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import type { CurrencyBarItem } from 'com/game/mainTop/view/CurrencyBarItem';
import type { MapControl } from 'com/game/map/control/MapControl';
import type { PreloadControl } from 'com/game/mapLoading/PreloadControl';
import type { UserObj } from 'com/game/model/UserObj';
import type { NoticeControl } from 'com/game/notice/control/NoticeControl';
import type { SettingControl } from 'com/game/setting/control/SettingControl';
import type { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import type { UIAniControl } from 'com/game/uiAni/UIAniControl';
import type { Lan } from 'com/lan/Lan';
import type { CommonTabControl } from 'com/utils/CommonTabControl';
import type { ZkUtil } from 'com/utils/ZkUtil';

/**
 * What the ground of the game calls but may not import, because the features need the ground while they load
 * (`scripts/ground.grit` holds that). `fillLate.ts` puts the classes in; until then their calls are left out.
 */
export const late: Partial<LateClasses> = {};

/**
 * Each member is the class itself, not an instance, so callers go through statics such as `ins` or
 * `create()`. A new entry needs its type here and its value in `fillLate.ts`.
 */
export interface LateClasses {
  BadgeMgr: typeof BadgeMgr;
  ChatControl: typeof ChatControl;
  CommonTabControl: typeof CommonTabControl;
  ConfigCfgObj: typeof ConfigCfgObj;
  CurrencyBarItem: typeof CurrencyBarItem;
  /**
   * While this is missing, `shorten` and `restore` in `nameTable.ts` return the name unchanged.
   */
  Game: typeof Game;
  GugeAni: typeof GugeAni;
  HelpCtrl: typeof HelpCtrl;
  KovaAnimationView: typeof KovaAnimationView;
  Lan: typeof Lan;
  LoginControl: typeof LoginControl;
  MainTopControl: typeof MainTopControl;
  MapControl: typeof MapControl;
  NoticeControl: typeof NoticeControl;
  PreloadControl: typeof PreloadControl;
  ServerNoticeCfgObj: typeof ServerNoticeCfgObj;
  /**
   * While this is missing, a panel counts as not high quality: with `startScale` 0.7 even its
   * first opening grows from 0.7, not 1.
   */
  SettingControl: typeof SettingControl;
  TreasureBoxControl: typeof TreasureBoxControl;
  UIAniControl: typeof UIAniControl;
  UserObj: typeof UserObj;
  ZkUtil: typeof ZkUtil;
  /**
   * A module namespace rather than a class: its exports are reached directly on it.
   */
  requestTools: typeof requestTools;
}
