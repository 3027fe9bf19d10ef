import { EventDispatcher } from '../core/EventDispatcher';
import { guard } from '../core/fault';
import { Handler } from '../core/Handler';
import { timer } from '../core/Timer';
import { Browser } from '../host/Browser';
import { IMiniAdapter } from '../host/mini/IMiniAdapter';
import { IMiniFileMgr } from '../host/mini/IMiniFileMgr';
import { MiniCacheMgr } from '../host/mini/MiniCacheMgr';
import { MiniImage } from '../host/mini/MiniImage';
import { type ResponseType, transport } from '../host/transport';
import { HttpRequest } from '../net/HttpRequest';
import { type AtlasDescription, type FrameKeys, pageUrls, registerFrames } from './atlas';
import { Bitmap } from './Bitmap';
import { BitmapFont } from './BitmapFont';
import { LoaderManager, loader } from './LoaderManager';
import { Texture } from './Texture';
import { URL } from './URL';

/** What the launcher knows of the versioned files. */
export interface FileTable {
  /** Atlases come as one picture that carries its own description. */
  isSupportAtlasMix: boolean;
  checkInFileList(url: string): boolean;
  /** The file to fetch for a picture: another language's, or a compressed one. */
  getTextureUrl(url: string): string;
  getAtlasTextureUrl(url: string): string;
  /** Another language has a picture of its own for this atlas frame. */
  checkHasNewPath(key: string): boolean;
}

type Parser = Handler | ((loader: Loader) => void);
type Table<T> = Record<string, T>;

const table = <T>(): Table<T> => Object.create(null);

const MAX_PICTURE_SIZE = 2048;

const TYPES: Table<string> = {
  png: 'image',
  jpg: 'image',
  jpeg: 'image',
  gif: 'image',
  webp: 'image',
  json: 'json',
  ani: 'json',
  atlas: 'atlas',
  txt: 'text',
  xml: 'xml',
  fnt: 'font',
  ttf: 'ttf',
  otf: 'ttf',
  woff: 'ttf',
  woff2: 'ttf',
  mp3: 'sound',
  ogg: 'sound',
  wav: 'sound',
  m4a: 'sound',
  pvr: 'pkm',
  etc: 'pkm',
};

const RESPONSE_TYPES: Table<ResponseType> = {
  atlas: 'json',
  json: 'json',
  font: 'xml',
  xml: 'xml',
  text: 'text',
  pkm: 'arraybuffer',
  arraybuffer: 'arraybuffer',
};

/** Whatever is asked to be freed, the game counts on these. */
const KEPT_URLS = ['res/_battle.json', 'res/skins.json', 'res/_fightUp.json'];
const KEPT_PARTS = ['eff_zhanlihuo', 'other/tiejiang', 'equip/equipment'];

/**
 * Fetches one file after another and builds textures, atlases and fonts from them. Raises "progress" (0 to 1), then
 * "complete" (the resource) or "error" (a message). The static part is the store of all that is loaded; its keys are
 * the urls as asked for, whichever address the file came from.
 */
export class Loader extends EventDispatcher {
  static loadedMap: Table<any> = table();
  /** Atlas url → keys of its frames. */
  static atlasMap: Table<FrameKeys> = table();
  /** Pictures being fetched. */
  static imgCache: Table<unknown> = table();
  /** Group name → urls loaded with it. */
  static groupMap: Table<string[]> = table();
  /** Load type → parser that takes such loads over; it ends them with `endLoad`. */
  static parserMap: Table<Parser> = table();
  /** Milliseconds a frame that finished loads may take. */
  static maxTimeOut = 100;
  /** Nothing is freed any more. */
  static s_dontClear = false;
  /** A switch of the developer console; nothing here reads it. */
  static s_debugCost = false;
  /** Null lets everything load and replaces nothing. */
  static fileTable: FileTable | null = null;
  /** Set by the launcher: frees the pictures of the language that was shown before. */
  static clearLangArtFontRes: () => void = () => {};
  /** How sounds are fetched; the sound manager puts its own function here. */
  static fetchSound: (address: string, url: string) => Promise<unknown> = (address) => Promise.resolve(address);

  private static finished: Loader[] = [];
  private static finishing = false;

  url = '';
  type = '';
  cache = true;
  data: any = null;
  private _customParse = false;
  private http: HttpRequest | null = null;

  static getRes(url: string): any {
    return Loader.loadedMap[url];
  }

  static getAtlas(url: string): FrameKeys | undefined {
    return Loader.atlasMap[url];
  }

