import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { Browser, type Handler, single } from 'engine';
import type { LoadingEffectBase } from './LoadingEffectBase';
import { DungeonLoadingView } from './view/DungeonLoadingView';
import { MapLoadingView2 } from './view/MapLoadingView2';

/** Kinds of dungeon loading screens on the way to and from the forest's bosses. */
const FOREST_KINDS = [1, 2, 3];

/** Opens and closes the loading screens. */
export class LoadingControl {
  /** When the last effect was asked for. */
  static time1 = 0;
  static time2 = 0;
  static fakeOpening = false;

  static get ins() {
    return single(LoadingControl);
  }

  m_curLoading: LoadingEffectBase | null = null;
  _loadingView2: MapLoadingView2 | null = null;
  MainDungeonView: DungeonLoadingView | null = null;
  private _finishOpen: Handler | null = null;

  get isPlaying(): boolean {
    return this.m_curLoading !== null;
  }

  /** Ends the running effect. The client has no effect of its own to start. */
  open(_kind: number, _opened: Handler | null = null, _delay = 500, fakeOpening = false) {
    console.log('--FightReport open--');
    console.log('--openloading--0');
    LoadingControl.time1 = Browser.now();
    LoadingControl.time2 = LoadingControl.time1;
    LoadingControl.fakeOpening = fakeOpening;
    if (this.m_curLoading) this.close(null, 0);
    console.error('未知的loading界面类型');
  }

  close(callback: Handler | null = null, delay = 1000) {
    console.log('--FightReport close--', Browser.now() - LoadingControl.time1);
    console.log('----loadingtime--', Browser.now() - LoadingControl.time2);
    const { m_curLoading } = this;
    if (!m_curLoading) {
      if (callback) console.error('逻辑问题,当前没有loading效果,但是却要求有回调');
      return;
    }
    this.m_curLoading = null;
    LoadingControl.fakeOpening = false;
    m_curLoading.end(callback, delay);
  }

  setProgress(progress: number) {
    this.m_curLoading?.setProgress(progress);
  }

  /** The callback runs when the map loading screen shows. */
  openLoadingView2(shown: Handler | null = null) {
    this._loadingView2 ??= new MapLoadingView2();
    const { _loadingView2: view } = this;
    this._finishOpen = shown;
    if (view.isOpen) {
      this.tellShown();
      return;
    }
    LayerManager.ins.loadingLayer.addChildAt(view, 0);
    view.once('box_show', this, this.tellShown);
    view.open();
  }
  closeLoadingView2() {
    const { _loadingView2: view } = this;
    if (!view?.$isWanted) return;
    view.close();
    view.removeSelf();
  }

  /** Shows the dungeon loading screen, for a time or until it is closed. */
  OpenMainDugeonProView(
    kind: number,
    openHandler: Handler | null = null,
    isAutoClose = true,
    closeHandler: Handler | null = null,
    closeTime = -1,
  ) {
    this.closeDungeonLoadingView();
    this.MainDungeonView ??= new DungeonLoadingView();
    const resources = FOREST_KINDS.includes(kind) ? [{ url: 'res/_bossForest.json', type: 'atlas' }] : null;
    this.MainDungeonView.SetData(resources, openHandler, isAutoClose, closeHandler, kind, closeTime);
    this.MainDungeonView.open();
  }
  closeDungeonLoadingView() {
    this.MainDungeonView?.close();
  }

  private tellShown() {
    const { _finishOpen } = this;
    this._finishOpen = null;
    _finishOpen?.run();
  }
}
