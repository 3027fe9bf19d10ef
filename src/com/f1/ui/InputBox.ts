import { type Handler, pending } from 'engine';

/** Asks for a line of text. */
export class InputBox {
  static openInputBox(
    _title: string,
    _content: string,
    _onOk: Handler | null,
    _onCancel: Handler | null,
    _maxChars = -1,
  ): InputBox {
    return pending('InputBox.openInputBox');
  }
}
