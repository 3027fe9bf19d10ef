import { Rectangle } from '../core/geometry';
import { timer } from '../core/Timer';
import { Sprite } from '../display/Sprite';
import { stage } from '../display/Stage';
import { Browser } from '../host/Browser';
import { CSSStyle, type StyleOwner } from '../text/CSSStyle';
import { fontVersion } from '../text/measuring';
import { HTMLChar } from './HTMLChar';
import { Layout } from './Layout';
import { addressFrom, isMarkupElement, type LayoutEntry, type MarkupElement, tags } from './MarkupElement';
import { markupDocument } from './markupDocument';

/** Attributes of markup that set a sprite's own properties. */
const PLACE = new Set(['x', 'y', 'width', 'height']);
/** Attributes that have another name in the style. */
const STYLE_NAMES: Record<string, string> = { size: 'fontSize', face: 'fontFamily' };

/** A piece of rich text: a run of characters, or a block, with other elements in it. */
export class HTMLElement extends Sprite implements MarkupElement, StyleOwner {
  readonly style = new CSSStyle(this);
  URI: string | null = null;
  /** Size of the content at the last layout. */
  contextWidth = 0;
  contextHeight = 0;
  /** Shows the background colours of the child elements, behind their text. */
  _bgClrLayer: Sprite | null = null;
  protected $isLayoutPending = false;
  private _innerTEXT = '';
  private _href: string | null = null;
  private $words: HTMLChar[] | null = null;
  /** The font for which the characters were measured. */
  private $measuredFor = '';
  private $measuredAt = fontVersion;
  private $isPadded = false;

  constructor() {
    super();
    this.style.valign = 'middle';
  }

  /** Has a class stand for a tag of markup. */
  static registerTag(tag: string, Class: new () => MarkupElement) {
    tags.set(tag.toLowerCase(), () => new Class());
  }

  /** The width set, else that of the content. */
  override get width(): number {
    return super.width || this.contextWidth;
  }

  override set width(value: number | undefined) {
    const before = super.width;
    super.width = value;
    if (super.width !== before) this._onStyleChanged();
  }

  override get height(): number {
    return super.height || this.contextHeight;
  }

  override set height(value: number | undefined) {
    super.height = value;
  }

  /** The width that its lines fill: its own or that of the block around it; 0: as wide as they need. */
  get lineWidth(): number {
    return super.width || (this.parent instanceof HTMLElement ? this.parent.lineWidth : 0);
  }

  /** Text of the element itself, in front of its child elements. */
  get innerTEXT(): string {
    return this._innerTEXT;
  }

  set innerTEXT(value: string) {
    const text = String(value ?? '');
    if (text === this._innerTEXT) return;
    this._innerTEXT = text;
    this.$dropWords();
    this._layoutLater();
  }

  /** The address that a click raises; inside a link it is the link's. */
  get href(): string | null {
    return this._href ?? (this.parent instanceof HTMLElement ? this.parent.href : null);
  }

  set href(value: string | null) {
    if (value === this._href) return;
    this._href = value;
    this.$dropWords();
    this._layoutLater();
  }

  get color(): string {
    return this.style.color;
  }

  set color(value: string) {
    this.style.color = value;
  }

  get stroke(): number {
    return this.style.stroke;
  }

  set stroke(value: number) {
    this.style.stroke = value;
  }

  get strokeColor(): string {
    return this.style.strokeColor;
  }

  set strokeColor(value: string) {
    this.style.strokeColor = value;
  }

  set className(value: string) {
    this.style.parse(markupDocument.rules.get(`.${value}`) ?? '');
  }

  set id(value: string) {
    markupDocument.elements.set(value, this);
  }

  formatURL(url: string): string {
    return addressFrom(this.URI, url);
  }

  /** Takes an attribute of markup. */
  override setValue(name: string, text: string) {
    super.setValue(name, text);
    if (name === 'style') this.style.parse(text);
    else if (name === 'class') this.className = text;
    else if (name === 'id') this.id = text;
    else if (name === 'href') this.href = text;
    else if (!PLACE.has(name)) this.style.setValue(STYLE_NAMES[name] ?? name, text);
  }

  protected override $takesMarkup(name: string): boolean {
    return PLACE.has(name);
  }

  /** Lays the content out and draws it. */
  layout() {
    timer.clear(this, this.layout);
    this.$isLayoutPending = false;
    if (this.destroyed) return;
    this.$fillLines();
    this.$drawContent();
    this.supportBgColor();
  }

  /** The element's own characters, measured in its font. */
  _getWords(): HTMLChar[] | null {
    if (!this._innerTEXT) return null;
    const font = `${fontVersion} ${this.style.font}`;
    if (this.$words && font === this.$measuredFor) return this.$words;
    this.$measuredFor = font;
    if (this.$words) for (const word of this.$words) word.measure();
    else this.$words = HTMLChar.listOf(this._innerTEXT, this.style);
    return this.$words;
  }

  _addToLayout(list: LayoutEntry[]) {
    if (this.style.absolute) return;
    if (!this.style.block) Layout._addChildsToLayout(this, list);
    else {
      this.$fillLines();
      list.push(this);
    }
  }

