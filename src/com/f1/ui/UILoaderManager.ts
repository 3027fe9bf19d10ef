import { restore, shorten } from 'com/f1/nameTable';
import { BatchLoader } from 'com/game/mapLoading/BatchLoader';
import { ClassUtils, guard, Handler, loader, single, View, type ViewDescription } from 'engine';
import { UILoaderInfo } from './UILoaderInfo';

const START_TIMEOUT = 60_000;

/** Widgets of the game that are no layouts, registered or not. */
// biome-ignore format: a table
const WIDGETS = [
  'EquipSlotView', 'EquipGuardStarContainer', 'BaseItem', 'TitleLabel', 'Graphic', 'Script', 'BaseBox',
  'UILabelEx', 'GameHTMLDivElementEx', 'UIImageEx', 'HBox2', 'AutoBox',
];

/** Gets layouts by name, from their class or their file, together with the layouts nested in them. */
export class UILoaderManager {
  /** Layouts to get at start-up, and layouts that are never loaded for another. */
  static s_preloadFiles: string[] = [];
  static neiQianList: string[] = [];

  static get ins() {
    return single(UILoaderManager);
  }

  private readonly m_loadingMap = new Map<string, UILoaderInfo>();
  /** Failed ones stay here without a layout until they are forgotten. */
  private readonly m_finishMap = new Map<string, UILoaderInfo>();

  /** The callback gets (name, layout), at once when the layout is there; null stands for one that cannot be had. */
  load(name: string, dependFiles: readonly string[] | null = null, complete: Handler | null = null) {
    this.request(name, dependFiles, complete, this.onLoadSelf);
  }

  /** The same without the nested layouts. */
  load2(name: string, dependFiles: readonly string[] | null = null, complete: Handler | null = null) {
    console.log(name);
    this.request(name, dependFiles, complete, this.onLoadAlone);
  }

  getRes(name: string): UILoaderInfo | null {
    return this.m_finishMap.get(name) ?? null;
  }
  getLoadingRes(name: string): UILoaderInfo | null {
    return this.m_loadingMap.get(name) ?? null;
  }
  /** Lets the next request load it again. */
  deleteResFinish(name: string) {
    this.m_finishMap.delete(name);
  }

  /** Gets the layouts for the start; the callback hears whether all have arrived. */
  initGame(done: Handler | null = null) {
    const batch = new BatchLoader();
    batch.setTimeout(START_TIMEOUT);
    const files = UILoaderManager.s_preloadFiles;
    const finish = () => done?.runWith([files.every((file) => Boolean(this.getRes(file)?.uiView))]);
    batch.setFinishHandle(Handler.create(null, finish));
    for (const file of files) this.load2(file, null, batch.loadHandler());
    batch.begin();
  }

  private request(
    name: string,
    dependFiles: readonly string[] | null,
    complete: Handler | null,
    arrived: (name: string, layout?: ViewDescription | null) => void,
  ) {
    if (!name) {
      console.error('UILoaderManager 要加载的ui文件是空的？？？？');
      return;
    }
    const finished = this.m_finishMap.get(name);
    const underway = this.m_loadingMap.get(name);
    const known = finished ?? underway;
    if (known && !isSameList(known.dependFiles, dependFiles)) {
      console.error(`UILoaderManager 手动依赖变化了，暂时不支持这种情况${finished ? 2 : 3}:${name}`);
    }
    if (finished) complete?.runWith([name, finished.uiView]);
    else if (underway) {
      if (complete) underway.complete?.push(complete);
    } else {
      const info = new UILoaderInfo();
      info.file = name;
      info.dependFiles = dependFiles;
      info.complete = complete ? [complete] : [];
      this.m_loadingMap.set(name, info);
      const compiled = compiledLayout(name);
      if (compiled) arrived.call(this, name, compiled);
      else loader.load(`res/pages/${restore(name)}.json`, Handler.create(this, arrived, [name]), null, 'json', 1);
    }
  }

  private onLoadSelf(name: string, layout: ViewDescription | null = null) {
    const info = this.take(name, layout);
    if (!info) return;
    info.autoDependFiles = nestedLayouts(info.uiView);
    const nested = info.autoDependFiles.filter((file) => !UILoaderManager.neiQianList.includes(file));
    const pending = [...new Set([...(info.dependFiles ?? []), ...nested])];
    if (pending.length === 0) {
      this.doComplete(name);
      return;
    }
    info.loadingDependFiles = pending;
    for (const file of [...pending].reverse()) {
      this.load(file, null, Handler.create(this, this.onLoadDepend, [name]));
    }
  }

  private onLoadAlone(name: string, layout: ViewDescription | null = null) {
    if (this.take(name, layout)) this.doComplete(name);
  }

  /** Keeps the layout where views are built by name. Nothing when the load has ended here already. */
  private take(name: string, layout: ViewDescription | null): UILoaderInfo | null {
    const info = this.m_loadingMap.get(name);
    if (!info) {
      console.error(`UILoaderManager onLoadSelf 逻辑错误，已经不在加载中了:${name}`);
      return null;
    }
    if (!layout) {
      console.error(`UILoaderManager onLoadSelf 加载不到ui文件:${name}`);
      this.doComplete(name);
      return null;
    }
    info.uiView = layout;
    View.descriptions[name] = layout;
    return info;
  }

  private onLoadDepend(name: string, file: string, layout: ViewDescription | null) {
    const info = this.m_loadingMap.get(name);
    if (!info) return;
    if (!layout) console.error(`UILoaderManager onLoadDepend 有一个依赖加载不到:${file}`);
    info.loadingDependFiles = info.loadingDependFiles?.filter((pending) => pending !== file) ?? null;
    if (!layout || !info.loadingDependFiles?.length) this.doComplete(name);
  }

  private doComplete(name: string) {
    const info = this.m_loadingMap.get(name);
    if (!info) {
      console.error(`UILoaderManager doComplete 逻辑错误${name}`);
      return;
    }
    this.m_loadingMap.delete(name);
    this.m_finishMap.set(name, info);
    const waiting = info.complete ?? [];
    info.complete = null;
    info.loadingDependFiles = null;
    // A faulty screen must not keep the others waiting.
    for (const complete of waiting) guard(() => complete.runWith([name, info.uiView]));
  }
}

function isSameList(a: readonly string[] | null, b: readonly string[] | null): boolean {
  return a === b || (a !== null && b !== null && a.length === b.length);
}

function compiledLayout(name: string): ViewDescription | null {
  const Class = ClassUtils.getClass(`com.ui.${shorten(`${name}UI`).replaceAll('/', '.')}`);
  return (Class as { uiView?: ViewDescription } | null)?.uiView ?? null;
}

/** Names of the layouts that a layout places, each once, a node before its children. */
function nestedLayouts(layout: ViewDescription | null): string[] {
  const names = new Set<string>();
  const visit = ({ type, source, child }: ViewDescription) => {
    const name = type && shorten(type);
    if (name && !WIDGETS.includes(name) && !View.isDrawingType(name) && !View.getComponentClass(name)) {
      names.add(source?.includes('/') ? shorten(`${source.split('/')[0]}/${type}`) : name);
    }
    child?.forEach(visit);
  };
  if (layout) visit(layout);
  return [...names];
}
