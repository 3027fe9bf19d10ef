import { late } from 'com/f1/late';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { Browser, Loader, loader, Node, single, Templet, Texture, timer, UIComponent } from 'engine';
import { BaseBox } from './BaseBox';
import { atlasOf, doAllSkins } from './panelSkins';

const SHORTEST_CLEAR_TIME = 3000;
const MANY_PANELS = 100;
const MANY_IMG_USERS = 20;

/** Pictures of the main screen that are wanted again all the time. */
const LASTING_IMGS = [
  'res/unpack/shadow.png',
  'res/unpack/bg_fight_1.png',
  'res/unpack/frame_bigbg.png',
  'res/unpack/main_bg.jpg',
  'art/res/zk_icon/i10121.png',
  'art/res/zk_icon/i10000.png',
  'res/unpack/_fight_num_bg.png',
];

/**
 * Counts the atlases of panels and frees those of closed panels after a while; then the single pictures that no panel
 * shows any more, and the skeletons that nobody plays.
 */
export class UIClearManager {
  static get ins() {
    return single(UIClearManager);
  }

  private readonly m_usingUIs: BaseBox[] = [];
  /** Closed panels whose atlases still count. */
  private readonly m_clearingUIs: BaseBox[] = [];
  /** Atlas → panels that need it. */
  private readonly m_altasCounter = new Map<string, number>();
  /** Picture that stays → who holds it. */
  private readonly m_notClearImgs = new Map<string, unknown[]>();
  /** How long a closed panel keeps its atlases, and the time between two releases. */
  private m_clearTime = Math.max(SHORTEST_CLEAR_TIME, FrameworkGlobal.isIphoneMemLesThanOneG ? 10_000 : 30_000);
  private _dontClearEndTime = 0;
  /** An atlas whose counter is watched in the log. */
  private readonly m_debugAltas = 'res/noobWalfare.json';

  constructor() {
    for (const url of LASTING_IMGS) this.useImg(url, this);
    Node.childAdded = refreshAddedChild;
    timer.loop(this.m_clearTime, this, this.loop);
  }

  set clearTime(time: number) {
    this.m_clearTime = Math.max(SHORTEST_CLEAR_TIME, time);
    timer.loop(this.m_clearTime, this, this.loop);
  }

  /** Whether the atlases of a panel may be gone. */
  isClearRes(panel: BaseBox): boolean {
    return !this.m_usingUIs.includes(panel) && !this.m_clearingUIs.includes(panel);
  }
  isUsing(panel: BaseBox): boolean {
    return this.m_usingUIs.includes(panel);
  }

  useRes(panel: BaseBox) {
    if (this.m_usingUIs.length > MANY_PANELS) {
      this.reportRepeatedPanels();
      return;
    }
    if (this.isUsing(panel)) {
      console.error(`逻辑错误，打开的时候发现界面引用计数不对：${panel.debugName}`);
      return;
    }
    if (!take(this.m_clearingUIs, panel)) for (const url of panel.useAltass()) this.count(url, panel.debugName);
    this.m_usingUIs.push(panel);
  }

  /** The panel closed: its atlases stay for a while. */
  unuseRes(panel: BaseBox) {
    if (this.m_clearingUIs.includes(panel)) {
      console.error(`逻辑错误，关闭的时候发现界面已经在回收列表了：${panel.debugName}`);
    } else if (take(this.m_usingUIs, panel)) this.m_clearingUIs.push(panel);
    else console.error(`逻辑错误，关闭的时候发现界面引用计数不对：${panel.debugName}`);
  }

  /** A panel in use took one more atlas. */
  updateAltasCounter(url: string) {
    this.count(url, '');
  }

  /** Keeps a single picture from being freed for as long as the user holds it. */
  useImg(url: string, user: unknown) {
    if (!url) return;
    const users = this.m_notClearImgs.get(url) ?? [];
    if (users.includes(user)) return;
    if (users.length > MANY_IMG_USERS) console.error(`多次引用散图,可能有泄露.url:${url}`);
    users.push(user);
    this.m_notClearImgs.set(url, users);
  }
  unuseImg(url: string, user: unknown) {
    const users = this.m_notClearImgs.get(url);
    if (!users) return;
    take(users, user);
    if (users.length === 0) this.m_notClearImgs.delete(url);
  }

  /** Frees the atlases of panels that have been closed long enough, or of all closed ones. True when there were some. */
  clearAtlass(isForced = false): boolean {
    const released = this.m_clearingUIs.filter((panel) => this.isDue(panel, isForced)).reverse();
    for (const panel of released) {
      take(this.m_clearingUIs, panel);
      for (const url of panel.useAltass()) this.discount(url, panel.debugName);
    }
    return released.length > 0;
  }

