import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { DanMuControl } from 'com/game/danmu/DanMuControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { otherPlayerInfoProtocal } from 'com/game/otherPlayerInfo/protocol/otherPlayerInfoProtocal';
import { RankControl } from 'com/game/rank/control/RankControl';
import { TeamControl } from 'com/game/team/control/TeamControl';
import { CM_Chat, CM_PrivateChat, SM_Chat } from 'com/zkProtocol/chat';
import { CM_Create_Team } from 'com/zkProtocol/team';
import { HTMLDivElement, loader, type Node, stage } from 'engine';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { ticketId } from 'world/features/box/rules';
import { sendMail } from 'world/features/mail/server';
import { toLong } from 'world/game/make';
import { toNotice } from 'world/game/notices';
import { seeded } from 'world/game/random';
import { TestPlayer } from 'world/game/testServer';
import { ChatControl } from './control/ChatControl';
import { ChatModel } from './model/ChatModel';
import { ChatUtil } from './model/ChatUtil';
import { Attachment, Channel } from './model/codes';
import { attachItem, attachText, said } from './testChat';

// biome-ignore format: a table
const PIECES = [
  '<img src=//evil/x>', '<img src="evil.png"', '<clip skin="evil.png"/>', "<a href='UI_OPEN:28' ", '<span href="http://evil">',
  '</a>', '</span>', '<', '>', '/>', '&lt;', '&lt;img src=evil&gt;', '&quot;', '&#39;', '&', '"', "'", '\\', '","UI_OPEN":"28',
  "' href='UI_OPEN:28", '[', ']', '[ff0000]', '[-]', '#05', '#', '${0}', '$&', "$'", ' ', '\n', '__proto__', 'W'.repeat(300),
];
/** The only keys that the client's own links have, and all with plain values. */
const OWN_LINK = /^\{"(LOOK_ITEM|APPLY_TEAM|LOOK_PLAYER_MENU)":"[^"]*"(,"playerMemuState":"1","plat":"[^"]*")?\}$/;

const random = seeded(7);
const hostile = () =>
  Array.from({ length: 1 + 5 * random() }, () => PIECES[Math.floor(random() * PIECES.length)]).join('');

function linksBelow(node: Node & { href?: string }): string[] {
  return [...(node.href ? [node.href] : []), ...node._children.flatMap(linksBelow)];
}

it('lets nothing that a player writes make a link, fetch a picture or throw', async () => {
  const game = await play('level 8', { language: 'en' });
  const fetched = vi.spyOn(loader, 'load');
  const eve = new TestPlayer(game.world.game, 'eve');
  const itemName = `[${BagCfgObj.ins.getItemById(ticketId)?.chinaname}]`;
  const box = stage.addChild(new HTMLDivElement());
  const links = new Set<string>();
  const look = async (milliseconds = 0) => {
    await (milliseconds ? game.pass(milliseconds) : game.settle());
    for (const link of linksBelow(stage)) links.add(link);
  };
  DanMuControl.ins.isOpen = true;
  ChatControl.ins.openCommonChatPanel();
  await game.settle();

  // Strip, chat and bullets, with every attachment that changes the text; and names, wherever they enter markup.
  for (let round = 0; round < 150; round++) {
    const infos = [
      attachItem(ticketId, 5),
      attachText(Attachment.TEAM_APPLICATION, hostile()),
      attachText(Attachment.FACE, '1'),
    ]
      .filter(() => random() < 0.4)
      .sort(() => random() - 0.5);
    const line = said(
      hostile() + itemName + hostile(),
      { infos },
      { nickName: hostile(), plat: hostile(), orgPlat: hostile() },
    );
    ChatModel.clearAllChannelMsgList();
    await game.receive(SM_Chat, line);
    box.innerHTML =
      ChatUtil.parseSender(line.sender ?? null, true) +
      ChatUtil.parseSender(line.sender ?? null, false, true, 1, hostile()) +
      NoticeControl.ins.replaceInfos('${player} ${str}', toNotice(0, [eve.player, hostile()]).infos);
    eve.player.state.name = hostile();
    await look(1000);
  }

  // Through the world: public and private lines, the team list, details, the ranking and a mail.
  const name = '<img src=//evil/x>';
  eve.player.state.name = name;
  eve.type('level 99');
  eve.ask(CM_Chat, { channelId: Channel.WORLD, content: 'a <b' });
  eve.ask(CM_PrivateChat, { receiver: 'ann', content: "&lt; <a href='UI_OPEN:28' #05" });
  eve.ask(CM_Create_Team, { mapId: 19 });
  sendMail(game.player, { title: name, text: name, sender: name });
  await look(1100);
  expect(game.texts().filter((text) => /a(.<|&nbsp;&lt;)b/.test(text)).length).toBeGreaterThanOrEqual(3);
  const ways = {
    CommonChatPanel: () => onScreen('CommonChatPanel').tap('Private'),
    TeamJoinPanel: () => TeamControl.ins.openTeamPanel(19),
    CommonRankPanel: () => RankControl.ins.OpenRank(0),
    MailPanel: () => game.open(30036),
    OtherPlayerInfoMainPanel: () => otherPlayerInfoProtocal.ins.ReqPlayerInfo(toLong(eve.player.state.id)),
  };
  for (const [screen, open] of Object.entries(ways)) {
    await open();
    await look();
    if (screen !== 'CommonRankPanel')
      expect(game.texts(screen).join().replaceAll('\u00a0', ' '), screen).toContain(name);
  }

  expect(links.size).toBeGreaterThan(10);
  expect([...links].filter((link) => !OWN_LINK.test(link))).toEqual([]);
  expect(fetched.mock.calls.map(([address]) => String(address)).filter((address) => address.includes('evil'))).toEqual(
    [],
  );
}, 60_000);
