import type { DISGUISELEVELRESOURCE } from 'ResourceSystem/csv';
import { BagModel } from 'com/game/bag/model/BagModel';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { ToolKit } from 'com/utils/ToolKit';
import type { DisguiseVO, SM_LoadDisguise } from 'com/zkProtocol/disguise';
import { timer } from 'engine';
import { DisguiseType, OWN_PICTURE_AREA } from './codes';
import { hasLevels } from './DisguiseCfgObj';
import type { DisguiseControl } from './DisguiseControl';

const EXPIRY_CHECK_MS = 3000;
const OWN_PICTURE_TAB = 1;

/** The skins, heads and titles that the player owns, and the one of each that he wears. */
export class DisguiseModel {
  private owned: Map<number, DisguiseVO> | null = null;
  /** Type → the entry that is worn. */
  private readonly worn = new Map<number, number>();
  /** Activated since the start, and not looked at yet. */
  private readonly newIds = new Set<number>();
  private lastAppliedId = -1;

  constructor(private readonly control: DisguiseControl) {}

  get currSkin(): number {
    return this.worn.get(DisguiseType.SKIN) ?? 0;
  }
  get currHead(): number {
    return this.worn.get(DisguiseType.HEAD) ?? 0;
  }
  get currTitle(): number {
    return this.worn.get(DisguiseType.TITLE) ?? 0;
  }
  /** The owned entries of all three types; null until the server has named any. */
  get skinList(): ReadonlyMap<number, DisguiseVO> | null {
    return this.owned;
  }

  initData({ list, currSkin, currHead, currTitle }: SM_LoadDisguise) {
    this.owned = new Map(list.map((vo) => [vo.id, vo]));
    this.worn.set(DisguiseType.SKIN, currSkin).set(DisguiseType.HEAD, currHead).set(DisguiseType.TITLE, currTitle);
    this.control.event('UPDATE_INFO');
    this.control.updateRed();
    timer.loop(EXPIRY_CHECK_MS, this, this.checkDeprecatedTime);
  }
  actDisguise(vo: DisguiseVO) {
    this.newIds.add(vo.id);
    this.updateDisguiseVo(vo);
  }
  updateDisguiseVo(vo: DisguiseVO) {
    this.owned ??= new Map();
    this.owned.set(vo.id, vo);
    this.control.updateRed();
    this.control.event('UPDATE_INFO_CHANGE');
  }
  /** Puts an entry on. The one applied last counts again when a load has taken it off since. */
  setCurId(id: number) {
    const row = this.control.config.getCfgById(id);
    if (!row || (id === this.lastAppliedId && this.isUp(row.type, id))) return;
    this.lastAppliedId = id;
    this.worn.set(row.type, id);
    this.control.event('UPDATE_INFO_CHANGE');
    this.control.event('UPDATE_INFO');
  }
  /** Only the server takes an entry away, so it is asked while one has run out. */
  checkDeprecatedTime() {
    const now = ToolKit.getServerTimeMS();
    if (this.ownedList.some((vo) => endOf(vo) < now)) this.control.protocol.tocLoadDisguise();
  }

  getSkinInfo(id: number): DisguiseVO | undefined {
    return this.owned?.get(id);
  }
  getInfoById(id: number): DisguiseVO | undefined {
    return this.getSkinInfo(id);
  }
  getSkinLvById(id: number): number {
    return this.getSkinInfo(id)?.level ?? 0;
  }
  /** Worn or owned. */
  isAct(id: number): boolean {
    return [this.currSkin, this.currHead, this.currTitle].includes(id) || this.getSkinInfo(id) !== undefined;
  }
  /** Worn; a skin also in the look that one of its levels brings. */
  isUp(type: number, id: number, levelRow?: DISGUISELEVELRESOURCE | null): boolean {
    if (type === DisguiseType.SKIN) return this.currSkin === id || this.currSkin === levelRow?.actibeDisguiseId;
    return (
      (type === DisguiseType.HEAD && this.currHead === id) || (type === DisguiseType.TITLE && this.currTitle === id)
    );
  }
  /** May be put on. */
  canUp(id: number): boolean {
    const vo = this.getSkinInfo(id);
    return vo !== undefined && endOf(vo) > ToolKit.getServerTimeMS();
  }
  hasNum(type: number): number {
    return this.ownedList.filter(({ id }) => this.control.config.getCfgById(id)?.type === type).length;
  }
  getHaveSkillArray(): DisguiseVO[] {
    return this.ownedList.filter(({ id, level }) => {
      const { config } = this.control;
      return config.getCfgById(id)?.skillId || config.getDisguiseSkillById(id, level);
    });
  }

  isNew(id: number): boolean {
    return this.newIds.has(id);
  }
  clearNew(id: number) {
    if (this.newIds.delete(id)) this.control.event('UPDATE_INFO_CHANGE');
  }

  /** The head that is the picture of the player's account. */
  getCfgWeiXinId(): number | undefined {
    return this.control.config.getItemByType(DisguiseType.HEAD, OWN_PICTURE_TAB, OWN_PICTURE_AREA)[0]?.id;
  }
  upWeiXinHead() {
    const id = this.getCfgWeiXinId();
    if (id !== undefined) this.control.protocol.tocChangeDisguise(id);
  }

  /** Has the entries whose next level the bag can pay. */
  getLevelRed(): Map<number, 1> {
    const rows = this.control.config.getCanLevelCfgArr().filter(({ id }) => this.checkDisguiseCanLevel(id));
    return new Map(rows.map(({ id }) => [id, 1]));
  }
  checkDisguiseCanLevel(id: number): boolean {
    const { config } = this.control;
    const [row, vo] = [config.getCfgById(id), this.getSkinInfo(id)];
    const level = row && vo && hasLevels(row) ? config.getLevelCfgByMainIdAndLevel(id, vo.level) : undefined;
    if (!level?.consume[0] || level.max === 1) return false;
    const [itemId, count] = TableWordIndex.ins.parseItemIdAndNum(level.consume[0].value);
    return BagModel.ins.getItemNumByModelId(itemId) >= count;
  }
  checkLevelRedByItemUpdate() {
    this.control.updateRed();
  }

  private get ownedList(): DisguiseVO[] {
    return [...(this.owned?.values() ?? [])];
  }
}

function endOf({ deprecatedTime }: DisguiseVO): number {
  return deprecatedTime?.toNumber() || Number.POSITIVE_INFINITY;
}
