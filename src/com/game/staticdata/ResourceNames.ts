/*
 * Turns names and ids into resource paths. Most methods put the name between a fixed folder and
 * ending without checking that the file exists; the currency and task icons are chosen from a
 * table, an item or a coded string.
 */
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';

const currencySkins: Readonly<Record<number, string>> = {
  1: 'comm/icon_main_diamond.png',
  2: 'comm/icon_main_coin.png',
  5: 'comm/icon_main_score.png',
  6: 'comm/icon_alliance_contribute.png',
};

/** Where effects, animations and icons lie. */
export class ResourceNames {
  static getEffectUrl(name: string): string {
    return `art/res/other/zk/${name}.json`;
  }
  /** Effects kept uncompressed. */
  static getUCEffectUrl(name: string): string {
    return `art/res/other/uncomp/${name}.json`;
  }
  static getKovaFxUrl(name: string): string {
    return `art/res/kovaFx/${name}.ani`;
  }
  static getAchieveUrl(name: string): string {
    return `art/res/achieve/zk/${name}.png`;
  }
  static getSkillEffectUrl(name: string): string {
    return `art/res/skillEff/${name}.json`;
  }
  static getSpineUrl(name: string): string {
    return `art/res/spine/${name}.sk`;
  }

  /**
   * By default only ids in the table above have an icon. With isFromItems the id is an item's and
   * its bag icon is used. Unknown ids give undefined either way.
   */
  static getCurrencySkin(id: number, isFromItems = false): string | undefined {
    if (!isFromItems) return currencySkins[id];
    const item = BagCfgObj.ins.getItemById(id);
    return item && `art/res/zk_icon/${item.iconBag}.png`;
  }

  /** "kind:address|kind:address". The last address counts, unless the first is of kind 0. */
  static getTaskIcon(icon: string): { url: string; type: number } {
    const entries = icon.split('|').map((entry) => {
      // Only the first colon splits, so an address may contain more. An entry without a leading
      // number is of kind 0.
      const colon = entry.indexOf(':');
      return { kind: Number.parseInt(entry, 10) || 0, url: colon < 0 ? '' : entry.slice(colon + 1) };
    });
    if (entries[0].kind === 0) return { url: entries[0].url, type: 0 };
    // "1:a|2:b" gives b with type 1, while "0:a|2:b" has already returned a with type 0.
    return { url: entries[entries.length - 1].url, type: entries.some(({ kind }) => kind > 0) ? 1 : 0 };
  }

  static debugRes() {}
}
