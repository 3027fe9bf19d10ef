import { MapresourceCfgObj } from 'ResourceSystem/data/MapresourceCfgObj';
import { ArtifactProtocol } from 'com/game/Artifact/protocol/ArtifactProtocol';
import { AllianceMobilizationProtocol } from 'com/game/allianceMobilization/model/AllianceMobilizationProtocol';
import { Channel } from 'com/game/chat/model/codes';
import { FishingChampionshipsControl } from 'com/game/fishingChampionships/control/FishingChampionshipsControl';
import { LotteryProtocol } from 'com/game/lottery/protocol/LotteryProtocol';
import { PersonBossControl } from 'com/game/PersonBoss/control/PersonBossControl';
import { RaceTowerModel } from 'com/game/raceTower/model/RaceTowerModel';
import { RuneControl } from 'com/game/rune/control/RuneControl';
import { SearchTreasureControl } from 'com/game/treasure/control/SearchTreasureControl';
import { CM_CrossLadderBuyTime } from 'com/zkProtocol/ladder';
import { SM_Notify_Message } from 'com/zkProtocol/notify';
import { MoveVO, SM_Move } from 'com/zkProtocol/visible';
import { type Play, play } from 'tests/play';
import { expect, it } from 'vitest';
import { sayInChat } from 'world/features/chat/server';
import { make } from 'world/game/make';
import { NOT_NOW, toNotice } from 'world/game/notices';

const ELITE_DRAW = 30069;
const LADDER = 31209;
const FIRST_BOSS = 30029001;

/** Any screen may call these, as often as it likes. */
const doors: [request: string, ask: () => void][] = [
  ['CM_PersonalBossSweep', () => PersonBossControl.ins.openSweepPanel(MapresourceCfgObj.ins.getMapById(FIRST_BOSS))],
  ['CM_BuyRaceTowerSweepTime', () => RaceTowerModel.ins.onAddHandler(1)],
  ['CM_FishStart', () => FishingChampionshipsControl.ins.fight(1, false, new Map())],
  ['CM_TreasureEvaluationLottery', () => SearchTreasureControl.ins.reqSearchTreasure()],
  ['CM_LotteryDraw', () => LotteryProtocol.ins.sendCM_LotteryDraw(ELITE_DRAW, false)],
  ['CM_DrawArtifact', () => ArtifactProtocol.ins.Req_CM_DrawArtifact()],
  ['CM_TalentLottery', () => RuneControl.ins.sendTalentLottery()],
  ['CM_AllianceMobilizeBuyAcceptTimes', () => AllianceMobilizationProtocol.ins.buyTaskTime(1)],
];

it.each(doors)('%s goes out once until the answer has told the next price', async (request, ask) => {
  const game = await play('everything', 'alliance', 'event 31031', { language: 'en' });
  game.player.state.personalBoss.passed = FIRST_BOSS;
  await game.reload();
  game.world.game.trouble.delayMs = 500;
  for (let i = 0; i < 2; i++) {
    ask();
    await game.settle();
    if (game.texts().includes('OK')) await game.tap('OK');
  }
  expect(game.sent().filter((name) => name === request)).toHaveLength(1);
});

const LATE_MS = 2000;
const LONG_CUT_MS = 8000;

const endings: Record<string, (game: Play) => Promise<unknown>> = {
  'it is answered': async () => {},
  'it is refused': (game) => game.run('addItem 1 1000'),
  'its answer is lost': (game) => game.pass(5000),
  'the link is back': (game) => game.reconnect(),
};

it.each(Object.keys(endings))('takes one tap on a button until %s, then the next', async (ending) => {
  const game = await play('everything', { language: 'en' });
  const { trouble } = game.world.game;
  const buy = async () => {
    if (!game.isOpen('KFLadderMainPanel')) await game.open(LADDER);
    for (let taps = 0; taps < 2; taps++) await game.tap('Buy');
  };
  await game.open(LADDER);
  if (ending === 'it is refused') await game.run('addItem 1 -1000000');
  if (ending === 'the link is back') await game.cut();
  trouble.isSilent = ending === 'its answer is lost';
  trouble.delayMs = LATE_MS;
  await buy();
  await endings[ending](game);
  trouble.isSilent = false;
  await game.pass(2 * LATE_MS);
  await buy();
  expect(game.sent().filter((name) => name === 'CM_CrossLadderBuyTime')).toHaveLength(2);
});

it('asks once for what has waited for the link, though the server tells its state first', async () => {
  const game = await play('everything', { language: 'en' });
  const draw = async (afterMs: number) => {
    await game.pass(afterMs);
    LotteryProtocol.ins.sendCM_LotteryDraw(ELITE_DRAW, false);
  };
  const drawn = () => game.sent().filter((name) => name === 'CM_LotteryDraw').length;
  await game.cut();
  for (const afterMs of [0, LONG_CUT_MS]) await draw(afterMs);
  game.world.game.trouble.delayMs = LATE_MS;
  await game.reconnect();
  for (let taps = 0; taps < 8; taps++) await draw(LATE_MS / 5);
  expect(drawn()).toBe(1);
  await draw(LATE_MS);
  await game.settle();
  expect(drawn()).toBe(1);
});

it('asks once for what the server has done though its answer was lost, however long the link is away', async () => {
  const game = await play('everything', { language: 'en' });
  const draw = () => LotteryProtocol.ins.sendCM_LotteryDraw(ELITE_DRAW, false);
  game.world.game.trouble.delayMs = LATE_MS;
  draw();
  await game.pass(100);
  await game.cut();
  await game.pass(LONG_CUT_MS);
  draw();
  await game.reconnect();
  await game.pass(2 * LATE_MS);
  expect(game.sent().filter((name) => name === 'CM_LotteryDraw')).toHaveLength(1);
});

it('takes nothing for an answer that others say and do meanwhile', async () => {
  const game = await play('everything', { language: 'en' });
  const { players, trouble } = game.world.game;
  await game.open(LADDER);
  trouble.delayMs = 1000;
  sayInChat(players.madeUp[0], Channel.WORLD, 'Hi');
  game.player.send(SM_Move, { list: [make(MoveVO, {})] });
  game.player.send(SM_Notify_Message, { infos: Object.assign(toNotice(NOT_NOW), { systemNews: 1 }) });
  await game.pass(500);
  await game.tap('Buy');
  await game.pass(850);
  expect(game.notices).toEqual([NOT_NOW]);
  await game.tap('Buy');
  expect(game.sent(CM_CrossLadderBuyTime)).toHaveLength(1);
});
