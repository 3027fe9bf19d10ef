/*
 * Pairs an attribute's id and name with its value: each factory is given one of the two and looks
 * the other up through `AttributeType`.
 */
import { AttributeType } from 'com/game/attribute/AttributeType';

/** One attribute with its value, for display. */
export class AttrData {
  attrId: number | string | null = null;
  attrName: string | null = null;
  attrValue = 0;
  /**
   * Neither factory sets it, so it stays 0 until a caller does.
   */
  nextAttrValue = 0;

  static Init(id: number | string, value: number): AttrData {
    return Object.assign(new AttrData(), { attrId: id, attrName: AttributeType.numKey2String(id), attrValue: value });
  }
  static Init2(name: string, value: number): AttrData {
    return Object.assign(new AttrData(), {
      attrId: AttributeType.string2NumKey(name),
      attrName: name,
      attrValue: value,
    });
  }
}
