import 'pixi.js/unsafe-eval';
import 'pixi.js/filters';
import { extensions, Matrix, RenderTexture, WebGLRenderer } from 'pixi.js';
import type { Sprite } from '../../display/Sprite';
import { stage } from '../../display/Stage';
import type { ScreenFit } from '../../display/screenFit';
import { Browser } from '../../host/Browser';
import { Bitmap } from '../../res/Bitmap';
import { Texture } from '../../res/Texture';
import type { Renderer } from '../port';
import { DrawingPipe } from './DrawingView';
import { GlyphSheets } from './GlyphSheets';
import { adoptPicture, dropDisposed, watchReleases } from './pictures';
import { Scene } from './Scene';
import type { SpriteView } from './SpriteView';

/** More pixels per unit cost time and show nothing. */
const MAX_DENSITY = 2;

/** Draws the stage with PixiJS. */
export class PixiRenderer implements Renderer {
  drawCalls = 0;
  private scene = new Scene((view, target, x, y) => this.paint(view, target, x, y));
  private glyphs = new GlyphSheets();

  static async create(): Promise<PixiRenderer> {
    extensions.add(DrawingPipe);
    const pixi = new WebGLRenderer();
    await pixi.init({
      manageImports: false,
      antialias: false,
      powerPreference: 'high-performance',
      // These hosts read the picture between frames, to share it.
      preserveDrawingBuffer: Browser.antiMiniGame,
    });
    return new PixiRenderer(pixi);
  }

  private constructor(private pixi: WebGLRenderer) {
    watchReleases(() => {
      this.scene.recheck();
      stage._redraw();
    });
    // Pixi copies pictures to the new context by itself, but takes those past the sixteenth of a batch for copied.
    this.canvas.addEventListener('webglcontextrestored', () => {
      this.pixi.texture.resetState();
      this.scene.redraw();
      stage._redraw();
    });
    this.countDrawCalls();
  }

  get canvas(): HTMLCanvasElement {
    return this.pixi.canvas;
  }

  resize(fit: ScreenFit, highResolution: boolean) {
    const reported = fit.canvasWidth / fit.width;
    const isFull = highResolution || !Browser.antiMiniGame;
    const density = isFull ? Math.min(fit.scale, Math.max(MAX_DENSITY, reported)) : reported;
    if (density !== this.pixi.resolution) this.glyphs.reset();
    this.pixi.resize(fit.width, fit.height, density);
    this.scene.setScale(density);
    const ratio = Browser.pixelRatio;
    Object.assign(this.canvas.style, {
      position: 'absolute',
      left: `${fit.left / ratio}px`,
      top: `${fit.top / ratio}px`,
      width: `${fit.shownWidth / ratio}px`,
      height: `${fit.shownHeight / ratio}px`,
    });
  }

  render(changed: readonly Sprite[]) {
    // Once the context is back, everything is looked at again.
    if (this.pixi.context.isLost) return;
    this.drawCalls = 0;
    this.scene.update(stage, changed);
    dropDisposed();
    this.glyphs.upload(this.pixi);
    this.pixi.background.color = stage.bgColor;
    this.pixi.render({ container: this.scene.viewOf(stage) });
  }

  snapshot(sprite: Sprite, width: number, height: number, x: number, y: number): Texture {
    const bitmap = new Bitmap(null, width, height);
    const texture = new Texture(bitmap);
    if (!(width > 0 && height > 0)) return texture;
    const target = RenderTexture.create({ width, height });
    adoptPicture(this.pixi, bitmap, target);
    this.paint(this.scene.currentViewOf(sprite), target, x, y);
    return texture;
  }

  addGlyph(source: HTMLCanvasElement, width: number, height: number): Texture {
    return this.glyphs.add(source, width, height);
  }

  private paint(view: SpriteView, target: RenderTexture, x: number, y: number) {
    this.glyphs.upload(this.pixi);
    const wasGroup = view.isRenderGroup;
    this.pixi.render({ container: view, target, transform: new Matrix().translate(-x, -y), clearColor: [0, 0, 0, 0] });
    if (!wasGroup) view.disableRenderGroup();
  }

  private countDrawCalls() {
    const { geometry } = this.pixi;
    const { draw } = geometry;
    geometry.draw = (...args) => {
      this.drawCalls++;
      return draw.apply(geometry, args);
    };
  }
}
