/*
 * Gives the console its hold on the network layer. Some commands only set a static flag on
 * Connecter, SocketHandler or BaseProtocol; others call LoginControl or LoginProtocol to break or
 * resume the session. The two functions at the end serve commands that need more than one step.
 */
import { Connecter } from 'com/common/connect/Connecter';
import { SocketHandler } from 'com/common/connect/SocketHandler';
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { Game } from 'com/Game';
import { LoginControl } from 'com/game/login/control/LoginControl';
import { LoginProtocol } from 'com/game/login/protocol/LoginProtocol';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { textFont } from 'com/utils/fonts';
import { Label, LocalStorage, stage, timer } from 'engine';
import { anything, type Command, has, is, isAndTells, starts, toWhole } from '../Command';

const printKey = 's_printNetMsg';
/** The server's reason for a cut that "testtick" plays. */
const sampleFailCode = 18;

/** They cut, delay and log the connection. */
export const connectionCommands: readonly Command[] = [
  is('reconnect', () => LoginProtocol.ins.ReqReconnect(0)),
  is('clienttestcutin', () => LoginControl.ins.cutIn()),
  is('clienttestcutout', () => LoginControl.ins.cutOut()),
  is('testreconnect', () => LoginControl.ins.connectClose()),
  starts('testreconnect', anything, ({ rest }) => LoginControl.ins.connectClose(toWhole(rest))),
  is('testtick', () => {
    // reconnectConfirm takes no argument, so the reason has to be on the control before the call.
    LoginControl.ins.connectFailCode = sampleFailCode;
    LoginControl.ins.reconnectConfirm();
  }),
  isAndTells('opennet', () => (Connecter.s_testClose = false)),
  isAndTells('closenet', () => (Connecter.s_testClose = true)),
  is('debugdelay', () => (SocketHandler.s_debugDelay = true)),
  has('delaycm', () => {
    NoticeControl.ins.noticeConfig(1000001);
    BaseProtocol.DelayGm = true;
    // A new list, so typing the command again lets go of what the old one held.
    BaseProtocol.c_delayMsgs = [];
    BaseProtocol.isAdd = false;
  }),

  isAndTells('debugnetsize', () => (Connecter.s_debugSize = true)),
  isAndTells('debugnetcost', () => (Connecter.s_debugCost = true)),
  is('openxieyilog', () => (Connecter.debugError = true)),
  is('opennetmsg', () => printMessages(true)),
  is('closenetmsg', () => printMessages(false)),
  starts('unprintid', anything, ({ rest }) => {
    // Each id is switched: with 1 on the list, "1,2" takes 1 off and adds 2. Ids are compared as
    // text, so no blank may follow a comma.
    let ids = Connecter.unPrintIds;
    for (const id of rest.split(',')) ids = ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id];
    // Assigned as a new array and not changed in place: the commands test expects the list in
    // LocalStorage too, which nothing here writes directly.
    Connecter.unPrintIds = ids;
  }),
  is('socketsize', showBytesReceived),
];

/** The next start of the client does the same. */
function printMessages(isOn: boolean) {
  LocalStorage.setItem(printKey, isOn ? '1' : '0');
  Connecter.s_printNetMsg = isOn;
}

function showBytesReceived() {
  // The name marks the label, so a second call adds neither another label nor another loop. The
  // text is renewed every frame: 1536 bytes show as 1.5kbs.
  if (stage.getChildByName('text_socket')) return;
  const label = stage.addChild(new Label());
  const style = { font: textFont, fontSize: 28, color: '#FFFFFF', stroke: 2, strokeColor: '#1e150a' };
  Object.assign(label, { name: 'text_socket', y: 150, ...style });
  timer.frameLoop(1, label, () => (label.text = `${(Game.socktetSize / 1024).toFixed(1)}kbs`));
}
