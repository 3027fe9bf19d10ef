import { type Handler, pending } from 'engine';

/** Offers a choice of texts. */
export class MenuBox {
  static openMenuBox(_texts: readonly string[], _onOk: Handler | null, _onCancel: Handler | null): void {
    return pending('MenuBox.openMenuBox');
  }
}