  static cacheRes(url: string, data: unknown) {
    const stored = Loader.loadedMap[url];
    if (stored === null || stored === undefined) Loader.loadedMap[url] = data;
    else console.warn('Resources already exist,is repeated loading:', url);
  }

  static setGroup(url: string, group: string) {
    Loader.groupMap[group] ??= [];
    Loader.groupMap[group].push(url);
  }

  /** Frees the resource stored under a url; `force` disposes its pictures though others show them. */
  static clearRes(url: string, force = false) {
    if (!url || Loader.s_dontClear || isKeptUrl(url)) return;
    const { loadedMap, atlasMap } = Loader;
    const frames = atlasMap[url];
    for (const key of frames ?? [url]) {
      const resource = loadedMap[key];
      // Out of the store first: a texture that is still in it frees its url in turn.
      delete loadedMap[key];
      if (resource instanceof Texture) resource.destroy(force);
      else if (typeof resource?.dispose === 'function') resource.dispose();
    }
    if (!frames) return;
    frames.length = 0;
    delete atlasMap[url];
    delete loadedMap[url];
  }

  /** Frees the graphics memory of a picture or atlas and keeps it loaded. */
  static clearTextureRes(url: string) {
    const texture = Loader.getRes(Loader.getAtlas(url)?.[0] ?? url);
    const bitmap = texture instanceof Texture ? texture.bitmap : null;
    if (bitmap && !bitmap.isMergeAtlas) bitmap.releaseResource();
  }

  /** The texture belongs to what is never freed. */
  static isKept(texture: Texture): boolean {
    return isKeptUrl(texture.url) && Loader.getRes(texture.url) === texture;
  }

  /** Finishes loads in the order they arrived, as many as fit into this frame. */
  private static finishSome() {
    Loader.finishing = true;
    const begin = Browser.now();
    while (Loader.finished.length > 0) {
      Loader.finished.shift()!.endLoad();
      if (Browser.now() - begin > Loader.maxTimeOut) {
        timer.frameOnce(1, null, Loader.finishSome, null, true, true);
        return;
      }
    }
    Loader.finishing = false;
  }

  load(url: string, type?: string | null, cache = true, group?: string | null, ignoreCache = false) {
    const record = LoaderManager.GameRecordRes;
    if (record && !record.includes(url)) record.push(url);
    this.url = url;
    this.type = url.startsWith('data:image') ? 'image' : type || (TYPES[URL.extension(url)] ?? 'arraybuffer');
    this.cache = cache;
    this.data = null;
    this._customParse = false;
    const stored = ignoreCache ? null : Loader.getRes(url);
    if (stored !== null && stored !== undefined) {
      this.event('progress', 1);
      this.event('complete', [stored]);
      return;
    }
    if (group) Loader.setGroup(url, group);
    const parser = Loader.parserMap[this.type];
    if (parser) {
      this._customParse = true;
      try {
        if (parser instanceof Handler) parser.runWith([this]);
        else parser(this);
      } catch (error) {
        this.fail(error);
      }
      return;
    }
    this.build().then(
      (data) => this.complete(data),
      (error) => this.fail(error),
    );
  }

  /** Stores the result and tells it. */
  endLoad(data = this.data) {
    this.data = data;
    Loader.cacheRes(this.url, data);
    guard(() => MiniCacheMgr.checkDownLoadFile(this));
    guard(() => this.event('progress', 1));
    guard(() => this.event('complete', [data]));
  }

  /** Takes the picture that a mini-game host opened from its file cache. */
  onLoaded(_picture: unknown) {}

  /** Hands the finished result on: to a parser that took over, else to the frame's work. */
  complete(data: unknown) {
    this.data = data;
    if (this._customParse) {
      this.event('loaded', [data]);
      return;
    }
    Loader.finished.push(this);
    if (!Loader.finishing) Loader.finishSome();
  }

  private fail(error: unknown) {
    this.event('error', error instanceof Error ? error.message : String(error));
  }

  private async build(): Promise<unknown> {
    const { url, type } = this;
    switch (type) {
      case 'image':
        return this.textureOf(await this.picture(url));
      case 'htmlimage':
        return this.picture(url);
      case 'nativeimage':
        return (await this.picture(url)).source;
      case 'pkm':
        return this.textureOf(new Bitmap(await this.request()));
      case 'atlas':
        return Loader.fileTable?.isSupportAtlasMix ? this.mixedAtlas(Loader.fileTable) : this.atlas();
      case 'font':
        return this.bitmapFont();
      case 'ttf':
        return this.font();
      case 'sound':
        return Loader.fetchSound(URL.formatURL(url), url);
      default:
        return this.request();
    }
  }

  private textureOf(bitmap: Bitmap): Texture {
    const texture = new Texture(bitmap);
    texture.url = this.url;
    return texture;
  }

