import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { AllianceMobilizationControl } from 'com/game/allianceMobilization/control/AllianceMobilizationControl';
import { AllianceMobilizationCfgObj } from 'com/game/allianceMobilization/model/AllianceMobilizationCfgObj';
import { AllianceMobilizationModel } from 'com/game/allianceMobilization/model/AllianceMobilizationModel';
import { MOBILIZATION_FUNCTION, PERSONAL } from 'com/game/allianceMobilization/model/codes';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { CM_ExitAlliance } from 'com/zkProtocol/alliance';
import * as wire from 'com/zkProtocol/alliancemobilize';
import { BaseTaskVO } from 'com/zkProtocol/modeltask';
import { type Play, play } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { allianceOf } from 'world/features/alliance/alliances';
import { notices } from 'world/features/allianceMobilization/content';
import { sendInfo } from 'world/features/allianceMobilization/rally';
import rally from 'world/features/allianceMobilization/server';
import { count } from 'world/features/task/server';
import { MINUTE } from 'world/game/Clock';
import { make, toLong } from 'world/game/make';
import { TestPlayer } from 'world/game/testServer';
import { tapOn } from '../arena/testSteps';
import { isLit } from '../kit';
import { onScreen } from '../kit/testBoard';

const MAIN = 'AllianceMobilizationMainPanel';
const PUBLIC = 2;
/** The cards of the first slot of each kind. */
const [PUBLIC_CARD, PERSONAL_CARD] = [1, 3];
const { ALLIANCE_MOBILIZATION_TASK: TASK_DOT, ALLIANCE_MOBILIZATION_WARORDER: PASS_DOT } = ReddotConst;

async function atRally(): Promise<Play> {
  const game = await play('level 20', 'alliance', `event ${MOBILIZATION_FUNCTION}`, { language: 'en' });
  await game.open(MOBILIZATION_FUNCTION);
  return game;
}

async function finishTask(game: Play, row: number) {
  await tapOn(game, MAIN, 'Take', row);
  count(game.player, 'OPEN_BOX', 5);
  await game.settle();
  expect(isLit(TASK_DOT)).toBe(true);
}

it('asks for dates that the server has not told, and puts out the dot of the login', async () => {
  vi.spyOn(rally, 'tell').mockReturnValue();
  const game = await atRally();
  sendInfo(game.player, allianceOf(game.player)!);
  await game.settle();
  expect(onScreen(MAIN).text).toContain('Pass');
  expect(isLit(ReddotConst.ALLIANCE_MOBILIZATION_JOIN)).toBe(false);
});

it('swaps a personal task, scores it and a public one, and puts out every dot', async () => {
  const game = await atRally();
  const [{ taskId: before }] = AllianceMobilizationModel.ins.getMyTask();
  await tapOn(game, MAIN, 'Swap', PERSONAL_CARD);
  expect(AllianceMobilizationModel.ins.getMyTask()[0].taskId).not.toBe(before);
  for (const row of [PERSONAL_CARD, PUBLIC_CARD]) {
    await finishTask(game, row);
    await game.reload();
    await game.open(MOBILIZATION_FUNCTION);
    await tapOn(game, MAIN, 'Claim');
    expect(isLit(TASK_DOT)).toBe(false);
  }
  const model = AllianceMobilizationModel.ins;
  expect(model.getInfoVo()).toMatchObject({ allianceScore: 20, remainAcceptTimes: 1 });
  expect(isLit(PASS_DOT)).toBe(true);
  await tapOn(game, MAIN, 'One more, free');
  await tapOn(game, MAIN, 'Pass');
  expect(BadgeMgr.ins.getStateByBadgeName(BadgeEnum.AllianceMobilization)).toBe(true);
  await tapOn(game, MAIN, 'Claim', 0);
  expect(BadgeMgr.ins.getStateByBadgeName(BadgeEnum.AllianceMobilization)).toBe(false);
  await tapOn(game, MAIN, 'Alliances');
  await tapOn(game, MAIN, 'Players');
  expect([model.getAllianceRank(), model.getPlayerRankIndex()]).toEqual([1, 1]);
});

