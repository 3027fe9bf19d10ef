import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { Params, settings } from 'app';
import { long } from 'com/common/connect/utils/long';
import type { BaseBox } from 'com/f1/ui/BaseBox';
import { KeptScreen } from 'com/f1/ui/KeptScreen';
import { UIManager } from 'com/f1/ui/UIManager';
import { AllianceControl } from 'com/game/alliance/control/AllianceControl';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { NoticeModel } from 'com/game/notice/model/NoticeModel';
import { Lan } from 'com/lan/Lan';
import { GameLog } from 'com/utils/GameLog';
import { miniHost } from 'com/utils/miniHost';
import { ToolKit } from 'com/utils/ToolKit';
import { ZkUtil } from 'com/utils/ZkUtil';
import { ChatParam, type SM_Chat } from 'com/zkProtocol/chat';
import { Browser, type Event, EventDispatcher, type Handler, type Node, single, stage, timer } from 'engine';
import { ChatModel } from '../model/ChatModel';
import { ChatUtil } from '../model/ChatUtil';
import { Attachment, Channel, PUBLIC_CHANNELS } from '../model/codes';
import { ChatProtocol } from '../protocol/ChatProtocol';
import { DanMuCtrl } from './DanMuCtrl';
import { Rulers } from './Rulers';

const CHAT_SCREEN = 'sub.chat.view.CommonChatPanel';
const FORBIDDEN_TEXT = 10816;
const REFUSED_BY_HOST = 40001;
const HOST_AGREES = 1;
/** The main screen's strip changes no more often. */
const STRIP_PAUSE_MS = 1000;
const DOWN_ARROW = 40;
/** What developers send with the arrows up and right. */
const KEY_COMMANDS: Record<number, string[] | undefined> = {
  38: ['allianceDuleFinal 0', 'allianceDuleAddAlliance 100000', 'allianceDuleFinal 1'],
  39: ['allianceDuelPerStart'],
};

interface LogPanel extends BaseBox {
  addLine(text: string): void;
}

interface FacePanel extends BaseBox {
  clickHandler: Handler | null;
  clickHandler2: Handler | null;
  hunHuanCallBack: Handler | null;
  clickReportItemHandler: Handler | null;
  contentWidth: number;
  channel: number;
  bigIndex: number;
}

/** Sends the player's lines, and takes the others' to the store and to all that shows them. */
export class ChatControl extends EventDispatcher<'Event_Unread_Num' | 'ATCONTENT_READ_UP' | 'SEND_SPINE_fACE'> {
  static get ins() {
    return single(ChatControl);
  }

  /** Lets developers use their keys and screens. The server still decides what a player may do. */
  isOpenGM = true;
  /** For the chat screens; the client itself does not use it. */
  loadLen = 2;
  private readonly protocol = new ChatProtocol();
  private readonly _facePanel = new KeptScreen<FacePanel>('sub.chat.view.ChatFacePanel');
  private readonly _gameLogPanel = new KeptScreen<LogPanel>('sub.chat.view.ChatGameLogPanel');
  /** The last line taken for the strip, and when the strip last changed. */
  private _tempMsg: SM_Chat | null = null;
  private _lastSMCHATtime = Number.NEGATIVE_INFINITY;

  constructor() {
    super();
    if (!Browser.isMobile) stage.on('keydown', this, this.onKeyDown);
  }

  /** The pauses that the chat screen keeps: between two lines, and after too many. In milliseconds. */
  get shortTime(): number {
    return configuredMs(10332, 10);
  }
  get longTime(): number {
    return configuredMs(10333, 180);
  }

  get testHtml() {
    return single(Rulers).rich;
  }
  get testLab() {
    return single(Rulers).plain;
  }
  /** The height of a line's text in a bubble. */
  measure(text: string): number {
    return ChatUtil.isForbidden(text) ? single(Rulers).heightOfMarkup(text) : single(Rulers).heightOfText(text);
  }

  /** A refused line leaves its attachments for the next try. */
  cm_chat(channel: number, text: string, extra: readonly ChatParam[] | null = null, atContent = '') {
    if (ChatUtil.isForbidden(text)) {
      NoticeControl.ins.addToGeneral(Lan.getLan(FORBIDDEN_TEXT));
      NoticeModel.ins.event('sendChatFail');
      return;
    }
    const place = channel === Channel.FIELD ? ChatModel.forestBossParam : null;
    const params = [...itemsNamedIn(text), ...(ChatModel.faceSpineParam ?? []), ...(place ?? []), ...(extra ?? [])];
    this.protocol.cm_chat(channel, text, params, null, atContent);
    ChatModel.faceSpineParam = null;
  }

  /** A mini-game host reads it first. */
  cm_privateChat(text: string, params: ChatParam[] | null, receiver: string) {
    const checked = (verdict: number) => {
      if (verdict === HOST_AGREES) {
        this.protocol.cm_privateChat(text, params ?? [], receiver);
        return;
      }
      ZkUtil.showMsg(Lan.getLan(REFUSED_BY_HOST));
      NoticeModel.ins.event('sendChatFail');
    };
    const host = miniHost();
    if (host) host.msgSecCheck(checked, text);
    else checked(HOST_AGREES);
  }

