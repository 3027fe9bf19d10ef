import type { Event, Handler } from 'engine';

/** A sequence of keys that runs something. Modifiers that it does not ask for may be held too. */
export class KeyDownUnit {
  private codes: readonly number[] = [];
  private needsShift = false;
  private needsCtrl = false;
  private needsAlt = false;
  private position = 0;
  private handler: Handler | null = null;

  setKey(codes: readonly number[], shift: boolean, ctrl: boolean, alt: boolean, handler: Handler) {
    this.dispose();
    this.codes = codes;
    this.needsShift = shift;
    this.needsCtrl = ctrl;
    this.needsAlt = alt;
    this.handler = handler;
  }

  dispose() {
    this.handler?.recover();
    this.handler = null;
    this.codes = [];
    this.position = 0;
  }

  onKeyUp({ keyCode, shiftKey, ctrlKey, altKey }: Event) {
    if ((this.needsShift && !shiftKey) || (this.needsCtrl && !ctrlKey) || (this.needsAlt && !altKey)) return;
    this.position = keyCode === this.codes[this.position] ? this.position + 1 : 0;
    if (this.position === 0 || this.position < this.codes.length) return;
    this.position = 0;
    this.handler?.run();
  }
}
