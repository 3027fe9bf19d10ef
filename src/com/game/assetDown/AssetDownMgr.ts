import { Global } from 'app';
import { ModuleUtil } from 'com/f1/ui/ModuleUtil';
import { ResConfigVo } from 'com/game/f1/manager/ResConfigVo';
import { UserObj } from 'com/game/model/UserObj';
import { Browser, Handler, IMiniFileMgr, LoaderManager, LocalStorage, loader, single, timer, URL } from 'engine';

const ATLAS = 1;
const SKELETON = 2;
const PICTURE = 3;

/** Files for the first levels, and those for later. */
const LISTS = { first: 'resConfig.txt', later: 'resConfig50.txt' };
const LATER_LEVEL = 15;
const LIST_DELAY = 4000;
const SCREENS_DELAY = 5000;
const NEXT_LIST_DELAY = 1000;
/** Between two files, so that the player never notices. */
const PAUSE = 300;
const PRIORITY = 4;
const SCREENS = 'sub';

/** Fetches files in the background that the player will need soon: into the file cache of mini-game hosts. */
export class AssetDownMgr {
  static get ins() {
    return single(AssetDownMgr);
  }

  /** The second list is being worked through. */
  is50 = false;
  /** A developer has the files loaded into the page instead. */
  isLocalLoad = false;
  /** A developer adds to the list: nothing is fetched. */
  isrecord = false;
  _resConfig: ResConfigVo[] = [];
  downloading = false;
  /** A feature asked for a file, so an empty queue does not mean that a list is complete. */
  stopRecord = false;

  Start() {
    const mode = LocalStorage.getItem('resConfig');
    this.isLocalLoad = mode === '3';
    this.isrecord = mode === '7';
    const { level } = UserObj.ins.playerInfo;
    if (level === 1) timer.once(SCREENS_DELAY, this, this.loadModule);
    if (LocalStorage.getItem('assetDownComplete50') === '1') return;
    this.is50 = level >= LATER_LEVEL || this.isrecord;
    const list = this.is50 ? LISTS.later : LISTS.first;
    if (this.isrecord) this.loadResConfig(list);
    else timer.once(LIST_DELAY, this, this.loadResConfig, [list]);
  }

  /** The feature screens are a package of their own there, which a new player will open within minutes. */
  loadModule() {
    const { onMiniGame, onAlipayMiniGame, ttMiniGame } = Browser;
    if (onMiniGame || onAlipayMiniGame || ttMiniGame) ModuleUtil.ins.loadJsByClass(SCREENS, null, false);
  }

  loadResConfig(name: string) {
    timer.clear(this, this.checkloadRes);
    loader.load(name, Handler.create(this, this.loadResConfigComplete, [name]), null, 'text');
  }

  /** Without a list there is nothing to do in this run. */
  loadResConfigComplete(name: string) {
    const text: unknown = loader.getRes(name);
    if (typeof text !== 'string') return;
    const lines = text.split(/[\r\n]+/).filter((line) => line);
    const entries = lines.map(entryOf).filter((entry) => entry !== null);
    if (this.isrecord) {
      LoaderManager.GameRecordRes = [...new Set(lines)];
      console.error('记录老数据完毕');
      return;
    }
    this._resConfig = entries;
    this.checkloadRes();
  }

  /** Appends a file that a feature will show soon. */
  addRes(url: string) {
    this.stopRecord = true;
    const type = typeOf(url);
    if (type) this._resConfig.push(new ResConfigVo(type, url));
    this.checkloadRes();
  }

  /** Goes on to the next file that is missing. */
  checkloadRes() {
    if (this.downloading) return;
    timer.clear(this, this.checkloadRes);
    for (let entry = this._resConfig.shift(); entry; entry = this._resConfig.shift()) {
      if (this.loadres(entry)) return;
    }
    if (this.stopRecord) return;
    LocalStorage.setItem(this.is50 ? 'assetDownComplete50' : 'assetDownComplete', '1');
    if (this.is50) return;
    this.is50 = true;
    timer.once(NEXT_LIST_DELAY, this, this.loadResConfig, [LISTS.later]);
  }

  /** Fetches a file; false when there is no need to. In a web page nothing is, and the run ends here. */
  loadres({ type, url }: ResConfigVo): boolean {
    const path = url as string;
    if (!this.isLocalLoad && !Global.getVersion(path)) return false;
    const complete = Handler.create(this, this.completionOf(type), [path]);
    if (Browser.antiMiniGame) return this.download(path, complete);
    if (!this.isLocalLoad) return true;
    this.downloading = true;
    loader.load(path, complete, null, loadType(type, path), PRIORITY);
    return true;
  }

  private completionOf(type: number): (path: string) => void {
    if (type === ATLAS) return this.checkloadEffsJson1;
    return type === SKELETON ? this.checkloadEffsSpine1 : this.checkloadPngs1;
  }

  checkloadEffsJson1(path: string) {
    if (path.includes('res/pages')) this.checkloadPngs1();
    else this.loadPicture(path.replace('.json', '.png'));
  }

  checkloadEffsSpine1(path: string) {
    this.loadPicture(path.replace('.sk', '.png'));
  }

  /** The file and its picture are there. */
  checkloadPngs1() {
    this.downloading = false;
    timer.once(PAUSE, this, this.checkloadRes);
  }

  private loadPicture(path: string) {
    const complete = Handler.create(this, this.checkloadPngs1);
    if (!Browser.antiMiniGame) loader.load(path, complete, null, 'image', PRIORITY);
    else if (!this.download(path, complete)) complete.run();
  }

  /** Puts a file into the host's cache; false when it is there. A failed download completes as well. */
  private download(path: string, complete: Handler): boolean {
    const address = URL.formatURL(path);
    if (IMiniFileMgr.getFileInfo(address)) return false;
    this.downloading = true;
    IMiniFileMgr.downOtherFiles(address, complete, address, true);
    return true;
  }
}

function entryOf(line: string): ResConfigVo | null {
  const type = typeOf(line);
  if (!type) {
    console.error(`找不到类型：${line}`);
    return null;
  }
  if (type !== SKELETON || !isDrawnByFrames(line)) return new ResConfigVo(type, line);
  const frames = `${line.replace('spine', 'frameAnime').replace('.sk', '/')}0.json`;
  return Global.getVersion(frames) ? new ResConfigVo(ATLAS, frames) : null;
}

function typeOf(path: string): number {
  if (path.includes('.json')) return ATLAS;
  if (path.includes('.sk')) return SKELETON;
  return /\.(png|jpg)/.test(path) ? PICTURE : 0;
}

/** Small figures, and on Apple devices the players, are played as frame animations. */
function isDrawnByFrames(path: string): boolean {
  return /spine\/(dezar|xiaoguai)/.test(path) || (Browser.isIOS && path.includes('spine/role'));
}

function loadType(type: number, path: string): string {
  if (type === ATLAS) return path.includes('res/pages') ? 'json' : 'atlas';
  return type === SKELETON ? 'arraybuffer' : 'image';
}
