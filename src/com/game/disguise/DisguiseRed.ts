import type { DISGUISERESOURCE } from 'ResourceSystem/csv';
import { rowsOf } from 'ResourceSystem/data/rows';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { canPay } from 'com/game/bag/costs';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import type { DisguiseControl } from './DisguiseControl';

/** Lights the tabs that hold an entry which can be activated or raised. */
export class DisguiseRed {
  /** What the server says may be activated. */
  private offered: readonly number[] = [];
  private paths?: ReadonlySet<string>;

  constructor(private readonly control: DisguiseControl) {}

  setRedData(ids: readonly number[] | null) {
    const { config, model } = this.control;
    this.offered = ids ?? [];
    this.paths ??= new Set(rowsOf(config.getCfgMap()).map(pathOf));
    const wanting = [...this.offered.filter((id) => !model.getSkinInfo(id)), ...model.getLevelRed().keys()];
    const lit = wanting.flatMap((id) => config.getCfgById(id) ?? []).map(pathOf);
    for (const path of this.paths) ReddotControl.ins.SetValue(path, lit.includes(path) ? 1 : 0);
    BadgeMgr.ins.updateBadgeState(BadgeEnum.DISGUISE);
    this.control.event('UPDATE_INFO_CHANGE');
  }
  updateRed() {
    this.setRedData(this.offered);
  }

  hasRed(id: number): boolean {
    const { model } = this.control;
    return (this.offered.includes(id) && !model.getSkinInfo(id) && this.hasCons(id)) || model.checkDisguiseCanLevel(id);
  }
  /** The bag holds the items that the entry's conditions name. */
  hasCons(id: number): boolean {
    const conditions = this.control.config.getCfgById(id)?.condition;
    return conditions !== undefined && canPay(conditions.filter(({ type }) => type === 'Item'));
  }
}

function pathOf({ type, subtype }: DISGUISERESOURCE): string {
  return `${ReddotConst.Disguise}${ReddotConst.DisguiseType}${type}${ReddotConst.DisguiseSubType}${subtype}`;
}
