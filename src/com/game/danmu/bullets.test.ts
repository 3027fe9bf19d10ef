import { DanMuCtrl } from 'com/game/chat/control/DanMuCtrl';
import { Attachment, Channel } from 'com/game/chat/model/codes';
import { attachText, said } from 'com/game/chat/testChat';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { ForestBossControl } from 'com/game/forestBoss/control/ForestBossControl';
import { ForestBossModel } from 'com/game/forestBoss/model/ForestBossModel';
import { SM_Chat } from 'com/zkProtocol/chat';
import { Rectangle, stage } from 'engine';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { DanMuControl } from './DanMuControl';

const flying = () => DanMuControl.ins.playingList;

it('flies the lines of its channel lane by lane, and uses the items again', async () => {
  const game = await play();
  await game.receive(SM_Chat, said('switched off', { channel: Channel.FIELD }));
  Object.assign(DanMuControl.ins, { isOpen: true, checkPlayChannel: Channel.FIELD });
  await game.receive(SM_Chat, said('another channel'));
  for (const faceId of ['', '', '1', '404', '', '']) {
    const infos = faceId ? [attachText(Attachment.FACE, faceId)] : [];
    await game.receive(SM_Chat, said('[hi]', { channel: Channel.FIELD, infos }));
  }
  expect(flying().map(({ y }) => FrameworkGlobal.viewHeight / 2 - y)).toEqual([200, 245, 350, 335, 380, 200]);
  expect([flying()[2].height, flying()[2].cacheAs, flying()[3].cacheAs]).toEqual([84, 'none', 'bitmap']);

  const items = [...flying()];
  await game.pass(8100);
  expect([flying(), items.filter(({ parent }) => parent)]).toEqual([[], []]);
  await game.receive(SM_Chat, said('again', { channel: Channel.FIELD }));
  expect(items).toContain(flying()[0]);
  DanMuCtrl.ins.clearAll();
  expect(flying()).toEqual([]);
});

it('flies before a field boss only what is said in its room and line', async () => {
  const game = await play();
  ForestBossControl.ins.curCfg = { id: 3 } as never;
  ForestBossModel.ins.curLineId = 2;
  DanMuControl.ins.isOpen = true;
  for (const place of ['3_1', '4_2', '3_2']) {
    await game.receive(SM_Chat, said(place, { infos: [attachText(Attachment.FIELD_LINE, place)] }));
  }
  expect(flying().map(({ label }) => label.innerHTML.slice(-3))).toEqual(['3_2']);
});

it('gives free texts each lane once in a round, never one twice in a row, unless it is the only one', async () => {
  await play();
  const lanesOf = (key: string, count: number) => {
    DanMuCtrl.ins.clearAll();
    for (let i = 0; i < count; i++) DanMuCtrl.ins.playTextRandom(key, 'hi', stage);
    return flying().map(({ y }) => y);
  };
  const lanes = lanesOf('NEW_YEAR_2022_DAN_MU', 180);
  for (let i = 0; i < lanes.length; i += 6) expect(new Set(lanes.slice(i, i + 6)).size).toBe(6);
  expect(lanes.filter((lane, i) => lane === lanes[i - 1])).toEqual([]);
  DanMuCtrl.ins.initRandomDanMuVo('narrow', new Rectangle(0, 0, 100, 40), 1, [7]);
  expect(lanesOf('narrow', 3)).toEqual([7, 7, 7]);
});
