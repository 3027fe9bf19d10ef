import { App, page } from 'app';
import { late } from 'com/f1/late';
import { SubLoadingView } from 'com/game/mapLoading/view/SubLoadingView';
import { ClassUtils, guard, Handler, single } from 'engine';
import { loadPackages, packageHost } from './modulePackages';

const SCREENS = 'sub';
const FAILURES = ['load subpack module fail', 'load subpack1 module fail'] as const;

interface ModulePage {
  /** The feature screens come as packages of the mini-game. */
  wxzip?: boolean;
  sub?: { Sub?: { init(): void } };
}

const modulePage = globalThis as ModulePage;

/** Makes feature screens by class name; the first one loads the script that brings them all. */
export class ModuleUtil {
  /** Classes that were asked for while the connection was live; these can be had without it. */
  static readonly openedViewNameMap: Record<string, boolean> = {};
  /** The script is on its way. */
  static isLoading = false;

  static get ins() {
    return single(ModuleUtil);
  }

  loadingView: SubLoadingView | null = null;
  private readonly loadingList: string[] = [];
  /** Package → requests that wait for it. */
  private readonly handlerDic: Record<string, (() => void)[]> = {};

  /**
   * Runs the callback with a new instance of the class; with none for the bare name of the package. `ended` runs when
   * the request is over, also when the class is missing or the connection is down; then it is repeated after the
   * reconnection.
   */
  loadJsByClass(
    name: string,
    handler: Handler | null = null,
    isLoadingShown = true,
    ended: (() => void) | null = null,
  ) {
    const root = name.split('.')[0];
    const isPresent = root !== SCREENS || modulePage.sub !== undefined;
    const isLive = late.LoginControl?.ins.connecter?.isLive ?? false;
    if (!isLive && !(isPresent && ModuleUtil.openedViewNameMap[name])) {
      ended?.();
      const again = Handler.create(this, this.loadJsByClass, [name, handler, isLoadingShown, ended]);
      late.LoginControl?.ins.showReconnectView(again);
      return;
    }
    ModuleUtil.openedViewNameMap[name] = true;
    if (isPresent) {
      this.answer(name, handler, ended);
      this.closeLoadingView();
      return;
    }
    this.handlerDic[root] ??= [];
    this.handlerDic[root].push(() => this.answer(name, handler, ended));
    if (this.loadingList.includes(root)) {
      this.closeLoadingView();
      return;
    }
    this.loadingList.push(root);
    if (isLoadingShown && !ModuleUtil.isLoading) this.openLoadingView(Handler.create(this, this.startLoad, [root]));
    else this.startLoad(root);
  }

  /** A new instance of the class registered under that name. */
  getClass(name: string): any {
    const instance = ClassUtils.create(name);
    if (!instance) console.error(`error: ${name} is not exist`);
    return instance;
  }

  openLoadingView(shown: Handler | null = null) {
    this.loadingView ??= new SubLoadingView();
    this.loadingView.loadHandler = shown;
    this.loadingView.open();
  }
  closeLoadingView() {
    if (this.loadingView?.isOpen) this.loadingView.close();
  }

  private answer(name: string, handler: Handler | null, ended: (() => void) | null) {
    const isPackage = !name.includes('.');
    let instance: any = null;
    try {
      if (!isPackage) instance = this.getClass(name);
    } finally {
      ended?.();
    }
    if (isPackage) handler?.run();
    else if (instance) handler?.runWith([instance]);
  }

  private startLoad(root: string) {
    ModuleUtil.isLoading = true;
    const finish = () => this.loadFinish(root);
    const host = packageHost();
    if (modulePage.wxzip && host) loadPackages(host, FAILURES, finish);
    else loadScripts(page.h5moduleUrl ? [page.h5moduleUrl] : [], finish);
  }

  private loadFinish(root: string) {
    this.closeLoadingView();
    this.loadingList.splice(this.loadingList.indexOf(root), 1);
    const waiting = this.handlerDic[root] ?? [];
    this.handlerDic[root] = [];
    // A faulty screen must not keep the others waiting.
    for (const step of [initScreens, ...waiting]) guard(step);
    ModuleUtil.isLoading = false;
  }
}

function initScreens() {
  if (modulePage.sub?.Sub) modulePage.sub.Sub.init();
  else console.error('ModuleUtil: the script of the feature screens is missing');
}

/** One after the other, since a later one may need an earlier one. */
function loadScripts(urls: readonly string[], finish: () => void, loaded = 0) {
  if (loaded === urls.length) {
    finish();
    return;
  }
  const url = urls[loaded];
  const next = () => {
    console.log(`---App.loadScript---${loaded + 1},${urls.length}`);
    loadScripts(urls, finish, loaded + 1);
  };
  App.loadScript(url, next, url.slice(url.lastIndexOf('/') + 1), 0, 3);
}
