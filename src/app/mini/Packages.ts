import { Browser, faults, loader } from 'engine';
import { App } from '../App';
import { GameLogin } from '../GameLogin';
import { Params } from '../Params';
import { page } from '../page';
import type { ServerVO } from '../server/ServerVO';
import { settings } from '../settings';
import { hostGlobals } from './hostApi';
import type { MiniHostBridge } from './MiniHostBridge';

const MOST_RETRIES = 3;
const MAIN_FAILED = '加载主文件失败';

/** Fonts and game script, which come as sub-packages of the mini-game. The game starts once both are there. */
export class Packages {
  loadFontCount = 0;
  loadMainCount = 0;
  /** Main packages whose loading has begun. */
  readonly loadingSubpackDic = new Set<string>();
  /** Goes on with the enter queue. */
  _loadMainComplete: (() => void) | null = null;
  /** Loaded main packages, each with what prepares its tables. */
  private readonly tables = new Map<string, typeof hostGlobals.loadTableData>();
  /** The package whose tables are ready: two packages can load at a time, when the player changes servers. */
  private ready = '';
  private isFontRequested = false;
  /** The server that `Params.jsPath` fits. */
  private server: ServerVO | null = null;

  constructor(private readonly bridge: MiniHostBridge) {}

  /** The package that fits the selected server. */
  private get main(): string {
    return `main${Params.jsPath}`;
  }
  get isMainLoaded(): boolean {
    return this.ready === this.main;
  }

  /** Loads the fonts, once however often the player changes servers. */
  loadFont() {
    if (this.isFontRequested) return;
    this.isFontRequested = true;
    App.USE_LOADFONT = Date.now();
    this.loadFontPackage();
  }

  private loadFontPackage() {
    const { fontFiles, services } = this.bridge;
    const success = () => {
      for (const file of fontFiles) {
        const family = services?.loadFont?.(file);
        if (!family) continue;
        if (Browser.ttMiniGame) Browser.Font_Name = family;
        // Letters that were drawn before are those of another font.
        loader.event('font', family);
      }
      App.isLoadFontComplete = true;
      App.USE_LOADFONT = Date.now() - App.USE_LOADFONT;
      GameLogin.ins.updateNotice();
      this.checkNextStep();
    };
    if (fontFiles.length === 0) return success();
    const fail = () => {
      if (++this.loadFontCount > MOST_RETRIES) App.refresh('load font fail');
      else this.loadFontPackage();
    };
    services?.loadSubpackage?.({ name: 'font', success, fail });
  }

  /** Starts loading the main package that fits the selected server. */
  preloadSubpack2() {
    App.USE_LOADMAIN = Date.now();
    this.choosePath();
    const { main } = this;
    if (this.loadingSubpackDic.has(main)) return this.prepareTables();
    this.loadingSubpackDic.add(main);
    this.loadMain(main);
  }

  /** Once for each server: the version file, which is read on the way, may name another version. */
  private choosePath() {
    if (this.server && this.server === App.selectedServer) return;
    this.server = App.selectedServer;
    const version = this.server?.serverVersion;
    // A number in the server's record, a text in the version file.
    Params.jsPath = version && String(version) === String(page.serverVersion) ? 'new' : '';
    console.log('serverVersion', version, Params.jsPath);
  }

  private loadMain(name: string) {
    const fail = () => {
      if (++this.loadMainCount <= MOST_RETRIES) return this.loadMain(name);
      App.send('10040');
      App.refresh(MAIN_FAILED);
    };
    const success = () => {
      if (!runModule(`../${name}/${settings.tablesModule}`)) return fail();
      this.tables.set(name, hostGlobals.loadTableData);
      this.prepareTables();
    };
    this.bridge.services?.loadSubpackage?.({ name, success, fail });
  }

  /** Prepares the tables of the package that is wanted now, unless they are ready. */
  private prepareTables() {
    const { main } = this;
    if (!this.isMainLoaded) this.tables.get(main)?.(() => this.loadTableDataComplete(main));
  }

  loadTableDataComplete(name = this.main) {
    this.ready = name;
    // The player has changed servers meanwhile, and these tables have taken the place of the right ones.
    if (!this.isMainLoaded) return this.prepareTables();
    this.checkNextStep();
    App.USE_LOADMAIN = Date.now() - App.USE_LOADMAIN;
  }

  /** The enter queue has come to the game script. */
  loadSubpack2(next: () => void) {
    App.send('10023');
    // Another server's package may be ready, while the one for a new player begins to load only in his intro.
    this.choosePath();
    this._loadMainComplete = next;
    this.checkNextStep();
  }

  /** Runs the game script when the last of package, fonts and queue is there. */
  checkNextStep() {
    const next = this._loadMainComplete;
    if (!this.isMainLoaded || !next || !App.isLoadFontComplete) return;
    this._loadMainComplete = null;
    if (!runModule(`../${this.main}/${settings.gameModule}`)) return App.refresh(MAIN_FAILED);
    App.send('10024');
    next();
  }
}

/** A broken script must not leave the player waiting. */
function runModule(path: string): boolean {
  try {
    page.require?.(path);
    return true;
  } catch (error) {
    faults.report(error);
    return false;
  }
}
