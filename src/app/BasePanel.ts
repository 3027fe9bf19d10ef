import { Handler, loader, type Sprite, TouchManager, View, type ViewDescription } from 'engine';

/** The launcher's design area; narrow screens show only its middle, down to `minWidth`. */
export const designSize = { width: 768, minWidth: 576, height: 1024 };

/** Base of the launcher's panels: built at the first opening, when its atlases are there, then only shown and hidden. */
export class BasePanel extends View {
  /** What all panels are shown on; its width is the part of the design area that the screen shows. */
  static root: Sprite | null = null;

  declare private _isInit: boolean;
  declare private _isLoadAltas: boolean;

  protected override $initFields() {
    super.$initFields();
    this._isInit = false;
    this._isLoadAltas = false;
  }

  /** Atlases that have to be there before the panel is built. */
  protected getAltas(): string[] {
    return [];
  }

  protected getUIView(): ViewDescription | null {
    return null;
  }

  /** Whether the panel shrinks on screens that show less than `designSize.minWidth`. */
  protected needAutoResize(): boolean {
    return false;
  }

  /** At the first opening, before anything is loaded. */
  protected onInit() {}
  /** Once, when the panel has been built. */
  protected onFirstOpen() {}
  protected onOpen() {}
  protected onClose() {}
  /** Gets the edges of the visible area in the panel's own coordinates. */
  protected onResize(_left: number, _right: number, _top: number, _bottom: number) {}
  /** A font has arrived, which gives the texts other sizes. */
  protected onFont() {}

  /** Whether the panel has been built. */
  get isLoadAltas(): boolean {
    return this._isLoadAltas;
  }

  /** Shows the panel; raises "EVENT_OPEN", inside this call unless atlases have to come first. */
  open() {
    if (!this._isInit) {
      this._isInit = true;
      this.visible = true;
      this.onInit();
      const atlases = this.getAltas();
      if (atlases.length === 0) this.build();
      else loader.load(atlases, Handler.create(this, this.build), null, 'atlas', 0);
    } else if (!this.visible) {
      this.visible = true;
      if (this._isLoadAltas) this.opened();
    }
  }

  close() {
    if (!this.visible) return;
    TouchManager.ins.noteClosing(this);
    this.visible = false;
    if (this._isLoadAltas) this.onClose();
  }

  /** Fits the open panel to what the screen shows. */
  resize() {
    if (!this.visible || !this._isLoadAltas) return;
    const { width, minWidth, height } = designSize;
    const shown = BasePanel.root?.width ?? width;
    const scale = this.needAutoResize() ? Math.min(shown / minWidth, 1) : 1;
    this.scale(scale, scale);
    this.pos((width * (1 - scale)) / 2, (height * (1 - scale)) / 2);
    const left = (width - shown / scale) / 2;
    this.onResize(left, width - left, 0, height);
  }

  destroyPanel() {
    this.close();
    this.destroy(true);
  }

  override destroy(destroyChildren = true) {
    loader.off('font', this, this.onFont);
    super.destroy(destroyChildren);
  }

  private build() {
    if (this.destroyed) return;
    const layout = this.getUIView();
    if (layout) this.createView(layout);
    this._isLoadAltas = true;
    this.onFirstOpen();
    loader.on('font', this, this.onFont);
    if (this.visible) this.opened();
  }

  private opened() {
    this.onOpen();
    this.resize();
    TouchManager.ins.noteOpening(this);
    this.event('EVENT_OPEN');
  }
}
