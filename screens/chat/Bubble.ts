import { ChatControl } from 'com/game/chat/control/ChatControl';
import { ChatModel } from 'com/game/chat/model/ChatModel';
import { ChatUtil } from 'com/game/chat/model/ChatUtil';
import { RoleHeadItem } from 'com/game/player/view/RoleHeadItem';
import { displayFont } from 'com/utils/fonts';
import { HtmlTextUtil } from 'com/utils/HtmlTextUtil';
import type { SM_Chat } from 'com/zkProtocol/chat';
import { I18CardInfo } from 'com/zkProtocol/i18n';
import { Box, HTMLDivElement } from 'engine';
import { drawn, say } from '../kit';

const WIDTH = 464;
const HEAD_SCALE = 0.7;
/** As wide as the chat measures its lines. */
const text = { x: 96, y: 44, width: 350 };
const grounds = { own: '#3f6f5a', other: '#4a4660' };

/** A line of the chat: the sender's head, and name and words on a dark ground, where the colours of links can be read. */
class Bubble extends Box {
  private readonly head = this.addChild(new RoleHeadItem());
  private readonly signature = this.addChild(richText(text.x, 10, false));
  private readonly words = this.addChild(richText(text.x, text.y, true));
  private line?: SM_Chat;

  show(line: SM_Chat, isOwn: boolean) {
    if (line === this.line) return;
    const { sender, height, createTime, reciver } = line;
    this.line = line;
    this.setSize(WIDTH, height);
    this.graphics.clear();
    this.graphics.drawRect(text.x - 12, 0, WIDTH - text.x + 12, height, isOwn ? grounds.own : grounds.other);
    this.head.visible = Boolean(sender);
    this.head.scale(HEAD_SCALE, HEAD_SCALE);
    if (sender) this.head.updateInfo(sender.id, sender.headDisguise, sender.headUrl, sender.dezarType, sender.serverId);
    const name = ChatUtil.parseSender(sender) || say('系统', 'System');
    const receiver = isOwn && reciver ? `→ ${HtmlTextUtil.escape(reciver)}` : '';
    this.signature.innerHTML = `${name} ${receiver || HtmlTextUtil.font(ChatUtil.parseTime(createTime.toNumber()), '#b9b4cf', 16)}`;
    this.words.innerHTML = markupOf(line);
  }
}

export function bubble(line: SM_Chat, isOwn: boolean) {
  line.height ||= ChatModel.getContentHeight(ChatControl.ins.measure(markupOf(line)), line);
  return drawn(Bubble, line.height, (view) => view.show(line, isOwn));
}

function markupOf(line: SM_Chat): string {
  if (line.infos[0]?.info instanceof I18CardInfo) return say('请大家帮忙！', 'Please lend me a hand!');
  return line.parseStr ?? ChatModel.GetTalkContent(line);
}

function richText(x: number, y: number, wraps: boolean): HTMLDivElement {
  const element = new HTMLDivElement();
  const { style } = element;
  style.fontFamily = displayFont;
  style.fontSize = 20;
  style.color = '#ffffff';
  style.leading = 4;
  style.wordWrap = wraps;
  element.setSize(text.width, 0);
  element.pos(x, y);
  return element;
}
