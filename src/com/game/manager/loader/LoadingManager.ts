import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { single, stage, timer } from 'engine';
import { Loading } from './Loading';

const DEFAULT_LABEL = '#1 / #2';

/** Shows the progress of a load when it takes a while. */
export class LoadingManager {
  static get ins() {
    return single(LoadingManager);
  }

  /** Milliseconds before the overlay shows. */
  delay = 200;
  gameEntered = false;
  private _loading: Loading | null = null;
  private isWaiting = false;

  get loading(): Loading {
    this._loading ??= new Loading();
    return this._loading;
  }
  /** Another overlay takes the old one's place. */
  set loading(value: Loading) {
    const { _loading: old } = this;
    this._loading = value;
    if (!old?.parent || old === value) return;
    const { parent } = old;
    const index = parent.getChildIndex(old);
    old.removeSelf();
    if (!value.parent) parent.addChildAt(value, index);
  }

  get value(): number {
    return this.loading.value;
  }
  get total(): number {
    return this.loading.total;
  }

  /** Puts the overlay on the screen. */
  checkLoading() {
    if (!FrameworkGlobal.main_scene) {
      stage.addChild(this.loading);
      return;
    }
    const { loadingLayer } = LayerManager.ins;
    if (loadingLayer.childCount === 0) loadingLayer.addChild(this.loading);
  }

  open(label?: string | null, total = 0) {
    this.start(label, total);
    if (this.isWaiting) return;
    this.isWaiting = true;
    timer.once(this.delay, this, this.show);
  }
  openImmediately(label?: string | null, total = 0) {
    this.start(label, total);
    this.show();
  }

  setProgress(value: number, total = -1) {
    this.loading.setProgress(value, total < 0 ? this.total : total);
  }

  close() {
    if (!this.isWaiting) {
      if (this.gameEntered) this.loading.visible = false;
      return;
    }
    timer.clear(this, this.show);
    this.isWaiting = false;
    this.loading.visible = false;
  }

  private start(label: string | null | undefined, total: number) {
    if (label !== null && label !== undefined) this.loading.label = label || DEFAULT_LABEL;
    this.loading.setProgress(0, total);
  }

  private show() {
    this.loading.visible = true;
  }
}
