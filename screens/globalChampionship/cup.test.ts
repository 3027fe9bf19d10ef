/*
 * Plays the championship against a simulated world and checks what the player sees: the caption on
 * the top button, fights, ranking, red dots and the shop warning. Two ways drive it: world
 * commands move the season on, and `game.receive` feeds in single server messages for states that
 * are hard to reach by playing. A fresh game starts before each test, and time passes only through
 * the game's own clock calls, so the order of steps within a test matters.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { CUP_FUNCTION } from 'com/game/globalChampionship/constants';
import { GlobalChampionShipControl } from 'com/game/globalChampionship/control/GlobalChampionShipControl';
import { GlobalChampionShipCfgObj } from 'com/game/globalChampionship/model/GlobalChampionShipCfgObj';
import { TopButton } from 'com/game/mainview/topbtn/TopButton';
import { otherPlayerInfoControl } from 'com/game/otherPlayerInfo/control/otherPlayerInfoControl';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import * as wire from 'com/zkProtocol/globalChampionship';
import { type Play, play } from 'tests/play';
import { quiet } from 'tests/tools/quiet';
import { beforeEach, expect, it, vi } from 'vitest';
import { FIGHT_MS } from 'world/features/globalChampionship/content';
import { make, toLong } from 'world/game/make';
import { expectBackHome, tapOn } from '../arena/testSteps';
import { isLit } from '../kit';
import { onScreen } from '../kit/testBoard';

const MAIN = 'GlobalChampionshipMainPanel';
const FIGHTS = 'GlobalChampionshipPanel';
const DETAILS = 'OtherPlayerInfoMainPanel';
const WARNING = 'GlobalChampionshipMallWarnPanel';
/**
 * Moves the cup on by one phase. One run takes the caption from the draw to the preparation, and
 * two more take it to the fights.
 */
const NEXT = 'phase cup 0';
const [FIGHTS_NOT_OVER, NO_REPORTS] = [2003247, 2003253];

let game: Play;
let cup: GlobalChampionShipControl;
beforeEach(async () => {
  game = await play('everything', 'event 31270', { language: 'en' });
  // Looked up after `play`, so that `cup` belongs to the game just started.
  cup = GlobalChampionShipControl.ins;
});

/** Gives what was last written on the top button. */
function watchButton() {
  // Spying on the prototype catches the call on whichever button instance makes it, and the real
  // method still runs.
  const written = vi.spyOn(TopButton.prototype, 'setLingBingTime');
  return async () => {
    await game.pass(1500);
    return written.mock.lastCall?.join(' ');
  };
}

it('runs through a season: countdowns, pairings, a replay, the ranking, one warning, and the end', async () => {
  const caption = watchButton();
  // The last digit is left open because some seconds have passed since the phase began.
  expect(await caption()).toMatch(/^The draw 23:59:5\d$/);
  await game.run(NEXT);
  expect(await caption()).toMatch(/^Get ready 23:59:5\d$/);
  await game.run(NEXT, NEXT);
  // The space is the one that `join` puts between caption and time, so the fights show a caption
  // with no countdown.
  expect(await caption()).toBe('Fighting ');

  await game.open(CUP_FUNCTION);
  await tapOn(game, MAIN, 'Fights');
  // Adds both sides of each score to get the number of decided fights per row: "2 : 1" gives 3.
  const counted = () =>
    onScreen(FIGHTS).rows.map(({ value }) => `${value}`.split(' : ').reduce((sum, n) => sum + +n, 0));
  // No fight is over yet, so asking for the reports gives a notice. After one fight's length
  // below, just the first row counts 1.
  cup.openChatReport();
  expect([counted(), game.notices.at(-1)]).toEqual([[0, 0, 0], NO_REPORTS]);
  await game.pass(FIGHT_MS);
  expect(counted()).toEqual([1, 0, 0]);
  await game.run(NEXT, NEXT, 'phase cup 5');
  expect([counted(), cup.model.getMyReports().length]).toEqual([[3, 3, 2], 5]);
  await tapOn(game, MAIN, 'Ranking');
  expect(game.notices.at(-1)).toBe(FIGHTS_NOT_OVER);
  await game.pass(6500);
  await tapOn(game, FIGHTS, 'Replay 3', 2);
  await game.until(() => game.isOpen('BattleReplayResultPanel'));
  await game.tap('OK');
  await expectBackHome(game);

  await game.open(CUP_FUNCTION);
  await tapOn(game, MAIN, 'Ranking');
  expect(onScreen('GlobalChampionshipRankPanel').rows.at(-1)).toMatchObject({
    name: 'ann',
    rank: cup.model.getMyRankValue(),
  });
  // Opening the ranking has sent no request for it, and the warning hasn't shown before the final
  // phase.
  expect([game.sent(wire.CM_WorldCupGameReqRank), game.isOpen(WARNING)]).toEqual([[], false]);
  await game.run('phase cup 5');
  expect([game.isOpen(WARNING), game.isOpen(MAIN)]).toEqual([true, true]);
  await game.pass(7000);
  // The warning takes the main screen with it when it goes. The reload below then checks that it
  // isn't shown a second time.
  expect([game.isOpen(WARNING), game.isOpen(MAIN)]).toEqual([false, false]);
  await game.reload();
  expect(game.opened).not.toContain(WARNING);
});

it('warns that the shop closes while it is still open', async () => {
  // The past time has to come first: after the run with +5 hours the warning would already be
  // open, and the check for -5 would fail. Five hours are 18,000,000 ms.
  for (const hours of [-5, 5]) {
    const disappearTime = toLong(game.world.game.now + hours * 3_600_000);
    await game.receive(wire.SM_WorldCupGameInfo, { disappearTime });
    expect(game.isOpen(WARNING)).toBe(hours > 0);
  }
});

