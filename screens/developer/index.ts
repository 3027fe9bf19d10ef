import { ChatControl } from 'com/game/chat/control/ChatControl';
import { GMController } from 'com/game/controller/gm/GMController';
import { GMClientHelper } from 'com/game/view/gm/GMClientHelper';
import { dialog, type Screens, say } from '../kit';
import { ChatGameLogPanel } from './ChatGameLogPanel';

/** The id under which the last line is kept. */
const LINE = 'line';

/** The developers' command line: for the client, or for the server when the client does not know the command. */
const GMView = dialog((screen) => {
  const { graphics } = screen.panel;
  const gm = GMController.ins;
  const toServer = (text: string) => ChatControl.ins.gm(text);
  const toClient = (text: string) => GMClientHelper.doGM(text) || toServer(text);
  // Closing clears the view for what the command shows.
  const leave = (run: (text: string) => unknown) => {
    const text = screen.typed;
    gm.saveItemStorage(LINE, text);
    gm.saveStorage();
    screen.close();
    run(text.trim());
  };
  return {
    title: 'GM',
    lines: [{ text: 'help   everything   showfps   addItem 10000 50', tone: 'faint', centred: true }],
    input: { send: () => leave(toClient) },
    buttons: [
      { label: say('客户端', 'Client'), tap: () => leave(toClient) },
      { label: say('服务器', 'Server'), quiet: true, tap: () => leave(toServer) },
    ],
    onOpen() {
      gm._gm = { addTestBox: (x, y, w, h, color, alpha) => graphics.drawRect(x, y, w, h, color, null, 0, alpha) };
      gm.loadStorage();
      screen.typed = gm.loadItemStorageInput({ id: LINE, defaultValue: '' });
    },
    onClose: () => graphics.clear(),
  };
});

/** Sends a message of any id: "-1002|2 addItem 10000 5" has one field of kind 2, a text. */
const SendProtocalView = dialog(() => ({
  title: say('发送协议', 'Send a message'),
  lines: [
    say(
      '协议号|类型 值|类型 值\n1 整数  2 文本  3 true  4 自己',
      'id|kind value|kind value\n1 number  2 text  3 true  4 me',
    ),
  ],
  input: { prompt: '-1002|2 addItem 10000 5', label: say('确定', 'OK'), send: sendMessage },
}));

function sendMessage(text: string) {
  const [id, ...fields] = text.split('|').map((part) => part.trim());
  const values = fields.map((field) => field.replace(/^\d+ ?/, ''));
  const kinds = fields.map((field) => Number.parseInt(field, 10));
  GMController.ins.sendProtocal(id, values, kinds);
}

export default {
  'sub.chat.view.ChatGameLogPanel': ChatGameLogPanel,
  'sub.gm.view.GMView': GMView,
  'sub.gm.view.SendProtocalView': SendProtocalView,
} satisfies Screens;
