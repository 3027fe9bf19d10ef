import { LangControl, Params, settings, ZoneMgr } from 'app';
import { late } from './f1/late';
import type { GameStart } from './GameStart';

/** What the whole client asks: which edition it is and on what platform it runs. The start itself is `GameStart`. */
export class Game {
  /** The one started game. */
  static gameCaller: GameStart | null = null;
  /** Bytes received from the game server. */
  static socktetSize = 0;
  /** Set by a host that has loaded the whole config before the game starts. */
  static isFullCfgLoaded = false;
  /** Page ports on which a developer's client takes its texts from the config bundle. */
  static AllowPorts = ['9001', '9002', '9998', '9997', '9895', '1210'];

  /** True in builds whose tables, classes and fields have other names; `wxGetStr` then gives the new name. */
  static isWxMark = false;
  static wxGetStr: ((name: string) => string) | null = null;
  /** The way back. */
  static wxGetValue: ((text: string) => string) | null = null;

  /** Platform code → the servers of that platform. */
  private static platServerIdMap: Map<string, string> | null = null;

  static get gamePlat(): string {
    return Params.gamePlat || 'Morvik';
  }
  static get plat_tw(): string {
    return Params.plat_tw || 'taiwan';
  }
  static get plat_global(): string {
    return Params.plat_global || 'global';
  }
  static get plat_vn(): string {
    return Params.plat_vn || 'lorathai';
  }

  /** The overseas editions. */
  static get isHwPlat(): boolean {
    return Game.isTwPlat || Game.isGlobalPlat || Game.isVNPlat;
  }
  static get isChinaPlat(): boolean {
    return !Game.isHwPlat;
  }
  static get isTwPlat(): boolean {
    return Game.gamePlat === Game.plat_tw;
  }
  static get isGlobalPlat(): boolean {
    return Game.gamePlat === Game.plat_global;
  }
  static get isVNPlat(): boolean {
    return Game.gamePlat === Game.plat_vn;
  }
  static get isShowChatLang(): boolean {
    return Game.isGlobalPlat;
  }

  static get isQqAndroid(): boolean {
    return Params.PID === '644';
  }
  static get isQqIOS(): boolean {
    return Params.PID === '648';
  }
  static get isWxIOS(): boolean {
    return Params.PID === '484';
  }
  static get oneStorePackage(): string {
    return Params.oneStorePackage;
  }
  static get isOneStorePackage(): boolean {
    return Params.isOneStorePackage;
  }
  static get phoneModel(): string {
    return Params.phoneModel;
  }
  static get phoneOs(): string {
    return Params.phoneOs;
  }
  static get regionArea(): string {
    return 'GF';
  }
  /** The edition's page on the social network of the player's language. */
  static get faceBookUrl(): string {
    const { socialPages } = settings;
    if (Params.Language === 'zh') return '';
    return socialPages[Params.Language] ?? socialPages.en ?? '';
  }

  /** Whether features show what can be paid for. */
  static isSupportP(): boolean {
    return Params.m_paySwitch === 1;
  }
  static get wxQqIosNotSupportP(): boolean {
    return !Game.isSupportP() && (Game.isWxIOS || Game.isQqIOS);
  }

  static getLoginImgPath(path: string): string {
    return LangControl.getImgPath(path);
  }
  static getZoneCfg() {
    return ZoneMgr.ins().Zone;
  }
  static emptyLog() {}

  /** Whether the player's server belongs to one of these platforms. */
  static isFixPlat(platforms: readonly string[]): boolean {
    Game.platServerIdMap ??= readPlatforms();
    const plat = late.UserObj?.ins.plat ?? '';
    console.log(`plat:${plat}`);
    return platforms.includes(plat) && Game.isFixRegion(Params.SERVER, Game.platServerIdMap.get(plat));
  }

  /** Whether a server is in a list such as "1;10_20". */
  static isFixRegion(serverId: number, ranges: string | null | undefined): boolean {
    return (ranges ?? '').split(';').some((range) => {
      const [first, last = first] = range.split('_').map((id) => Number.parseInt(id, 10));
      return serverId >= first && serverId <= last;
    });
  }
}

function readPlatforms(): Map<string, string> {
  const rows: { region: string; value: string }[] = late.ConfigCfgObj?.ins.getArray(10899) ?? [];
  return new Map(rows.map(({ region, value }) => [region, value]));
}
