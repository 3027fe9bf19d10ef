import { AttributeType, type ConfigAttr } from 'com/game/attribute/AttributeType';
import { Lan } from 'com/lan/Lan';
import { ZkUtil } from 'com/utils/ZkUtil';

const NO_ATTRIBUTES = 2000003;
const ATTRIBUTES_PREFIX = 2000012;
const AT_NEXT_LEVEL = 134100026;
const HARD_BLANK = '&nbsp;';

interface Style {
  hasPrefix: boolean;
  hasBreaks: boolean;
  isColoured: boolean;
  /** Blanks that markup keeps. */
  isSpaced: boolean;
}

export function attributesText(attrs: readonly ConfigAttr[], style: Style): string {
  if (attrs.length === 0) return ZkUtil.getMsgI18(NO_ATTRIBUTES);
  const blank = style.isSpaced ? HARD_BLANK : ' ';
  const parts = attrs.map((attr) => {
    const gain = blank + gainOf(attr);
    return AttributeType.GetAttrName(attr.type) + (style.isColoured ? `<font color='#5EF553'>${gain}</font>` : gain);
  });
  const prefix = style.hasPrefix ? ZkUtil.getMsgI18(ATTRIBUTES_PREFIX) : '';
  return prefix + parts.join(style.hasBreaks ? '<br>' : blank.repeat(4));
}

export function nextAttributesText(attrs: readonly ConfigAttr[]): string {
  const parts = attrs.map((attr) => AttributeType.GetAttrName(attr.type) + gainOf(attr));
  return parts.length > 0 ? atNextLevel(parts.join(HARD_BLANK)) : '';
}

export function atNextLevel(text: string): string {
  return Lan.getLan(AT_NEXT_LEVEL, [text]);
}

function gainOf({ type, value }: ConfigAttr): string {
  return `+${AttributeType.translateToDisplayValue(type, Number(value))}`;
}
