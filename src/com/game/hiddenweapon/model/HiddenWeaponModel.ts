/*
 * Keeps the player's hidden weapons by id and works out which of them he can activate, star up or
 * level up. Server messages go through updateWeapons, which stores the weapons, renews the red dot
 * and then raises ON_INFO_CHANGE. The dot comes from checkAllIsRed, which runs the three tests
 * over the rows of the weapon table. Counts and suit stars are worked out from the same map when
 * they are asked for.
 */
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { HiddenWeaponLevelResourceCfgObj } from 'ResourceSystem/data/HiddenWeaponLevelResourceCfgObj';
import { HiddenWeaponResourceCfgObj } from 'ResourceSystem/data/HiddenWeaponResourceCfgObj';
import { HiddenWeaponStarResourceCfgObj } from 'ResourceSystem/data/HiddenWeaponStarResourceCfgObj';
import { HiddenWeaponSuitResourceCfgObj } from 'ResourceSystem/data/HiddenWeaponSuitResourceCfgObj';
import { rowsOf } from 'ResourceSystem/data/rows';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { canPay } from 'com/game/bag/costs';
import { HiddenWeaponLotteryControl } from 'com/game/hiddenWeaponLottery/control/HiddenWeaponLotteryControl';
import { UserObj } from 'com/game/model/UserObj';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { AttributeContainerVO } from 'com/zkProtocol/gameobjects';
import type { HiddenWeaponVo } from 'com/zkProtocol/hiddenweapons';
import { EventDispatcher, single } from 'engine';
import { HiddenWeaponEvent } from './HiddenWeaponEvent';

const HIDDEN_WEAPONS = 31289;
const TYPE_NAMES = 203501;
const HIGHEST_STAR = 203502;
/** What `checkAllIsRed` looks for. */
const Step = { ANY: 0, ACTIVATION: 1, STAR: 2, LEVEL: 3 };

/** The player's hidden weapons, and what he can pay for. */
export class HiddenWeaponModel extends EventDispatcher<typeof HiddenWeaponEvent.ON_INFO_CHANGE> {
  static get ins() {
    return single(HiddenWeaponModel);
  }

  /**
   * Having an entry is what makes a weapon active. This class adds and replaces entries but
   * removes none.
   */
  readonly id2HiddenWeaponVo = new Map<number, HiddenWeaponVo>();
  /** Of all weapons together. */
  totalAttrVo: AttributeContainerVO | null = null;
  /** Activated, and not celebrated yet. */
  newWeaponIdArr: number[] = [];
  /** The star that was tested last. */
  nextStar = 0;
  /** Free for the screens. */
  showResLis: unknown[] = [];

  constructor() {
    super();
    // An upgrade can depend on the player's level, so the dot may change without a message about
    // weapons.
    UserObj.ins.playerInfo.on('update_lv', this, this.upPlayerInfo);
    // The constructor of this control registers the listeners that keep the draw's own red dot
    // current.
    single(HiddenWeaponLotteryControl);
  }

  get maxStar(): number {
    return ConfigCfgObj.ins.getInteger(HIGHEST_STAR);
  }

  /**
   * Weapons are merged by id, so those that the message leaves out stay. The total is replaced as
   * a whole, even by null, and is set before the event so that listeners find both up to date.
   */
  updateWeapons(weapons: readonly HiddenWeaponVo[], total: AttributeContainerVO | null) {
    for (const weapon of weapons) this.updateHiddenWeaponInfo(weapon);
    this.upPlayerInfo();
    this.totalAttrVo = total;
    this.event(HiddenWeaponEvent.ON_INFO_CHANGE);
  }
  updateHiddenWeaponInfo(weapon: HiddenWeaponVo) {
    this.id2HiddenWeaponVo.set(weapon.id, weapon);
    BadgeMgr.ins.updateBadgeState(BadgeEnum.GIFT_BAG);
  }
  /** Sets the red dot. */
  upPlayerInfo() {
    ReddotControl.ins.SetValue(ReddotConst.HIDEWEAPON_ALL, this.checkAllIsRed());
  }

  isActive(id: number): boolean {
    return this.id2HiddenWeaponVo.has(id);
  }
  getHiddenWeaponVo(id: number): HiddenWeaponVo | undefined {
    return this.id2HiddenWeaponVo.get(id);
  }
  /**
   * 0 stands for a weapon that is not active.
   */
  getHiddenWeaponLv(id: number): number {
    return this.getHiddenWeaponVo(id)?.level ?? 0;
  }
  getTypeNameByType(type: number): string {
    return ConfigCfgObj.ins.getObj(TYPE_NAMES)?.[type] ?? '';
  }

