/*
 * Plays the normal and the hard road through the game's own panels and models, and checks what the
 * client sent, what the player's state holds and what is shown. The tests start from play, tap
 * buttons or deliver server messages, and then wait with until, settle or pass, because answers
 * come later than the tap. In an automatic run a win leads to the next fight; a loss, Stop or the
 * end of the road ends the run, but a cut link must not.
 */
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { SoulRoadCfgObj } from 'com/game/soulRoad/model/SoulRoadCfgObj';
import { SoulRoadModel } from 'com/game/soulRoad/model/SoulRoadModel';
import { VarrowRoadModel } from 'com/game/varrowRoad/model/VarrowRoadModel';
import { WildProtocol } from 'com/game/wild/protocol/WildProtocol';
import { WildRankModel } from 'com/game/wildRank/model/WildRankModel';
import { CM_AreaBossFight, SM_AreaUnlockInfos } from 'com/zkProtocol/areaboss';
import { SM_EnterDungeon } from 'com/zkProtocol/dungeon';
import { finishFight, leaveResult } from 'screens/battle/testFights';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { quiet } from 'tests/tools/quiet';
import { expect, it, vi } from 'vitest';
import { ROAD_ENDS, ROAD_FUNCTION } from 'world/features/road/content';

/**
 * Builds the id of a place: chapter 4, place 2 gives 30012000 + 40 + 2 = 30012042. Chapters 1 to 3
 * are the normal road in these tests, and chapter 4 begins the hard one.
 */
const node = (chapter: number, place: number) => 30012000 + 10 * chapter + place;
const dots = () => ReddotControl.ins.GetValue('VarrowRoad');

it('fights map after map until a loss, opens the road again, and pays a chapter once', async () => {
  const game = await play('level 20', { language: 'en' });
  await game.open(ROAD_FUNCTION);
  await game.tap('Challenge');
  await game.tap('Auto');
  while ((await finishFight(game)) === 'won') {
    expect(onScreen('VarrowRoadDungeonPanel').text).toContain('[Stop]');
    // The win panel must close without a tap, since nobody closes it during an automatic run.
    await game.until(() => !game.isOpen('FightResultWinPanel'));
  }
  await leaveResult(game);
  const { passed } = game.player.state.road;
  expect(passed.slice(0, 3)).toEqual([node(1, 1), node(1, 2), node(1, 3)]);
  // A win adds a passed place and the final loss adds none, so four wins and a loss would make
  // five requests for four places.
  expect(game.sent(CM_AreaBossFight)).toHaveLength(passed.length + 1);
  expect([DungeonControl.ins.curDungeon, VarrowRoadModel.ins.isAuto, dots()]).toEqual([null, false, 1]);

  onScreen('SoulRoadPanel').tap('Claim');
  await game.settle();
  expect(dots()).toBe(0);
  WildProtocol.ins.chapterReward(30012001);
  await game.settle();
  expect(game.player.state.road.claimed).toEqual([30012001]);
});

it('stops from the bar, and by itself at the end of a road', async () => {
  const game = await play('everything', { language: 'en' });
  // Chapters 1 and 2 are passed in advance, which leaves only the three places of chapter 3 before
  // the end of the road.
  game.player.state.road.passed = [1, 2].flatMap((chapter) => [1, 2, 3].map((place) => node(chapter, place)));
  await game.reload();
  await game.open(ROAD_FUNCTION);
  await game.tap('Challenge');
  await game.tap('Auto');
  await game.tap('Stop');
  await finishFight(game);
  await leaveResult(game);
  expect(game.sent(CM_AreaBossFight)).toHaveLength(1);

  await game.tap('Challenge');
  await game.tap('Auto');
  await game.until(() => SoulRoadModel.ins.isFinished(1));
  await finishFight(game);
  await leaveResult(game);
  expect(onScreen('SoulRoadPanel').text).toContain('(All passed)');
  // Once the road is finished, even a chapter number beyond its last one counts as passed.
  expect(SoulRoadModel.ins.getChapStatus(1, 9)).toBe(3);
  WildProtocol.ins.startChallenge(node(3, 3));
  await game.settle();
  expect(game.notices).toContain(ROAD_ENDS);
});

