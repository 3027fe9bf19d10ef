import { Rectangle } from '../core/geometry';

/** How the characters of a text look. */
export class Font {
  family = 'FZZhunYuan-M02S';
  size = 20;
  bold = false;
  italic = false;
  password = false;
  color = '#000000';
  stroke = 0;
  strokeColor = '#000000';
  /** How far a link reaches beyond its characters: x to the left, y up, width to the right, height down. */
  hitAddHight = new Rectangle(0, 6, 0, 6);

  /** A record like another one. Its link margins start afresh. */
  constructor(source: Font | null = null) {
    if (source) Object.assign(this, source, { hitAddHight: this.hitAddHight });
  }

  /** Takes over a font text such as "italic bold 20px Arial"; one without a size changes nothing. */
  set(text: string) {
    const words = text.split(' ');
    const sizeAt = words.findIndex((word) => /^\d+(\.\d+)?px$/.test(word));
    if (sizeAt < 0) return;
    const before = words.slice(0, sizeAt);
    this.italic = before.includes('italic');
    this.bold = before.includes('bold');
    this.size = Number.parseFloat(words[sizeAt]);
    this.family = words.slice(sizeAt + 1).join(' ') || this.family;
  }

  toString(): string {
    return `${this.italic ? 'italic ' : ''}${this.bold ? 'bold ' : ''}${this.size}px ${this.family}`;
  }
}
