import { Params } from './Params';

/** Paths that have a version of their own in the player's language, and `curKey`, the folder that holds them. */
export type ResPacks = Record<string, unknown>;

/** The file table: folders by name in lower case, down to the version text of each file. */
export interface FileTree {
  [segment: string]: FileTree | string;
}

const PICTURE = /\.(png|jpg|jpeg)$/i;

/** Knows the files of this version: which there are, and under what names they lie on the CDNs. */
export class Global {
  /** Scripts come from the CDNs, and page errors are reported. */
  static published = true;
  /** Null until the game has read the file table; till then every file counts as there. */
  static verUrls: FileTree | null = null;
  /** Compressed kinds of pictures, and atlases with their description inside the picture. */
  static isSupportPvr = false;
  static isSupportEtc = false;
  static isSupportAtlasMix = false;
  static artResPacks: ResPacks | null = null;
  static artFontResPacks: ResPacks | null = null;
  static debugName: Record<string, string> = Object.create(null);

  /** The version of a file, or of the picture that stands for it. */
  static getVersion(path: string): string | undefined {
    if (!Global.verUrls) return undefined;
    const folders = path.toLowerCase().split('/');
    const name = folders.pop() as string;
    let folder: FileTree | string | undefined = Global.verUrls;
    for (const segment of folders) {
      folder = member(folder, segment) ?? member(languageFonts(), segment);
      if (!folder) return undefined;
    }
    for (const candidate of [name, ...substitutes(name)]) {
      const version = member(folder, candidate);
      if (typeof version === 'string') return version;
    }
    return undefined;
  }

  /** The name under which a file lies on the CDNs. */
  static getRealLoadUrl(path: string): string {
    if (!path || path.includes('?') || isUnversioned(path)) return path;
    const version = Global.getVersion(path);
    const dot = path.lastIndexOf('.');
    return version ? `${path.slice(0, dot)}_${version}${path.slice(dot)}` : path;
  }

  /** Whether the file may be loaded. */
  static checkInFileList(path: string): boolean {
    if (!path) return false;
    if (Params.isDebugMode && path.includes('/.') && !path.includes('.txt')) {
      console.error(`资源为空:${path}`);
      return false;
    }
    if (!Global.verUrls || isUnversioned(path) || path.indexOf(':', 1) > 0) return true;
    if (/_\d{4,}\.[a-z]+$/i.test(path) || Global.getVersion(path)) return true;
    console.error(`不在版本号列表,不能加载;${path}`);
    return false;
  }

  /** The file to fetch for a picture: the language's own, or a compressed one. */
  static getTextureUrl(path: string): string {
    if (path.includes('http')) return path;
    const real = Global.getRealLangPath(path);
    if (!PICTURE.test(real)) return real;
    const kinds = [Global.isSupportPvr && '.pvr', Global.isSupportEtc && '.etc'];
    const variants = kinds.filter((kind) => kind !== false).map((kind) => real.replace(PICTURE, kind));
    return variants.find(Global.getVersion) ?? real;
  }

  /** The picture of an atlas that carries its own description. */
  static getAtlasTextureUrl(path: string): string {
    if (!Global.isSupportAtlasMix) {
      throw new Error(`严重逻辑错误，不支持或者关闭了图片meta信息读取,仍然调用getMixTextureUrl.${path}`);
    }
    const real = Global.getRealLangPath(path);
    const end = [real.lastIndexOf('.json'), real.lastIndexOf('.atlas')].find((at) => at >= 0);
    if (end === undefined) throw new Error(`严重逻辑错误，getMixTextureUrl只支持.json.altas。${path}`);
    const base = real.slice(0, end);
    if (!Global.verUrls) return `${base}_mix.png`;
    const found = [`${base}_mix.png`, ...compressed(base)].find(Global.getVersion);
    if (!found) console.log(`getMixTextureUrl error cannot find in files.xml.${path}`);
    return found ?? path;
  }

  /** Whether the player's language has a version of its own. */
  static checkHasNewPath(path: string): boolean {
    return packOf(path) !== undefined;
  }

  /**
   * Whether the language's packs may bring a version with other writing; known before the packs are. A language without
   * pictures of its own can borrow another's.
   */
  static mayHaveNewPath(path: string): boolean {
    const languages = fileAt('art/res/hwResource');
    if (Params.Language === 'zh' || typeof languages !== 'object') return false;
    return Object.keys(languages).some((language) => fileAt(`art/res/hwResource/${language}/ArtFont/${path}`));
  }

  /**
   * Where the file of the player's language lies. A picture that its atlas brings is in no pack; it lies in the folder
   * all the same, for who asks before the atlas is there.
   */
  static getRealLangPath(path: string): string {
    const pack = packOf(path) ?? packs().find(({ curKey }) => fileAt(`${curKey}${path}`));
    return pack ? `${pack.curKey}${path}` : path;
  }

  static hashCode(text: string): number {
    let hash = 0;
    for (let i = 0; i < text.length; i++) hash = (Math.imul(31, hash) + text.charCodeAt(i)) | 0;
    return hash;
  }
}

function packs(): ResPacks[] {
  return [Global.artFontResPacks, Global.artResPacks].filter((pack) => pack !== null);
}

/** The language pack that lists a path. */
function packOf(path: string): ResPacks | undefined {
  return packs().find((pack) => Object.hasOwn(pack, path));
}

/** What the file table has at exactly this path. */
function fileAt(path: string): FileTree | string | undefined {
  return path
    .toLowerCase()
    .split('/')
    .reduce<FileTree | string | undefined>(member, Global.verUrls ?? undefined);
}

function member(folder: FileTree | string | undefined, name: string): FileTree | string | undefined {
  return typeof folder === 'object' && Object.hasOwn(folder, name) ? folder[name] : undefined;
}

/** Where pictures with writing lie in the player's language. */
function languageFonts(): FileTree | string | undefined {
  return fileAt(`art/res/hwResource/${Params.Language}/ArtFont`);
}

/** Files that may stand for a picture or an atlas. */
function substitutes(name: string): string[] {
  const isAtlas = name.endsWith('.json');
  if (isAtlas ? !Global.isSupportAtlasMix : !PICTURE.test(name)) return [];
  const base = name.slice(0, name.lastIndexOf('.'));
  return [...(Global.isSupportAtlasMix ? [`${base}_mix.png`] : []), ...compressed(base)];
}

function compressed(base: string): string[] {
  if (Global.isSupportEtc) return [`${base}.etc`];
  return Global.isSupportPvr ? [`${base}.pvr`] : [];
}

/** The launcher's own pictures and the channels' skins are there before any file table. */
function isUnversioned(path: string): boolean {
  return path.startsWith('img/') || path.startsWith('skins/');
}
