import { Browser, type CSSStyle, EventDispatcher } from 'engine';

const DEFAULTS = {
  color: null,
  valign: null,
  align: null,
  strokeColor: null,
  fontSize: 0,
  leading: 0,
  stroke: 0,
  /** Height that counts for boxes without one. */
  minLineHeight: 0,
  lineHeight: 0,
  wordWrap: false,
  width: -1,
  height: -1,
  /** How far links reach beyond their characters. */
  hitAddHight: null,
  letterSpacing: 0,
};
type Name = keyof typeof DEFAULTS;

export interface GameHTMLExStyle extends Pick<CSSStyle, Name> {}

/** The style of a rich-text box: it hands each change on with the event "style" (name, value). */
export class GameHTMLExStyle extends EventDispatcher {
  private values: Record<string, unknown> = { ...DEFAULTS, font: null };

  get font(): string {
    return this.values.font as string;
  }

  set font(family: string) {
    this.change('font', Browser.CheckFont(family));
  }

  get fontFamily(): string {
    return this.font;
  }

  set fontFamily(family: string) {
    this.change('font', family);
  }

  get family(): string {
    return this.font;
  }

  set family(family: string) {
    this.change('font', family);
  }

  private change(name: string, value: unknown) {
    if (value === this.values[name]) return;
    this.values[name] = value;
    this.event('style', [name, value]);
  }

  static {
    for (const name of Object.keys(DEFAULTS)) {
      Object.defineProperty(GameHTMLExStyle.prototype, name, {
        get(this: GameHTMLExStyle) {
          return this.values[name];
        },
        set(this: GameHTMLExStyle, value: unknown) {
          this.change(name, value);
        },
      });
    }
  }
}