it('lights the dots for who takes part until he has looked, and shows the group of a player', async () => {
  const dots = () =>
    [ReddotConst.GLOBAL_CHAMPION_PLAY, ReddotConst.GLOBAL_CHAMPION_TOWER, ReddotConst.GLOBAL_CHAMPION_SHOP].map(
      (path) => isLit(path),
    );
  expect(dots()).toEqual([false, false, false]);
  await game.run(NEXT);
  expect(dots()).toEqual([true, true, true]);
  await game.open(CUP_FUNCTION);
  // Each visit is meant to put out its own dot, so all three are needed before the main screen is
  // free of the dot sign.
  for (const label of ['Fights', 'Soul Tower', 'Shop']) await tapOn(game, MAIN, label);
  expect([dots(), onScreen(MAIN).text.includes('•')]).toEqual([[false, false, false], false]);
  await game.run('time +1d');
  expect(dots()).toEqual([true, true, true]);

  await tapOn(game, MAIN, onScreen(MAIN).rows[1].name);
  await game.tap('Go');
  expect(onScreen('GlobalChampionshipLookUpAlert').text).toContain('Group 1\nann');
  // The group window opens from the player's details, so it must lie on a higher layer or it would
  // be covered.
  expect(game.screen('GlobalChampionshipLookUpAlert').layerKind).toBeGreaterThan(game.screen(DETAILS).layerKind);
  // Closed first, so that the text read below comes from the newly opened details. These are the
  // player's own, which offer no Go.
  onScreen(DETAILS).close();
  otherPlayerInfoControl.ins.protocol.ReqPlayerInfo(toLong(game.player.state.id));
  await game.settle();
  expect(onScreen(DETAILS).text).not.toContain('Go');
});

it('keeps the caption when the fights follow the preparation at once', async () => {
  const caption = watchButton();
  await game.run(NEXT);
  await game.receive(wire.SM_WorldCupGameInfo, { status: 4 });
  // `caption` lets 1.5 seconds pass before it reads, which gives a countdown left over from the
  // preparation time to overwrite the text.
  expect(await caption()).toBe('Fighting ');
});

it('holds on to the own group only within its season, and answers without groups', async () => {
  const { model } = cup;
  const [a, b] = [toLong(1), toLong(2)];
  await game.run(NEXT);
  await game.receive(wire.SM_WorldCupGameInfo, { seasonIndex: 1, isGamer: true });
  expect(model.getBattleGroup()).toHaveLength(3);
  // Groups from season 1 must not survive into season 2, whether or not the player takes part. The
  // getters then answer with empty lists, 0 or false instead of failing.
  for (const isGamer of [true, false]) {
    await game.receive(wire.SM_WorldCupGameInfo, { seasonIndex: 2, isGamer, status: 9 });
    expect([model.getBattleGroup(), model.getBattleGroupByBothRoleId(a, b), model.getMyReports()]).toEqual([
      [],
      [],
      [],
    ]);
    expect([model.isPkEnd(), model.getMaxPkIndex(), model.getMyGroupIndex(), model.curState]).toEqual([false, 0, 0, 5]);
  }
});

it('counts ties and only fights that have ended, and tells the screens again after the last one', async () => {
  const [a, b] = [toLong(1), toLong(2)];
  const fight = (fields: Partial<wire.WorldCupGamePkVO>) =>
    make(wire.WorldCupGamePkVO, { redPlayerId: a, bluePlayerId: b, ...fields });
  // One tie, one win for b that ends a fight's length from now, and one win for a. The loop sends
  // the first two as fights and then all three, while the plans stay complete.
  const plans = [
    fight({ tie: true }),
    fight({ winPlayerId: b, endTime: toLong(game.world.game.now + FIGHT_MS) }),
    fight({ winPlayerId: a }),
  ];
  const told = vi.fn();
  cup.on('EVENT_GANME_INFO_CHANGE', null, told);
  for (const count of [2, 3]) {
    const group = make(wire.WorldCupGameGroupVO, { groupId: 4, plans, pkVOs: plans.slice(0, count) });
    await game.receive(wire.SM_WorldCupGameInfo, { myGroupId: 4, groupVOs: [group] });
  }
  // The count for the pair has just the tie while the second fight runs, whereas the score of a
  // already includes all three.
  expect(cup.model.getWinNumByDoublePlayerId(a, b)).toEqual([0, 0, 1]);
  expect(cup.model.getPlayerBattleScore(a)).toEqual({ winNum: 1, loseNum: 1, tieNum: 1 });
  await game.pass(FIGHT_MS);
  // Two calls for the two messages. The third has to come from the clock, within 2.5 seconds after
  // the last fight's end.
  expect(told).toHaveBeenCalledTimes(2);
  await game.pass(2500);
  expect(told).toHaveBeenCalledTimes(3);
});

it('gives later groups the last rewards, and none for a missing row', () => {
  const tables = GlobalChampionShipCfgObj.ins;
  expect([tables.getGoupRewardCfgResource(5, 0, '', 0, 2), tables.getLastRewardGroupByGroupId(9)]).toEqual([2, 9]);
  // Tests the upper edge: 100 still belongs to the range and 101 doesn't.
  expect([1, 100, 101].map(GlobalChampionShipControl.isHtServer)).toEqual([true, true, false]);
  const error = quiet();
  // Empties the table so that row 1 is missing. `quiet` returns the spy that the last line uses to
  // check that the message names both table and id.
  CfgManager.cfgObjList.set('WORLDCUPGAMEREWARDEFRESOURCE', {});
  expect(cup.model.getFirstRewardArr()).toEqual([]);
  expect(error).toHaveBeenCalledWith('WORLDCUPGAMEREWARDEFRESOURCE 缺少配置 id=1');
});
