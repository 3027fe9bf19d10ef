import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { Lan } from 'com/lan/Lan';
import { halveQuotes } from './quotes';

/** The numbered settings with a default for each missing one, and with JSON as spreadsheets write it. */
export class ConfigValueHelper {
  static getInteger(id: number): number {
    return ConfigCfgObj.ins.getInteger(id);
  }
  static getNumber(id: number): number {
    return Number.parseFloat(ConfigCfgObj.ins.getString(id) ?? '0');
  }
  static getNumberArray(id: number, separator = '_'): number[] {
    return ConfigCfgObj.ins.getNumberArray(id, separator);
  }
  static getString(id: number): string {
    return ConfigCfgObj.ins.getString(id) ?? '';
  }
  static getArray(id: number): any {
    return ConfigValueHelper.getObj(id) ?? [];
  }
  /** A list of "key_number" texts, by key. */
  static getPairs(id: number, separator = '_'): Map<number, number> {
    return new Map(
      Array.from(ConfigValueHelper.getTextPairs(id, separator), ([key, value]) => [Number(key), Number(value)]),
    );
  }
  /** The number of the first of these texts that has the key, or 0. */
  static findInPairs(id: number, key: number): number {
    return Number(pairsOf(id, '_').find(([each]) => Number(each) === key)?.[1] ?? 0);
  }
  /** All pairs, with both parts as they are written. */
  static getTextPairs(id: number, separator = '_'): Map<string, string> {
    return new Map(pairsOf(id, separator).map(([key, value]) => [key, value]));
  }
  static getObj(id: number): any {
    const content = ConfigCfgObj.ins.getString(id);
    if (content === undefined) return undefined;
    try {
      return ConfigValueHelper.parseJson(content);
    } catch {
      throw new Error(Lan.getLan(12702, [id, content]));
    }
  }

  /** Spreadsheets double the quotes of a cell; a text that is sound as it stands keeps its empty texts (""). */
  static parseJson(text: string): any {
    try {
      return JSON.parse(text);
    } catch {
      return JSON.parse(halveQuotes(text));
    }
  }
}

/** A value that is no list has none. */
function pairsOf(id: number, separator: string): string[][] {
  const texts: unknown = ConfigValueHelper.getArray(id);
  return Array.isArray(texts) ? texts.map((text: string) => text.split(separator)) : [];
}
