import type { ByteBuffer } from 'engine';
import { Bean, type FieldTypes, Layout, type Values } from './Bean';
import { Message } from './Message';

export * from './fields';

type Declared<Base, F extends FieldTypes> = new (source?: ByteBuffer) => Base & Values<F>;

/** Declares a record: `export class SellMesg extends record({ guid: long, num: int }) {}`. */
export function record<F extends FieldTypes>(fields: F) {
  return declare(Bean, new Layout(fields)) as Declared<Bean, F>;
}

/** Declares a message, its fields in wire order. */
export function message<F extends FieldTypes>(id: number, fields: F) {
  return declare(Message, new Layout(fields, id)) as Declared<Message, F>;
}

/**
 * Declares a record that comes by the thousand. Its constructor reads the fields itself, each by its name: that takes
 * a third of the time that the general way needs.
 */
export function selfReading<F extends FieldTypes>(fields: F) {
  class SelfReading extends Bean {}
  SelfReading.prototype.layout = new Layout(fields);
  return SelfReading as unknown as Declared<Bean, F>;
}

/** The parent of a declared class. There are over a thousand, and a function loads faster than a class. */
function declare(Parent: typeof Bean, layout: Layout): unknown {
  function Declared(this: Bean, source?: ByteBuffer) {
    if (source) this.readFields(source);
    else this.setInitialValues();
  }
  Declared.prototype = { __proto__: Parent.prototype, layout };
  return Declared;
}