it('fights the hard road from its tab, where a win closes by itself, and ranks the roads', async () => {
  const game = await play('everything', { language: 'en' });
  await game.open(ROAD_FUNCTION);
  await game.tap('Hard');
  await game.tap('Challenge');
  await game.tap('Fight');
  expect(DungeonControl.ins.curDungeonType).toBe(26);
  expect(await finishFight(game)).toBe('won');
  await game.until(() => game.isOpen('SoulRoadPanel'));
  expect(onScreen('SoulRoadPanel').text).toContain('Storm Peak 1-1 | Passed');
  // For display the hard road counts from 1 again, so chapter 4 of the ids reads as Chapter 1.
  expect(SoulRoadCfgObj.ins.getRankNameById(node(4, 2))).toBe('Chapter 1, 1-2');
  await game.tap('Ranking');
  expect(WildRankModel.ins.getRankAry()[0].value.toNumber()).toBe(node(3, 3));
});

it('keeps the win of a fight during which the link was cut, and leaves its dungeon', async () => {
  const game = await play('everything', { language: 'en' });
  await game.open(ROAD_FUNCTION);
  await game.tap('Challenge');
  await game.tap('Fight');
  await game.reconnect();
  expect(DungeonControl.ins.curDungeon).toBeNull();
  await game.open(ROAD_FUNCTION);
  expect(onScreen('SoulRoadPanel').text).toContain('Grassy Slope 1-1 | Passed');
});

/**
 * Raises the strength before the first fight, since the callers count on win after win. The extra
 * labels are tapped before Challenge, so 'Hard' picks that tab first. The returned road is the
 * live state, whose passed list grows while a test waits.
 */
async function startAuto(...taps: string[]) {
  const game = await play('everything', { language: 'en' });
  game.player.state.growth.strength = 1000;
  await game.open(ROAD_FUNCTION);
  for (const label of [...taps, 'Challenge', 'Auto']) await game.tap(label);
  return { game, road: game.player.state.road };
}

it.each(['in a fight', 'between two'])('goes on by itself after the link was cut %s', async (moment) => {
  const { game, road } = await startAuto('Hard');
  game.world.game.trouble.delayMs = 500;
  // For 'in a fight' the condition holds at once, so the link is cut during the fight that Auto
  // began. Otherwise this waits until no dungeon is open.
  await game.until(() => moment === 'in a fight' || !DungeonControl.ins.curDungeon);
  await game.reconnect();
  await game.until(() => road.passed.length === 3);
  expect(game.notices).toEqual([]);
});

it('goes on by itself after two cuts in a row, and asks for no place that is won already', async () => {
  const { game, road } = await startAuto();
  game.world.game.trouble.delayMs = 2000;
  await game.reconnect();
  await game.pass(2000);
  await game.cut();
  await game.pass(6000);
  await game.reconnect();
  await game.until(() => road.passed.length === 6);
  expect(game.notices).toEqual([]);
});

it('goes on and ends by itself where the server tells the new place before the fight', async () => {
  const game = await play('everything', { language: 'en' });
  const { road, growth } = game.player.state;
  growth.strength = 1000;
  const places = [1, 2, 3].flatMap((chapter) => [1, 2, 3].map((place) => node(chapter, place)));
  road.passed = places.slice(0, 7);
  await game.reload();
  // Taken before the spy is set, this still reaches the real method. Calling game.player.send
  // inside the mock would call the mock again without end.
  const send = game.player.send.bind(game.player);
  vi.spyOn(game.player, 'send').mockImplementation((Message, fields) => {
    // Counts the place being entered as passed already: with 7 passed the list holds 8 ids, with 8
    // it holds all 9. The usual unlock messages are held back below, so this early one is all the
    // client gets.
    const passMapIds = places.slice(0, road.passed.length + 1);
    if (Message === SM_EnterDungeon) send(SM_AreaUnlockInfos, { type: 1, currMapId: places[8], passMapIds });
    if (Message !== SM_AreaUnlockInfos) send(Message, fields);
  });
  await game.open(ROAD_FUNCTION);
  for (const label of ['Challenge', 'Auto']) await game.tap(label);
  await game.until(() => road.passed.length === 9 && !DungeonControl.ins.curDungeon);
  expect([game.sent(CM_AreaBossFight).length, VarrowRoadModel.ins.isAuto, game.notices]).toEqual([2, false, []]);
});

