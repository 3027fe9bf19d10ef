/*
 * Turns an object into a list of editable rows. setObject works out the fields and hands them to
 * the list, whose render handler draws each cell through the field's own onDraw, the value's
 * onDraw or drawField. A finished input comes back to onInputFieldFinish, which writes to the
 * object and raises the event.
 */
import { Handler, List, type Sprite, type TextInput } from 'engine';
import { AppFieldBoxField, type AppIFieldBoxCustom, type AppIFieldBoxFieldCustom } from './AppFieldBoxField';
import { FIELD_CHANGE, partsOf, showValue } from './fieldRow';

/** Lets developers edit the fields of an object, one a row. Raises "Event_Field_Change" after each edit. */
export class AppFieldBox extends List {
  declare private m_obj: any;
  declare private m_fieldInfos: AppFieldBoxField[];

  protected override $initFields() {
    super.$initFields();
    this.m_obj = null;
    this.m_fieldInfos = [];
  }

  setObject(object: any) {
    this.m_obj = object;
    this.m_fieldInfos = object ? fieldsOf(object) : [];
    // The handler is in place before the array is assigned, so rows drawn from then on find it. A
    // null object leaves an empty list.
    this.renderHandler = Handler.create(this, this.onRenderField, null, false);
    if (this.scrollBar) this.scrollBar.skin = '';
    this.array = this.m_fieldInfos;
  }

  onRenderField(cell: Sprite, index: number) {
    const { m_obj: object, m_fieldInfos } = this;
    const field = m_fieldInfos[index];
    if (!object || !field) return;
    const value = object[field.fieldName];
    // The field's own drawing goes before that of the value, so a field can override a value that
    // draws itself.
    if (field.onDraw) field.onDraw.runWith([object, field, cell]);
    else if (drawsItself(value)) value.onDraw(object, field, cell, this);
    else this.drawField(object, field, cell);
  }

  drawField(object: any, field: AppFieldBoxField, cell: Sprite) {
    const { label, input, buttons } = partsOf(cell);
    label.text = field.showName;
    // A read-only row passes null instead of a callback, so its input has nothing to write back
    // with.
    const finish = field.readOnly ? null : (edited: TextInput) => this.onInputFieldFinish(edited);
    showValue(input, object[field.fieldName], [object, field], finish);
    const actions = [
      { name: field.btn1Name, act: field.onBtn1 },
      { name: field.btn2Name, act: field.onBtn2 },
    ];
    actions.forEach(({ name, act }, i) => {
      const button = buttons[i];
      button.visible = Boolean(name && act);
      if (!name || !act) return;
      button.label = name;
      // Cells are drawn more than once. Without this, listeners would pile up and one click would
      // act several times, possibly on an earlier object.
      button.clearListeners('click');
      button.on('click', null, () => act.runWith([object]));
    });
  }

  /** Takes over what was typed. Nothing typed is 0; a number stays as it was when the text is none. */
  onInputFieldFinish(input: TextInput) {
    const [object, field]: [any, AppFieldBoxField] = input.userData;
    const { fieldName } = field;
    // The present value decides the type: for a number "4.5" is stored as 4.5, and "fast" restores
    // the old text without an event. For other values the text is stored as typed.
    const isNumber = typeof object[fieldName] === 'number';
    if (isNumber && Number.isNaN(Number(input.text))) {
      input.text = String(object[fieldName]);
      return;
    }
    object[fieldName] = isNumber ? Number(input.text) : input.text;
    // The outer array is the argument list, so listeners get the pair as one argument.
    this.event(FIELD_CHANGE, [[object, field]]);
  }
}

/** The rows that an object names, else one for each text, number and value that edits itself. */
function fieldsOf(object: object): AppFieldBoxField[] {
  const { getFields } = object as Partial<AppIFieldBoxCustom>;
  // The method was taken off its object, so `call` gives it back its `this`.
  if (getFields) return getFields.call(object);
  // Looks at own enumerable properties, so accessors defined on a class get no row.
  return Object.entries(object)
    .filter(([, value]) => ['number', 'string'].includes(typeof value) || drawsItself(value))
    .map(([key]) => new AppFieldBoxField(key, key));
}

function drawsItself(value: any): value is AppIFieldBoxFieldCustom {
  return typeof value?.onDraw === 'function';
}
