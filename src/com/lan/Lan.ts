import { Global, Params, type ResPacks } from 'app';
import type { long } from 'com/common/connect/utils/long';
import { Game } from 'com/Game';
import { filterColor } from 'com/utils/colorMarks';
import { replaceInfos } from 'com/utils/placeholders';
import { messages } from 'com/utils/toolkit/cells';
import { Handler, Loader, loader, Text } from 'engine';
import { builtInTexts } from './builtInTexts';

type Texts = Record<string, string>;

const developerTexts = 'lang/resCodeWord.txt';

/** The texts of the player's language, by id. */
export class Lan {
  /** None until the config bundle or the developer's text file is there. */
  static txtDic: Texts | null = null;

  /** The text with its placeholders filled from the arguments; `isFilter` turns its colour marks into markup. */
  static getLan(id: number | string | long, args?: readonly unknown[] | null, isFilter = false): string {
    const key = String(id);
    let text = (Lan.txtDic ?? builtInTexts[Params.Language])?.[key];
    if (text === undefined) {
      if (!Lan.txtDic) return key;
      console.warn(`不存在lanId : ${key}`);
      return `noLan${key}`;
    }
    if (isFilter) text = filterColor(text);
    return text && replaceInfos(text, args);
  }

  /** The config bundle of the player's language. */
  static getCfgPath(): string {
    const language = Params.Language;
    return `bin/config/bytes/${language && language !== 'zh' ? `${language}_` : ''}newCSV.bytes`;
  }

  /** A developer's page can take its texts from a plain file, so that they change without a new bundle. */
  static initData(callback: () => void) {
    const loaded = Handler.create(null, (file?: string) => {
      if (file === undefined) console.error(`${developerTexts} is missing; the texts of the config bundle serve`);
      else Lan.readDeveloperTexts(file);
      callback();
    });
    loader.load(developerTexts, loaded, null, 'text');
  }

  /** Translations of the texts that stand in layouts. */
  static readKovaLang(packs: Texts | null) {
    if (packs) Text.langPacks = packs;
  }

  static readAsTxt(texts: Texts) {
    if (!(Lan.txtDic && Lan.isDeveloperPage())) Lan.txtDic = texts;
  }

  /** The pictures that have a version of their own in this language. */
  static readRes(packs: Record<string, ResPacks> | null) {
    const folders = Object.entries(packs ?? {});
    for (const [folder, pack] of folders) {
      if (folder.includes('/Art/')) Global.artResPacks = pack;
      else if (folder.includes('/ArtFont/')) Global.artFontResPacks = pack;
    }
    if (folders.length > 0) Loader.clearLangArtFontRes();
  }

  /** The page of a developer who works on the texts. */
  static isDeveloperPage(): boolean {
    const { href = '', port = '' } = globalThis.location ?? {};
    return href.includes('isClient') && !Game.AllowPorts.includes(port) && !Params.isHwPlat;
  }

  private static readDeveloperTexts(file: string) {
    const texts: Texts = Object.create(null);
    const repeated = new Set<string>();
    for (const line of file.split(/[\r\n]/)) {
      if (!line) continue;
      const [, id, text] = /^([^=]*)=?(.*)$/.exec(line) as string[];
      const key = String(Number.parseInt(id, 10));
      if (key in texts) repeated.add(key);
      texts[key] = text;
    }
    Lan.txtDic = texts;
    if (repeated.size > 0)
      globalThis.alert(`resCodeWord.txt has repeat ID${[...repeated].map((id) => `${id}  `).join('')}`);
  }
}

messages.badJson = (json) => Lan.getLan(12826, [json]);
