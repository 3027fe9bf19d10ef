import { LoadingManager } from 'com/game/manager/loader/LoadingManager';
import { Lan } from 'com/lan/Lan';
import { Handler, loader } from 'engine';
import type { BaseBox } from './BaseBox';

/** Services for the script of the feature screens. */
export class ModuleNames {
  /** Tells the loading overlay how far a load is. */
  static progress: Handler | null = null;

  /** Runs the callback when the file and those of the list are loaded. */
  static getModule(done: Handler | null, url: string, urls: string[] | null = null, isLoadingShown = true) {
    const files = [...(urls ?? []), url];
    if (ModuleNames.isResourceAllLoad(files)) {
      done?.run();
      return;
    }
    if (isLoadingShown) {
      LoadingManager.ins.checkLoading();
      LoadingManager.ins.open(Lan.getLan(13822), 1);
      ModuleNames.progress ??= Handler.create(ModuleNames, ModuleNames.progressHandler, null, false);
    } else {
      ModuleNames.progress?.recover();
      ModuleNames.progress = null;
    }
    loader.load(files, done, ModuleNames.progress);
  }

  static isResourceAllLoad(urls: readonly string[]): boolean {
    return urls.every((url) => Boolean(loader.getRes(url)));
  }

  static progressHandler(share: number) {
    if (share >= 1) LoadingManager.ins.close();
    else LoadingManager.ins.setProgress(share, 1);
  }

  /** Opens the panel anew, and makes it first when there is none. */
  static openPanel<T extends BaseBox>(panel: T | null, Panel: new () => T): T {
    const opened = panel ?? new Panel();
    if (opened.isOpen) opened.close();
    opened.open();
    return opened;
  }
  static closePanel(panel: BaseBox | null) {
    panel?.close();
  }
}
