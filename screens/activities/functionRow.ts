import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { iconOf } from '../alliance/entrances';
import { type Row, say } from '../kit';

/** A card of a hub. It leads to the function's own screen, unless `open` leads elsewhere. */
export function functionRow(functionId: number, open?: () => unknown): Row {
  const { name = '', type = 0 } = ButtonSortCfgObj.ins.getButtonById(functionId) ?? {};
  const enabled = UIOperUtil.checkOpen(functionId);
  const label = enabled ? say('前往', 'Go') : say('未开启', 'Closed');
  return {
    name,
    icon: iconOf(functionId),
    button: { label, enabled, tap: open ?? (() => UIOperUtil.openUIByType(type)) },
  };
}
