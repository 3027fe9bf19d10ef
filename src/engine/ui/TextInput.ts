import { timer } from '../core/Timer';
import { stage } from '../display/Stage';
import { Text } from '../text/Text';
import { closeKeyboardInput, hostKeyboard, openKeyboardInput, writeKeyboardInput } from './keyboardInput';
import { Label } from './Label';
import { View } from './View';

/** A line of text that the player can edit. */
export class TextInput extends Label {
  /** The field being edited, or null. */
  static editing: TextInput | null = null;

  /** Most characters that can be typed; 0: no limit. */
  declare maxChars: number;
  declare private $content: string;
  declare private _editable: boolean;
  /** Stands in an empty field. */
  declare private $prompt: Text | null;

  protected override $initFields() {
    super.$initFields();
    this.maxChars = 0;
    this.$content = '';
    this._editable = true;
    this.$prompt = null;
  }

  protected override initialize() {
    this.on('click', this, this.$startEditing);
    this.on('undisplay', this, this.$stopEditing);
  }

  override get text(): string {
    return this.$content;
  }

  override set text(value: string) {
    const text = String(value ?? '');
    if (text === this.$content) return;
    this.$takeText(text);
    writeKeyboardInput(this, text);
  }

  get editable(): boolean {
    return this._editable;
  }

  set editable(value: boolean) {
    this._editable = value;
    if (!value) this.focus = false;
  }

  get placeholder(): string {
    return this.$prompt?.text ?? '';
  }

  set placeholder(value: string) {
    this.$promptField.text = String(value ?? '');
    this.$redraw();
  }

  get placeholderColor(): string {
    return this.$promptField.color;
  }

  set placeholderColor(value: string) {
    this.$promptField.color = value;
  }

  /** Whether the player edits the field. */
  get focus(): boolean {
    return TextInput.editing === this;
  }

  set focus(value: boolean) {
    if (value) this.$startEditing();
    else this.$stopEditing();
  }

  override get measureWidth(): number {
    return Math.max(super.measureWidth, this.$prompt?.width ?? 0);
  }

  override get measureHeight(): number {
    return Math.max(super.measureHeight, this.$prompt?.height ?? 0);
  }

  override destroy(destroyChildren = true) {
    this.$stopEditing();
    super.destroy(destroyChildren);
  }

  override $draw() {
    // The page's input shows the text in its place.
    this._tf.visible = !this.focus || hostKeyboard !== null;
    if (!this.$prompt) return;
    this.$prompt.visible = this.$content === '';
    for (const name of ['font', 'fontSize', 'bold', 'italic', 'align', 'valign', 'padding'] as const) {
      Reflect.set(this.$prompt, name, this._tf[name]);
    }
    this.$prompt.width = this.hasWidth ? this.width : 0;
    this.$prompt.height = this.hasHeight ? this.height : 0;
  }

  /** The player typed: the text that stays of it is in `text` afterwards. */
  _type(typed: string) {
    const characters = this.maxChars > 0 ? [...typed].slice(0, this.maxChars).join('') : typed;
    writeKeyboardInput(this, characters);
    if (characters === this.$content) return;
    this.$takeText(characters);
    this.event('input');
  }

  /** An input method shows what it composes, before that is text. */
  _compose() {
    if (this.$prompt) this.$prompt.visible = false;
  }

  private get $promptField(): Text {
    if (!this.$prompt) {
      this.$prompt = new Text();
      this.$prompt.color = '#cccccc';
      this.addChild(this.$prompt);
    }
    return this.$prompt;
  }

  private $takeText(text: string) {
    this.$content = text;
    this.changeText(text);
    this.$redraw();
    timer.callLater(this, this.$tellChange);
  }

  private $startEditing() {
    if (this.focus || !this._editable || !this.isOnStage) return;
    if (TextInput.editing) TextInput.editing.focus = false;
    TextInput.editing = this;
    stage.on('mousedown', this, this.$onStagePress);
    // Listeners may take a grey text out of the field, which is none to go on with.
    this.event('focus');
    if (this.focus) openKeyboardInput(this);
    this.$redraw();
  }

  private $stopEditing() {
    if (!this.focus) return;
    TextInput.editing = null;
    stage.off('mousedown', this, this.$onStagePress);
    closeKeyboardInput();
    this.$redraw();
    this.event('blur');
  }

  private $onStagePress(event: { target: unknown }) {
    if (event.target !== this) this.$stopEditing();
  }
}

View.registerComponent('TextInput', TextInput);
