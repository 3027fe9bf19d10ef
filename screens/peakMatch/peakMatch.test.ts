/*
 * Plays Peak Match through its real screens against a simulated game world, with a new game opened
 * at the main panel before each test. Most steps tap buttons and read the text on screen, while
 * some feed server messages in directly to reach states that play would not easily give. The
 * starting position carries through the expectations: own rank 30, energy 5, and a log that
 * already holds one defence.
 */
import { PeakMatchCfgObj } from 'ResourceSystem/data/PeakMatchCfgObj';
import { BEST_RANK_RECORD, PEAK_FUNCTION } from 'com/game/peakMatch/constant/codes';
import { PeakMatchControl } from 'com/game/peakMatch/control/PeakMatchControl';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { SM_CareerLoad } from 'com/zkProtocol/career';
import {
  CM_HeroGroupPanel,
  CM_HeroGroupRank,
  CrossHeroPlayerInfoVo,
  HeroChallengeLogVO,
  HeroGroupRobot,
  SM_HeroGroupLog,
  SM_HeroGroupPanel,
} from 'com/zkProtocol/herogroup';
import { type Play, play } from 'tests/play';
import { beforeEach, expect, test } from 'vitest';
import { make } from 'world/game/make';
import { expectBackHome, tapOn } from '../arena/testSteps';
import { isLit } from '../kit';
import { onScreen } from '../kit/testBoard';

const MAIN = 'PeakMatchMainPanel';
const END = 'PeakMatchFightEndPanel';
const RANKS_HAVE_CHANGED = 2005509;

const model = () => PeakMatchControl.ins.GetModel();
/**
 * Shows the ranks in screen order with the own row marked, so that one comparison covers order,
 * gaps and own place.
 */
const ranks = () => onScreen(MAIN).rows.map(({ rank, chosen }) => (chosen ? `me ${rank}` : rank));

let game: Play;

// The language is fixed to English because the tests find buttons and results by their English
// labels.
beforeEach(async () => {
  game = await play('everything', { language: 'en' });
  await game.open(PEAK_FUNCTION);
});

/**
 * Returns only when the end panel is open, so callers can read the outcome at once.
 */
async function fight(name: string) {
  await tapOn(game, MAIN, 'Challenge', name);
  await game.until(() => game.isOpen(END));
}

test('beating a higher place moves the own row up and lights a goal, which is claimed once', async () => {
  expect(ranks()).toEqual([1, 2, 3, 27, 28, 29, 'me 30']);
  expect([isLit(ReddotConst.PEAK_MATCH), model().GetNextAchieveRewardRank()]).toEqual([false, 29]);
  await fight('Robo-28');
  expect(onScreen(END).text).toContain('Victory\nAgainst Robo-28, rank 28');
  await tapOn(game, END, 'OK');
  // The winner takes the place of the loser: 30 becomes 28. The list then offers the three ranks
  // just above, 25 to 27, and the one below.
  expect(ranks()).toEqual([1, 2, 3, 25, 26, 27, 'me 28', 29]);
  // The newest entry comes first: the attack just made, then the defence that was there from the
  // start.
  expect(model().logs.map(({ isAttack }) => isAttack)).toEqual([true, false]);
  // Rank 28 satisfies the goal of 29, so the dot lights and the next goal becomes 15.
  expect([isLit(ReddotConst.PEAK_MATCH), model().GetNextAchieveRewardRank()]).toEqual([true, 15]);

  await tapOn(game, MAIN, 'Goals');
  await tapOn(game, 'PeakMatchAchiveRewardPanel', 'Claim');
  expect(onScreen('PeakMatchAchiveRewardPanel').text).not.toContain('[Claim]');
  expect(isLit(ReddotConst.PEAK_MATCH)).toBe(false);
  await expectBackHome(game);
});

test('the goals wait for a first rank, and light up when the server tells it last', async () => {
  const lastGoal = model().GetNextAchieveRewardRank();
  const seen = () => [isLit(ReddotConst.PEAK_MATCH), model().GetNextAchieveRewardRank()];
  // An absent record and a record of '0' both mean that no rank was reached yet. Taken as a
  // number, 0 would pass for better than any goal.
  for (const [records, expected] of [
    [[], [false, lastGoal]],
    [[[BEST_RANK_RECORD, '0']], [false, lastGoal]],
    [[[BEST_RANK_RECORD, String(lastGoal)]], [true, 15]],
  ] as const) {
    // The panel data comes first and the best rank last, so the dot has to follow the later
    // message too.
    await game.receive(SM_HeroGroupPanel);
    await game.receive(SM_CareerLoad, { careerMap: new Map(records) });
    expect(seen()).toEqual(expected);
  }
});

test('a loss leaves the ranks as they are', async () => {
  // Makes the invented opponents strong enough that the fight is surely lost. The attempt still
  // costs one energy, 5 to 4.
  for (const { state } of game.world.game.players.madeUp) state.growth.strength = 1000;
  await fight('Nova');
  expect(onScreen(END).text).toContain('Defeat');
  expect([model().myRank, model().energy]).toEqual([30, 4]);
  await expectBackHome(game);
});