  private request(share = 1): Promise<any> {
    const address = URL.formatURL(this.url);
    const type = RESPONSE_TYPES[this.type] ?? 'text';
    if (!MiniCacheMgr.checkIsDownLoadFile) return this.fetch(address, type, share);
    return MiniCacheMgr.readCached(address, type).catch(() => this.fetch(address, type, share));
  }

  private fetch(address: string, responseType: ResponseType, share: number): Promise<any> {
    this.http ??= new HttpRequest();
    const { http } = this;
    http.clearListeners();
    return new Promise((resolve, reject) => {
      http.on('progress', null, (value: number) => this.event('progress', value * share));
      http.on('complete', null, resolve);
      http.on('error', null, reject);
      http.send(address, { responseType });
    });
  }

  /** Fetches a picture; one that belongs to another file comes from the CDN which served that. */
  private async picture(url: string, from = url): Promise<Bitmap> {
    const address = URL.formatVariant(Loader.fileTable?.getTextureUrl(url) ?? url, from);
    if (Browser.antiMiniGame && IMiniAdapter.autoCacheFile) {
      const file = IMiniFileMgr.getFileInfo(address);
      if (file) return this.cachedPicture(address, IMiniFileMgr.getFileNativePath(file.md5));
    }
    const bitmap = new Bitmap(null);
    Loader.imgCache[url] = bitmap;
    try {
      bitmap.setSource(await transport.picture(address), address);
    } catch {
      throw new Error('Load image failed');
    } finally {
      delete Loader.imgCache[url];
    }
    return this.checked(bitmap);
  }

  private async cachedPicture(address: string, path: string): Promise<Bitmap> {
    const picture = await new Promise<any>((resolve) => {
      this.onLoaded = resolve;
      MiniImage.onCreateImage(address, this, false, path, address);
    });
    return this.checked(picture instanceof Bitmap ? picture : new Bitmap(picture));
  }

  private checked(bitmap: Bitmap): Bitmap {
    const { width, height } = bitmap;
    bitmap.enableMerageInAtlas = false;
    if (width > MAX_PICTURE_SIZE || height > MAX_PICTURE_SIZE) {
      console.error('公共图集大小超过2048，请优化:_this.url: ', this.url, width, height);
    }
    return bitmap;
  }

  private async atlas(): Promise<AtlasDescription> {
    return this.atlasPages(await this.request(0.3), []);
  }

  /** Fetches the pages that are still missing, one after another, and registers the frames. */
  private async atlasPages(description: AtlasDescription, pages: Bitmap[]): Promise<AtlasDescription> {
    const urls = pageUrls(this.url, description);
    while (pages.length < urls.length) {
      this.event('progress', 0.3 + (0.6 * pages.length) / urls.length);
      pages.push(await this.picture(urls[pages.length], this.url));
    }
    this.event('progress', 0.9);
    registerFrames(this.url, description, pages);
    MiniCacheMgr.checkDownLoadFile(this, true);
    return description;
  }

  private async mixedAtlas(files: FileTable): Promise<AtlasDescription> {
    const { url } = this;
    const address = URL.formatVariant(files.getAtlasTextureUrl(url), url);
    const { picture, description } = await transport.mixedPicture(address);
    if (description) {
      const bitmap = new Bitmap(null);
      bitmap.setSource(picture, address);
      return this.atlasPages(JSON.parse(description), [this.checked(bitmap)]);
    }
    console.error(`_loadImageAndAtlas no metaData???:${url}`);
    if (url.includes('.json')) {
      files.isSupportAtlasMix = false;
      console.error('_loadImageAndAtlas zk_login reload!!');
    }
    throw new Error('Load image failed');
  }

  private async bitmapFont(): Promise<BitmapFont> {
    const description = await this.request(0.5);
    this.event('progress', 0.5);
    const picture = await this.picture(this.url.replace('.fnt', '.png'), this.url);
    const font = new BitmapFont();
    font.parse(description, this.textureOf(picture));
    BitmapFont.register(baseName(this.url), font);
    return font;
  }

  private async font(): Promise<string> {
    const family = baseName(this.url);
    await transport.font(URL.formatURL(this.url), family);
    loader.raise('font', family);
    return family;
  }
}

function isKeptUrl(url: string): boolean {
  return KEPT_URLS.includes(url) || KEPT_PARTS.some((part) => url.includes(part));
}

/** The file name without folder, extension and query. */
function baseName(url: string): string {
  return url
    .replace(/\?.*$/, '')
    .replace(/^.*[\\/]/, '')
    .replace(/\.[^.]*$/, '');
}
