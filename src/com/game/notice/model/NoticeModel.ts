import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { Params } from 'app';
import { Game } from 'com/Game';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LoopArray } from 'com/game/model/LoopArray';
import { EventDispatcher, type Handler, single, timer } from 'engine';
import { BattleNoticeShowControl } from '../control/BattleNoticeShowControl';
import { DynamicPosShowControl } from '../control/DynamicPosShowControl';
import { ExploreNoticeShowControl } from '../control/ExploreNoticeShowControl';
import { GeneralNoticeShowControl } from '../control/GeneralNoticeShowControl';
import { RainbowNoticeShowControl } from '../control/RainbowNoticeShowControl';
import { ServerNoticeShowControl } from '../control/ServerNoticeShowControl';
import { SystemBellShowControl } from '../control/SystemBellShowControl';
import { SystemNoticeShowControl } from '../control/SystemNoticeShowControl';

/** Notices that are hidden where payments are off. */
const PAYMENT_NOTICES = 13120;

/** A text that waits to be shown. */
export interface WaitingNotice {
  label: string;
  /** The notice that it came from, 0 for none. */
  index: number;
}

interface BattleEntry {
  /** On the main timer's clock. */
  timer: number;
  content: string;
}

/**
 * Hands notices to their places on the screen and holds those that wait. Raises "update_battle_message" (entry),
 * "sendChatFail", and "server_notice" when the server has told this player something, such as a refusal.
 */
export class NoticeModel extends EventDispatcher {
  /** Screens may take floating and system texts over: all, or those of the notices listed. */
  static addMsgHandler: Handler | null = null;
  static showMsgIdx: readonly number[] | null = null;
  static addSysMsgHandler: Handler | null = null;
  static showSysMsgIdx: readonly number[] | null = null;
  /** Milliseconds by which floating texts come later. */
  static delayAddMsgs = 0;

  static get ins() {
    return single(NoticeModel);
  }

  readonly serverNotices = new LoopArray<WaitingNotice>(1);
  readonly systemNotices = new LoopArray<WaitingNotice>(3);
  readonly rainbowNotices = new LoopArray<WaitingNotice>(2);
  readonly battleMessage = new LoopArray<BattleEntry>(2);
  /** The server has asked for a new start of the client, perhaps with a text of its own. */
  needRefresh = false;
  refreshText: string | null = null;
  /** A screen covers the upper place of the server marquee. */
  isCurHasFunPanel = false;

  addToGeneral(text: string, id = 0) {
    if (!text) return;
    const { addMsgHandler, showMsgIdx, delayAddMsgs } = NoticeModel;
    if (addMsgHandler && isMeant(showMsgIdx, id)) {
      if (addMsgHandler.once) NoticeModel.addMsgHandler = null;
      addMsgHandler.runWith([text]);
      return;
    }
    const { ins } = GeneralNoticeShowControl;
    if (delayAddMsgs > 0) timer.once(delayAddMsgs, ins, ins.handleAdd, [text], false);
    else ins.handleAdd(text);
  }
  /** The newest shows at once. */
  addToServer(label: string, index = 0) {
    if (!label) return;
    this.serverNotices.push({ label, index });
    ServerNoticeShowControl.ins.handleAdd();
  }
  addToSystem(label: string, index = 0) {
    if (!label || Params.isAuditing) return;
    const { addSysMsgHandler, showSysMsgIdx } = NoticeModel;
    if (addSysMsgHandler && isMeant(showSysMsgIdx, index)) {
      if (addSysMsgHandler.once) NoticeModel.addSysMsgHandler = null;
      addSysMsgHandler.runWith([label]);
      return;
    }
    this.systemNotices.push({ label, index });
    SystemNoticeShowControl.ins.handleAdd();
  }
  addToRainbow(label: string, index = 0) {
    if (!label) return;
    this.rainbowNotices.push({ label, index });
    RainbowNoticeShowControl.ins.handleAdd();
  }
  addSystemBellMessage(text: string, id = 0) {
    SystemBellShowControl.ins.handleAdd(text, id);
  }
  addToBattle(text: string, _id = 0) {
    BattleNoticeShowControl.ins.handleAdd(text);
  }
  addBattleMessage(content: string) {
    if (!content) return;
    const entry = { timer: timer.currTimer, content };
    this.battleMessage.append(entry);
    this.event('update_battle_message', entry);
  }
  /** Only while no panel is open. */
  addExploreMessage(text: string, _id = 0) {
    if (FrameworkGlobal.popmanager.getTopBox()) console.log(`历练任务不弹提示，暂时打印在这里:${text}`);
    else ExploreNoticeShowControl.ins.handleAdd(text);
  }
  addDynamicPosMessage(text: string) {
    DynamicPosShowControl.ins.handleAdd(text);
  }

  /** Drops the notices that still wait to be shown. */
  clear() {
    this.serverNotices.clear();
    this.systemNotices.clear();
    this.rainbowNotices.clear();
  }

  /** The notice is about payments, and these are off. */
  filterPayByConfig(id: number): boolean {
    return !Game.isSupportP() && ConfigCfgObj.ins.getArray(PAYMENT_NOTICES).includes(id);
  }
}

function isMeant(ids: readonly number[] | null, id: number): boolean {
  return !ids?.length || ids.includes(id);
}
