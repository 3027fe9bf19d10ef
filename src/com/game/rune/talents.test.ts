import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { tapOn } from 'com/game/guard/testGuards';
import { SM_TalentBattleOn, SM_TalentInfoUpdate, TalentVO } from 'com/zkProtocol/talent';
import { LocalStorage } from 'engine';
import { onScreen } from 'screens/kit/testBoard';
import { type Play, play } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { countOf } from 'world/features/bag/server';
import {
  INSIGHT,
  marks,
  TALENT_DRAW,
  TALENT_TICKET,
  TALENTS,
  TOO_FEW_MARKS,
  talents,
} from 'world/features/talents/content';
import { newTalent } from 'world/features/talents/server';
import { make } from 'world/game/make';
import { RuneControl } from './control/RuneControl';
import { RuneModel } from './model/RuneModel';

const [FIRE, THUNDER, ICE, LIFE] = talents.map(({ id }) => id);
const DETAILS = 'DivinePowerDetailsPanel';

/** Gives the player just these talents, of which the first fights. */
async function own(game: Play, ...owned: (Partial<ReturnType<typeof newTalent>> & { id: number })[]) {
  game.player.state.talents.owned = owned.map((talent) => ({ ...newTalent(talent.id), ...talent }));
  game.player.state.talents.fighters = { 1: owned[0].id };
  await game.run('time +1m');
}

async function isLit(game: Play, badge: number) {
  await game.pass(2000);
  return BadgeMgr.ins.getStateByBadgeName(badge);
}

it('levels, breaks and marks a drawn talent, and gives all back at a reset', async () => {
  const game = await play('everything', { language: 'en', random: () => 0 });
  await game.open(TALENT_DRAW);
  const draw = onScreen('DivinePowerGetPanel');
  expect(draw.text).toContain('What you draw appears here');
  await game.tap('Free');
  await game.tap('Draw 1');
  expect(draw.rows.map(({ note }) => note)).toEqual(['10 pieces', 'A new talent!']);
  draw.close();

  await game.open(TALENTS);
  const held = () => [INSIGHT, marks[2].id].map((id) => countOf(game.player, id));
  const before = held();
  await game.tap('Train');
  for (const label of ['Level up', 'Break', 'Insert']) await tapOn(game, DETAILS, label);
  await game.reload();
  const talent = RuneModel.ins.getTalentVoTypeAndId(1, FIRE);
  expect(talent).toMatchObject({ level: 2, breakLv: 1, pieceNum: 0 });
  expect(talent?.talentMarks.get(1)?.itemModelId).toBe(marks[2].id);
  expect(held()).toEqual([before[0] - 2, before[1] - 1]);
  RuneControl.ins.sendTalentReset(FIRE, 1);
  await game.settle();
  expect(held()).toEqual(before);
});

it('sends another talent into battle, and takes a mark off', async () => {
  const game = await play('everything', { language: 'en' });
  await own(game, { id: FIRE }, { id: THUNDER, level: 2, marks: { 1: marks[0].id } });
  const spare = countOf(game.player, marks[0].id);
  await game.open(TALENTS);
  await tapOn(game, 'RunePanel', 'Train', 1);
  for (const label of ['Use', 'Take off']) await tapOn(game, DETAILS, label);
  expect(RuneModel.ins.battleTalentInfos?.get(1)).toBe(THUNDER);
  expect(onScreen(DETAILS).text).toMatch(/In use[^]*\[Insert\][^]*\(Use\)/);
  expect(countOf(game.player, marks[0].id)).toBe(spare + 1);
});

it('lights the dots of a type only for what can be done', async () => {
  const game = await play('everything');
  const model = RuneModel.ins;
  const dots = async (...owned: Parameters<typeof own>[1][]) => {
    await own(game, ...owned);
    const lit = {
      level: model.checkTalentUpLvRed(),
      break: model.checkTalentUpStepRed(),
      mark: model.checkMarkIsCanUse(),
    };
    return Object.entries(lit).flatMap(([name, isLit]) => (isLit ? name : []));
  };
  const marked = { 1: marks[0].id };
  expect(await dots({ id: FIRE, pieceNum: 9 })).toEqual(['level']);
  expect(await dots({ id: FIRE, level: 3, pieceNum: 10 })).toEqual(['break', 'mark']);
  expect(await dots({ id: FIRE, level: 3, breakLv: 1, marks: marked })).toEqual(['level']);
  expect(await dots({ id: FIRE, level: 5, breakLv: 3, pieceNum: 99, marks: marked })).toEqual(['mark']);
  expect(await dots({ id: THUNDER, level: 5, marks: marked }, { id: FIRE, level: 2, pieceNum: 10 })).toEqual(['break']);
  expect([FIRE, THUNDER].map((id) => model.checkTalentOneUpStepRed(1, id))).toEqual([true, false]);
  await game.run(`addItem ${INSIGHT} -9999`, ...marks.slice(0, 3).map(({ id }) => `addItem ${id} -99`));
  expect(await dots({ id: THUNDER, level: 2 })).toEqual([]);
});

