import type { Connecter } from 'com/common/connect/Connecter';
import type { IMessagePool } from 'com/common/connect/structure/IMessagePool';
import { late } from 'com/f1/late';
import type { PopManager } from 'com/game/f1/layer/PopManager';
import { Browser, LocalStorage, type Stage } from 'engine';
import type { BaseScene } from './layer/BaseScene';

const SKILL_EFFECTS_KEY = 'pingbiSkillEffect';
const GREY = [0.3086, 0.6094, 0.082, 0, 0];

/** Values of the whole client: design and view size, the scene, the connection, device class and switches. */
export class FrameworkGlobal {
  /** Narrowest and widest design width; the full-screen mode widens the second. */
  static RIGHT_WIDTH = 576;
  static RIGHT_WIDTH2 = 768;
  static RIGHT_HEIGHT = 1024;
  /** Cap of the height that the global scale is taken from; 0: none. */
  static MAX_HEIGHT = 1024;
  /** Size of the main scene in design units. */
  static viewWidth = 0;
  static viewHeight = 0;
  static w = 0;
  static h = 0;
  /** Design units to stage pixels. */
  static globalScale = 1;
  static globalViewScaleX = 1;
  static globalViewScaleY = 1;
  static bgScale = 1;
  static mapScale = 1;
  static roleScale = 1;
  static gameSceneSc = 1;
  static GLOBAL_BMP_MULTIPLE = 1;
  static ROLE_SCENE_SCALE = 0.12;
  static ROLE_HEIGHT = 95;

  /** These three are null until the game is entered. */
  static main_scene = null as unknown as BaseScene;
  static popmanager = null as unknown as PopManager;
  static ui_scene: any = null;
  static readonly stage: Stage | null = null;

  static mainConnecter: Connecter | null = null;
  static messagePool: IMessagePool | null = null;
  static connectCallBack: ((...news: any[]) => void) | null = null;
  /** Names the connection in every request. */
  static serverId = 1;

  /** An iPhone with 1 GB of memory or less. */
  static isIphoneMemLesThanOneG = false;
  static gmPingbiSkill = false;
  static showHighLevelShadow = false;
  static showLightLevel = 10;
  static isShowGameEffect = true;
  static reduceRender = false;
  static memoryOut = false;

  static maxCombineServer = 0;
  static stepToServer = 1;
  static server_name = '';
  static isInpublic = false;
  static isShenHeServer = false;
  static isPublicFightClose = false;
  static isNeedAutoConnect = true;
  static isFightOverLoginDataIniting = false;
  static AUTO = true;
  static published = true;
  static publishUrl = '';
  static files_XML_path = 'files.bin';
  /** When the client was built. */
  static VER: string = (globalThis as { build_time?: string }).build_time ?? '';
  static language = '';
  static debug = false;
  static browserConsole = false;
  static isTestDev = true;
  static needTips = true;
  static rechargeFunction = true;
  static usePhoneValidateTemp = false;
  static vmcLoadType = 2;
  static readonly DEFAULT_FRAMERATE = 51;
  static FPS = 0;
  static frameRate: number | null = null;

  static readonly DIRECT_0 = 0;
  static readonly DIRECT_45 = 45;
  static readonly DIRECT_90 = 90;
  static readonly DIRECT_135 = 135;
  static readonly DIRECT_180 = 180;
  static readonly DIRECT_LIST = [0, 45, 90, 135, 180];
  /** Colour matrix that takes the colours out. */
  static readonly mat = [...GREY, ...GREY, ...GREY, 0, 0, 0, 1, 0];

  private static _isTestLow = false;
  private static _effectPngQuality = '';
  private static _skillPngQuality = '';
  private static _isFightOverLogin = false;
  private static _flashvars: Record<string, any> | null = null;
  private static hiddenSkillEffects: string | null = null;

  static get stageW(): number {
    return FrameworkGlobal.stage?.width ?? 0;
  }
  static get stageH(): number {
    return FrameworkGlobal.stage?.height ?? 0;
  }

  static set isTestLow(value: boolean) {
    FrameworkGlobal._isTestLow = value;
  }
  static get isLowEndMachine(): boolean {
    return FrameworkGlobal.isIphoneMemLesThanOneG || FrameworkGlobal._isTestLow;
  }
  static set effectPngQuality(value: string) {
    FrameworkGlobal._effectPngQuality = value;
  }
  static set skillPngQuality(value: string) {
    FrameworkGlobal._skillPngQuality = value;
  }

  static get isFightOverLogin(): boolean {
    return FrameworkGlobal._isFightOverLogin;
  }
  static set isFightOverLogin(value: boolean) {
    FrameworkGlobal._isFightOverLogin = value;
    if (value) FrameworkGlobal.isFightOverLoginDataIniting = true;
  }

  static get flashvars(): Record<string, any> | null {
    return FrameworkGlobal._flashvars;
  }
  static set flashvars(value: Record<string, any> | null) {
    FrameworkGlobal._flashvars = value;
    if (value && 'publish' in value) FrameworkGlobal.published = value.publish === 'true';
  }

  /** The player hides the effects of skills. */
  static get pingbiSkillEffect(): boolean {
    FrameworkGlobal.hiddenSkillEffects ??= LocalStorage.getItem(SKILL_EFFECTS_KEY) || defaultSkillEffects();
    return FrameworkGlobal.hiddenSkillEffects === '1';
  }
  static set pingbiSkillEffect(value: boolean) {
    FrameworkGlobal.hiddenSkillEffects = value ? '1' : '0';
    LocalStorage.setItem(SKILL_EFFECTS_KEY, FrameworkGlobal.hiddenSkillEffects);
  }

  /** Whether the settings offer to hide the effects of skills. */
  static get showSkillEffectBtn(): boolean {
    const neededLevel = Number.parseInt(late.ConfigCfgObj?.ins.getDataById(98703)?.content ?? '', 10);
    const level = late.UserObj?.ins.playerInfo.level ?? 0;
    return level >= neededLevel && ((Browser.isMobile && !Browser.native) || FrameworkGlobal.gmPingbiSkill);
  }

  static changeSkillPath(path: string): string {
    return path;
  }
  setStageScale(_x: number, _y: number) {}
}

function defaultSkillEffects(): string | null {
  const text = late.ConfigCfgObj?.ins.getString(98702) ?? null;
  if (text !== null) LocalStorage.setItem(SKILL_EFFECTS_KEY, text);
  return text;
}
