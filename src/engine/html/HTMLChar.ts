import type { Sprite } from '../display/Sprite';
import type { TextChar } from '../render/port';
import type { CSSStyle } from '../text/CSSStyle';
import { charactersOf } from '../text/characters';
import { characterSize } from '../text/measuring';

/** What a character counts as where nothing can measure it. */
const UNMEASURED = 20;

/** One character of rich text with its place in the lines of the nearest block. */
export class HTMLChar implements TextChar {
  /** False for what words are made of: ASCII letters, digits, apostrophes, "_" and ".". Lines break before all others. */
  readonly isWord: boolean;
  /** Takes the clicks of a linked character. */
  sprite: Sprite | null = null;
  width = 0;
  height = 0;
  private _x = 0;
  private _y = 0;

  constructor(
    readonly char: string,
    public style: CSSStyle,
  ) {
    this.isWord = !/^[\w.'’]$/.test(char);
    this.measure();
  }

  /** The characters of a text, measured and not placed yet. */
  static listOf(text: string, style: CSSStyle): HTMLChar[] {
    return charactersOf(text).map((char) => new HTMLChar(char, style));
  }

  /** Takes the size that the character has in its style's font; line feeds take no room. */
  measure() {
    const size = this.char === '\n' ? null : characterSize(this.style.font, this.char);
    const unmeasured = this.char === '\n' ? 0 : UNMEASURED;
    this.width = size?.width ?? unmeasured;
    this.height = size?.height ?? unmeasured;
  }

  get x(): number {
    return this._x;
  }

  set x(value: number) {
    this._x = value;
    if (this.sprite) this.sprite.x = value;
  }

  get y(): number {
    return this._y;
  }

  set y(value: number) {
    this._y = value;
    if (this.sprite) this.sprite.y = value;
  }
}
