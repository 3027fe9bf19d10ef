import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { AllianceControl } from 'com/game/alliance/control/AllianceControl';
import { AllianceModel } from 'com/game/alliance/model/AllianceModel';
import { AllianceDuelControl } from 'com/game/allianceDuel/control/AllianceDuelControl';
import { AllianceDuelConst as Const } from 'com/game/allianceDuel/model/AllianceDuelConst';
import { AllianceDuelModel } from 'com/game/allianceDuel/model/AllianceDuelModel';
import { ToolKit } from 'com/utils/ToolKit';
import { CM_BrawlingView, SM_BrawlingSingup, SM_BrawlingTime, SM_BrawlingView } from 'com/zkProtocol/alliancebrawling';
import { BrawlingAllianceVO } from 'com/zkProtocol/model';
import { type Play, play } from 'tests/play';
import { expect, it } from 'vitest';
import { SECOND } from 'world/game/Clock';
import { make, toLong } from 'world/game/make';
import { tapOn } from '../arena/testSteps';
import { onScreen } from '../kit/testBoard';

const FIGHTS = 'AllianceDuelPanel';

const atSignUp = () => play('everything', 'alliance', 'brawl', { language: 'en' });
const isRed = () => BadgeMgr.ins.getStateByBadgeName(BadgeEnum.ALLIANCE_DUEL);
const panel = () => AllianceDuelControl.ins.getCurStatePanelName().split('.').at(-1) as string;

async function enter(game: Play) {
  AllianceControl.ins.openActListPanel();
  await game.settle();
  await tapOn(game, 'AllianceActListPanel', 'Go', 'Alliance Duel');
}

it('signs up, fights in both windows, and starts anew', async () => {
  const game = await atSignUp();
  const model = AllianceDuelModel.ins;
  expect(isRed()).toBe(true);
  await enter(game);
  await game.tap('Sign up');
  expect(isRed()).toBe(false);

  for (const _ of ['first window', 'second window']) {
    await game.run('time +4m');
    expect([panel(), isRed(), model.selfRemainFightTimes]).toEqual([FIGHTS, true, 3]);
    await enter(game);
    for (const place of [0, 1, 3]) {
      const rival = model.otherDuelInfo?.members[place].name;
      await game.tap('Fight', rival);
      expect(onScreen('ADuelFightResult').text).toContain('Victory');
      await game.tap('OK');
    }
    expect([isRed(), model.getScore(toLong(game.player.state.id))]).toEqual([false, 3 + 2 + 1]);
    await game.run('time +2m');
    expect([panel(), model.curState]).toEqual(['ADuelShowPanel', Const.STATE_END_SHOW]);
  }
  await game.run('time +4m');
  expect([model.curState, model.isAlreadySignUp, isRed()]).toEqual([Const.STATE_SIGN_UP, false, true]);
});

it('follows a schedule by itself, and asks for a pairing that it lacks', async () => {
  const game = await play('level 5');
  const model = AllianceDuelModel.ins;
  const times = [
    'signUpBegin',
    'signUpEnd',
    'fightFirst',
    'fightEndFirst',
    'upLoadSecond',
    'fightSecond',
    'fightEndSecond',
    'end',
  ];
  const schedule = times.map((time, i) => [time, toLong(game.world.game.now + (5 + 10 * i) * SECOND)]);
  await game.receive(SM_BrawlingTime, Object.fromEntries(schedule));
  const seen = [model.curState];
  for (const _ of times) {
    await game.pass(10 * SECOND);
    seen.push(model.curState);
  }
  expect(seen).toEqual([10, 1, 2, 3, 4, 2, 3, 4, 11]);
  expect(game.sent(CM_BrawlingView)).toHaveLength(1);
});

it('leaves a phase that ends at the moment in which the schedule comes', async () => {
  const game = await play('level 5');
  while (ToolKit.getServerTimeMS() % SECOND > 0) await game.pass(20);
  const now = ToolKit.getServerTimeMS();
  await game.receive(SM_BrawlingTime, {
    signUpBegin: toLong(now - SECOND),
    signUpEnd: toLong(now),
    fightFirst: toLong(now + 60 * SECOND),
  });
  expect(AllianceDuelModel.ins.curState).toBe(Const.STATE_SIGN_UP);
  await game.pass(5 * SECOND);
  expect(AllianceDuelModel.ins.curState).toBe(Const.STATE_MATCH);
});

it('knows its own side without the main record, and a bye', async () => {
  const game = await atSignUp();
  const model = AllianceDuelModel.ins;
  await game.run('time +4m');
  await game.receive(SM_BrawlingSingup, { singup: true });
  AllianceModel.ins.allianceMainInfo = null;
  const own = make(BrawlingAllianceVO, { allianceId: toLong(AllianceModel.ins.allianceId), name: 'own', status: 1 });
  const other = make(BrawlingAllianceVO, { allianceId: toLong(99), name: 'other' });
  for (const [allianceLeft, allianceRight] of [
    [own, other],
    [other, own],
  ]) {
    await game.receive(SM_BrawlingView, { allianceLeft, allianceRight });
    expect([model.selfDuelInfo?.name, model.otherDuelInfo?.name, panel()]).toEqual(['own', 'other', FIGHTS]);
  }
  await game.receive(SM_BrawlingView, { allianceLeft: own });
  expect([model.isBye, panel(), isRed()]).toEqual([true, 'ADuelShowPanel', false]);
});
