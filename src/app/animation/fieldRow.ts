import type { Button, Label, List, Sprite, TextInput } from 'engine';
import type { AppFieldBoxField, AppIFieldBoxFieldCustom } from './AppFieldBoxField';

/** Raised on the editor with the object and the field that was edited. */
export const FIELD_CHANGE = 'Event_Field_Change';

/** The widgets of a row: the field's name, which holds the input beside it, then two buttons. */
export function partsOf(cell: Sprite): { label: Label; input: TextInput; buttons: Button[] } {
  const label = cell.getChildAt(0) as Label;
  const inputBox = label.getChildAt(1) as Sprite;
  return {
    label,
    input: inputBox.getChildAt(0) as TextInput,
    buttons: [cell.getChildAt(1), cell.getChildAt(2)] as Button[],
  };
}

/** Shows a value; `finish` gets the input each time the player has edited it. Cells serve one field after another. */
export function showValue(
  input: TextInput,
  value: unknown,
  edited: [object: unknown, field: AppFieldBoxField],
  finish: ((input: TextInput) => void) | null,
) {
  input.text = String(value);
  input.editable = finish !== null;
  input.userData = edited;
  for (const event of ['blur', 'enter']) {
    input.clearListeners(event);
    if (finish) input.on(event, null, finish, [input]);
  }
}

/** The row of a value that reads itself from text. */
export function drawOwnValue(
  value: AppIFieldBoxFieldCustom,
  object: unknown,
  field: AppFieldBoxField,
  cell: Sprite,
  box: List | null,
) {
  const { label, input, buttons } = partsOf(cell);
  label.text = field.showName;
  for (const button of buttons) button.visible = false;
  showValue(input, value, [object, field], ({ text }) => {
    value.parseByString(text);
    box?.event(FIELD_CHANGE, [[object, field]]);
  });
}
