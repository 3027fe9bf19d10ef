/*
 * Keeps the tabs of each panel family and the extras of its bar. The constructor fills both tables
 * when the instance is built, and lookups then go by function id or by family. Listing a family
 * takes its candidates from the button table or from all known tabs, and leaves out those that are
 * closed or belong elsewhere.
 */
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { Lan } from 'com/lan/Lan';
import { type Handler, single } from 'engine';
import { CommonTabParam } from './CommonTabParam';
import { CommonTabType } from './CommonTabType';

const APPEARANCE = 31001;

/** The families of panels that share a tab bar. */
export class CommonTabData {
  static get ins() {
    return single(CommonTabData);
  }

  /** Function → its tab. */
  readonly infos: Record<number, CommonTabType> = {};
  /** Family → what its bar has of its own. */
  readonly tabParams: Record<number, CommonTabParam> = {};

  constructor() {
    // Wraps a single red dot path in a list, since a tab can have several.
    const appearance = (part: number) => [`${ReddotConst.Disguise}${ReddotConst.DisguiseType}${part}`];
    this.init(APPEARANCE, 31011, 'sub.disguise.DisguiseRolePanel', appearance(1), Lan.getLan(13825));
    this.init(APPEARANCE, 31012, 'sub.disguise.DisguiseHeadPanel', appearance(2), Lan.getLan(13826));
    this.init(APPEARANCE, 31013, 'sub.disguise.DisguiseTitlePanel', appearance(3), Lan.getLan(13827));
    this.initTabParam(APPEARANCE);
  }

  /** Adds a tab. */
  init(...tab: Parameters<typeof CommonTabType.init>) {
    const info = CommonTabType.init(...tab);
    // Tabs are keyed by function alone, so a second one with the same id replaces the first, even
    // in another family.
    this.infos[info.funcId] = info;
  }
  initTabParam(tabType: number, openHandler: Handler | null = null, tabItem: CommonTabParam['tabItem'] = null) {
    this.tabParams[tabType] = Object.assign(new CommonTabParam(), { openHandler, tabItem });
  }

  getTabParams(tabType: number): CommonTabParam | null {
    return this.tabParams[tabType] ?? null;
  }
  getInfo(functionId: number): CommonTabType | null {
    return this.infos[functionId] ?? null;
  }
  getOpenInfoByFuncId(functionId: number): CommonTabType | null {
    const info = this.getInfo(functionId);
    // A tab without a check counts as open. An unknown function also takes this branch and gives
    // null.
    return !info?.isOpen || info.isOpen.run() ? info : null;
  }

  /** The tabs of a family that are there now. The button table can name them in its order. */
  getInfos(tabType: number): CommonTabType[] {
    const named = ButtonSortCfgObj.ins.getButtonById(tabType)?.twoButton ?? [];
    // Without names in the button table, integer keys come in ascending order, whatever the order
    // in which tabs were added.
    const functions = named.length > 0 ? named : Object.keys(this.infos).map(Number);
    return functions.flatMap((functionId) => {
      const info = this.getOpenInfoByFuncId(functionId);
      // The family is checked here because the fallback runs through the tabs of all families; an
      // empty array drops the entry from the result.
      return info?.tabType === tabType ? info : [];
    });
  }
}
