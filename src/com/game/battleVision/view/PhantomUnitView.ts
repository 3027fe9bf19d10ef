/*
 * Takes one picture of a figure and lets it fade on the battle timer. `DrawFromBattleUnit` starts
 * a run, `$fade` moves it on with each tick, and after the last one the view leaves the map's
 * control and returns to the pool. Whichever way a run ends, `$release` stops the timer and frees
 * the picture.
 */
import { TextureUtil } from 'com/utils/TextureUtil';
import { ColorFilter, Pool, Sprite, type Texture, timerDungoen } from 'engine';
import { BattleMapControl } from '../control/BattleMapControl';
import { FIGURE_CONTENT } from './RoleBaseView';
import { UnitBaseView } from './UnitBaseView';

const POOL = 'PhantomUnitView';
const TICK = 50;
const LIFE = 600;
const ALPHA_BEGIN = 0.8;
const ALPHA_END = 0;
const COLOR_BEGIN = [0xdc, 0x42, 0x42];
const COLOR_END = [0x00, 0xff, 0xd8];
const FILTER_ALPHA = 0.6;

/** An afterimage of a figure, which turns from red to turquoise as it fades. */
export class PhantomUnitView extends UnitBaseView {
  readonly phantomSp = this.addChild(new Sprite()).pos(FIGURE_CONTENT.x, FIGURE_CONTENT.y);
  private tex: Texture | null = null;
  private curInterTime = 0;

  static CreatePhantomView(): PhantomUnitView {
    return Pool.getItemByClass(POOL, PhantomUnitView);
  }

  DrawFromBattleUnit(content: Sprite, scale: number, horiDir: number) {
    this.tex = TextureUtil.GetTexture(content);
    this.phantomSp.graphics.drawTexture(this.tex, 0, 0, content.width, content.height);
    // A `horiDir` of -1 mirrors the picture, as the figure itself is mirrored.
    this.scale(scale * horiDir, scale);
    // A pooled view still has the time of its last run. Tinting right away matters too, as the
    // first tick comes only after 50.
    this.curInterTime = 0;
    this.$tint();
    timerDungoen.loop(TICK, this, this.$fade);
  }

  Recover() {
    this.$release();
    Pool.recover(POOL, this.removeSelf());
  }

  /** Ends it for good, outside the pool. */
  Destory() {
    this.$release();
    this.phantomSp.removeSelf();
  }

  private $fade() {
    this.curInterTime += TICK;
    this.$tint();
    // Reached at the twelfth tick, 12 * 50 = 600, when alpha is 0.
    if (this.curInterTime < LIFE) return;
    // The map's control lets go first, since the pool may hand the view out again.
    BattleMapControl.ins.RemovePhantomUnit(this);
    this.Recover();
  }

  private $tint() {
    // Linear: at 300 alpha is 0.4, and red is half of 0xdc, 110 / 255 or about 0.43.
    const between = (begin: number, end: number) => begin + ((end - begin) * this.curInterTime) / LIFE;
    const [red, green, blue] = COLOR_BEGIN.map((begin, i) => between(begin, COLOR_END[i]) / 255);
    this.alpha = between(ALPHA_BEGIN, ALPHA_END);
    // biome-ignore format: a row for each channel
    this.filters = [new ColorFilter([
      red, 0, 0, 0, 0,
      0, green, 0, 0, 0,
      0, 0, blue, 0, 0,
      0, 0, 0, FILTER_ALPHA, 0,
    ])];
  }

  private $release() {
    timerDungoen.clear(this, this.$fade);
    this.phantomSp.graphics.clear();
    this.tex?.destroy();
    this.tex = null;
  }
}
