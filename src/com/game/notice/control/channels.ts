/*
 * Sends a prepared notice text to the place that its channel number stands for: a control on the
 * screen or a line in the chat. A number without an entry, such as 14, gives undefined, so a
 * caller must check before it shows anything. The chat outlets end in sayInChannel, which builds a
 * message and hands it to ChatControl.
 */
import { long } from 'com/common/connect/utils/long';
import { ChatControl } from 'com/game/chat/control/ChatControl';
import { ChatModel } from 'com/game/chat/model/ChatModel';
import { Channel } from 'com/game/chat/model/codes';
import { NoticeModel } from 'com/game/notice/model/NoticeModel';
import { Lan } from 'com/lan/Lan';
import { ToolKit } from 'com/utils/ToolKit';
import { SM_Chat } from 'com/zkProtocol/chat';
import { CopyNoticeShowControl } from './CopyNoticeShowControl';

interface Outlet {
  /** Behind item names that are too dark for the ground. */
  background?: string;
  /**
   * The id is the notice's number; outlets that only write to the chat leave it out.
   */
  show(text: string, id: number): void;
}

const white = '#ffffff';
const SYSTEM_LINE = 11532;

/**
 * Asked for at each call, so building the table does not need the model yet.
 */
const model = () => NoticeModel.ins;

/** Where a notice can show, by the numbers that its row lists. */
export const channels: Readonly<Record<number, Outlet | undefined>> = {
  1: { show: (text, id) => model().addToGeneral(text, id) },
  2: { background: white, show: (text, id) => model().addToServer(text, id) },
  3: {
    background: white,
    show(text, id) {
      // The two are independent: the chat line comes even when a hook takes the marquee text over.
      model().addToSystem(text, id);
      sayAsSystem(text);
    },
  },
  4: { background: white, show: (text) => sayInChannel(Channel.ALLIANCE, text) },
  5: { background: white, show: (text, id) => model().addToRainbow(text, id) },
  6: { background: white, show: (text, id) => model().addSystemBellMessage(text, id) },
  7: { background: white, show: (text) => sayInChannel(ChatModel.curChannelId, text) },
  8: { background: white, show: (text, id) => model().addToSystem(text, id) },
  9: { background: white, show: sayAsSystem },
  10: { background: white, show: (text, id) => model().addToBattle(text, id) },
  11: { show: (text) => model().addBattleMessage(text) },
  12: { background: white, show: (text, id) => model().addExploreMessage(text, id) },
  13: { show: (text) => model().addDynamicPosMessage(text) },
  15: { show: (text) => CopyNoticeShowControl.ins.handleAdd(text) },
  18: { background: white, show: (text) => sayInChannel(Channel.WORLD, text) },
};

function sayAsSystem(text: string) {
  sayInChannel(Channel.SYSTEM, Lan.getLan(SYSTEM_LINE, [text]));
}

/** Adds a line without a sender, as if it came from the server. */
export function sayInChannel(channel: number, content: string) {
  // The factor 1000 turns seconds into milliseconds.
  const createTime = long.fromNumber(1000 * ToolKit.getServerTime());
  ChatControl.ins.sm_chat(Object.assign(new SM_Chat(), { channel, content, createTime, isMarkup: true }));
}
