/*
 * Lays out a text field on a well with an optional button, and passes on what is typed. The Enter
 * key and the button both end in `send`, which calls the shown input's own `send` and then raises
 * "change"; typing raises "change" alone. The last `Input` given to `show` is kept, since `send`
 * and the next `show` depend on it.
 */
import { Box, TextInput } from 'engine';
import type { Input } from '../description';
import { displayFont, looks, place, stretched } from './look';
import { ButtonView } from './strips';

export const INPUT_HEIGHT = 56;
const BUTTON_WIDTH = 116;

/** A line to type into, with its button. Raises "change" when the player has typed or sent. */
export class InputLine extends Box {
  private readonly well = this.addChild(stretched('skins/skins_di_1.png', 20));
  readonly field = this.addChild(new TextInput());
  private readonly button = this.addChild(new ButtonView());
  private input?: Input;

  constructor() {
    super();
    const { field } = this;
    field.font = displayFont;
    field.fontSize = 22;
    field.color = looks.page.colors.usual;
    field.placeholderColor = '#b39b78';
    field.valign = 'middle';
    field.overflow = 'hidden';
    field.on('input', this, () => this.event('change'));
    field.on('enter', this, this.send);
  }

  get typed(): string {
    return this.field.text;
  }
  set typed(text: string) {
    this.field.text = text;
  }

  reset() {
    this.typed = '';
    this.show(undefined);
  }

  /** What the player has typed outlasts a tab that takes none. */
  show(input: Input | undefined, width = 0) {
    // The suggested text goes in only when the previous `show` had no input and the field is
    // empty, so a redraw does not refill what the player has just cleared.
    if (!this.input) this.typed ||= input?.text ?? '';
    this.input = input;
    this.visible = input !== undefined;
    if (!input) return;
    const { prompt = '', maxChars = 0, label = '' } = input;
    const wellWidth = label ? width - BUTTON_WIDTH - looks.page.gap : width;
    this.well.setSize(wellWidth, INPUT_HEIGHT);
    place(this.field, 14, 6, wellWidth - 28, INPUT_HEIGHT - 12);
    this.field.placeholder = prompt;
    this.field.maxChars = maxChars;
    this.button.visible = label !== '';
    this.button.pos(width - BUTTON_WIDTH, (INPUT_HEIGHT - looks.page.button.height) / 2);
    this.button.show({ label, tap: () => this.send() }, BUTTON_WIDTH, looks.page);
  }

  private send() {
    // Only the copy handed over is trimmed; the field keeps its text here.
    this.input?.send?.(this.typed.trim());
    this.event('change');
  }
}
