import { AppFieldBox, AppFieldBoxField } from 'app';
import { late } from 'com/f1/late';
import { Handler } from 'engine';

/** Describes a row of the field editor. */
export class FieldBoxField extends AppFieldBoxField {
  /** For a button that explains its field. */
  static override desc(text: string): Handler {
    return Handler.create(null, () => late.ZkUtil?.showMsgBox(text), null, false);
  }
}

/** The launcher's field editor, with a scroll bar. */
export class FieldBox extends AppFieldBox {
  override setObject(object: any) {
    this.scrollDir = 'vertical';
    super.setObject(object);
  }
}
