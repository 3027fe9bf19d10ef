import { rowsOf } from 'ResourceSystem/data/rows';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';

/** What a developer can choose from for a command of the panel. */
export class GMComboFilter {
  /** Names and, beside them, what each adds to the command; null when there is nothing to choose. */
  static filterCombo(command: { content: string }): [names: string[], values: string[]] | null {
    if (command.content !== 'addItem') return null;
    const items = rowsOf(BagCfgObj.ins.map);
    return [items.map(({ chinaname }) => chinaname), items.map(({ id }) => `${id} 1`)];
  }
}
