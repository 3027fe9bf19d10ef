import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { Lan } from 'com/lan/Lan';
import { single } from 'engine';
import type { GMCONFIG } from '../csv';
import { filterRows, groupRows } from './rows';

/** The commands that the developer's console offers, by type. */
export class GmconfigCfgObj {
  static get ins() {
    return single(GmconfigCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('GMCONFIG');
  }
  /** The entry for all types, then the types. */
  get typeArray(): string[] {
    return [Lan.getLan(11178), ...this.types.keys()];
  }
  get typeShortStrArray(): string[] {
    return ['qb', ...Array.from(this.types.values(), ([first]) => first.typeShortStr)];
  }

  getElement(id: number): GMCONFIG | undefined {
    return this.map[id];
  }

  /** Each type's name with its commands behind it. */
  getTypeTotalArray(type: string): (string | GMCONFIG)[] {
    const { types } = this;
    const panel: (string | GMCONFIG)[] = [];
    for (const name of type === Lan.getLan(11178) ? types.keys() : [type]) {
      const rows = types.get(name) ?? [];
      // This one comes first, its newest commands at the top.
      if (name === Lan.getLan(12693)) panel.unshift(name, ...[...rows].reverse());
      else panel.push(name, ...rows);
    }
    return panel;
  }

  /** The commands that a search finds; only in the command itself the case of letters does not matter. */
  getTypeTotalArrayByContent(search: string): GMCONFIG[] {
    return this.getTypeTotalArray(Lan.getLan(11178)).filter((entry): entry is GMCONFIG => {
      if (typeof entry === 'string') return false;
      const { content, title, desc } = entry;
      return content.toLowerCase().includes(search.toLowerCase()) || title.includes(search) || desc.includes(search);
    });
  }

  private get types() {
    return groupRows(
      filterRows(this.map, (row) => row.isShow !== 0),
      (row) => row.type,
    );
  }
}
