import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { Params } from 'app';
import { Game } from 'com/Game';
import { Browser } from 'engine';
import { Lan } from './Lan';

/** What depends on the language and the edition. */
export class LangType {
  /** Language codes of the chat translation. */
  static readonly translationType: Record<string, string> = {
    zh: 'ZH',
    zh_gb: 'ZH',
    zh_tw: 'ZH-CN',
    en: 'EN',
    kr: 'KO',
    jp: 'JA',
    vn: 'VN',
    td: 'TH',
  };
  /** Groups of languages that share something on show. */
  static readonly showTypeObj: Record<number, readonly string[]> = {
    1: ['zh', 'zh_gb', 'zh_tw'],
    2: ['zh', 'zh_gb', 'zh_tw', 'en'],
  };

  private static areas: Record<string, string> | undefined;

  /** Platform code to the name of its area. */
  static get AREA_CONFIG(): Record<string, string> {
    LangType.areas ??= ConfigCfgObj.ins.getObj(86513);
    return LangType.areas ?? {};
  }

  static isForeignH5(): boolean {
    return !Browser.native && Game.gamePlat === Game.plat_tw;
  }
  static isGlobalH5(): boolean {
    return !Browser.native && Game.gamePlat === Game.plat_global;
  }
  static checkShowType(group = 1): boolean {
    return LangType.showTypeObj[group].includes(Params.Language);
  }

  static getAreaNameByPlat(code: string): string {
    return LangType.AREA_CONFIG[code];
  }
  static getAreaNameByPlat1(code: string): string {
    const texts: Record<string, number> = { GF: 13375, TW: 13376, JK: 13377, WX: 13375, QQ: 13375 };
    return Object.hasOwn(texts, code) ? Lan.getLan(texts[code]) : '';
  }
}
