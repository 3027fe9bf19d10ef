/*
 * Checks the field editor without a real list layout. The edit helper gives an object to the box,
 * builds a cell by hand for each row and has onRenderField fill it; type then imitates a
 * developer's input. The tests compare the drawn parts, the edited object and the change events.
 */
import { Box, Button, Handler, Label, type List, type Sprite, TextInput } from 'engine';
import { expect, it, vi } from 'vitest';
import { AppFieldBox } from './AppFieldBox';
import { AppFieldBoxField, type AppIFieldBoxFieldCustom } from './AppFieldBoxField';
import { drawOwnValue, partsOf } from './fieldRow';

/**
 * Its onDraw method is what earns it a row, since objects without one are left out. The text is
 * converted by parseByString and toString.
 */
class Level implements AppIFieldBoxFieldCustom {
  value = 1;
  onDraw(object: object, field: AppFieldBoxField, cell: Sprite, box: List) {
    drawOwnValue(this, object, field, cell, box);
  }
  parseByString(text: string) {
    this.value = Number(text);
  }
  toString() {
    return `${this.value}`;
  }
}

/** Shows an object and gives its rows. */
function edit(object: object) {
  const box = new AppFieldBox();
  const changed = vi.fn();
  box.on('Event_Field_Change', null, changed);
  box.setObject(object);
  const rows = box.array!.map((_: unknown, index: number) => {
    const cell = new Box();
    // This nesting, an input inside a box inside the label and then two buttons, is what partsOf
    // takes apart.
    const label = cell.addChild(new Label());
    label.addChild(new Box()).addChild(new TextInput());
    cell.addChild(new Button());
    cell.addChild(new Button());
    box.onRenderField(cell, index);
    return partsOf(cell);
  });
  return { rows, changed };
}

/**
 * Changing the text alone commits nothing; the enter event does.
 */
function type(input: TextInput, text: string) {
  input.text = text;
  input.event('enter');
}

it('shows a row for each text, number and value that edits itself, and writes back what is typed', () => {
  // The last three get no row: a plain object has no onDraw, and neither a boolean nor null counts
  // as text or number.
  const object = { name: 'a', speed: 3, level: new Level(), list: {}, flag: true, none: null };
  const { rows, changed } = edit(object);
  expect(rows.map(({ label, input }) => [label.text, input.text])).toEqual([
    ['name', 'a'],
    ['speed', '3'],
    ['level', '1'],
  ]);
  type(rows[0].input, 'b');
  type(rows[1].input, '4.5');
  type(rows[2].input, '7');
  expect(object).toMatchObject({ name: 'b', speed: 4.5, level: { value: 7 } });
  // The listener receives one argument, the pair of object and field, hence the double brackets.
  expect(changed.mock.calls.map(([[edited, { fieldName }]]) => [edited === object, fieldName])).toEqual([
    [true, 'name'],
    [true, 'speed'],
    [true, 'level'],
  ]);
});

it('keeps a number when the text is none', () => {
  const object = { speed: 3 };
  const { rows, changed } = edit(object);
  type(rows[0].input, 'fast');
  expect([object.speed, rows[0].input.text, changed.mock.calls.length]).toEqual([3, '3', 0]);
  // Number('') is 0, so an emptied field is a valid edit, while "fast" becomes NaN and is put
  // back.
  type(rows[0].input, '');
  expect(object.speed).toBe(0);
});

it('takes the rows that the object names, with their buttons', () => {
  const act = vi.fn();
  const object = {
    speed: 3,
    getFields: () => [
      new AppFieldBoxField('speed', 'Speed', true, null, 'Reset', Handler.create(null, act, null, false), 'No action'),
    ],
  };
  const { rows } = edit(object);
  const [{ label, input, buttons }] = rows;
  buttons[0].event('click');
  // The second button has a name but no action, so it stays hidden.
  expect([label.text, input.editable, buttons.map(({ visible }) => visible)]).toEqual(['Speed', false, [true, false]]);
  expect(act).toHaveBeenCalledWith(object);
  // The row is read-only, so even an enter event must leave the object at 3.
  type(input, '4');
  expect(object.speed).toBe(3);
});
