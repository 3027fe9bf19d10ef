import type { GameHTMLDivElement } from 'com/common/component/GameHTMLDivElement';
import { ZkUtil } from 'com/utils/ZkUtil';
import { single } from 'engine';
import { type Amount, toNumber } from './amounts';
import { fixedKeys, nameConstants, slotConstants } from './attributeNames';
import { AttrShowCfgObj } from './model/AttrShowCfgObj';

/** An attribute as tables list it. */
export interface ConfigAttr {
  type: string;
  value: number | string;
}

type Rounding = (value: number) => number;

/** Name and number of every attribute, built on first use. */
class AttributeKeys {
  readonly numbers = new Map(Object.entries(fixedKeys).map(([name, id]) => [name, String(id)]));
  readonly names = new Map<string, string>();

  constructor() {
    for (const { attr, id } of AttrShowCfgObj.ins.allShowAttrTypes) this.numbers.set(attr, String(id));
    for (const [name, id] of this.numbers) if (!this.names.has(id)) this.names.set(id, name);
  }
}

/** Attributes have a name in tables and code and a number in the server's maps. */
class Attributes {
  /** A text that is no known name comes back as it is, so numbers pass through. */
  static string2NumKey(name: string | number): string {
    return single(AttributeKeys).numbers.get(String(name)) ?? String(name);
  }
  static numKey2String(id: number | string): string | null {
    return single(AttributeKeys).names.get(String(id)) ?? null;
  }
  static hasAttribue(name: string): boolean {
    return single(AttributeKeys).numbers.has(name);
  }
  static GetAttrId(name: string): string {
    return single(AttributeKeys).numbers.get(name) ?? '';
  }

  /** How two values of an attribute combine: 0 add up, 1 as reductions, 2 as bonuses. */
  static propType(key: string | number): 0 | 1 | 2 {
    const id = Attributes.string2NumKey(key);
    if (['20', '22', '23', '27'].includes(id)) return 1;
    return id === '28' ? 2 : 0;
  }

  static GetAttrName(name: string): string {
    return AttrShowCfgObj.ins.GetAttrStrByName(name);
  }
  static GetAttrNameById(id: number | string): string {
    return AttrShowCfgObj.ins.getCfgById(id)?.str ?? '';
  }
  static GetAttrTypeById(id: number | string): string {
    return AttrShowCfgObj.ins.getCfgById(id)?.attr ?? '';
  }

  static translateToDisplayValue(name: string | null, value: Amount, decimals = 2): string {
    return displayText(name, toNumber(value), decimals, Math.floor);
  }
  static translateToDisplayValueCeil(name: string | null, value: Amount): string {
    return displayText(name, toNumber(value), 2, Math.ceil);
  }
  static translateToDisplayValueByAttrNumKey(id: number | string, value: Amount): string {
    return Attributes.translateToDisplayValue(Attributes.numKey2String(id), value);
  }

  /** Values by the name that players read. */
  static GetAttrObjByAttrs(attrs: readonly ConfigAttr[] | null | undefined): Record<string, number | string> {
    return Object.fromEntries((attrs ?? []).map(({ type, value }) => [Attributes.GetAttrName(type), value]));
  }

  static combineConfigAttrs(a: readonly ConfigAttr[], b: readonly ConfigAttr[]): ConfigAttr[] {
    const total: ConfigAttr[] = [];
    const byType = new Map<string, ConfigAttr>();
    for (const attrs of [a, b]) Attributes.combineConfigAttrToArray(attrs, byType, total);
    return total;
  }
  /** Adds attributes to those that the caller has by type; new ones also go to the end of `total`. */
  static combineConfigAttrToArray(
    attrs: readonly ConfigAttr[],
    byType: Map<string, ConfigAttr>,
    total?: ConfigAttr[] | null,
  ) {
    for (const { type, value } of attrs) {
      const present = byType.get(type);
      if (present) {
        present.value = String(wholeNumber(present.value) + wholeNumber(value));
        continue;
      }
      const added = { type, value };
      byType.set(type, added);
      total?.push(added);
    }
  }
  static attrScale(attrs: readonly ConfigAttr[], factor: number): ConfigAttr[] {
    return attrs.map(({ type, value }) => ({ type, value: String(wholeNumber(value) * factor) }));
  }
  /** What `a` has more than `b`. */
  static reduceAttr(a: readonly ConfigAttr[], b: readonly ConfigAttr[]): ConfigAttr[] {
    const taken = new Map(b.map(({ type, value }) => [type, Number(value)]));
    return a.map(({ type, value }) => {
      const less = taken.get(type);
      return { type, value: less === undefined ? value : Number(value) - less };
    });
  }

  static setAttrTxt(richText: GameHTMLDivElement, name: string, value: number | string, color = '#ffffff') {
    richText.innerHTML = name + ZkUtil.htmlColor(value, color);
  }
}

export const AttributeType = Object.assign(Attributes, nameConstants, slotConstants);

/** Most rates are in 1/10000. */
function displayText(name: string | null, value: number, decimals: number, round: Rounding): string {
  switch (name === null ? 0 : AttrShowCfgObj.ins.getCfgByName(name)?.type) {
    case 1:
      return ZkUtil.formatNum(round(value), false, decimals);
    case 2:
      return `${round(value / 100)}%`;
    case 3:
      return `${round(value / 10) / 10}%`;
    case 4:
      return `${round(value) / 100}%`;
    case 5:
      return String(round(value / 10_000));
    default:
      return String(value);
  }
}

function wholeNumber(value: number | string): number {
  return Number.parseInt(String(value), 10);
}
