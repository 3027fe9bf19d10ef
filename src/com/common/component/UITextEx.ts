import { AutoFitText } from 'engine';

/** The text field of the game's labels. */
export class UITextEx extends AutoFitText {
  protected override $minFontSize = 8;

  /** The size last given, from which fitting starts. */
  get initFontSize(): number {
    return this._initFontSize || this.style.fontSize;
  }

  resetFontSize() {
    this.style.fontSize = this.initFontSize;
  }
}
