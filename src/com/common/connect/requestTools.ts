import { GlobalData } from 'com/game/common/data/GlobalData';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { Lan } from 'com/lan/Lan';
import { ClassUtils, timer } from 'engine';
import { Connecter } from './Connecter';
import { printable, printedText } from './printable';
import { BaseProtocol } from './structure/BaseProtocol';
import type { Message } from './structure/Message';

const heartbeatId = -1005;
const delayMs = 5000;

/** Shows a request to a developer who has asked for it. */
export function logRequest(message: Message) {
  const id = message.getId();
  if (id !== heartbeatId) {
    if (Connecter.debugError) console.error(`发送协议${id}`);
    if (Connecter.isPrinted(id)) {
      console.log(`send_${ClassUtils.nameOf(message)}_id:${id}    内容${printedText(message)}`);
    }
  }
  if (GlobalData.isDebugMsg(message)) console.log(printable(message));
}

/** The delay test: requests wait until 5 seconds after the first of them and then go out together. */
export function holdRequest(message: Message) {
  const held = BaseProtocol.c_delayMsgs;
  held.push(message);
  if (!BaseProtocol.isAdd) {
    console.log('------------DelayGm test begin');
    BaseProtocol.isAdd = true;
    timer.once(delayMs, null, sendHeld);
  }
  console.log(`------------DelayGm test push totalLength  ${held.length}`);
}

function sendHeld() {
  NoticeControl.ins.addToGeneral(Lan.getLan(10015));
  BaseProtocol.DelayGm = false;
  BaseProtocol.isAdd = false;
  const held = BaseProtocol.c_delayMsgs;
  BaseProtocol.c_delayMsgs = [];
  console.log(`------------DelayGm test over  ${held.length}`);
  const sender = new BaseProtocol();
  for (const message of held) sender.sendPkg(message.getId(), message);
}
