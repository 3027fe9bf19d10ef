/*
 * Holds the player's mounts by id and joins them with the config rows to give an order, attributes
 * and the red dot. Server data comes in through the three update methods: the full list rechecks
 * the dot, the two single updates raise the panel event. Bag changes come in through
 * checkMainButtonRed, which goes down to checkEnough for the mounts. Those cost tests also fill
 * the list of watched items that filters later bag changes.
 */
import type { MOUNTBASERESOURCE } from 'ResourceSystem/csv';
import { AttributeType } from 'com/game/attribute/AttributeType';
import { canPay } from 'com/game/bag/costs';
import { BagModel } from 'com/game/bag/model/BagModel';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { MOUNTS, MountControl } from 'com/game/mount/control/MountControl';
import type { Definition } from 'com/utils/TableWordIndex';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { Mount, SM_AllMountInfo, SM_MountInfo } from 'com/zkProtocol/mount';
import { EventDispatcher, single } from 'engine';
import { MountCfgObj } from './MountCfgObj';

/** The second button that shows the mounts' dot. */
const SECOND_BUTTON = 30014;
const MOUNT_KEY = 1000;
const LAST_LEVEL = 2;
const LEVEL_WEIGHT = 100;

export interface MountAttr {
  attrName: string;
  value: string;
  /** What the next level adds. */
  sub: string;
}

/** The player's mounts. Raises "MountUpdatePanel" at a change, and "MountUp_Crit" with the levels of a leap. */
export class MountModel extends EventDispatcher<'MountUpdatePanel' | 'MountUp_Crit'> {
  static get ins() {
    return single(MountModel);
  }

  /**
   * Taken from the config once, when the model is built; getAllMounts later reorders this same
   * array.
   */
  readonly allMountArr = MountCfgObj.ins.getMountCfgArr();
  activeMountObj = new Map<number, Mount>();
  /** The mount whose look is shown. */
  hallucinateMountId = -1;
  /** The items that the tests of costs have looked at. */
  readonly listenItemList: number[] = [];

  constructor() {
    super();
    BagModel.ins.on('BAG_UPDATE', this, this.checkMainButtonRed);
  }

  updateAllMountVo({ mountMap, hallucinateMountId }: SM_AllMountInfo) {
    this.activeMountObj = new Map(mountMap);
    this.hallucinateMountId = hallucinateMountId;
    this.checkMainButtonRed();
  }
  updateActiveMountVO({ mount }: SM_MountInfo) {
    if (!mount) return;
    // The old level must be read before the map is overwritten. From level 3 to 5 the gain is 2
    // and counts as a leap; a mount not held before is compared with itself, gains 0 and raises no
    // leap.
    const gain = mount.level - (this.getMountDate(mount.mountId)?.level ?? mount.level);
    if (gain > 1) this.event('MountUp_Crit', gain);
    this.activeMountObj.set(mount.mountId, mount);
    this.event('MountUpdatePanel');
  }
  updateHallucinateMountId(id: number) {
    this.hallucinateMountId = id;
    this.event('MountUpdatePanel');
  }

  getMountDate(id: number): Mount | undefined {
    return this.activeMountObj.get(id);
  }
  /** Active ones of a high level first. */
  getAllMounts(): MOUNTBASERESOURCE[] {
    return this.allMountArr.sort((a, b) => this.mountArrSort(a, b));
  }
  mountArrSort(a: MOUNTBASERESOURCE, b: MOUNTBASERESOURCE): number {
    // A smaller key comes first. Mount 5 at level 2 gets 5 - 200 = -195 and precedes mount 3
    // without a level, whose key is 3; equal levels fall back to the lower id.
    const keyOf = ({ id }: MOUNTBASERESOURCE) => id - LEVEL_WEIGHT * (this.getMountDate(id)?.level ?? 0);
    return keyOf(a) - keyOf(b);
  }
  getAttrArrByLevel(levelKey: number, withGains = false): MountAttr[] {
    const row = MountCfgObj.ins.getMountUpdateCfgById(levelKey);
    if (!row) return [];
    // The last level has no successor, so its row is not looked up and no warning is logged.
    // Without a next row each value is compared with itself and `sub` becomes "0"; with 100 now
    // and 130 next it is "30". Attributes are paired by place, so both rows need the same order.
    const next = withGains && row.mountSign !== LAST_LEVEL ? MountCfgObj.ins.getMountUpdateCfgById(levelKey + 1) : null;
    return row.attrs.map(({ type, value }, place) => ({
      attrName: AttributeType.GetAttrName(type),
      value: String(value),
      sub: String(Number(next?.attrs[place]?.value ?? value) - Number(value)),
    }));
  }

  getListenItemList(): number[] {
    // An empty list means that no cost was tested yet; the check is run here for its side effect
    // of filling the list.
    if (this.listenItemList.length === 0) this.checkRedAll();
    return this.listenItemList;
  }
  checkMainButtonRed(item?: { itemModelId: number }) {
    // Called without an item, as after the full list, the check goes ahead; a bag change counts
    // only if its item is watched.
    if (!UIOperUtil.checkOpen(MOUNTS) || (item && !this.getListenItemList().includes(item.itemModelId))) return;
    const isRed = this.checkRedAll();
    MountControl.ins.isRed = isRed;
    GameMenuModel.ins.setRed(SECOND_BUTTON, isRed ? 1 : 0);
  }
  checkRedAll(): boolean {
    return this.allMountArr.some(({ id }) => this.checkRedById(id));
  }
  checkRedById(id: number): boolean {
    // A mount not held is tested against its activation cost, a held one against the cost on its
    // current level row, unless that row is the last.
    const mount = this.getMountDate(id);
    if (!mount) {
      const row = MountCfgObj.ins.getMountCfgById(id);
      return row !== undefined && this.checkEnough(row.activateConsumes);
    }
    const row = MountCfgObj.ins.getMountUpdateCfgById(MOUNT_KEY * id + mount.level);
    return row !== undefined && row.mountSign !== LAST_LEVEL && this.checkEnough(row.consumes);
  }
  checkEnough(costs: readonly Definition[] | null | undefined): boolean {
    return canPay(costs, this.listenItemList);
  }
}