  cm_broadcast(textId: number, params: ChatParam[], channel: number) {
    this.protocol.cm_broadcast(textId, params, channel);
  }
  cm_colorWord(colorId: number) {
    this.protocol.cm_colorWord(colorId);
  }
  /** Asks whether the player may use a face; "SEND_SPINE_fACE" says yes. */
  sendSpine(faceId: number) {
    this.protocol.checkSpineFace(faceId);
  }
  getFaceData() {
    this.protocol.getFaceData();
  }
  sendReadAtInfo(atContent: string) {
    this.protocol.sendReadAtInfo(atContent);
  }
  /** Sends a developer command, for players whom the server has marked. */
  gm(command: string) {
    if (UserObj.ins.playerInfo.isOpenGm) this.protocol.gm(command);
  }

  /** Takes a line of the server, or one that the client makes itself. */
  sm_chat(line: SM_Chat) {
    line.infos ??= [];
    if (!line.createTime || line.createTime.isEmpty()) line.createTime = long.fromNumber(ToolKit.getServerTimeMS());
    ChatModel.setMsgConCount(line);
    if (!ChatModel.addMsg(line)) return;
    this.setMainTopChatContent(line);
    this.updateCommonPanel(line);
    DanMuCtrl.ins.play(line);
  }

  /** Offers a line to the main screen's strip. Of those that come too fast, only the last one shows. */
  setMainTopChatContent(line: SM_Chat) {
    if (!PUBLIC_CHANNELS.includes(line.channel)) return;
    if (this._tempMsg && ChatModel.sortByTime(this._tempMsg, line) > 0) return;
    this._tempMsg = line;
    if (timer.currTimer - this._lastSMCHATtime < STRIP_PAUSE_MS)
      timer.once(STRIP_PAUSE_MS, this, this.changeStrip, [line]);
    else this.changeStrip(line);
  }

  openCommonChatPanel() {
    this.initComp();
  }
  initComp() {
    UIManager.ins.openModuleByName(CHAT_SCREEN);
  }
  updateCommonPanel(line: SM_Chat) {
    UIManager.ins.upModuleData(CHAT_SCREEN, 'updateList', line);
  }
  get isOpenChat(): boolean {
    return UIManager.ins.getModuleIsOpen(CHAT_SCREEN);
  }

  /** Opens the face picker, or closes it when it is open. */
  openFacePanel(
    parent: Node | null,
    x: number,
    y: number,
    clickHandler: Handler | null = null,
    clickHandler2: Handler | null = null,
    hunHuanCallBack: Handler | null = null,
    clickReportItemHandler: Handler | null = null,
    contentWidth = -1,
    channel = -1,
    startIndex = -1,
    opened: Handler | null = null,
  ) {
    if (!parent) return;
    if (this.isopenFacePanel) {
      this.closeFacePanel();
      return;
    }
    this._facePanel.use((panel) => {
      panel.pos(x, y);
      panel.clickHandler = clickHandler;
      panel.clickHandler2 = clickHandler2;
      panel.hunHuanCallBack = hunHuanCallBack;
      panel.clickReportItemHandler = clickReportItemHandler;
      panel.contentWidth = contentWidth;
      panel.channel = channel;
      panel.bigIndex = Math.max(startIndex, 0);
      parent.addChild(panel).open();
      opened?.run();
    });
  }
  get isopenFacePanel(): boolean {
    return this._facePanel.isOpen && (this._facePanel.instance?.isOnStage ?? false);
  }
  /** Also ends an opening that still loads. */
  closeFacePanel() {
    this._facePanel.close();
    this._facePanel.instance?.removeSelf();
  }

  /** Shows the log of the running game over everything, and has it take the lines. */
  openGameLog() {
    GameLog.isOpenGameLog = true;
    this.useLogPanel((panel) => stage.addChild(panel));
  }
  closeGameLog() {
    this._gameLogPanel.instance?.removeSelf();
  }
  get isGameLogOpen(): boolean {
    return this._gameLogPanel.instance?.isOnStage ?? false;
  }
  /** Adds a line to it, also while it is closed. */
  addForceGameLog(text: string) {
    this.useLogPanel((panel) => panel.addLine(text));
  }

  private useLogPanel(use: (panel: LogPanel) => void) {
    this._gameLogPanel.use((panel) => {
      panel.pos(30, 150);
      use(panel);
    });
  }

  private changeStrip(line: SM_Chat) {
    timer.clear(this, this.changeStrip);
    // Its sender may have been muted while it waited.
    if (ChatModel.isReport(line)) return;
    this._lastSMCHATtime = timer.currTimer;
    MainTopControl.ins.setMainTopChatContent(line);
    AllianceControl.ins.setFuncPanelChatContent(line);
  }

  private onKeyDown({ keyCode }: Event) {
    const marker = settings.developerMarker;
    if (!this.isOpenGM || !marker || !Params.userAccount?.includes(marker)) return;
    for (const command of KEY_COMMANDS[keyCode] ?? []) this.gm(command);
    if (keyCode === DOWN_ARROW) console.log(ToolKit.getServerTime(), ToolKit.timeFormat2(ToolKit.getServerTimeMS()));
  }
}

function configuredMs(valueId: number, usualSeconds: number): number {
  return 1000 * Number(ConfigCfgObj.ins.getDataById(valueId)?.content ?? usualSeconds);
}

/** For each pair of brackets, the item that the player has put there. */
function itemsNamedIn(text: string): ChatParam[] {
  const groups = text.match(/\[[^\]]*\]/g) ?? [];
  if (groups.length === 0 || ChatModel.showItems?.length === 0) ChatModel.showItems = null;
  return groups.flatMap((group) => {
    const item = ChatModel.showItems?.find(({ itemModelId }) => {
      const row = BagCfgObj.ins.getItemById(itemModelId);
      return row && group.includes(row.chinaname);
    });
    return item ? [ChatParam.of(Attachment.ITEM, item.objectId)] : [];
  });
}