it('raises a collection as far as all its members are broken, and lists what can rise first', async () => {
  const game = await play('everything');
  const model = RuneModel.ins;
  await own(game, { id: FIRE, breakLv: 3 }, { id: ICE, breakLv: 2 }, { id: LIFE, pieceNum: 35 });
  const list = () => model.talentCollectSortList.map(({ state, res }) => `${res.id % 10}:${state}`).join(' ');
  expect(list()).toBe('1:3 2:3');
  RuneControl.ins.sendTalentOnekeyBreakthrough();
  expect(await isLit(game, BadgeEnum.TALENT_COLLECT)).toBe(true);
  expect(list()).toBe('2:0 1:3');
  for (const expected of ['2:1 1:3', '2:2 1:3']) {
    RuneControl.ins.sendTalentCollectLevelUp(model.talentCollectSortList[0].res.id);
    await game.settle();
    expect(list()).toBe(expected);
  }
  expect(await isLit(game, BadgeEnum.TALENT_COLLECT)).toBe(false);
});

it('shows an open collection as raised though the answer was lost with the link', async () => {
  const game = await play('everything', { language: 'en' });
  await own(game, { id: ICE, breakLv: 1 }, { id: LIFE, breakLv: 1 });
  await game.open(TALENTS);
  await tapOn(game, 'RunePanel', 'Sets');
  const name = () => onScreen('DivinePowerSuitPanel').rows[0].name;
  const before = name();
  game.world.game.trouble.delayMs = 1000;
  await tapOn(game, 'DivinePowerSuitPanel', 'Raise');
  game.world.game.trouble.delayMs = 0;
  await game.reconnect();
  expect([before, name()]).toEqual(['Tundra Lv.0 (2/2)', 'Tundra Lv.1 (2/2)']);
});

it('puts out the dots of the free draw and the video until the next day', async () => {
  const game = await play('everything', { language: 'en' });
  const model = RuneModel.ins;
  const dots = () => [model.checkGetTalentRed(), model.checkTalentVideoRed()];
  await game.run(`addItem ${TALENT_TICKET} -9999`);
  expect(dots()).toEqual([true, true]);
  RuneControl.ins.sendTalentLottery();
  await game.settle();
  expect(dots()).toEqual([false, true]);
  expect(model.getTodayZero()).toBe(Date.parse('2026-06-10T00:00+08:00'));
  await game.open(TALENT_DRAW);
  expect(dots()).toEqual([false, false]);
  await game.run(`addItem ${TALENT_TICKET} 1`);
  const news = vi.fn();
  model.on('UP_TALENT_VIDEO_INFO', null, news);
  await game.open(TALENT_DRAW);
  expect(news).toHaveBeenCalledOnce();
  await game.run(`addItem ${TALENT_TICKET} -1`, 'time +13h');
  expect(dots()).toEqual([true, true]);
});

it('merges updates in place, flags only new talents, and takes a fighter before the first list', async () => {
  const game = await play();
  const model = RuneModel.ins;
  await game.receive(SM_TalentBattleOn, { type: 1, battleTalentId: FIRE });
  expect(model.battleTalentInfos).toEqual(new Map([[1, FIRE]]));
  const update = (level: number, ...ids: number[]) =>
    game.receive(SM_TalentInfoUpdate, { type2Talent: new Map([[1, ids.map((id) => make(TalentVO, { id, level }))]]) });
  await update(1, FIRE);
  LocalStorage.setItemBoolean(`new_talentVo_${FIRE}`, false);
  await update(2, THUNDER, FIRE);
  expect(model.talentInfos.get(1)).toMatchObject([{ id: FIRE, level: 2 }, { id: THUNDER }]);
  expect([FIRE, THUNDER].map((id) => LocalStorage.getItemBoolean(`new_talentVo_${id}`))).toEqual([false, true]);
});

it('fuses three equal marks of the types asked for', async () => {
  const game = await play('level 15');
  RuneControl.ins.sendTalentMarkCompose([1]);
  await game.settle();
  RuneControl.ins.sendTalentMarkCompose([1]);
  await game.settle();
  expect(marks.map(({ id }) => countOf(game.player, id))).toEqual([0, 1, 0, 3, 0, 0]);
  expect(game.notices).toEqual([TOO_FEW_MARKS]);
});
