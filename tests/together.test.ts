/*
 * Plays one long story of two players in one world, from chat and gift to a team that starts
 * together, then checks markup, muting and a coloured notice. The helpers find things by walking
 * the visible nodes of the engine's stage inside the page. The later steps depend on their order:
 * readsMarkupAsText leaves bob in his alliance's screen, where mutes begins, and mutes leaves the
 * chat open for readsColouredNotice.
 */
import type { UIManager } from 'com/f1/ui/UIManager';
import { Channel } from 'com/game/chat/model/codes';
import type { DanMuControl } from 'com/game/danmu/DanMuControl';
import type { NoticeControl } from 'com/game/notice/control/NoticeControl';
import type { UIOperUtil } from 'com/utils/UIOperUtil';
import { CM_PrivateChat } from 'com/zkProtocol/chat';
import type * as Engine from 'engine';
import { expect, it } from 'vitest';
import { ALLIANCE_FUNCTION } from 'world/features/alliance/content';
import { sayInChat } from 'world/features/chat/server';
import { NOT_NOW, notify } from 'world/game/notices';
import { TestPlayer } from 'world/game/testServer';
import { type Holding, partOf } from './client';
import { type Visit, visit } from './visit';

declare const com: Holding<'f1.ui.UIManager', typeof UIManager> &
  Holding<'game.danmu.DanMuControl', typeof DanMuControl> &
  Holding<'game.notice.control.NoticeControl', typeof NoticeControl> &
  Holding<'utils.UIOperUtil', typeof UIOperUtil>;
declare const engine: typeof Engine;

const MAIL = 30036;
const patience = { timeout: 20_000 };
/**
 * Class names without their packages, as wordsIn expects them.
 */
const [STRIP, CHAT, BULLETS, HALL] = ['ChatItem', 'CommonChatPanel', 'DanMuItem', 'AllianceFuncPanel'];
/** The strip takes its next line by then. */
const STRIP_TURN_MS = 1100;

/** Taps a letter of the last link whose record holds that key. */
function tapLink({ client }: Visit, key: string) {
  return client.tap((wanted) => {
    // Lists a node before its children and leaves out everything below a hidden one. The helper is
    // repeated in several functions because they run in the page, where nothing of this module can
    // be reached.
    const shown = (node: any): any[] => (node.visible ? [node, ...node._children.flatMap(shown)] : []);
    return shown(engine.stage).findLast((node) => node.hitArea && node.parent.href?.includes(wanted));
  }, key);
}

/** Taps the first item of the uppermost screen. */
function tapItem({ client }: Visit) {
  return client.tap(() => {
    const shown = (node: any): any[] => (node.visible ? [node, ...node._children.flatMap(shown)] : []);
    // Later nodes are drawn over earlier ones, so the last open one is the uppermost screen.
    // Within it, the first node with curData is taken.
    return shown(shown(engine.stage).findLast((node) => node.isOpen)).find((node) => node.curData);
  });
}

function seesFaceMove({ client }: Visit) {
  return client.until(() => {
    const shown = (node: any): any[] => (node.visible ? [node, ...node._children.flatMap(shown)] : []);
    // An index above 0 shows that the animation has gone past its first picture, not just that the
    // face is there.
    return shown(engine.stage).some((node) => String(node.skin).includes('face/05') && node.index > 0);
  });
}

function openChat({ client }: Visit) {
  return client.tap(partOf, ['com.game.mainTop.view.ChatItem', 'btnChat']);
}

/** The words that the views of a class draw, with their colours and links. */
function wordsIn({ client }: Visit, view: string) {
  return client.page.evaluate((name) => {
    const shown = (node: any): any[] => (node.visible ? [node, ...node._children.flatMap(shown)] : []);
    // The dot before the name matters: without it, ChatItem would also match classes whose names
    // merely end that way.
    return shown(engine.stage)
      .filter((node) => engine.ClassUtils.nameOf(node)?.endsWith(`.${name}`))
      .flatMap(shown)
      .filter((node) => node.innerTEXT || node instanceof engine.Text)
      .map((node) => ({ text: node.innerTEXT ?? node.text, color: node.style?.color, link: node.href ?? '' }));
  }, view);
}

