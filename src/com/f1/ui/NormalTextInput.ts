import { Browser, type Label, TextInput } from 'engine';

/** A text input that holds a grey text of its own while it is empty and nobody edits it. */
export class NormalTextInput extends TextInput {
  declare private $defaultString: string;
  declare private $defaultColor: string;
  declare private $defaultAlign: Label['align'];
  /** Colour of what the player types. */
  declare private $typedColor: string;

  protected override $initFields() {
    super.$initFields();
    this.$defaultString = '';
    this.$defaultColor = '#cccccc';
    this.$defaultAlign = 'left';
    this.$typedColor = '#ffffff';
  }

  protected override initialize() {
    super.initialize();
    this.on('focus', this, this.$onFocus);
    this.on('blur', this, this.$onBlur);
  }

  get defaultString(): string {
    return this.$defaultString;
  }
  /** Replaces what the field holds. */
  set defaultString(value: string) {
    // The shell's own input field there would take it for typed text.
    this.$defaultString = Browser.native && Browser.isIOS ? '' : value;
    this.resetDefaultStr();
  }

  get defaultColor(): string {
    return this.$defaultColor;
  }
  set defaultColor(value: string) {
    this.$defaultColor = value;
  }

  get defaultAlign(): Label['align'] {
    return this.$defaultAlign;
  }
  set defaultAlign(value: Label['align']) {
    this.$defaultAlign = value;
  }

  /** Whether the text is the player's. */
  isVaild(): boolean {
    return this.text !== '' && (this._tf.color !== this.$defaultColor || this.text !== this.$defaultString);
  }

  resetDefaultStr() {
    this.$show(this.$defaultString, this.$defaultColor, this.$defaultAlign);
  }
  resetInitSet() {
    this.$show('', this.$typedColor, 'left');
  }

  /** The colour is that of the next typed text; what is on show keeps its own. */
  protected override $setField(...[name, value]: Parameters<TextInput['$setField']>) {
    if (name === 'color') this.$typedColor = value as string;
    else super.$setField(name, value);
  }

  private $show(text: string, color: string, align: Label['align']) {
    this.align = align;
    this._tf.color = color;
    this.text = text;
  }

  private $onFocus() {
    if (!this.isVaild()) this.resetInitSet();
  }
  private $onBlur() {
    if (this.text === '') this.resetDefaultStr();
  }
}
