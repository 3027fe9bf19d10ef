import { wholeNumber } from 'com/utils/toolkit/cells';
import { Purpose, Row } from '../constant/codes';
import { fightModel } from '../control/RoundFightControl';
import { draw } from '../util/chance';
import { remove, shuffle } from '../util/lists';
import type { RoundRoleVO as Role } from './RoundRoleVO';

/** A condition as the tables hold it. */
export interface TargetRow {
  side?: string;
  filterType?: string;
  filterParam?: string;
  filterOrder?: string;
  filterValue?: string;
  sortType?: string;
  sortParam?: string;
  sortOrder?: string;
  rangeNum?: number | string;
  randomNum?: number | string;
}

/** By "filterOrder filterValue". */
const STATION_FILTERS: Record<string, ((role: Role, caster: Role) => boolean) | undefined> = {
  'EQUAL ALL': () => true,
  'EQUAL FRONT': (role) => role.GetRowIndex() === Row.FRONT,
  'EQUAL BACK': (role) => role.GetRowIndex() === Row.BACK,
  'EQUAL MY_ROW_INCLUDE_SELF': (role, caster) => role.GetRowIndex() === caster.GetRowIndex(),
  'EQUAL MY_ROW_EXCLUDE_SELF': (role, caster) =>
    role.GetRowIndex() === caster.GetRowIndex() && role.stationId !== caster.stationId,
  'NOT_EQUAL FRONT': (role) => role.GetRowIndex() !== Row.FRONT,
  'NOT_EQUAL BACK': (role) => role.GetRowIndex() !== Row.BACK,
};

const direction = (order?: string) => (order === 'ASC' ? 1 : order === 'DESC' ? -1 : 0);
const byStation = (a: Role, b: Role) => a.stationId - b.stationId;

/** A rule that chooses fighters: a side, narrowed by filter, rank and chance. */
export class TargetConditionVO implements TargetRow {
  readonly side?: string;
  readonly filterType?: string;
  readonly filterParam?: string;
  readonly filterOrder?: string;
  readonly filterValue?: string;
  readonly sortType?: string;
  readonly sortParam?: string;
  readonly sortOrder?: string;
  /** How many to keep of the sorted ones, and how many to draw; 0 for all. */
  readonly rangeNum: number;
  readonly randomNum: number;

  constructor(row: TargetRow = {}) {
    this.side = row.side;
    this.filterType = row.filterType;
    this.filterParam = row.filterParam;
    this.filterOrder = row.filterOrder;
    this.filterValue = row.filterValue;
    this.sortType = row.sortType;
    this.sortParam = row.sortParam;
    this.sortOrder = row.sortOrder;
    this.rangeNum = wholeNumber(row.rangeNum);
    this.randomNum = wholeNumber(row.randomNum);
  }

  static fromRows(rows: readonly TargetRow[]): TargetConditionVO[] {
    return rows.map((row) => new TargetConditionVO(row));
  }

  /** A new list, by station, but for the caster's taunter, who comes first. */
  GetTarget(caster: Role): Role[] {
    const taunter = caster.opponentAt(caster.tauntStationId);
    const chosen = this.choose(caster, taunter);
    return chosen.sort((a, b) => Number(b === taunter) - Number(a === taunter) || byStation(a, b));
  }

  FilterByStation(roles: readonly Role[], order: string | undefined, value: string | undefined, caster: Role): Role[] {
    const passes = STATION_FILTERS[`${order} ${value}`];
    return roles.filter((role) => passes?.(role, caster));
  }

  FilterByProfession(roles: readonly Role[], order?: string, value?: string): Role[] {
    if (order !== 'EQUAL' && order !== 'NOT_EQUAL') return [];
    return roles.filter((role) => (role.profession === wholeNumber(value)) === (order === 'EQUAL'));
  }

  SortByAttribute(roles: Role[], name: string, order?: string): Role[] {
    return roles.sort((a, b) => direction(order) * (a.GetProperty(name) - b.GetProperty(name)) || byStation(a, b));
  }

  SortByStation(roles: Role[], order?: string): Role[] {
    return roles.sort((a, b) => direction(order) * byStation(a, b));
  }

  /** Those of one row: the taunter's, else the nearest or the farthest. */
  SortByRowAlive(roles: readonly Role[], order?: string, taunter?: Role): Role[] {
    const rows = roles.map((role) => role.GetRowIndex());
    const first = order === 'ASC' ? Math.min(...rows) : order === 'DESC' ? Math.max(...rows) : rows[0];
    const row = taunter?.GetRowIndex() ?? first;
    return roles.filter((role) => role.GetRowIndex() === row);
  }

  GetRandomNum(caster: Role, roles: Role[], count: number): Role[] {
    return count >= roles.length ? roles : shuffle(roles, () => draw(caster, Purpose.TARGET)).slice(0, count);
  }

  private choose(caster: Role, taunter?: Role): Role[] {
    const model = fightModel();
    switch (this.side) {
      case 'SELF':
        return [caster];
      case 'ATKSOURCE':
        return model.turnActorVO ? [model.turnActorVO] : [];
      case 'ATKTARGET':
        return [...caster.activeSkillTargets];
      case 'FRIEND':
        return this.narrow(model.livingOf(caster.camp), caster);
      case 'ENEMY':
        return this.withTaunter(this.narrow(model.livingOf(caster.campOpposite), caster, taunter), taunter);
      default:
        return [];
    }
  }

  private narrow(candidates: Role[], caster: Role, taunter?: Role): Role[] {
    const ranked = this.rank(this.filter(candidates, caster), taunter);
    if (!this.randomNum) return ranked;
    // The taunter has its place for certain, and takes no part in the draw.
    if (taunter) remove(ranked, taunter);
    const count = this.randomNum - (taunter ? 1 : 0);
    return count > 0 ? this.GetRandomNum(caster, ranked, count) : [];
  }

  private filter(roles: Role[], caster: Role): Role[] {
    const { filterType, filterOrder, filterValue } = this;
    if (!filterType) return roles;
    if (filterType === 'STATION') return this.FilterByStation(roles, filterOrder, filterValue, caster);
    return filterType === 'PROFESSION' ? this.FilterByProfession(roles, filterOrder, filterValue) : [];
  }

  private rank(roles: Role[], taunter?: Role): Role[] {
    const { sortType, sortParam = '', sortOrder, rangeNum } = this;
    if (!sortType || roles.length <= 1) return roles;
    if (sortType === 'ATTRIBUTE') this.SortByAttribute(roles, sortParam, sortOrder);
    if (sortType === 'STATION') this.SortByStation(roles, sortOrder);
    const sorted = sortType === 'ROW_ALIVE' ? this.SortByRowAlive(roles, sortOrder, taunter) : roles;
    return rangeNum > 0 ? sorted.slice(0, rangeNum) : sorted;
  }

  /** A taunter joins every choice of enemies; in a full one it takes the last place. */
  private withTaunter(chosen: Role[], taunter?: Role): Role[] {
    if (!taunter || chosen.includes(taunter)) return chosen;
    if (chosen.length >= Math.max(this.rangeNum, this.randomNum)) chosen.pop();
    return [taunter, ...chosen];
  }
}
