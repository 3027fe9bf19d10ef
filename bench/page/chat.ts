import type { long } from 'com/common/connect/utils/long';
import type { ChatControl } from 'com/game/chat/control/ChatControl';
import type { ChatModel } from 'com/game/chat/model/ChatModel';
import type { ToolKit } from 'com/utils/ToolKit';
import type { Sender, SM_Chat } from 'com/zkProtocol/chat';
import type * as Engine from 'engine';
import type { Holding } from '../../tests/client';
import { breathe, FRAME_MS, frame, moveClock, timeFrames } from './frames';

declare const engine: typeof Engine;
declare const com: Holding<'utils.ToolKit', typeof ToolKit> &
  Holding<'game.chat.control.ChatControl', typeof ChatControl> &
  Holding<'game.chat.model.ChatModel', typeof ChatModel> &
  Holding<'common.connect.utils.long', typeof long>;

const LINE_MS = 10;
/** Each speaks as often as the channel lets him. */
const SENDERS = 200;

const control = () => com.game.chat.control.ChatControl.ins;
/** The page's own classes are those of a line that has come. */
const sample = com.game.chat.model.ChatModel.getChannelMsgList(1)[0];
const Line = sample.constructor as typeof SM_Chat;
const Speaker = sample.sender?.constructor as typeof Sender;
// Else each heartbeat would set the server's time back to the world's, and no line would grow old.
const { ToolKit: clock } = com.utils;
const start = clock.getServerTimeMS() - engine.Browser.now();
clock.getServerTimeMS = () => Math.floor(start + engine.Browser.now());
clock.getServerTime = () => Math.floor(clock.getServerTimeMS() / 1000);

let lines = 0;
let dueMs = 0;

/** Takes the lines of so much time; no two are alike. */
function hear(milliseconds: number) {
  for (dueMs += milliseconds; dueMs >= LINE_MS; dueMs -= LINE_MS) {
    const line = new Line();
    const senderId = 1 + (lines++ % SENDERS);
    line.channel = 1;
    line.content = `line ${lines} of a busy evening${lines % 5 ? '' : ' #05'}`;
    line.sender = new Speaker();
    line.sender.id = line.sender.fightScore = com.common.connect.utils.long.fromNumber(senderId);
    line.sender.nickName = `Player ${senderId}`;
    control().sm_chat(line);
  }
}

export const chat = {
  timeQuiet: (frames: number) => timeFrames((count) => count < frames),
  timeBusy: (frames: number) =>
    timeFrames(
      (count) => count < frames,
      () => hear(FRAME_MS),
    ),

  /** A frame for each second. */
  async rush(seconds: number) {
    for (let second = 0; second < seconds; second++) {
      moveClock(1000);
      hear(1000);
      frame();
      await breathe();
    }
  },
};

Object.assign(globalThis, { chat });
