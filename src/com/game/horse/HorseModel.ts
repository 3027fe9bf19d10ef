/*
 * Keeps the player's beasts and the ridden one, and works out which can be unlocked or upgraded. A
 * full state replaces the beasts, looks up the speed and renews the red dot, while a level-up only
 * stores one beast. The check of the dot also gathers the items that matter to it, and
 * onItemUpdate skips bag changes of other items. Changes are announced through HorseControl, not
 * through this class.
 */
import { ChitaGuardLevelResourceCfgObj } from 'ResourceSystem/data/ChitaGuardLevelResourceCfgObj';
import { ChitaGuardResourceCfgObj } from 'ResourceSystem/data/ChitaGuardResourceCfgObj';
import { rowsOf } from 'ResourceSystem/data/rows';
import { SkillCfgObj } from 'ResourceSystem/data/SkillCfgObj';
import { canPay } from 'com/game/bag/costs';
import { BagModel } from 'com/game/bag/model/BagModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { SkillControl } from 'com/game/skill/control/SkillControl';
import { Lan } from 'com/lan/Lan';
import type { Definition } from 'com/utils/TableWordIndex';
import type { ChitaVO, SM_ChitaInfo, SM_ChitaLevelup } from 'com/zkProtocol/chitaguard';
import { single } from 'engine';
import { HorseControl } from './HorseControl';

const ON_FOOT = -1;
const SKILL_HEADING = 141280273;

/** The beasts that the player owns, and the one that he rides. */
export class HorseModel {
  static get ins() {
    return single(HorseModel);
  }

  smChitaInfo: SM_ChitaInfo | null = null;
  id2ChitaVO = new Map<number, ChitaVO>();
  /** The items that the last check of the dot looked at. */
  lisItemIdArr: number[] = [];
  /**
   * NaN until a state names a beast with a level row. When a later state finds no row, the last
   * speed stays.
   */
  private speed = Number.NaN;

  constructor() {
    BagModel.ins.on('ITEM_UPDATE', this, this.onItemUpdate);
  }

  get isOnHorse(): boolean {
    return this.getHorseId() !== ON_FOOT;
  }
  /** Pixels a second, while riding. */
  get moveSpeed(): number {
    return this.speed;
  }
  getHorseId(): number {
    // || also turns an id of 0 into ON_FOOT, which ?? would let through.
    return this.smChitaInfo?.chitaId || ON_FOOT;
  }
  getHorseLevel(id: number): number {
    // A beast that is not owned reads as level 1 too; isActive tells the two apart.
    return this.id2ChitaVO.get(id)?.level ?? 1;
  }
  isActive(id: number): boolean {
    return this.id2ChitaVO.has(id);
  }

  setChitaInfo(info: SM_ChitaInfo) {
    this.smChitaInfo = info;
    // Must come before the speed lookup, because getHorseLevel reads this map. With the old map, a
    // beast raised from level 3 to 4 would get the speed of level 3.
    this.id2ChitaVO = new Map(info.list.map((vo) => [vo.id, vo]));
    const ridden = ChitaGuardLevelResourceCfgObj.ins.getCfg(info.chitaId, this.getHorseLevel(info.chitaId));
    if (ridden) this.speed = ridden.speed;
    this.checkRedPoint();
    HorseControl.ins.event('ON_HORSE_INFO_CHANGE');
  }
  /** Speed and dot wait for the next full state. */
  onUpgrade({ chitaVO }: SM_ChitaLevelup) {
    // Without a beast in the message nothing is stored, but the event is still raised.
    if (chitaVO) this.id2ChitaVO.set(chitaVO.id, chitaVO);
    HorseControl.ins.event('ON_HORSE_INFO_CHANGE');
  }
  onItemUpdate(itemId: number) {
    // Before the first check the list is empty, so bag changes are skipped until a state has
    // arrived.
    if (!this.lisItemIdArr.includes(itemId)) return;
    this.checkRedPoint();
    HorseControl.ins.event('ON_HORSE_INFO_CHANGE');
  }

  checkRedPoint() {
    // Has to be emptied before the tests, which pass this list on to canPay. Otherwise items of
    // earlier checks would stay watched.
    this.lisItemIdArr = [];
    // Both run, so that the items of both are watched.
    const tests = [this.isCanUnlock(), this.isCanUpgrade()];
    ReddotControl.ins.SetValue(ReddotConst.HORSE_MAIN_UPGRADE, tests.includes(true) ? 1 : 0);
  }
  isCanUnlock(): boolean {
    // The search stops at the first beast that can be paid for, so those after it add nothing to
    // the watched items.
    return rideIds().some((id) => !this.isActive(id) && this.canPayNextStep(id, this.lisItemIdArr));
  }
  isCanUpgrade(): boolean {
    return rideIds().some((id) => this.isActive(id) && this.canPayNextStep(id, this.lisItemIdArr));
  }
  /**
   * Passes no list, so that asking about a single beast leaves the watched items as they are.
   */
  getIsShowRedPoint(id: number): boolean {
    return this.canPayNextStep(id);
  }
  /** What unlocking or the next level takes; nothing at the last level. */
  getNextCost(id: number): readonly Definition[] | undefined {
    if (!this.isActive(id)) return ChitaGuardResourceCfgObj.ins.getCfg(id)?.consume;
    // The price stands in the row of the level to be reached: a beast at level 3 pays what row 4
    // lists. Without such a row the result is undefined, which canPayNextStep answers with false.
    return ChitaGuardLevelResourceCfgObj.ins.getCfg(id, this.getHorseLevel(id) + 1)?.consume;
  }

  /** The skills of a level, as markup. */
  getSkillStr(id: number, level: number): string {
    // Keyed by skill, so that a skill named in several rows appears once, at the place where it
    // came first.
    const texts = new Map<number, string>();
    for (const row of ChitaGuardLevelResourceCfgObj.ins.getCfgs(id).filter((row) => row.level === level)) {
      for (const skillId of row.skill.map(Number)) {
        const skill = SkillCfgObj.ins.GetSkillCfgById(skillId);
        // Skills without a row are left out, and no empty line remains for them.
        if (!skill || texts.has(skillId)) continue;
        const heading = Lan.getLan(SKILL_HEADING, [skill.skillName, row.levelName]);
        texts.set(skillId, `${heading}<br>${SkillControl.ins.GetModel().GetSkilDesc(skillId, 1)}`);
      }
    }
    return [...texts.values()].join('<br>');
  }

  private canPayNextStep(id: number, watched?: number[]): boolean {
    const cost = this.getNextCost(id);
    return cost !== undefined && canPay(cost, watched);
  }
}

function rideIds(): number[] {
  return rowsOf(ChitaGuardResourceCfgObj.ins.map).map(({ id }) => id);
}