  isCanActiveByWid(id: number): boolean {
    const row = HiddenWeaponResourceCfgObj.ins.getCfg(id);
    // The costs are looked at last, only for a weapon that has a row and is not active yet.
    return row !== undefined && !this.isActive(id) && canPay(row.consumes);
  }
  isCanStarByWid(id: number): boolean {
    const weapon = this.getHiddenWeaponVo(id);
    if (!weapon || weapon.star >= this.maxStar) return false;
    // Keeps its former value when the test ends above, for a weapon that is missing or at the
    // highest star.
    this.nextStar = weapon.star + 1;
    // Both rows must exist, but the price is that of the present star: going from star 2 to 3
    // takes what row 2 lists.
    const [row, next] = [weapon.star, this.nextStar].map((star) => HiddenWeaponStarResourceCfgObj.ins.getCfg(id, star));
    return row !== undefined && next !== undefined && canPay(row.consumes);
  }
  isCanUpgradeByWid(id: number): boolean {
    const weapon = this.getHiddenWeaponVo(id);
    const levels = HiddenWeaponLevelResourceCfgObj.ins;
    // The chain first makes sure that a next level exists and then yields the row of the present
    // one, whose needLevel and costs apply. At level 4, row 5 must exist but row 4 is read.
    const row = weapon && levels.getCfg(id, weapon.level + 1) && levels.getCfg(id, weapon.level);
    return row !== undefined && UserObj.ins.playerInfo.level >= row.needLevel && canPay(row.consumes);
  }
  checkAllIsRed(step = Step.ANY): 0 | 1 {
    if (!UIOperUtil.checkOpen(HIDDEN_WEAPONS)) return 0;
    // ANY lets all three tests count, while another step lets only its own: with 2, only the star
    // test runs.
    const counts = (kind: number) => step === Step.ANY || step === kind;
    const isRed = ({ id }: { id: number }) =>
      (counts(Step.ACTIVATION) && this.isCanActiveByWid(id)) ||
      (counts(Step.STAR) && this.isCanStarByWid(id)) ||
      (counts(Step.LEVEL) && this.isCanUpgradeByWid(id));
    // The search stops at the first weapon with a possible step. The star test sets nextStar on
    // the way, so a check of the dot can change that field.
    return rowsOf(HiddenWeaponResourceCfgObj.ins.map).some(isRed) ? 1 : 0;
  }

  getActiveWeaponNum(): number {
    // Goes by the table and not by the size of the map, so an active weapon without a row is not
    // counted.
    return rowsOf(HiddenWeaponResourceCfgObj.ins.map).filter(({ id }) => this.isActive(id)).length;
  }
  getCurTypeActCount(type: number, subType?: string | number | null): number {
    const rows = HiddenWeaponResourceCfgObj.ins.getAllTypeHdidenWeaponObj().get(type) ?? [];
    // A falsy subType, such as 0 or null, switches its filter off. Otherwise it is compared as
    // text, so 3 matches '3'.
    return rows.filter((row) => this.isActive(row.id) && (!subType || row.HiddenWeaponType === String(subType))).length;
  }
  /**
   * The lowest level is included: with 5, a weapon at level 5 counts and one at level 4 does not.
   */
  getCurSuitTypeActCount(suitId: number, lowestLevel = -1): number {
    const counts = (id: number) =>
      HiddenWeaponResourceCfgObj.ins.getCfg(id) && this.isActive(id) && this.getHiddenWeaponLv(id) >= lowestLevel;
    return weaponsOfSuit(suitId).filter(counts).length;
  }
  /** That of its poorest weapon; 0 while one is missing. */
  getSuitStar(suitId: number): number {
    const stars = weaponsOfSuit(suitId).map((id) => this.getHiddenWeaponVo(id)?.star ?? 0);
    // Math.min of no values is Infinity, so a suit without weapons is answered with 0 separately.
    return stars.length > 0 ? Math.min(...stars) : 0;
  }
}

function weaponsOfSuit(suitId: number): number[] {
  // The ids must become numbers, because a Map with number keys finds nothing under a text. An
  // unknown suit gives an empty list.
  return HiddenWeaponSuitResourceCfgObj.ins.getCfg(suitId)?.suits.map(Number) ?? [];
}