test('a quick challenge is offered downwards only, and fails upwards; a new season starts from the bottom', async () => {
  expect(onScreen(MAIN).text).not.toContain('Quick');
  game.sent();
  // Sent past the screen, which offers no such button upwards. The refusal brings a notice and one
  // new request for the panel, and costs no energy.
  PeakMatchControl.ins.GetProtocol().ReqQuickChallenge(1, false);
  await game.settle();
  expect([game.notices.at(-1), game.sent(CM_HeroGroupPanel).length, model().energy]).toEqual([
    RANKS_HAVE_CHANGED,
    1,
    5,
  ]);

  // Winning puts the own row on 29 and Momo on 30, which makes the quick challenge available. Each
  // of the two fights costs one energy, so 5 ends as 3.
  await fight('Momo');
  await tapOn(game, END, 'OK');
  await tapOn(game, MAIN, 'Quick', 'Momo');
  expect(onScreen(END).text).toContain('Victory\nAgainst Momo, rank 30');
  expect(model().energy).toBe(3);

  await game.run('phase hero 0', 'phase hero 0');
  expect(ranks().at(-1)).toBe('me 30');
});

test('a cut link ends the fight, whose outcome stands', async () => {
  await tapOn(game, MAIN, 'Challenge', 'Momo');
  // The link is cut while the fight is running. The win still counts afterwards: rank 29, with one
  // energy spent.
  await game.reconnect();
  await game.pass(5000);
  expect([model().myRank, model().energy]).toEqual([29, 4]);
  await expectBackHome(game);
});

test('the ranking opens although it is shorter than the page', async () => {
  await tapOn(game, MAIN, 'Ranking');
  // The request asks for 50 places though only 30 exist; the panel must cope with the shorter
  // answer.
  expect(game.sent(CM_HeroGroupRank)).toMatchObject([{ begin: 1, end: 50 }]);
  expect(onScreen('PeakMatchRankPanel').rows).toHaveLength(30);
});

test('reading the log puts its dot out for good', async () => {
  expect(isLit(ReddotConst.PEAK_MATCH_DEFENSE_LOG)).toBe(true);
  await tapOn(game, MAIN, 'Log');
  onScreen('PeakMatchLogPanel').close();
  // Reconnecting shows that the read state outlasts the session and is not just held on screen.
  await game.reconnect();
  expect(isLit(ReddotConst.PEAK_MATCH_DEFENSE_LOG)).toBe(false);

  // The own attacks have pushed the old defences out.
  for (const isLater of [false, true]) {
    // The first round holds two attacks and no defence, so the dot stays dark. The second holds an
    // attack and a defence, which lights it.
    const challengeLogVOS = [true, !isLater].map((isAttack) => make(HeroChallengeLogVO, { isAttack }));
    await game.receive(SM_HeroGroupLog, { challengeLogVOS });
    expect(isLit(ReddotConst.PEAK_MATCH_DEFENSE_LOG)).toBe(isLater);
  }
});

test('the list takes a rank once, puts the unranked last, and bears a robot without rows', async () => {
  const robot = (roleName: string) =>
    make(CrossHeroPlayerInfoVo, { isNpc: true, robot: make(HeroGroupRobot, { roleName, objectId: -1 }) });
  // Rank 7 appears in both maps and the top entry wins, so 'twin' is dropped. Rank 99 has no robot
  // config, hence a score of 0. The own rank 0 means unranked and sorts last, not first.
  await game.receive(SM_HeroGroupPanel, {
    topPlayerVos: new Map([[7, robot('top')]]),
    challengePlayerVos: new Map([
      [99, robot('stray')],
      [7, robot('twin')],
    ]),
    myRank: 0,
  });
  expect(model().GetTargetList()).toMatchObject([
    { name: 'top', battleScore: PeakMatchCfgObj.ins.GetRobotCfg(7)?.power },
    { name: 'stray', battleScore: 0, roleSpineId: 0 },
    { name: game.player.state.name, rank: 0 },
  ]);
});

test('a reward may name a single rank', async () => {
  const tables = PeakMatchCfgObj.ins;
  // Takes the last row of two reward types and gives both a one-element rank list, where 25 has to
  // serve as both ends of the band.
  const [daily, goal] = [1, 3].map((type) => tables.GetRewardList(type).at(-1)!);
  daily.rank = goal.rank = [25];
  expect(model().GetNextAchieveRewardRank()).toBe(25);
  expect([24, 25, 26].map((rank) => tables.GetRewardCfgByRank(1, rank) === daily)).toEqual([false, true, false]);
  await tapOn(game, MAIN, 'Rewards');
  expect(onScreen('PeakMatchRankRewardPanel').rows.at(-1)?.name).toBe('Rank 25');
});
