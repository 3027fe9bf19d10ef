/*
 * Draws the bars and buff icons over a unit and moves them as its values change. Init has to come
 * first, since it sets the width from which the rates of hp, anger and soul become widths.
 * SetHpColor must follow, as nothing else gives the hp bar its picture. From then on the hp bar
 * jumps to a new width, while its trail, the gauges and the shield get there over time. Clear
 * hides the content and stops the tweens, so ShowContent(true) has to bring the content back for
 * the next unit.
 */
import { Image, List, Sprite, Tween } from 'engine';
import type { RoundFightBuffVisionMarkVO } from '../vo/buffMarks';
import { BuffIconItem } from './BuffIconItem';
import { RoleShieldView } from './RoleShieldView';

/** Rates are parts of this. */
const WHOLE = 10_000;
/** Whoever lives shows at least this much of the bar. */
const LEAST_HP_RATE = 500;
const GREEN = 1;
const MOST_ICONS = 8;
const EDGE = 3;
const BARS_Y = 24;
const PLAIN_HEIGHT = 48;
const HEIGHT = { frame: 26, hp: 20, gaugeFrame: 14, gauge: 8 };
/**
 * Each frame overlaps the one above by a pixel: anger starts at 26 - 1 = 25, soul at 25 + 14 - 1 =
 * 38.
 */
const ANGER_Y = HEIGHT.frame - 1;
const SOUL_Y = ANGER_Y + HEIGHT.gaugeFrame - 1;
const TRAIL_TIME = 350;
const GAUGE_TIME = 100;

/** What stands over a unit: buff icons, the hp bar with its shield, and the gauges of anger and soul. */
export class RoleHeadView extends Sprite {
  totalWidth = 0;
  totalHeight = 0;
  showAnger = false;
  showSoul = false;

  /**
   * Children are drawn in the order in which these fields add them, so the trail has to come
   * before the hp bar to lie under it.
   */
  readonly boxContent = this.addChild(new Sprite());
  readonly buffIconList = this.boxContent.addChild(iconGrid());
  readonly boxBar = this.boxContent.addChild(new Sprite()).pos(0, BARS_Y);
  readonly imgHpBarBg = addBar(this.boxBar, 0, 0, HEIGHT.frame);
  /** Trails behind the hp bar, and so shows what was lost. */
  readonly boxHpBarChange = addBar(this.boxBar, EDGE, EDGE, HEIGHT.hp, '0,10,0,10');
  readonly imgHpBar = addBar(this.boxBar, EDGE, EDGE, HEIGHT.hp, '0,10,0,10');
  readonly shieldView = this.boxBar.addChild(new RoleShieldView());
  readonly imgAngerBarBg = addBar(this.boxBar, EDGE, ANGER_Y, HEIGHT.gaugeFrame, '0,2,0,2');
  readonly imgAngerBar = addBar(this.imgAngerBarBg, EDGE, EDGE, HEIGHT.gauge, '3,5,3,5');
  readonly imgSoulBarBg = addBar(this.boxBar, EDGE, SOUL_Y, HEIGHT.gaugeFrame, '0,2,0,2');
  readonly imgSoulBar = addBar(this.imgSoulBarBg, EDGE, EDGE, HEIGHT.gauge, '3,5,3,5');

  constructor() {
    super();
    this.mouseEnabled = false;
    this.mouseThrough = true;
  }

  get totalWidthWithinEdge(): number {
    return this.totalWidth + 2 * EDGE;
  }

  /** The view's position is the middle of its lower edge. */
  Init(width: number, showAnger: boolean, showSoul: boolean) {
    // Both setters below size their frames by this width, so it must be set before them.
    this.totalWidth = width;
    this.SetShowAnger(showAnger);
    this.SetShowSoul(showSoul);
    // 48, or 62 with the anger gauge. The content moves up by this much, which leaves the view's
    // origin at the lower edge.
    this.totalHeight = PLAIN_HEIGHT + (showAnger ? HEIGHT.gaugeFrame : 0);
    this.boxContent.y = -this.totalHeight;
    this.pivotX = this.totalWidthWithinEdge / 2;
    this.imgHpBarBg.width = this.totalWidthWithinEdge;
    this.shieldView.SetSize(this.totalWidthWithinEdge, HEIGHT.frame);
    this.imgHpBar.width = width;
    this.boxHpBarChange.width = width;
    this.$setSkins();
  }

