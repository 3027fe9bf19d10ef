/*
 * Draws the blocks that are mostly text: plain words, HTML, a label with its value, and a progress
 * bar. Each class tells its height through a static heightOf before any view of it is placed, and
 * show then draws into that height. Words and HTML have to be laid out to be measured, so each
 * keeps one sample instance for this and remembers the results in a shared map; the other two have
 * heights that follow from constants and the font size.
 */
import { Box, HTMLDivElement, Text } from 'engine';
import type { Fact, Gauge, RichText, Words } from '../description';
import { displayFont, FittedText, type Look, place, textFont } from './look';

const LEADING = 5;
const MOST_MEASURES = 10_000;
const GAUGE = { height: 22, edge: '#6e3a1c', ground: '#8a745a', fill: '#ffb63a', full: '#6cc94f' };

/**
 * Shared by words and HTML, whose keys start differently so that equal texts do not meet.
 */
const measures = new Map<string, number>();

/** Lists need the height of every text, also of those out of sight, at each drawing: each is measured only once. */
function measured(key: string, measure: () => number): number {
  // Clearing comes before the lookup, so the entry read at the end is there even when the map has
  // just been emptied.
  if (measures.size > MOST_MEASURES) measures.clear();
  if (!measures.has(key)) measures.set(key, measure());
  return measures.get(key)!;
}

export class WordsView extends Text {
  private static sample?: WordsView;

  static heightOf(words: Words, width: number, look: Look): number {
    // The key has to name whatever can change the height. The tone is in it because it picks the
    // font and size; colour and alignment are left out because they move no line break.
    return measured(`text ${width} ${look.fontSize} ${words.tone} ${words.text}`, () => {
      const sample = (WordsView.sample ??= new WordsView());
      sample.show(words, width, look);
      return sample.textHeight;
    });
  }

  show({ text, tone = 'usual', centred }: Words, width: number, { fontSize, colors }: Look) {
    this.font = tone === 'heading' ? displayFont : textFont;
    this.fontSize = tone === 'faint' ? fontSize - 2 : fontSize;
    this.color = colors[tone];
    this.align = centred ? 'center' : 'left';
    this.leading = LEADING;
    this.wordWrap = true;
    this.width = width;
    this.text = text;
  }
}

export class RichTextView extends HTMLDivElement {
  private static sample?: RichTextView;

  static heightOf(text: RichText, width: number, look: Look): number {
    return measured(`html ${width} ${look.fontSize} ${text.html}`, () => {
      const sample = (RichTextView.sample ??= new RichTextView());
      sample.show(text, width, look);
      // Has to be read before the sample is emptied.
      const height = sample.contextHeight;
      // Moving pictures in it would play on unseen.
      sample.innerHTML = '';
      return height;
    });
  }

  show({ html }: RichText, width: number, { fontSize, colors }: Look) {
    if (html === this.innerHTML && width === this.width) return;
    const { style } = this;
    style.fontFamily = textFont;
    style.fontSize = fontSize;
    style.color = colors.usual;
    style.leading = LEADING;
    style.wordWrap = true;
    this.setSize(width, 0);
    this.innerHTML = html;
  }
}

export class FactView extends Box {
  static heightOf(_fact: Fact, _width: number, { fontSize }: Look): number {
    return fontSize + 6;
  }

  private readonly label = this.addChild(new FittedText());
  private readonly value = this.addChild(new FittedText('right'));

  show(fact: Fact, width: number, look: Look) {
    const { fontSize, colors } = look;
    const height = FactView.heightOf(fact, width, look);
    // Each gets its share of the line.
    const [left, right] = [fact.label, String(fact.value)].map(({ length }) => length + 6);
    // Six is added to both lengths so that a short text still gets some room: a label of 5
    // characters and a value of 4 share a width of 420 as 220 and 200.
    const split = Math.round((width * left) / (left + right));
    place(this.label.write(fact.label, fontSize, colors.usual), 0, 0, split, height);
    place(this.value.write(fact.value, fontSize, colors[fact.tone ?? 'heading']), split, 0, width - split, height);
  }
}

export class GaugeView extends Box {
  static heightOf(): number {
    return GAUGE.height;
  }

  private readonly caption = this.addChild(new FittedText('center'));

  show({ progress: [reached, goal], caption = `${Math.min(reached, goal)}/${goal}` }: Gauge, width: number) {
    const { height, edge, ground, fill, full } = GAUGE;
    // A goal of 0 counts as reached, which also avoids dividing by it.
    const share = goal > 0 ? Math.max(0, Math.min(reached / goal, 1)) : 1;
    this.graphics.clear();
    this.drawPill(0, width, edge);
    this.drawPill(2, width, ground);
    // Never narrower than it is high, or the round ends would not fit: 2% of 300 would be 6 and is
    // drawn as 22. The full colour needs a share of exactly 1.
    if (share > 0) this.drawPill(2, Math.max(width * share, height), share < 1 ? fill : full);
    this.caption.stroke = 3;
    this.caption.strokeColor = edge;
    place(this.caption.write(caption, 16, '#ffffff'), 0, 0, width, height);
  }

  private drawPill(inset: number, width: number, color: string) {
    const radius = GAUGE.height / 2;
    // A circle at each end and a rectangle between them. At the least width of 22 both circles
    // coincide and the rectangle has no width.
    for (const x of [radius, width - radius]) this.graphics.drawCircle(x, radius, radius - inset, color);
    this.graphics.drawRect(radius, inset, width - 2 * radius, 2 * (radius - inset), color);
  }
}
