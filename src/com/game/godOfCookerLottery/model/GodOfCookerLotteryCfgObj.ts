import type { GOODLUCKRESOURCE as Card } from 'ResourceSystem/csv';
import { filterRows, groupRows, inRange } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import type { Definition } from 'com/utils/TableWordIndex';
import { single } from 'engine';
import { GodOfCookerLotteryModel } from './GodOfCookerLotteryModel';

const CARD_COUNTS = 106201;
const USUAL_CARD_COUNT = 12;

const idOf = ({ id }: Card) => id;

/** The cards of the floor draw, by the resource id of its run. */
export class GodOfCookerLotteryCfgObj {
  static get ins() {
    return single(GodOfCookerLotteryCfgObj);
  }

  private readonly map = CfgManager.getConfigMap('GOODLUCKRESOURCE');
  private readonly floorsByRun = new Map<number, Map<number, number[]>>();
  private readonly specialsByRun = groupRows(
    filterRows(this.map, ({ isGod }) => Boolean(isGod)),
    ({ activityId }) => activityId,
    idOf,
  );
  /** Each is a list of "first_last|cards". */
  private readonly cardCounts: Record<string, string | undefined> = ConfigValueHelper.getObj(CARD_COUNTS) ?? {};

  constructor() {
    for (const [resourceId, cards] of groupRows(this.map, ({ activityId }) => activityId)) {
      const floors = groupRows(cards, ({ floor }) => floor, idOf);
      this.floorsByRun.set(resourceId, floors);
    }
  }

  getGoodLuckById(id: number): Card | undefined {
    return this.map[id];
  }
  /** The ids of the rows of each floor, the lowest floor first. */
  getIdsByResId(resourceId: number): ReadonlyMap<number, number[]> | undefined {
    return this.floorsByRun.get(resourceId);
  }
  /** The special prizes. */
  getShowIdsByResId(resourceId: number): number[] | null {
    return this.specialsByRun.get(resourceId) ?? null;
  }
  isMaxFloor(resourceId: number, floor: number): boolean {
    return !this.getIdsByResId(resourceId)?.has(floor + 1);
  }

  /** How many cards lie on a floor. */
  getFloorGrid(key: number | string, floor: number): number {
    const ranges = this.cardCounts[key]?.split(',').map((range) => range.split(/[_|]/).map(Number));
    return ranges?.find((range) => inRange(range, floor))?.[2] ?? USUAL_CARD_COUNT;
  }
  /** The price of turning a card. */
  getRewardByFloor(resourceId: number, floor: number): readonly Definition[] {
    return resourceId > 0 ? (this.rowsOn(resourceId, floor)[0]?.consume ?? []) : [];
  }
  /** How many pairs of a group are laid out. */
  getRewardNumByGroup(resourceId: number, floor: number, group: number): number {
    const ofGroup = this.laidOut(resourceId, floor).filter((row) => row.group === group);
    return ofGroup.reduce((cards, { number }) => cards + number, 0) / 2;
  }
  /** The rows of a floor for the server's day that the player's record names; none without a record. */
  laidOut(resourceId: number, floor: number): Card[] {
    const day = GodOfCookerLotteryModel.ins.info?.openServerDay;
    return day === undefined ? [] : this.rowsOn(resourceId, floor).filter(({ opensever }) => inRange(opensever, day));
  }

  private rowsOn(resourceId: number, floor: number): Card[] {
    const ids = this.getIdsByResId(resourceId)?.get(floor) ?? [];
    return ids.flatMap((id) => this.map[id] ?? []);
  }
}
