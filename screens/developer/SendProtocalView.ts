/*
 * Splits a typed line into a message id and two parallel lists, values and kinds, and hands them
 * to GMController to send.
 */
import { GMController } from 'com/game/controller/gm/GMController';
import { LinePanel } from '../settings/LinePanel';

/** Sends a message of any id: "-1002|2 addItem 10000 5" has one field of kind 2, a text. */
export class SendProtocalView extends LinePanel {
  protected override initFields() {
    super.initFields();
    this.title = '发送协议';
  }
  override onFirstLoad() {
    super.onFirstLoad();
    this.hint.text = '协议号|类型 值|类型 值   1 整数 2 文本 3 true 4 自己';
    this.field.placeholder = '-1002|2 addItem 10000 5';
  }

  protected send(text: string) {
    const [id, ...fields] = text.split('|').map((part) => part.trim());
    // "2 addItem 10000 5" gives this value without its leading "2 ", and kind 2 below. A bare "4"
    // gives an empty value and kind 4.
    const values = fields.map((field) => field.replace(/^\d+ ?/, ''));
    const kinds = fields.map((field) => Number.parseInt(field, 10));
    GMController.ins.sendProtocal(id, values, kinds);
  }
}