it('waits after a break until the server tells the new place, but no longer once the player has opened the road', async () => {
  const { game, road } = await startAuto('Hard');
  // Breaks the link, then names a place to the client that is still the old one; for three seconds
  // no fight may be asked for. The first call empties the record of sent messages, so earlier
  // requests do not count.
  const breakIn = async (currMapId: number) => {
    game.sent();
    await game.reconnect();
    await game.receive(SM_AreaUnlockInfos, { type: 2, currMapId });
    await game.pass(3000);
    expect(game.sent(CM_AreaBossFight)).toEqual([]);
  };
  await breakIn(node(4, 1));
  await game.receive(SM_AreaUnlockInfos, { type: 2, currMapId: node(4, 2) });
  await game.until(() => DungeonControl.ins.curDungeon);
  await breakIn(node(4, 2));
  await game.open(ROAD_FUNCTION);
  await game.pass(6000);
  // Both fights are won, but the last place the client heard of is 4-2. Opening the road ends the
  // wait, so no request follows.
  expect([game.sent(CM_AreaBossFight), road.passed.length, game.notices]).toEqual([[], 2, []]);
});

it('shows chapters up to the next one, and drops the rewards of the other road', async () => {
  const game = await play('level 2');
  const road = SoulRoadModel.ins;
  const chapters = () => road.getChapters().map(({ chapter }) => chapter);
  road.isNormal = true;
  expect([chapters(), road.getCurrentChapData(), road.getChapStatus(1, 1)]).toEqual([[], undefined, 0]);
  // This is the reward of chapter 4, which lies on the hard road: it adds no dot when it comes
  // with type 1, and one dot with type 2.
  const chapterRewardMap = new Map([[30012004, 1]]);
  await game.receive(SM_AreaUnlockInfos, { type: 1, currMapId: node(1, 2), chapterRewardMap });
  expect([chapters(), dots()]).toEqual([[1, 2], 0]);
  await game.receive(SM_AreaUnlockInfos, { type: 1, currMapId: node(2, 1) });
  expect([1, 2, 3].map((chapter) => road.getChapStatus(1, chapter))).toEqual([3, 1, 0]);
  await game.receive(SM_AreaUnlockInfos, { type: 2, currMapId: node(4, 1), chapterRewardMap });
  road.isNormal = false;
  expect([chapters(), road.getCurrentChapData()?.id, dots()]).toEqual([[3, 4], 4, 1]);
});

it('hides other checkpoints but for their bosses, and places the titles of boxed nodes', async () => {
  const game = await play('level 3');
  quiet('warn');
  const table = SoulRoadCfgObj.ins;
  const nodes = table.getDataByChapId2(1);
  const box = { uvs: 2, matterPos: [0, 0], rectPos: [101, 60] };
  // The rows share the two arrays of box, so placing the titles must give each row a new
  // matterPos. Writing into the shared array would leave three equal results below.
  for (const [i, row] of nodes.entries()) Object.assign(row, box, { checkpoint: i + 1 });
  await game.settle();
  SoulRoadModel.ins.isNormal = true;
  expect(table.getDataByChapId(1).map(({ matter }) => matter)).toEqual(['1-1', '1-3']);
  table.gmChangeAllMatterBox();
  expect(nodes.map(({ matterPos }) => matterPos.join())).toEqual(['5,35', '31,5', '61,35']);
});
