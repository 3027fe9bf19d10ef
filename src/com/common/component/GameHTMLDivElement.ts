import { textFont } from 'com/utils/fonts';
import { type CSSStyle, HTMLDivElement } from 'engine';
import { toPadding } from './textSettings';

const SETTINGS = ['bold', 'borderColor', 'italic', 'leading', 'valign', 'fontSize', 'align', 'wordWrap'] as const;
type StyleSetting = (typeof SETTINGS)[number] | 'padding';

export interface GameHTMLDivElement extends Pick<CSSStyle, (typeof SETTINGS)[number]> {}

/** Rich text with the game's usual look. */
export class GameHTMLDivElement extends HTMLDivElement {
  constructor() {
    super();
    const { style } = this;
    Object.assign(style, { color: '#ffffff', fontSize: 20, strokeColor: '#000000', align: 'left', wordWrap: true });
    style.fontFamily = textFont;
  }

  get font(): string {
    return this.style.fontFamily;
  }

  set font(value: string) {
    this.style.fontFamily = value;
  }

  get padding(): readonly number[] {
    return this.style.padding;
  }

  set padding(value: readonly number[] | string) {
    this.$setStyle('padding', toPadding(value));
  }

  /** The content's width when it is narrower than the width set. */
  get tmpWidth(): number {
    return Math.min(this.contextWidth || this.width, this.width);
  }

  /** Markup that cannot be read shows as text; whoever gave it still hears of the error. */
  override appendHTML(markup: string) {
    try {
      super.appendHTML(markup);
    } catch (error) {
      super.appendHTML(markup.replaceAll('&', '&amp;').replaceAll('<', '&lt;'));
      throw error;
    }
  }

  /** Boxes that line this element up hear of its new size. */
  override layout() {
    const { contextWidth, contextHeight } = this;
    super.layout();
    if (contextWidth !== this.contextWidth || contextHeight !== this.contextHeight) this.event('resize');
  }

  protected $setStyle<Name extends StyleSetting>(name: Name, value: CSSStyle[Name]) {
    this.style[name] = value;
  }

  static {
    for (const name of SETTINGS) {
      Object.defineProperty(GameHTMLDivElement.prototype, name, {
        get(this: GameHTMLDivElement) {
          return this.style[name];
        },
        set(this: GameHTMLDivElement, value: never) {
          this.$setStyle(name, value);
        },
      });
    }
  }
}
