import { MOBILIZATION_FUNCTION } from 'com/game/allianceMobilization/model/codes';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { GlobalData } from 'com/game/common/data/GlobalData';
import { DanMuControl } from 'com/game/danmu/DanMuControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { otherPlayerInfoProtocal } from 'com/game/otherPlayerInfo/protocal/otherPlayerInfoProtocal';
import { RankControl } from 'com/game/rank/control/RankControl';
import { TeamControl } from 'com/game/team/control/TeamControl';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { CM_Assist } from 'com/zkProtocol/alliance';
import { CM_CreateAssemble, CM_InviteAssemble } from 'com/zkProtocol/allianceassemble';
import { CM_ReceiveTask } from 'com/zkProtocol/alliancetask';
import { CM_AllianceTreasureOperate } from 'com/zkProtocol/alliancetreasure';
import { CM_Chat, CM_PrivateChat, SM_Chat } from 'com/zkProtocol/chat';
import { CM_Create_Team } from 'com/zkProtocol/team';
import { HTMLDivElement, loader, type Node, stage } from 'engine';
import { tapOn } from 'screens/arena/testSteps';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it, type MockInstance, vi } from 'vitest';
import { allAlliances } from 'world/features/alliance/alliances';
import { ALLIANCE_FUNCTION } from 'world/features/alliance/content';
import { notices } from 'world/features/allianceMass/content';
import { ticketId } from 'world/features/box/rules';
import { MAIL_FUNCTION } from 'world/features/mail/content';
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

function evilAmong(loads: MockInstance<typeof loader.load>): string[] {
  return loads.mock.calls.map(([address]) => String(address)).filter((address) => address.includes('evil'));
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
    MailPanel: () => game.open(MAIL_FUNCTION),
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
  for (const link of links) expect(() => GlobalData.ins.onLink(link), link).not.toThrow();
  expect(evilAmong(fetched)).toEqual([]);
});

it('shows the names and notices of alliances and their members as they were written', async () => {
  const game = await play('everything', 'alliance', `event ${MOBILIZATION_FUNCTION}`, 'brawl', { language: 'en' });
  const world = game.world.game;
  const fetched = vi.spyOn(loader, 'load');
  const words = "<img src=//evil/x><a href='UI_OPEN:28'>&lt;";
  const eve = new TestPlayer(world, 'eve');
  for (const { state } of [eve.player, ...world.players.madeUp]) state.name = words;
  for (const alliance of allAlliances(world)) alliance.name = alliance.notice = alliance.declaration = words;
  for (const command of ['everything', 'alliance']) eve.type(command);
  eve.ask(CM_ReceiveTask, { taskId: 2 });
  eve.ask(CM_Assist, { type: 1, param: '2' });
  eve.ask(CM_AllianceTreasureOperate, { type: 1 });
  eve.ask(CM_CreateAssemble, { targetId: 1 });
  sendMail(game.player, { title: notices.invitation, text: '', values: [words] });
  await game.reload();

  /** Each step taps a label on the board that the step before has led to. */
  const walk = async (functionId: number, ...steps: [label: string, board: string][]) => {
    UIOperUtil.closePanelByAll();
    await game.open(functionId);
    let board = game.opened.at(-1) ?? '';
    for (const [label, next] of steps) {
      await tapOn(game, board, label);
      board = next;
    }
    expect(onScreen(board).text).toContain(words);
    expect(linksBelow(stage)).toEqual([]);
  };
  const [HALL, HUNT] = ['AllianceFuncPanel', 'AllianceMassMainPanel'];
  for (const tab of ['Hall', 'Members', 'Log', 'Ranking']) await walk(ALLIANCE_FUNCTION, [tab, HALL]);
  await walk(ALLIANCE_FUNCTION, ['Ranking', HALL], [words, 'AllianceRankInfoPanel']);
  await walk(ALLIANCE_FUNCTION, ['Help', 'AllianceAssistPanel']);
  await walk(ALLIANCE_FUNCTION, ['Treasure', 'JewelleryTowerPanel']);
  await walk(ALLIANCE_FUNCTION, ['Hunt', HUNT], ['Hunters', HUNT]);
  await walk(ALLIANCE_FUNCTION, ['Hunt', HUNT], ['Teams', 'AllianceMassTeamListPanel']);
  await walk(MOBILIZATION_FUNCTION, ['Alliances', 'AllianceMobilizationMainPanel']);
  await walk(MAIL_FUNCTION);

  // However tall a line is, it takes little of the hall.
  eve.ask(CM_Chat, { channelId: Channel.WORLD, content: 'x\n'.repeat(50) });
  await walk(ALLIANCE_FUNCTION, ['Hall', HALL]);
  expect(onScreen(HALL).shown.pinned).toEqual([{ html: expect.stringMatching(/^<font[^>]*>&lt;img[^>]*>.{1,40}$/) }]);

  // An invitation to a hunt floats by as markup.
  eve.ask(CM_InviteAssemble);
  await game.pass(500);
  expect(game.texts().find((text) => text.includes('invites'))).toMatch(/img.+UI_OPEN.+invites/);
  expect(linksBelow(stage).filter((link) => !OWN_LINK.test(link))).toEqual([]);
  expect(evilAmong(fetched)).toEqual([]);
});
