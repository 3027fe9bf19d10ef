import { AppFieldBox, AppFieldBoxField } from 'app';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Handler } from 'engine';

/** Describes a row of the field editor. */
export class FieldBoxField extends AppFieldBoxField {
  /** For a button that explains its field. */
  static override desc(text: string): Handler {
    return Handler.create(null, () => ZkUtil.showMsgBox(text), null, false);
  }
}

/** The launcher's field editor, with a scroll bar. */
export class FieldBox extends AppFieldBox {
  override setObject(object: any) {
    this.scrollDir = 'vertical';
    super.setObject(object);
  }
}