/**
 * Joins the pieces without a gap, so a text split over several nodes is still found, and turns
 * no-break spaces into plain ones to match the expected words.
 */
async function textIn(game: Visit, view: string) {
  return (await wordsIn(game, view))
    .map(({ text }) => text)
    .join('')
    .replaceAll('\u00a0', ' ');
}

async function reads(game: Visit, text: string, ...views: string[]) {
  for (const view of views) {
    await expect.poll(() => textIn(game, view), { ...patience, message: view }).toContain(text);
    // Checked once the text has arrived: the markup in a player's line must be drawn as words and
    // must not have become a link.
    expect((await wordsIn(game, view)).filter(({ link }) => link.includes('UI_OPEN'))).toEqual([]);
  }
}

/** Leaves the player in his alliance's screen. */
async function readsMarkupAsText(bob: Visit) {
  const name = '<img src=//evil/x>';
  const lines = ['a <b', '&lt;', "<a href='UI_OPEN:28' #05"];
  // The code of a face is drawn as a picture, so it is missing from the words: the third line is
  // expected as <a href='UI_OPEN:28'.
  const withoutFace = (line: string) => line.replace(' #05', '');
  const fetched: string[] = [];
  // Listens before eve says anything, so a picture that her name might make the page fetch is on
  // record for the check at the end.
  bob.client.page.on('request', (request) => fetched.push(request.url()));
  const eve = new TestPlayer(bob.world.game, 'eve');
  eve.player.state.name = name;
  eve.type('level 8');
  eve.type('alliance');

  await bob.client.page.evaluate(() => {
    com.game.danmu.DanMuControl.ins.isOpen = true;
  });
  await openChat(bob);
  await bob.tap('World', 'Private');
  for (const line of lines) {
    sayInChat(eve.player, Channel.WORLD, line);
    // Each line is awaited in all three views before the next is sent, as the strip moves on from
    // line to line.
    for (const text of [withoutFace(line), name]) await reads(bob, text, BULLETS, STRIP, CHAT);
  }
  await bob.tap('Private');
  // Waits until the lines of the world channel are gone. Otherwise the readings below could be met
  // by those instead of the private messages.
  await expect.poll(() => textIn(bob, CHAT), patience).not.toContain(name);
  for (const content of lines) eve.ask(CM_PrivateChat, { receiver: 'bob', content });
  for (const text of [...lines.map(withoutFace), name]) await reads(bob, text, CHAT);
  await bob.tap('World', 'Private');
  await bob.close();

  await bob.run('alliance');
  await bob.tap('Members');
  await reads(bob, name, HALL);
  expect(fetched.filter((address) => address.includes('evil'))).toEqual([]);
  eve.player.link = null;
}

async function mutes(bob: Visit, ann: Visit) {
  await bob.tap('Hall');
  // Shows first that ann's lines reach all three views, so that the absence of the later one can
  // be put down to the mute.
  sayInChat(ann.player, Channel.WORLD, 'heard');
  await reads(bob, 'heard', STRIP, HALL);
  await bob.close();
  await openChat(bob);
  await bob.tap('World', 'Private');
  await reads(bob, 'heard', CHAT);
  // The id in the key picks a link to ann, since eve's lines are in the same chat.
  await tapLink(bob, `"LOOK_PLAYER_MENU":"${ann.player.state.id}"`);
  await bob.tap('Mute');
  await bob.close();
  await bob.open(ALLIANCE_FUNCTION);
  await bob.sees('Hall');

  sayInChat(ann.player, Channel.WORLD, 'unheard');
  // What was sent after the line shows that it has come.
  notify(bob.player, NOT_NOW);
  await bob.sees('cannot be done');
  // Gives the strip time to take its next line. Without the wait, a line that did come might not
  // be shown yet and the check would pass too early.
  await bob.pass(STRIP_TURN_MS);
  for (const view of [STRIP, HALL]) expect(await textIn(bob, view)).not.toContain('unheard');
  await bob.close();
  await openChat(bob);
  // An older line of eve proves that the chat has filled before the missing one is looked for.
  await reads(bob, 'a <b', CHAT);
  expect(await textIn(bob, CHAT)).not.toContain('unheard');
}