it.each<[string, number, (game: Play) => Promise<unknown>]>([
  [
    'given up',
    PERSONAL_CARD,
    (game) => game.receive(wire.SM_AllianceMobilizeGiveUpTask, { taskType: PERSONAL, taskId: 1 }),
  ],
  [
    'replaced',
    PERSONAL_CARD,
    (game) => game.receive(wire.SM_AllianceMobilizeRefreshTask, { taskType: PERSONAL, taskId: 1 }),
  ],
  [
    'over',
    PUBLIC_CARD,
    (game) =>
      game.receive(wire.SM_AllianceMobilizeFinishTask, {
        playerId: toLong(game.player.state.id),
        baseTaskVOList: [make(BaseTaskVO, { taskStatus: 3 })],
      }),
  ],
])('puts out the dot of a done task that is %s', async (_, row, remove) => {
  const game = await atRally();
  await finishTask(game, row);
  await game.receive(wire.SM_AllianceMobilizeAcceptTask, { taskType: PERSONAL, baseTaskVOList: [] });
  expect(AllianceMobilizationModel.ins.isAcceptingTask()).toBe(true);
  await remove(game);
  expect([isLit(TASK_DOT), AllianceMobilizationModel.ins.isAcceptingTask()]).toEqual([false, false]);
});

it('keeps the order of a list that is shown, and forgets tasks whose time is over', async () => {
  const game = await atRally();
  const model = AllianceMobilizationModel.ins;
  const bob = new TestPlayer(game.world.game, 'bob');
  for (const command of ['level 20', 'alliance']) bob.type(command);
  const shown = model.getTaskVo();
  await tapOn(game, MAIN, 'Take', PUBLIC_CARD);
  bob.ask(wire.CM_AllianceMobilizeAcceptTask, { taskType: PUBLIC, taskIndex: 1 });
  await game.settle();
  expect(onScreen(MAIN).text).toContain('Taken by bob');
  const appearTime = toLong(game.world.game.now + MINUTE);
  await game.receive(wire.SM_AllianceMobilizeRefreshTask, { taskType: PUBLIC, taskIndex: 0, taskId: 2, appearTime });

  const [own, later, ready, bobs] = model.getTaskVo().slice(2);
  const ordered = [...model.getMyTask(), own, ready, later, bobs];
  expect(model.getTaskVo2(shown)).toEqual(ordered);
  expect(model.getTaskVo2(ordered)).toEqual(ordered);
  await game.run('time +2h');
  expect([model.getTaskVo().length, model.isAcceptingTask()]).toEqual([4, false]);

  bob.ask(wire.CM_AllianceMobilizeAcceptTask, { taskType: PUBLIC, taskIndex: 1 });
  await game.settle();
  expect(onScreen(MAIN).text).toContain('Taken by bob');
  bob.ask(CM_ExitAlliance);
  await game.settle();
  expect(onScreen(MAIN).text).not.toContain('bob');
});

it('closes for who leaves the alliance, and says why it is closed in other weeks', async () => {
  const game = await atRally();
  game.world.game.answer(new CM_ExitAlliance(), game.player);
  await game.pass(500);
  expect([game.isOpen(MAIN), isLit(ReddotConst.ALLIANCE_MOBILIZATION)]).toEqual([false, false]);
  await game.run('time +7d');
  AllianceMobilizationControl.ins.openAllianceMobilizationPanel();
  await game.settle();
  expect([game.isOpen(MAIN), game.notices]).toEqual([false, [notices.notRunning]]);
});

it('reads levels and prices from the tables', async () => {
  await play();
  const cfg = AllianceMobilizationCfgObj.ins;
  expect([19, 39, 40, 99].map((score) => cfg.getWarorderAllianceLevelByScore(score, 1))).toEqual([0, 1, 2, 3]);
  expect([0, 2, 3].map((level) => cfg.getWarorderLevelScore(1, level))).toEqual([20, 60, 60]);
  expect([cfg.getMaxWarorderScore(9), cfg.getWarorderLevelScore(9, 0), cfg.isMaxWarorderLv(9, 1)]).toEqual([
    0,
    0,
    false,
  ]);
  expect([1, 2, 3].map((n) => cfg.getTaskBuyCostByTime(n))).toEqual([0, 20, -1]);
});