  /** Frees atlases that arrived when no panel needed them any more. */
  dropUnused(urls: readonly string[]) {
    for (const url of urls) if (!this.m_altasCounter.has(url)) loader.clearRes(url, true);
  }

  /** Frees the single pictures that neither a panel nor a skeleton shows. */
  clearAllImgs() {
    const kept = new Set(this.m_notClearImgs.keys());
    for (const panel of this.panels) BaseBox.doAllImgs(panel, (_, url) => kept.add(url));
    const skeletons = late.GugeAni?.m_dontClearUrls ?? {};
    for (const url of Object.keys(skeletons)) if (skeletons[url] > 0) kept.add(pictureOf(url));
    for (const url of Object.keys(Loader.loadedMap)) {
      const texture = Loader.loadedMap[url];
      if (!(texture instanceof Texture) || !texture.isWhole || kept.has(url) || !BaseBox.isImg(url)) continue;
      free(url);
    }
  }

  /** Frees the skeletons that the players have given up. */
  clearSpine() {
    const { GugeAni } = late;
    if (!GugeAni) return;
    for (const url of GugeAni.needClearRes) {
      Templet.dictionary[url]?.destroy();
      delete Templet.dictionary[url];
      delete GugeAni.parseCompleteDic[url];
      loader.clearRes(url);
      loader.clearRes(pictureOf(url));
    }
    GugeAni.needClearRes.length = 0;
  }

  clearAll() {
    this._dontClearEndTime = 0;
    this.clearAtlass(true);
    this.clearAllImgs();
  }

  /** Holds back the release of single pictures. */
  dontClearSomeTime(time: number) {
    this._dontClearEndTime = Browser.now() + time;
  }

  private get panels(): BaseBox[] {
    return [...this.m_usingUIs, ...this.m_clearingUIs];
  }

  private loop() {
    if (this.clearAtlass() && Browser.now() > this._dontClearEndTime) this.clearAllImgs();
    this.clearSpine();
  }

  private isDue(panel: BaseBox, isForced: boolean): boolean {
    const closeTime = panel.lastCloseTime();
    if (closeTime > 0) return isForced || timer.currTimer - closeTime >= this.m_clearTime;
    console.error(`逻辑错误，要回收界面资源的时候发现界面关闭时间不存在:${panel.debugName}`);
    return false;
  }

  private count(url: string, user: string) {
    const count = (this.m_altasCounter.get(url) ?? 0) + 1;
    this.m_altasCounter.set(url, count);
    if (url === this.m_debugAltas) console.log(`${user}引用了${url} 当前计数:${count}`);
  }

  private discount(url: string, user: string) {
    const count = (this.m_altasCounter.get(url) ?? 0) - 1;
    if (count < 0) {
      console.error(`逻辑错误，要回收界面资源的时候发现对应图集的引用已经为0:${user} 图集:${url}`);
      return;
    }
    if (url === this.m_debugAltas) console.log(`${user}减少了引用${url} 当前计数:${count}`);
    if (count > 0) {
      this.m_altasCounter.set(url, count);
      return;
    }
    this.m_altasCounter.delete(url);
    const heir = this.panels.find((panel) => showsAtlas(panel, url));
    if (heir) {
      heir.addUseAltass(url);
      return;
    }
    delete loader.uiLoadingAtlas[url];
    free(url);
  }

  private reportRepeatedPanels() {
    const names = new Set<string>();
    for (const { debugName } of this.m_usingUIs) {
      if (names.has(debugName)) console.error(`多次引用界面,可能有泄露${debugName}`);
      names.add(debugName);
    }
  }
}

/** What joins an open panel may have lost its pictures meanwhile. */
function refreshAddedChild(parent: Node, child: Node) {
  if (BaseBox.s_isCreatingView || !(child instanceof UIComponent)) return;
  for (let node: Node | null = parent; node; node = node.parent) {
    if (!(node instanceof BaseBox)) continue;
    if (!node.isLoading) BaseBox.resetSkin(child);
    return;
  }
}

/** Panels may show frames of atlases that their layout does not name. */
function showsAtlas(panel: BaseBox, url: string): boolean {
  let isShown = false;
  doAllSkins(panel, (_, skin) => {
    isShown ||= atlasOf(skin) === url;
  });
  return isShown;
}

function free(url: string) {
  loader.clearRes(url, true);
  loader.cancelLoadByUrl(url);
}

function pictureOf(skeletonUrl: string): string {
  return skeletonUrl.replace('.sk', '.png');
}

function take<T>(list: T[], item: T): boolean {
  const at = list.indexOf(item);
  if (at >= 0) list.splice(at, 1);
  return at >= 0;
}
