import { Params } from './Params';
import { type TextTable, textTable } from './texts';
import { localizedPictures } from './texts/localizedPictures';
import { type RoleNames, zhNames } from './texts/names';

/** The launcher's texts and localized pictures; the game has its own once its config bundle is there. */
export class LangControl {
  /** Pictures that have a copy for each overseas language. */
  static res_Cfg: Record<string, true> = localizedPictures;
  static zh_Names: RoleNames = zhNames;

  static get zh_i18_Cfg() {
    return textTable('zh');
  }
  static get zh_gb_i18_Cfg() {
    return textTable('zh_gb');
  }
  static get zh_tw_i18_Cfg() {
    return textTable('zh_tw');
  }
  static get en_i18_Cfg() {
    return textTable('en');
  }
  static get vn_i18_Cfg() {
    return textTable('vn');
  }
  static get td_i18_Cfg() {
    return textTable('td');
  }

  static get firstNames() {
    return LangControl.table<RoleNames>('Names').firstNames;
  }
  static get boyNames() {
    return LangControl.table<RoleNames>('Names').boyNames;
  }
  static get girlNames() {
    return LangControl.table<RoleNames>('Names').girlNames;
  }

  /** The text in the player's language, its colour marks turned into markup and its placeholders filled. */
  static getI18(id: number, values?: ArrayLike<unknown> | Record<string, unknown> | null): string {
    const text = LangControl.table<TextTable>('i18_Cfg')[id];
    return text && LangControl.replaceInfos(LangControl.filterColor(text), values);
  }

  /** "[ff0000]word[-]" → the word in a font tag of that colour. */
  static filterColor(text: string): string {
    if (!text.includes('[-]')) return text;
    return text.replaceAll('[-]', '</font>').replace(/\[([^\]]*)\]/g, "<font color='#$1'>");
  }

  /** Fills "${str0}" by its number and "${str}" by its place; stops at the first one without a value. */
  static replaceInfos(text: string, values?: ArrayLike<unknown> | Record<string, unknown> | null): string {
    if (!values) return text;
    let isStopped = false;
    let position = 0;
    return text.replace(/\$\{.*?\}/g, (placeholder) => {
      const key = /\d+/.exec(placeholder)?.[0] ?? String(position);
      position++;
      isStopped ||= !(key in values);
      return isStopped ? placeholder : LangControl.formatInfo(placeholder, Reflect.get(values, key), placeholder);
    });
  }

  /** Puts a whole number or a text in the placeholder's place; other values leave it. */
  static formatInfo(text: string, value: unknown, placeholder: string): string {
    const fits = typeof value === 'string' || Number.isInteger(value);
    return fits ? text.replace(placeholder, () => String(value)) : text;
  }

  /** The copy of a launcher picture for the player's language. */
  static getImgPath(path: string): string {
    const language = Params.Language;
    if (language === 'zh' || !Object.hasOwn(LangControl.res_Cfg, path)) return path;
    if (path.startsWith('img/')) return `img/hwResource/${language}${path.slice('img'.length)}`;
    return `img/hwResource/${language}/ArtFont/${path}`;
  }

  /** The table of the player's language, or the Simplified Chinese one. */
  private static table<T>(kind: 'i18_Cfg' | 'Names'): T {
    return Reflect.get(LangControl, `${Params.Language}_${kind}`) ?? Reflect.get(LangControl, `zh_${kind}`);
  }
}
