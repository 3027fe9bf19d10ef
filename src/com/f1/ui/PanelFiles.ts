import { late } from 'com/f1/late';
import { Handler, loader, type ViewDescription } from 'engine';
import { findPictures } from './panelSkins';

/** The atlases and single pictures that a panel shows, and the request for the atlases that its opening waits for. */
export class PanelFiles {
  atlases: string[] = [];
  pictures: string[] = [];
  private awaited: string[] | null = null;

  /** `loaded` hears which atlases came, and whether the opening still waited for them. */
  constructor(private readonly loaded: (atlases: readonly string[], isAwaited: boolean) => void) {}

  get areAwaited(): boolean {
    return this.awaited !== null;
  }

  /** An atlas is neither there nor on its way. */
  get isOneMissing(): boolean {
    return this.atlases.some((url) => !loader.getRes(url) && !loader.uiLoadingAtlas[url]);
  }

  /** Takes those of a layout, and atlases that the panel names besides. */
  find(layout: ViewDescription | null, others: readonly string[]) {
    this.atlases = [];
    this.pictures = [];
    if (!layout) return;
    const { atlases, pictures } = findPictures(layout);
    for (const url of others) atlases.add(url);
    const preloaded = late.PreloadControl?.s_preloadEnterAltas ?? [];
    this.atlases = [...atlases].filter((url) => !preloaded.includes(url));
    this.pictures = [...pictures];
    this.announce();
  }

  load(isAwaited: boolean) {
    const request = [...this.atlases];
    if (isAwaited) this.awaited = request;
    this.announce();
    loader.load(request, Handler.create(this, this.loadEnd, [request]), null, 'atlas', 0);
  }

  /** The panel closed: the atlases may come, but nothing waits for them. */
  stopWaiting() {
    this.awaited = null;
  }

  /** The pictures of atlases that are to come are not to be fetched one by one. */
  private announce() {
    for (const url of this.atlases) if (!loader.getRes(url)) loader.uiLoadingAtlas[url] = 1;
  }

  private loadEnd(request: string[]) {
    const isAwaited = request === this.awaited;
    if (isAwaited) this.awaited = null;
    this.loaded(request, isAwaited);
  }
}