/** The world's notices for the chat have no colour, so the page is handed the row of one that has. */
async function readsColouredNotice(bob: Visit) {
  const row = { channels: [18], value: "<font color='#05a0ff'>Rare</font>" };
  await bob.client.page.evaluate(
    (notice) => com.game.notice.control.NoticeControl.ins['showOnChannels'](0, notice),
    row,
  );
  // Unlike the words of players, this markup has to take effect: the colour arrives in the style,
  // and the tag itself isn't drawn.
  await expect.poll(() => wordsIn(bob, CHAT), patience).toContainEqual({ text: 'Rare', color: '#05a0ff', link: '' });
  expect(await textIn(bob, CHAT)).not.toContain('font');
}

// One test for the whole story, because each step needs what the earlier ones left behind. The
// limit is four minutes, as a single wait may already take 20 seconds.
it(
  'lets two players chat, give a gift, team up and start together; shows markup as text, and nothing of the muted',
  () =>
    visit({ language: 'en', commands: ['level 8'] }, async (ann) => {
      const bob = await ann.join('bob', 'level 8');

      await ann.tap('Tap to chat');
      await ann.tap('Faces, items');
      await ann.tap('Items');
      await tapItem(ann);
      await ann.type('[Hammer Ticket]', ' hi #05\n');
      // The #05 in ann's message has to reach bob as a moving face.
      await seesFaceMove(bob);
      await bob.tap('(All)');
      await tapLink(bob, 'LOOK_ITEM');
      await bob.sees('One knock, one chest!');
      await bob.tapAt(360, 1240);

      await tapLink(bob, 'LOOK_PLAYER_MENU');
      await bob.tap('Details');
      await bob.tap('Give');
      await bob.tap('Give one');
      await bob.close();
      await ann.close();
      await ann.open(MAIL);
      await ann.tap('Read', 'A gift');
      await ann.tap('Claim');
      await ann.sees('Rewards');
      // Waits for the rewards to disappear before going on to the mail's Delete.
      await expect.poll(() => ann.texts(), patience).not.toContain('Rewards');
      await ann.tap('Delete');
      await expect.poll(() => ann.texts(), patience).not.toContain('A gift');
      await ann.close();

      await ann.tap('(All)');
      await ann.tap('Team up');
      await ann.tap('Create');
      await ann.tap('Recruit');
      await tapLink(bob, 'APPLY_TEAM');
      await ann.close();
      await ann.tapSmallButton('B_TEAM_APPLY');
      await ann.tap('Accept');
      // Ann starts only after bob's page shows the team, so that he is in it by then.
      await expect.poll(() => bob.texts(), patience).toContain('Team');
      await ann.tapSmallButton('B_TEAM');
      await ann.tap('Start');
      await bob.tap('Accept');
      // Both pages have to open the panel, not just that of the player who tapped Start.
      for (const { client } of [ann, bob]) {
        await client.until(() => com.f1.ui.UIManager.ins.getModuleIsOpen('sub.kfLadder.view.KFLadderMainPanel'));
      }

      // Clears bob's page of the panels from the match, since the next step begins with the chat
      // button of the main view.
      await bob.client.page.evaluate(() => com.utils.UIOperUtil.closePanelByAll());
      await readsMarkupAsText(bob);
      await mutes(bob, ann);
      await readsColouredNotice(bob);
    }),
  240_000,
);
