import { ArenaNewCfgObj } from 'com/game/arenaNew/model/ArenaNewCfgObj';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { ConvertResourceCfgObj } from 'com/game/miracleManual/model/ConvertResourceCfgObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { TaskModel } from 'com/game/task/model/TaskModel';
import { Lan } from 'com/lan/Lan';
import { single } from 'engine';
import type { BUTTONSORTRESOURCE } from '../csv';
import { filterRows, findRow, groupRows, rowsOf, sortRows } from './rows';

/** A function type that several functions have, and the one that stands for it. */
const sharedType = { type: 1209, functionId: 31210 };

/** The functions of the game: their buttons, and what opens them. */
export class ButtonSortCfgObj {
  static get ins() {
    return single(ButtonSortCfgObj);
  }

  private readonly types = groupRows(this.map, (row) => row.type);
  private list: BUTTONSORTRESOURCE[] | null = null;

  get map() {
    return CfgManager.getConfigMap('BUTTONSORTRESOURCE');
  }

  getCfgs() {
    return this.map;
  }
  getButtonList(): readonly BUTTONSORTRESOURCE[] {
    this.list ??= rowsOf(this.map);
    return this.list;
  }

  getButtonById(functionId: number): BUTTONSORTRESOURCE | undefined {
    const row = this.map[functionId];
    if (!row) console.warn(`BUTTONSORTRESOURCE cannot find id${functionId}`);
    return row;
  }
  getButtonNameById(functionId: number): string {
    return this.getButtonById(functionId)?.name ?? '';
  }
  getOrderById(functionId: number): number {
    return this.map[functionId]?.order ?? 0;
  }

  getButtonByActId(activityId: number): BUTTONSORTRESOURCE | undefined {
    return findRow(this.map, (row) => row.activityId.includes(activityId));
  }
  /** The activity behind a function; 0 for none. */
  getActIdByButton(functionId: number): number {
    const row = this.getButtonById(functionId);
    if (!row) console.error(`ButtonSortCfg 找不到功能id${functionId}`);
    return row?.activityId[0] ?? 0;
  }

  /** The row that stands for a function type. */
  getIdByType(type: number): BUTTONSORTRESOURCE | undefined {
    return type === sharedType.type ? this.map[sharedType.functionId] : this.types.get(type)?.[0];
  }
  /** The buttons of a menu area, in their order there. */
  getButtonByStatus(posType: number): BUTTONSORTRESOURCE[] {
    const rows = filterRows(this.map, (row) => row.posType === posType);
    return sortRows(
      rows,
      (row) => row.order,
      (row) => row.id,
    );
  }

  /** What still opens a function, for players. */
  GetOpenConditionDesc(functionId: number): string {
    const keys = this.map[functionId]?.openKey ?? [];
    const parts = keys.map(describeKey).filter((part) => part !== null);
    return parts.length > 0 ? parts.join(Lan.getLan(14268000179)) + Lan.getLan(14268000181) : '';
  }
}

/** A key is "kind:value". Null when there is nothing to tell. */
function describeKey(key: string): string | null {
  const [kind, value] = key.split(':').map((part) => Number.parseInt(part, 10));
  switch (kind) {
    case 1:
      return `${Lan.getLan(14268000131, [value])}·${ConvertResourceCfgObj.ins.GetTitleByLevel(value)}`;
    case 2: {
      const left = value - TaskModel.ins.GetMainTaskId();
      return TaskModel.ins.IsMainTaskFinish() || left <= 0 ? null : Lan.getLan(14268000132, [left + 1]);
    }
    case 5:
      return Lan.getLan(14268000180, [value]);
    case 6:
      return NoticeControl.ins.getNoticeConfig(2003323, [ArenaNewCfgObj.ins.GetStageNameById(value)]);
    default:
      return null;
  }
}
