import type { WINGAWAKERESOURCE } from 'ResourceSystem/csv';
import { UIManager } from 'com/f1/ui/UIManager';
import { ItemTipsControl } from 'com/game/bag/control/ItemTipsControl';
import { firstMissingCost } from 'com/game/bag/costs';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { PushGiftControl } from 'com/game/pushGift/control/PushGiftControl';
import { PushGiftCfgObj } from 'com/game/pushGift/model/PushGiftCfgObj';
import { PushGiftModel } from 'com/game/pushGift/model/PushGiftModel';
import { WingRefineCfgObj } from 'com/game/wingRefine/model/WingRefineCfgObj';
import { WingRefineModel } from 'com/game/wingRefine/model/WingRefineModel';
import { WingRefineProtocol } from 'com/game/wingRefine/protocol/WingRefineProtocol';
import { Lan } from 'com/lan/Lan';
import type { WingAttrVO, WingVO } from 'com/zkProtocol/wing';
import { single, timer } from 'engine';

const MAIN = 'sub.wingRefine.view.WingRefinePanel';
const PREVIEW = 'sub.wingRefine.view.WingRefinePreViewPanel';
const SUCCESS = 'sub.wingRefine.view.WingRefineSuccessPanel';
const REFINE = 0;
const FEATHER = 13001;
const NO_FEATHERS = 1000402;
const NO_MATERIAL = 1000404;
const DESIGN_UNLOCKED = 13406000156;

/** The wings: their screens, their growth, and asking for the attributes of their levels. */
export class WingRefineControl {
  static get ins() {
    return single(WingRefineControl);
  }

  // Kinds of `CheckAwakeRed`.
  static readonly allTypeRed = 0;
  static readonly leftArrowRed = 1;
  static readonly rightArrowRed = 2;

  readonly Protocal = new WingRefineProtocol();
  private maxLevel = -1;
  /** Levels that the next request asks for. */
  private readonly wanted = new Set<number>();

  OpenWingRefinePanel() {
    UIManager.ins.openModuleByName(MAIN);
  }
  CloseWingRefinePanel() {
    UIManager.ins.closeModuleByName(MAIN);
  }
  OpenWingRefinePreView(data: unknown) {
    UIManager.ins.openModuleByName(PREVIEW, 'setData', data);
  }
  CloseWingRefinePreView() {
    UIManager.ins.closeModuleByName(PREVIEW);
  }
  OpenWingRefineSuccessPanel() {
    UIManager.ins.openModuleByName(SUCCESS);
  }
  CloseWingRefineSuccessPanel() {
    UIManager.ins.closeModuleByName(SUCCESS);
  }
  ConvertIdxToType(tab: number): number {
    return [WingRefineModel.JingLian, WingRefineModel.AwakeType][tab] ?? 0;
  }

  /** Sends the request when the bag can pay one step, and else tells what is missing. */
  ReqCM_UpgradeWing(op: number, count: number) {
    const { level } = WingRefineModel.ins;
    if (!level) return;
    const missing = firstMissingCost(op === REFINE ? level.costItemLis : level.stageUpCost);
    if (missing) tellMissing(missing.modelId, level.baseCfg.stage);
    else this.Protocal.ReqWingRefine(op, count);
  }

  /** Takes the wings as the server has sent them, and celebrates what has grown. */
  updateWing(wing: WingVO | null) {
    const { playerInfo } = UserObj.ins;
    const old = playerInfo.wingVo;
    let isNewStage = false;
    if (old && wing && playerInfo.isHasWing) {
      const [from, to] = [old, wing].map(({ level }) => WingRefineCfgObj.ins.GetItemByKey(playerInfo.job, level));
      isNewStage = from !== undefined && to !== undefined && to.baseCfg.stage > from.baseCfg.stage;
      if (wing.level > old.level || wing.exp > old.exp) WingRefineModel.ins.event('UPDATE_EFF_1');
    }
    const designs = old?.unlockIds?.length ?? 0;
    if (designs > 0 && wing && wing.unlockIds.length > designs)
      NoticeControl.ins.addToGeneral(Lan.getLan(DESIGN_UNLOCKED));
    playerInfo.wingVo = wing;
    if (isNewStage) this.OpenWingRefineSuccessPanel();
    WingRefineModel.ins.checkRed();
  }

  checkStatusByWingId(wingId: number): number {
    const wing = UserObj.ins.playerInfo.wingVo;
    if (wing?.useWingId === wingId) return WingRefineModel.usingStatus;
    return wing?.unlockIds.includes(wingId) ? WingRefineModel.unlockStatus : WingRefineModel.lockStatus;
  }
  /** The row that opens the stage which a row lies in; 0 for none. */
  GetJingJieCfgArr(job: number, rowId: number): number {
    return WingRefineCfgObj.ins.JingJieMap.get(job)?.findLast((id) => id <= rowId) ?? 0;
  }
  getMaxLevel(): number {
    if (this.maxLevel < 0) {
      this.maxLevel = WingRefineCfgObj.ins.GetItemByKey(UserObj.ins.playerInfo.job, 1)?.baseCfg.maxLevel ?? -1;
    }
    return this.maxLevel;
  }

  /** The first awakening that is still to do, or the last when all are done. */
  FindFirstShowWingInfo(): WINGAWAKERESOURCE | undefined {
    const config = WingRefineCfgObj.ins;
    const id = config.AwakeArr.find((id) => !WingRefineModel.ins.awakenIds?.includes(id)) ?? config.AwakeArr.at(-1);
    return id === undefined ? undefined : config.GetWingAwakeResByKey(id);
  }
  /** Whether any awakening is red, or one before or after a given one. */
  CheckAwakeRed(kind: number = WingRefineControl.allTypeRed, id = -1): boolean {
    const reds = WingRefineModel.ins.idToRedMap;
    if (kind === WingRefineControl.allTypeRed) return [...reds.values()].includes(true);
    const ids = WingRefineCfgObj.ins.AwakeArr;
    const place = ids.indexOf(id);
    if (place < 0) return false;
    if (kind === WingRefineControl.leftArrowRed) return ids.slice(0, place).some((other) => reds.get(other));
    return kind === WingRefineControl.rightArrowRed && ids.slice(place + 1).some((other) => reds.get(other));
  }

  /** The attributes of a level, if the server has told them; if not, it is asked. */
  getWingResource(level: number): WingAttrVO | undefined {
    if (level > this.getMaxLevel()) return undefined;
    const attrs = WingRefineModel.ins.id2WingAttrVO.get(level);
    if (!attrs) this.tryToReqWingResource(level);
    return attrs;
  }
  /** The levels that one frame misses go into one request. */
  tryToReqWingResource(level: number) {
    if (this.wanted.size === 0) timer.once(1, this, this._tryToReqWingResource);
    this.wanted.add(level);
  }
  private _tryToReqWingResource() {
    const levels = [...this.wanted].filter((level) => !WingRefineModel.ins.id2WingAttrVO.has(level));
    this.wanted.clear();
    if (levels.length > 0) this.Protocal.ReqWingResource(levels);
  }
}

function tellMissing(itemId: number, stage: number) {
  const trigger = PushGiftModel.HORSE_PACK;
  ItemTipsControl.ins.openItemTips(itemId, true);
  if (itemId === FEATHER) PushGiftControl.ins.reqAddGift(trigger);
  NoticeControl.ins.noticeConfig(itemId === FEATHER ? NO_FEATHERS : NO_MATERIAL);
  const gift = PushGiftCfgObj.ins.getPushGiftCfgByEventId(trigger);
  if (gift && stage >= gift.values) PushGiftControl.ins.reqAddGift(trigger);
}
