import { toNumber } from 'com/game/attribute/amounts';
import { BagModel } from 'com/game/bag/model/BagModel';
import type { RewardDefines } from 'com/game/missionEnd/model/RewardDefines';
import { UserObj } from 'com/game/model/UserObj';
import { PushGiftControl } from 'com/game/pushGift/control/PushGiftControl';
import { PushGiftCfgObj } from 'com/game/pushGift/model/PushGiftCfgObj';
import { PushGiftModel } from 'com/game/pushGift/model/PushGiftModel';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { ToolKit } from 'com/utils/ToolKit';
import type { Equipment } from 'com/zkProtocol/item';
import type { SM_MainBoxInfo, SM_OpenMainBox } from 'com/zkProtocol/mainbox';
import { EventDispatcher, single } from 'engine';
import { NewBoxCfgObj } from './NewBoxCfgObj';

/** What opening a box costs. */
export const boxTicket = 10_000;
/** Setting: "item_seconds" of what shortens a level-up. */
const speedUpItem = 100106;
const higherQualities = 100139;
const never = 9_999_999_999;

/** The treasure box. Raises "UPDATE_MAIN_MOX_INFO". */
export class NewBoxModel extends EventDispatcher {
  static get ins() {
    return single(NewBoxModel);
  }

  /** How many qualities the settings of the automatic mode show. */
  static readonly maxLen = 9;

  /** What the server told last. */
  mainMsg: SM_MainBoxInfo | null = null;
  smOpenMainBox: SM_OpenMainBox | null = null;
  readonly maxLevel = NewBoxCfgObj.ins.maxLevel;
  readonly highestQuality = NewBoxModel.maxLen + ConfigValueHelper.getInteger(higherQualities);
  /** The lowest quality that the box gives at its level. */
  startQuality = 1;
  /** Until then, in the server's milliseconds, boxes give double; -1 before the server has told. */
  doubleRemainEndTimeMS = -1;
  /** With so many tickets the player is offered a time of double boxes. */
  readonly triggerBoxNum = PushGiftCfgObj.ins.getPushGiftCfgById(PushGiftModel.ID_DOUBLE_OPEN_BOX)?.values ?? never;
  readonly boxNumMultiple = ConfigValueHelper.getInteger(203401);
  isShowTips = true;

  constructor() {
    super();
    BagModel.ins.on('ITEM_ADD', this, this.onItemAdd);
  }

  get curLevel(): number {
    return this.mainMsg?.level ?? 0;
  }
  get isDoubleOpenBox(): boolean {
    return this.doubleRemainEndTimeMS > ToolKit.getServerTimeMS();
  }

  updateMainBoxInfo(info: SM_MainBoxInfo) {
    this.mainMsg = info;
    this.updateStartQuality();
    this.event('UPDATE_MAIN_MOX_INFO');
  }

  /** The piece that waits for the player's choice. */
  getBoxFreeEquipment(): Equipment | null {
    return this.getBoxFreeEquipmentList()[0] ?? null;
  }
  getBoxFreeEquipmentList(): Equipment[] {
    return this.mainMsg?.freeEquipmentList ?? [];
  }

  /** The player can pay for another stage of this level. */
  isCanStage(): boolean {
    const row = this.levelRow;
    if (!row || row.stage === this.mainMsg?.stage) return false;
    const { cost } = this;
    return !cost || UserObj.ins.playerInfo.coin >= cost.num;
  }
  /** No level-up runs, and the player can pay for one. */
  isCanUpgrade(): boolean {
    const { cost } = this;
    return Boolean(cost) && !this.isLevellingUp && BagModel.ins.checkIsEnough(cost!.modelId, cost!.num, false);
  }
  /** A level-up runs, and the player has something to shorten it. */
  isCanSpeed(): boolean {
    const item = Number.parseInt(ConfigValueHelper.getString(speedUpItem), 10);
    return this.isLevellingUp && BagModel.ins.checkIsEnough(item, 1, false);
  }

  tryToTriggerGift() {
    if (BagModel.ins.getItemNumByModelId(boxTicket) < this.triggerBoxNum) return;
    PushGiftControl.ins.reqAddGift(null, PushGiftModel.ID_DOUBLE_OPEN_BOX);
  }

  private get levelRow() {
    return NewBoxCfgObj.ins.getCfgById(this.curLevel);
  }
  private get cost(): RewardDefines | undefined {
    return TableWordIndex.ins.getParseRewardObjByDefs(this.levelRow?.consumeDefs)[0];
  }
  private get isLevellingUp(): boolean {
    return toNumber(this.mainMsg?.levelUpMs) !== 0;
  }

  private onItemAdd(id: number) {
    if (id === boxTicket) this.tryToTriggerGift();
  }

  /** The settings show a fixed number of qualities, and the highest must be among them. */
  private updateStartQuality() {
    const row = this.levelRow;
    if (!row) return;
    const first = row.probabilityShow.findIndex((chance) => Number.parseFloat(chance) !== 0);
    this.startQuality = Math.min(Math.max(first, 0) + 1, this.highestQuality - NewBoxModel.maxLen + 1);
  }
}
