import { AttributeType, type ConfigAttr } from 'com/game/attribute/AttributeType';

/** "Attack +20  Health +160" */
export function attrText(attrs: readonly ConfigAttr[] = [], separator = '  '): string {
  const display = ({ type, value }: ConfigAttr) => AttributeType.translateToDisplayValue(type, Number(value));
  return attrs.map((gain) => `${AttributeType.GetAttrName(gain.type)} +${display(gain)}`).join(separator);
}
