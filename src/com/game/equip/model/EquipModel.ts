import { gameBus } from 'com/game/common/data/gameBus';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { EquipEvent } from 'com/game/equip/EquipEvent';
import { EquipType } from 'com/game/equip/EquipType';
import type { RewardDefines } from 'com/game/missionEnd/model/RewardDefines';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { EquipmentHoldVO } from 'com/zkProtocol/equip';
import type { SM_EquipAwakeInfo } from 'com/zkProtocol/equipawake';
import { single } from 'engine';
import { AwakeUnlockCfgObj } from './AwakeUnlockCfgObj';
import { EquipmentObj, equipFunctions } from './EquipmentObj';
import { EquipmentResourceCfgObj } from './EquipmentResourceCfgObj';
import { makeUnwornPiece } from './unwornPiece';

/** Settings that describe the pieces of previews. */
const preview = { level: 100137, skillLevel: 100138, enhanceLevel: 100139 };

/** What the player wears. */
export class EquipModel {
  static get ins() {
    return single(EquipModel);
  }

  /** The next piece that is put on flies into its slot. */
  isShowEquipMove = false;
  /** The slots that are next in turn; only these show that they can be raised. */
  minEnhanceObj: EquipmentObj | null = null;
  minAddLevelObj: EquipmentObj | null = null;
  /** How many slots have their awakening unlocked. */
  unlockAwakeNum = 0;
  private readonly equipType2EquipmentObj = new Map<number, EquipmentObj>();

  constructor() {
    if (!UIOperUtil.checkOpen(equipFunctions.awaken)) gameBus.on('UP_FUNCTION_OPEN', this, this.onFunctionOpen);
  }

  /** The slots that hold a piece, in rising order. */
  get equipmentObjs(): EquipmentObj[] {
    return [...this.equipType2EquipmentObj.values()].sort((a, b) => a.equipType - b.equipType);
  }
  getEquipmentObj(slot: number): EquipmentObj | null {
    return this.equipType2EquipmentObj.get(slot) ?? null;
  }

  /** The piece tells the slot. Pieces that this client does not know have none. */
  setEquipment(hold: EquipmentHoldVO) {
    const slot = EquipType.itemId2EquipType(hold.equipment?.itemModelId ?? 0);
    if (!slot) return;
    const worn = this.getEquipmentObj(slot) ?? this.addSlot(slot);
    worn.setData(hold);
    this.minEnhanceObj = lower(worn, this.minEnhanceObj, ({ enhanceLevel }) => enhanceLevel);
    this.minAddLevelObj = lower(worn, this.minAddLevelObj, ({ extraAddLevel }) => extraAddLevel);
    this.updateUnlockAwakeCost();
    EquipControl.ins.event(EquipEvent.getEvent_ON_EQUIP_CHANGE(slot));
  }
  private addSlot(slot: number): EquipmentObj {
    const worn = new EquipmentObj(slot);
    this.equipType2EquipmentObj.set(slot, worn);
    worn.setAwakeLevel(0);
    return worn;
  }

  /** The best piece of a slot, to be looked at. */
  createEquipmentObj(slot: number): EquipmentObj {
    return makeUnwornPiece(slot, {
      itemModelId: EquipmentResourceCfgObj.ins.getMaxStarItemId(slot),
      level: ConfigValueHelper.getInteger(preview.level),
      skillLevel: ConfigValueHelper.getInteger(preview.skillLevel),
      enhanceLv: ConfigValueHelper.getInteger(preview.enhanceLevel),
    });
  }

  updateAwake({ equipAwakeVOMap }: SM_EquipAwakeInfo) {
    for (const [slot, { isUnlock, level }] of equipAwakeVOMap) {
      const worn = this.getEquipmentObj(slot);
      if (!worn) continue;
      worn.isUnlockAwake = isUnlock;
      worn.setAwakeLevel(level);
    }
    this.updateUnlockAwakeCost();
    EquipControl.ins.event('ON_EQUIP_AWAKE');
  }
  /** Each unlocking makes the next one dearer, for all slots that are still locked. */
  updateUnlockAwakeCost() {
    const slots = this.equipmentObjs;
    const unlocked = slots.filter(({ isUnlockAwake }) => isUnlockAwake).length;
    if (unlocked === this.unlockAwakeNum) return;
    this.unlockAwakeNum = unlocked;
    for (const worn of slots) worn.updateUnlockAwakeCost();
  }
  getUnlockAwakeCostArr(): RewardDefines[] {
    return AwakeUnlockCfgObj.ins.getCost(this.unlockAwakeNum);
  }
  /** Some slots wait until others are unlocked. */
  checkSatisfyUnlockNum(slot: number): boolean {
    return this.unlockAwakeNum >= this.getNeedUnlockAwakeNum(slot);
  }
  getNeedUnlockAwakeNum(slot: number): number {
    return AwakeUnlockCfgObj.ins.getNeeded(slot);
  }

  private onFunctionOpen(functionIds: readonly number[]) {
    if (!functionIds.includes(equipFunctions.awaken)) return;
    for (const worn of this.equipmentObjs) worn.delayUpdate(true);
  }
}

/** Of equal slots the one with the lower number. */
function lower(worn: EquipmentObj, held: EquipmentObj | null, levelOf: (worn: EquipmentObj) => number): EquipmentObj {
  const order = held ? levelOf(worn) - levelOf(held) || worn.equipType - held.equipType : -1;
  return order < 0 ? worn : held!;
}