  SetShowAnger(isShown: boolean) {
    this.showAnger = isShown;
    this.imgAngerBarBg.visible = isShown;
    this.imgAngerBarBg.width = this.totalWidth;
  }
  SetShowSoul(isShown: boolean) {
    this.showSoul = isShown;
    this.imgSoulBarBg.visible = isShown;
    this.imgSoulBarBg.width = this.totalWidth;
  }

  /** 1 is green, any other red. */
  SetHpColor(color: number) {
    this.imgHpBar.skin = `_battle/${color === GREEN ? 'bar_hpgreen' : 'bar_hpred'}.png`;
  }

  /** The bar shows no name. */
  SetName(_name: string | null, _color: string | undefined) {}

  /**
   * With a total width of 136, a rate of 300 counts as 500 and gives 6.8, and the trail shrinks to
   * 5.8 in 350 ms. A rate of 0 or less empties both.
   */
  UpdateHpBar(rate: number) {
    const width = rate > 0 ? (Math.max(rate, LEAST_HP_RATE) / WHOLE) * this.totalWidth : 0;
    this.imgHpBar.width = width;
    resize(this.boxHpBarChange, Math.max(width - 1, 0), TRAIL_TIME);
  }

  UpdateShieldBar(rate: number) {
    this.shieldView.visible = rate > 0;
    if (rate > 0) this.shieldView.SetRatio(Math.min(rate / WHOLE, 1));
  }

  UpdateAngerBar(rate: number) {
    this.$fillGauge(this.imgAngerBar, rate);
  }
  UpdateSoulBar(rate: number) {
    this.$fillGauge(this.imgSoulBar, rate);
  }

  /**
   * Null hides the list and leaves its old icons in it; an empty array shows a list without icons.
   */
  UpdateBuffIcon(marks: readonly RoundFightBuffVisionMarkVO[] | null | undefined) {
    this.buffIconList.visible = Boolean(marks);
    if (marks) this.buffIconList.array = marks.slice(0, MOST_ICONS);
  }

  ShowContent(isShown: boolean) {
    this.boxContent.visible = isShown;
  }
  PlayFreakOut() {
    this.ShowContent(false);
  }

  Clear() {
    this.ShowContent(false);
    this.buffIconList.array = [];
    this.shieldView.Clear();
    for (const bar of [this.boxHpBarChange, this.imgAngerBar, this.imgSoulBar]) Tween.clearAll(bar);
  }

  /**
   * A full gauge leaves 3 pixels free at either end of its frame: for a width of 136, a rate of
   * 5000 gives 65 of 130. The rate is not capped here, so callers must keep it from 0 to 10000.
   */
  private $fillGauge(gauge: Image, rate: number) {
    resize(gauge, (rate / WHOLE) * (this.totalWidth - 2 * EDGE), GAUGE_TIME);
  }

  /** For every unit anew: the atlas may have been released while this view lay in a pool. */
  private $setSkins() {
    this.imgHpBarBg.skin = '_battle/bar_bg1.png';
    this.boxHpBarChange.skin = '_battle/bar_blink.png';
    this.imgAngerBarBg.skin = '_battle/bar_bg2.png';
    this.imgAngerBar.skin = '_battle/bar_anger.png';
    this.imgSoulBarBg.skin = '_battle/bar_bg2.png';
    this.imgSoulBar.skin = '_battle/bar_soul.png';
  }
}

function addBar(parent: Sprite, x: number, y: number, height: number, sizeGrid: string | null = null): Image {
  const bar = parent.addChild(new Image()).pos(x, y).setSize(0, height);
  bar.sizeGrid = sizeGrid;
  return bar;
}

/**
 * The old tween has to go first, or two would pull at the same width. This also holds when the bar
 * already has the width asked for, as the old tween would carry it away again.
 */
function resize(bar: Image, width: number, ms: number) {
  Tween.clearAll(bar);
  if (bar.width !== width) Tween.to(bar, { width }, ms);
}

function iconGrid(): List {
  const grid = new List().setSize(100, 50);
  grid.spaceX = 1;
  grid.spaceY = 1;
  grid.itemTemplate = BuffIconItem;
  return grid;
}
