import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { UserObj } from 'com/game/model/UserObj';
import { Sender } from 'com/zkProtocol/chat';
import { play } from 'tests/play';
import { beforeEach, expect, it } from 'vitest';
import { ticketId } from 'world/features/box/rules';
import { make, toLong } from 'world/game/make';
import { ChatReportVo } from './ChatReportVo';
import { ChatModel } from './model/ChatModel';
import { ChatUtil } from './model/ChatUtil';
import { Attachment } from './model/codes';
import { attachItem, attachText } from './testChat';

const { FACE, TEAM_APPLICATION } = Attachment;
const brief = (markup: string) =>
  markup.replace(/<clip skin="art\/res\/face\/(\d+)[^>]*clipY="(\d+)"[^>]*>/g, '($1×$2)');

beforeEach(async () => void (await play({ language: 'en' })));

it.each([
  ['a #05 b', 'a&nbsp;(05×5)&nbsp;b'],
  ['#29 #5 #28#28', '#29&nbsp;#5&nbsp;(28×2)(28×2)'],
  ["<font color='#05a0ff'>a b</font>", "<font color='#05a0ff'>a&nbsp;b</font>"],
  ['a> b', 'a>&nbsp;b'],
])('makes faces and hard spaces of %s, outside of tags only', (text, markup) => {
  expect(brief(ChatUtil.parse(text))).toBe(markup);
});

it.each([
  ['x] [smile] y', [attachText(FACE, '1')], 'x] (29×8) y'],
  ['x] [smile', [attachText(FACE, '1')], 'x] [smile'],
  ['[smile]', [attachText(FACE, '404'), attachText(TEAM_APPLICATION, '7')], '[smile]'],
])('puts a face from the table into %s', (text, infos, markup) => {
  expect(brief(ChatUtil.parseParams(text, infos))).toBe(markup);
});

it('links an item only where its name stands, and an application only when it is wanted', () => {
  const name = ChatUtil.replaceSpace(`[${BagCfgObj.ins.getItemById(ticketId)?.chinaname}]`);
  expect(ChatUtil.parseParams('none', [attachItem(ticketId, 5)])).toBe('none');
  expect(ChatModel.getLinkData('5')).toBeNull();
  expect(ChatUtil.parseParams(name, [attachItem(ticketId, 5)])).toContain(`href='{"LOOK_ITEM":"5"}'>${name}</span>`);
  expect(ChatModel.getLinkData('5')).toMatchObject({ itemModelId: ticketId });

  const application = [attachText(TEAM_APPLICATION, '7')];
  expect(ChatUtil.parseParams('go', application)).toMatch(/^go(&nbsp;){3}<span .*\{"APPLY_TEAM":"7"\}/);
  expect(ChatUtil.parseParams('go', application, 0, true, false)).toBe('go');
});

it('writes names: without the server, with it and unlinked, or as "Me"', () => {
  const sender = make(Sender, {
    id: toLong(7),
    nickName: 's1.x.Bob',
    plat: 'S1',
    orgPlat: 'S9',
    gmLevel: 1,
    fightScore: toLong(0),
  });
  const font = (name: string) => `<font color='#e4af0e' size='20'>${name}</font>`;
  expect(ChatUtil.parseSender(sender, false, true, 2, 'p"q')).toBe(
    `<a href='{"LOOK_PLAYER_MENU":"7","playerMemuState":"2","plat":"pq"}'>${font('GMBob')}</a>:`,
  );
  expect(ChatUtil.parseSender(sender, true)).toBe(`${font('GM[S1]Bob(from S9)')}:`);
  expect(ChatUtil.parseSender(make(Sender, { ...sender, id: UserObj.ins.playerInfo.personId! }))).toContain(font('Me'));
  expect(['s3.Max.', 'Max.', '...'].map(ChatUtil.replaceServer)).toEqual(['Max.', 'Max.', '...']);
  expect([2, 9].map(ChatUtil.getColorByFate)).toEqual(['#ffb35a', '#FFFFFF']);
});

it('packs a bout into one text, which a name cannot shift', () => {
  const bout = Object.assign(new ChatReportVo(), { atkName: 'a_b', defName: 'c', result: -1, senderPkIdx: 2 });
  const text = String(Object.assign(bout, { senderPerIdStr: '77', senderServerId: 3, senderPlat: 'p' }));
  expect(text).toBe('a＿b_c_-1_0_0_2_0_77_3_p');
  const unpacked = new ChatReportVo();
  unpacked.toProps(text);
  expect(unpacked).toEqual({ ...bout, atkName: 'a＿b', senderPkIdx: '2' });
});
