import { UIManager } from 'com/f1/ui/UIManager';
import { Gathered, LodeFight } from 'com/game/lode/model/LodeConst';
import { type FightOutcome, LodeModel } from 'com/game/lode/model/LodeModel';
import { LodeProtocol } from 'com/game/lode/protocol/LodeProtocol';
import { single } from 'engine';

const MAIN = 'sub.lode.view.LodeMainPanel';
const LOG = 'sub.lode.view.LodeLogPanel';
const INFO_LIST = 'sub.lode.view.LodeInfoListPanel';
const PLUNDER_LIST = 'sub.lode.view.LodePlunderListPanel';
const FIGHT_RESULT = 'sub.lode.view.LodeFightWinPanel';

/** The mines: their screens, and what those ask the server. */
export class LodeControl {
  static get ins() {
    return single(LodeControl);
  }

  private _protocol: LodeProtocol | undefined;

  get protocol(): LodeProtocol {
    this._protocol ??= new LodeProtocol();
    return this._protocol;
  }

  openLodePanel() {
    UIManager.ins.openModuleByName(MAIN);
  }
  openLodeLogPanel() {
    UIManager.ins.openModuleByName(LOG);
  }
  openLodeInfoListPanel() {
    UIManager.ins.openModuleByName(INFO_LIST);
  }
  openLodeTypeInfoPanel() {
    UIManager.ins.openModuleByName('sub.lode.view.LodeTypeInfoPanel');
  }
  openLodeItemTipsPanel() {
    UIManager.ins.openModuleByName('sub.lode.view.LodeItemTipsPanel');
  }
  openLodeGatherPanel(kind: number = Gathered.COLLECTED) {
    UIManager.ins.openModuleByName('sub.lode.view.LodeGatherPanel', '', kind);
  }
  openLodeRevengeWinPanel() {
    UIManager.ins.openModuleByName('sub.lode.view.LodeRevengeWinPanel');
  }
  openLodeFightWinPanel(fight: number) {
    UIManager.ins.openModuleByName(FIGHT_RESULT, '', fight);
  }
  openLodePlunderPanel(value: unknown) {
    UIManager.ins.openModuleByName('sub.lode.view.LodePlunderPanel', '', value);
  }
  openLodePlunderListPanel() {
    UIManager.ins.openModuleByName(PLUNDER_LIST);
  }

  /** Asks how the fight of the model's `fightType` has ended, and shows that. */
  openResultPanel() {
    LodeModel.ins.once('BOSS_RESULT_INFO', this, this.openResultPanel2);
    this.sendLodeBattleEnd(LodeModel.ins.fightType);
  }

  openResultPanel2({ res, type }: FightOutcome) {
    LodeModel.ins.off('BOSS_RESULT_INFO', this, this.openResultPanel2);
    if (!res.success) UIManager.ins.openModuleByName(FIGHT_RESULT, 'setData', 1, LodeModel.ins.mapId, 1, null);
    else if (type === LodeFight.LOOT) this.openLodeGatherPanel(Gathered.LOOTED);
    else if (type === LodeFight.OCCUPY) this.openLodeGatherPanel(Gathered.OCCUPIED);
    else this.openLodeFightWinPanel(type);
  }

  // What the server has answered, for the screens that are open.

  upLodeInfo() {
    UIManager.ins.upModuleData(MAIN, 'refreshView');
    UIManager.ins.upModuleData(INFO_LIST, 'refreshView');
  }
  upLodeLogInfo() {
    UIManager.ins.upModuleData(LOG, 'refreshView');
  }
  uplodeLootList() {
    UIManager.ins.upModuleData(PLUNDER_LIST, 'refreshView');
  }
  upPoint() {
    UIManager.ins.upModuleData(MAIN, 'upPoint');
  }
  openLodeSearchTips() {
    UIManager.ins.upModuleData(MAIN, 'openLodeSearch');
  }

  // The requests.

  sendLodeSceneEnter(from: number, to: number) {
    this.protocol.sendLodeSceneEnter(from, to);
  }
  sendBuyLootNumber() {
    this.protocol.sendBuyLootNumber();
  }
  sendCancelCollect(spot: number) {
    this.protocol.sendCancelCollect(spot);
  }
  sendGetLodeLog(type: number) {
    this.protocol.sendGetLodeLog(type);
  }
  sendLodeBattleEnd(battleType: number) {
    this.protocol.sendLodeBattleEnd(battleType);
  }
  sendLodeDetailInfo(spot: number) {
    this.protocol.sendLodeDetailInfo(spot);
  }
  sendLodeTimeRefresh() {
    this.protocol.sendLodeTimeRefresh();
  }
  sendLootLode(spot: number) {
    this.protocol.sendLootLode(spot);
  }
  sendOccupyLode(spot: number) {
    this.protocol.sendOccupyLode(spot);
  }
  sendUnlockLevelChallenge(lodeLevel: number) {
    this.protocol.sendUnlockLevelChallenge(lodeLevel);
  }
  sendAvenge(logIndex: number) {
    this.protocol.sendAvenge(logIndex);
  }
  sendSearchLode(areaLevel: number) {
    this.protocol.sendSearchLode(areaLevel);
  }
  sendGetLootList(refresh = true) {
    this.protocol.sendGetLootList(refresh);
  }
  sendLootHandler(spot: number, occupy: boolean) {
    this.protocol.sendLootHandler(spot, occupy);
  }
}