  /** Has the outermost element laid out once at the end of the frame. */
  _layoutLater() {
    if (this.$isLayoutPending || this.destroyed) return;
    if (isMarkupElement(this.parent)) this.parent._layoutLater();
    else if (this._innerTEXT || this.childCount > 0) {
      this.$isLayoutPending = true;
      timer.callLater(this, this.layout);
    }
  }

  _onStyleChanged() {
    if (this._innerTEXT || this.childCount > 0) this._layoutLater();
  }

  _measureAgain() {
    this.$measuredAt = fontVersion;
    this._layoutLater();
  }

  override $setOnStage(onStage: boolean) {
    if (onStage && this.$measuredAt !== fontVersion) this._measureAgain();
    super.$setOnStage(onStage);
  }

  /** Gives each character of a link the area that takes its clicks. */
  updateHref() {
    if (this.href === null) return;
    for (const word of this.$words ?? []) {
      const { x, y, width, height } = word.style.hitAddHight;
      word.sprite ??= this.$addLinkArea(word);
      word.sprite.setSize(word.width, word.height);
      word.sprite.hitArea = new Rectangle(-x, -y, x + word.width + width, y + word.height + height);
    }
  }

  protected onLinkHandler() {
    const { href } = this;
    this.event('link', [href]);
    stage.event('link', [href]);
  }

  /** Draws the background colours of the child elements, one rectangle a line. */
  supportBgColor() {
    let isFound = false;
    for (const child of [...this._children]) {
      if (!(child instanceof HTMLElement)) continue;
      child.supportBgColor();
      const { backgroundColor } = child.style;
      if (!backgroundColor || !child.$words) continue;
      if (!isFound) this.$clearBgLayer();
      isFound = true;
      for (const line of linesOf(child.$words)) {
        const x = child.x - child.pivotX + line.x;
        const y = child.y - child.pivotY + line.y;
        this._bgClrLayer!.graphics.drawRect(x, y, line.width, line.height, backgroundColor);
      }
    }
    if (isFound) this.addChildAt(this._bgClrLayer!, 0);
    else this._bgClrLayer?.graphics.clear();
  }

  /** Replaces the element's drawing by these characters. */
  static fillWords(
    element: HTMLElement,
    words: readonly HTMLChar[],
    x: number,
    y: number,
    font: string,
    color: string,
    underline: number,
  ) {
    const { stroke, strokeColor } = element.style;
    const isPlain = stroke <= 0 || (Browser.native !== null && element.href !== null);
    element.graphics.clear();
    element.graphics.drawText(words, x, y, font, color, 'left', isPlain ? 0 : stroke, strokeColor, underline);
  }

  override destroy(destroyChildren = true) {
    timer.clear(this, this.layout);
    markupDocument.forget(this);
    this._bgClrLayer = null;
    super.destroy(destroyChildren);
  }

  /** Places the content in lines. */
  protected $fillLines() {
    const { width, height } = this.$placeLines();
    this.contextWidth = width;
    this.contextHeight = height;
    if (isMarkupElement(this.parent) && this.style.align !== 'left') {
      // An aligned block inside another one takes the whole line, or there would be no room to align in.
      this.contextWidth = this.lineWidth || width;
      this.contextHeight -= this.style.leading;
    }
    if (super.height > 0 && super.height < height) super.height = height;
  }

  protected $placeLines(): { width: number; height: number } {
    return Layout._multiLineLayout(this);
  }

  /** Draws the characters of this element and of all in it. */
  protected $drawContent() {
    const [top, , , left] = this.style.padding;
    if (this.$isPadded || top || left) {
      this.$isPadded = Boolean(top || left);
      this.pivotX = -left;
      this.pivotY = -top;
    }
    const { font, color, underLine } = this.style;
    if (this.$words) HTMLElement.fillWords(this, this.$words, 0, 0, font, color, underLine === 1 ? 1 : 0);
    else this._graphics?.clear();
    this.updateHref();
    for (const child of this._children) if (child instanceof HTMLElement) child.$drawContent();
  }

  private $addLinkArea(word: HTMLChar): Sprite {
    const area = new Sprite();
    area.pos(word.x, word.y);
    area.on('click', this, this.onLinkHandler);
    return this.addChild(area);
  }

  private $dropWords() {
    for (const word of this.$words ?? []) word.sprite?.destroy();
    this.$words = null;
  }

  private $clearBgLayer() {
    if (!this._bgClrLayer?.parent) this._bgClrLayer = new Sprite();
    this._bgClrLayer.graphics.clear();
  }
}

/** The rectangle around the characters of each line. */
function linesOf(words: readonly HTMLChar[]): Rectangle[] {
  const lines: Rectangle[] = [];
  let lowest = Number.NEGATIVE_INFINITY;
  for (const { x, y, width, height } of words) {
    if (y > lowest) {
      lines.push(new Rectangle(x, y, width, height));
      lowest = y;
      continue;
    }
    const line = lines[lines.length - 1];
    const right = Math.max(line.right, x + width);
    const bottom = Math.max(line.bottom, y + height);
    line.x = Math.min(line.x, x);
    line.y = Math.min(line.y, y);
    line.setTo(line.x, line.y, right - line.x, bottom - line.y);
  }
  return lines;
}
