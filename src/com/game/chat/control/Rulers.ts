import { displayFont } from 'com/utils/fonts';
import { HTMLDivElement, Label } from 'engine';

const WIDTH = 350;

/** Texts that nobody sees, set as the chat screen sets its bubbles, to learn how high a line will be. */
export class Rulers {
  readonly rich = new HTMLDivElement();
  readonly plain = new Label();

  constructor() {
    const { rich, plain } = this;
    for (const style of [rich.style, plain]) {
      style.fontSize = 20;
      style.bold = true;
      style.align = 'left';
      style.valign = 'top';
      style.leading = 4;
      style.wordWrap = true;
      style.stroke = 4;
      style.strokeColor = '#5C5C5C';
    }
    rich.style.fontFamily = plain.font = displayFont;
    rich.style.letterSpacing = 2;
    rich.style.minLineHeight = 20;
    rich.width = plain.width = WIDTH;
  }

  heightOfMarkup(markup: string): number {
    this.rich.innerHTML = markup;
    const height = this.rich.contextHeight;
    // Its faces would play on unseen.
    this.rich.innerHTML = '';
    return height;
  }

  heightOfText(text: string): number {
    this.plain.text = text;
    return this.plain.textField.textHeight;
  }
}
