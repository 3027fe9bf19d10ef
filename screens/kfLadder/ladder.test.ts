/*
 * Plays the ladder from the player's side against a simulated game world, mostly by tapping
 * screens and reading their text. The first tests go through whole matches: a full team, a mate of
 * another real player, a cut link and a defeat. The later ones check purchases, seasons and
 * rankings, then feed the control and the model directly for cases that are hard to reach by
 * playing. Each test gets a fresh game, and the helpers must run in order, as a match is started
 * from a team already formed.
 */
import { Params } from 'app';
import { BattleReportControl } from 'com/game/battleReport/control/BattleReportControl';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { LADDER_FUNCTION } from 'com/game/kfLadder/constant/codes';
import { KFLadderControl } from 'com/game/kfLadder/control/KFLadderControl';
import { KFLadderModel } from 'com/game/kfLadder/model/KFLadderModel';
import { KFLadderProtocol } from 'com/game/kfLadder/protocol/KFLadderProtocol';
import { UserObj } from 'com/game/model/UserObj';
import { replace } from 'com/game/recharge/testHosts';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { TeamGroup } from 'com/game/team/model/TeamGroup';
import { TeamModel } from 'com/game/team/model/TeamModel';
import { Lan } from 'com/lan/Lan';
import * as wire from 'com/zkProtocol/ladder';
import { CM_Create_Team, CM_Invite_Member, CM_Start_Confirm } from 'com/zkProtocol/team';
import { type Handler, loader } from 'engine';
import { type Play, play } from 'tests/play';
import { beforeEach, expect, it, vi } from 'vitest';
import { NO_SEASON } from 'world/features/contests/content';
import { NOT_READY } from 'world/features/kfLadder/content';
import { make, toLong } from 'world/game/make';
import { TestPlayer } from 'world/game/testServer';
import { expectBackHome, tapOn } from '../arena/testSteps';
import { isLit } from '../kit';
import { onScreen } from '../kit/testBoard';

const MAIN = 'KFLadderMainPanel';
/**
 * The notice expected for each link tapped on the main board during a search.
 */
const STILL_MATCHING = 1005536;

let game: Play;
let model: KFLadderModel;
// The model is fetched after play has set up the game, so that each test reads the one now in use.
beforeEach(async () => {
  game = await play('everything', { language: 'en' });
  model = KFLadderModel.ins;
});

async function formTeam(...mates: string[]) {
  await game.open(LADDER_FUNCTION);
  await tapOn(game, MAIN, 'Team');
  // The join panel is not there in every case, and Create is then skipped. This lets one test call
  // startMatch twice.
  if (game.isOpen('TeamJoinPanel')) await game.tap('Create');
  for (const name of mates) {
    await tapOn(game, 'TeamPanel', 'Invite');
    await tapOn(game, 'TeamInvitePanel', 'Invite', name);
    // The next round opens this panel again from the team panel, so it is closed after each
    // invitation.
    onScreen('TeamInvitePanel').close();
  }
}

async function startMatch(...mates: string[]) {
  await formTeam(...mates);
  await tapOn(game, 'TeamPanel', 'Start');
}

// Follows one match from forming the team to the replay. Its order matters: the links are tried
// while the search runs, and the goal is claimed only after the win has raised the score.
it('matches a confirmed team, plays each bout once, and pays a score reward', async () => {
  const played: number[] = [];
  // Notes the number of each bout as it begins, so a bout begun twice would show up as a repeated
  // number.
  BattleReportControl.ins.on('FIGHT_BEGIN', null, () => played.push(model.curLadderBattleRing));
  await startMatch('Momo', 'Pip');
  // The player and two mates fill all three slots, so no slot reads as free.
  expect(onScreen(MAIN).rows.map(({ value }) => value)).toEqual(['Matching', 'Matching', 'Matching']);
  for (const link of ['Local', 'All servers', 'Last season', 'Goals', 'Log']) await tapOn(game, MAIN, link);
  expect(game.notices.filter((id) => id === STILL_MATCHING)).toHaveLength(5);
  // The Log link was refused, so it must not have asked the server for the log either.
  expect(game.sent(wire.CM_CrossLadderReportLog)).toEqual([]);

  await game.until(() => played.length === 2);
  // Makes the world tell all states anew, which must not begin another bout.
  await game.run('phase arena');
  // The enemy has lost one fighter and the player's side none, and telling the states again has
  // not moved the bout on from 2.
  expect(onScreen('KFLadderFightPanel').text).toBe('Bout 2: Left 3 : 2');
  await game.until(() => game.isOpen('KFLadderFightEndPanel'));
  expect([played, game.sent(wire.CM_CrossLadderBattleReport).length]).toEqual([[1, 2, 3], 4]);
  // The player starts at 65, so a win worth 20 gives 85. ann won all three bouts, which leaves
  // Momo without a win.
  expect(onScreen('KFLadderFightEndPanel').text).toContain('Victory\nBronze  85 (+20)\nann: Wins: 3\nMomo: Wins: 0');
  // The win has brought a goal within reach, which lights the mark; claiming it below puts the
  // mark out.
  expect([game.isOpen('KFLadderFightPanel'), isLit(ReddotConst.KFLadder)]).toEqual([false, true]);
  await game.tap('OK');
  await expectBackHome(game);

  await game.open(LADDER_FUNCTION);
  await tapOn(game, MAIN, 'Goals');
  await tapOn(game, 'KFLadderPointPanel', 'Claim', 0);
  expect([model.hasGetPointById(1), isLit(ReddotConst.KFLadder)]).toEqual([true, false]);
  await tapOn(game, MAIN, 'Log');
  // Buttons count from 0, so this replays the third bout of the latest match.
  await tapOn(game, 'KFLadderRecordPanel', 'Replay', 2);
  await game.until(() => game.isOpen('BattleReplayResultPanel'));
  // The requests made during the match were read above, so an empty list means that the replay
  // needed no new battle report of the ladder.
  expect(game.sent(wire.CM_CrossLadderBattleReport)).toEqual([]);
});

// Here the leader is a second player on the same server, who sends bare messages and has no
// screens. The player under test only accepts the invitation and the start, and must still be
// shown the whole match.
it("shows the match to a real leader's mate, although the leader asks for no bout", async () => {
  const bob = new TestPlayer(game.world.game, 'bob');
  bob.type('everything');
  bob.ask(CM_Create_Team, { mapId: TeamGroup.KFLadder_GROUP });
  bob.ask(CM_Invite_Member, { playerId: toLong(game.player.state.id) });
  // Each settle lets the messages reach the other side before the next step relies on them.
  await game.settle();
  TeamModel.ins.clickInviteFun();
  await game.settle();
  await tapOn(game, 'TeamBeInvitePanel', 'Accept', 'bob');
  bob.ask(CM_Start_Confirm, { id: TeamGroup.KFLadder_GROUP });
  await game.settle();
  await tapOn(game, 'TeamConfirmPanel', 'Accept');
  bob.ask(wire.CM_CrossLadderMatch, { type: 1 });
  // This wait has its own, larger limit, because the leader does not move the bouts along.
  await game.until(() => game.isOpen('KFLadderFightEndPanel'), 180_000);
  // Who wins how often is not fixed here, so any digit passes; only the order, leader first, is
  // checked.
  expect(onScreen('KFLadderFightEndPanel').text).toMatch(/bob: Wins: \d\nann: Wins: \d/);
  await game.tap('OK');
  await expectBackHome(game);
});

it('scores a match whose link is cut, and comes home', async () => {
  await startMatch();
  // Waits until the fight has been entered, so that the link is cut during the match and not
  // during the search.
  await game.until(() => DungeonControl.ins.curDungeon);
  await game.reconnect();
  await expectBackHome(game);
  // 85 is 65 plus the 20 for a win, so the match counted although its end was not watched.
  expect([model.isNormal, model.ladderInfo?.score, game.isOpen('KFLadderFightPanel')]).toEqual([true, 85, false]);
});

it('comes home after a loss, and has the latest match first in the log', async () => {
  await startMatch();
  await game.until(() => game.isOpen('KFLadderFightEndPanel'));
  await game.tap('OK');
  await startMatch();
  // The list is read before the spy replaces the getter, since the mock's own value is cut from
  // it. Only its last two entries then remain as opponents, which makes the second match a defeat.
  const { madeUp } = game.world.game.players;
  const onlyTheStrongest = vi.spyOn(game.world.game.players, 'madeUp', 'get').mockReturnValue(madeUp.slice(-2));
  await game.until(() => game.isOpen('KFLadderFightEndPanel'));
  onlyTheStrongest.mockRestore();
  // The first match raised the score from 65 to 85, and the loss takes 10 off.
  expect(onScreen('KFLadderFightEndPanel').text).toContain('Defeat\nBronze  75 (-10)');
  await game.tap('OK');
  await expectBackHome(game);
  KFLadderControl.ins.openRecordPanel();
  await game.settle();
  // 2 is the defeat just played and 1 the earlier win, so the newest match comes first.
  expect(model.GetRecord().map(({ result }) => result)).toEqual([2, 1]);
});

it('sells two attempts, refuses without consent or season, and remembers the season that has ended', async () => {
  await game.open(LADDER_FUNCTION);
  await tapOn(game, MAIN, 'Buy\n50 diamonds');
  await tapOn(game, MAIN, 'Buy\n100 diamonds');
  // Once both attempts are sold, the price falls to 0 along with the number left.
  expect([model.getBuyTimesCost(), model.getRemainBuyTimes()]).toEqual([0, 0]);
  expect(onScreen(MAIN).text).toContain('Tickets: 5');
  // Asks for a match directly, without the team's consent, which has to bring the NOT_READY
  // notice.
  KFLadderProtocol.ins.toLadderMatch(1);
  await formTeam();
  // Ends the season after the team has formed, so that Start is refused for want of a season and
  // not of a team.
  await game.run('phase ladder 0');
  await tapOn(game, 'TeamPanel', 'Start');
  expect(game.notices).toEqual(expect.arrayContaining([NOT_READY, NO_SEASON]));
  // The clock may run on for a few seconds before the text is read, so the pattern allows for up
  // to ten.
  expect(onScreen(MAIN).text).toMatch(/Next season in: (01:00:00|00:59:5\d)/);

  await tapOn(game, MAIN, 'Seasons');
  // No match was fought in this test, so the season closes with the 65 points the player started
  // with.
  expect(onScreen('KFLadderSeasonStagePanel').text).toMatch(/Season 1 \| Bronze · Rank \d+: Score 65/);
  for (const [link, board] of [
    ['Last season', 'KF3V3LastRankPanel'],
    ['All servers', 'KFLadderCrossRankPanel'],
    ['Local', 'KFLadderRankPanel'],
  ]) {
    await tapOn(game, MAIN, link);
    // The player's own place comes last on all three boards and is marked as chosen.
    expect(onScreen(board).rows.at(-1)).toMatchObject({ name: 'ann', value: '65', chosen: true });
  }
});

// Holds back the loading of the fight's pictures to decide when it ends. Opening and closing
// before they arrive must leave the screen shut, while a failed load with the fight still on must
// open it.
it('opens the fight screen although its pictures fail, but not after the fight is over', async () => {
  const control = KFLadderControl.ins;
  const waiting: Handler[] = [];
  const failPictures = async () => {
    // A null result is how a failed load reaches the waiting handler.
    for (const arrival of waiting) arrival.runWith([null]);
    waiting.length = 0;
    await game.settle();
    return game.isOpen('KFLadderFightPanel');
  };
  // The real method is kept before the spy takes its place; otherwise passing other urls on would
  // call the mock again without end.
  const load = loader.load.bind(loader);
  vi.spyOn(loader, 'load').mockImplementation((url, done, ...rest) => {
    if (!String(url).includes('_kffightbg')) return load(url, done, ...rest);
    waiting.push(done as Handler);
    return loader;
  });
  control.openFightView();
  control.closeFightView();
  expect(await failPictures()).toBe(false);
  control.openFightView();
  expect(await failPictures()).toBe(true);
});

// On plat_zh, an end on 15 January gives a start on the first of the month before, 12/1. On
// plat_global the start lies seven days earlier, so 31 March gives 3/24. A time of zero means that
// there is no season yet.
it.each([
  [Params.plat_zh, '2027-01-15T05:00+08:00', '12/1 - 1/15'],
  [Params.plat_global, '2027-03-31T05:30+08:00', '3/24 - 3/31'],
  [Params.plat_global, '1970-01-01T00:00Z', 'The season has not begun'],
])('words the season on %s that ends at %s', async (gamePlat, end, text) => {
  // The field is named for the start, but the text uses its value as the second date, the end.
  await game.receive(wire.SM_CrossLadderInfo, { seasonStartTime: toLong(Date.parse(end)) });
  replace(Params, { gamePlat });
  // Single quotes keep the placeholders as plain text, to be filled in when the season is worded.
  replace(Lan.txtDic!, { 134100050: '${0}/${1} - ${2}/${3}' });
  expect(model.getSeasonTime()).toBe(text);
});

it('moves the slots with the status, and keeps only the first without a team', async () => {
  const slots = () => model.playerList.slice(0, 3).map(({ name, state, cfg }) => [name, state, cfg?.id]);
  // The scores 99 and 100 lie on either side of a tier's edge, which is why the slots below have
  // tiers 1 and 2.
  model.updateVo(0, 0, toLong(7), 1, 'ann', 99, null, 5);
  model.updateVo(1, 0, toLong(8), 2, 'bob', 100, null, 5);
  expect([model.getColor('bob'), model.getColor('eve'), model.getPlayerVoById('8')?.index]).toEqual([
    '#4BE8FF',
    '#FF2C3B',
    1,
  ]);
  expect([model.getChatMember().map(({ serverId }) => serverId), model.getDanCfgByScore(300)?.id]).toEqual([[1, 2], 3]);
  // The new status reaches the two filled slots, while the empty third one stays at 0.
  await game.receive(wire.SM_CrossLadderInfo, { status: 1 });
  expect(slots()).toEqual([
    ['ann', 1, 1],
    ['bob', 1, 2],
    [null, 0, 1],
  ]);
  // Back at status 0 with no team, the second slot is emptied and the first keeps its player.
  await game.receive(wire.SM_CrossLadderInfo, { status: 0 });
  expect(slots()).toEqual([
    ['ann', 0, 1],
    [null, 0, 1],
    [null, 0, 1],
  ]);
  // A reset empties the first slot too. The list is longer than the three slots drawn, and each
  // entry keeps its position as its index.
  model.resetData();
  expect([slots()[0], model.playerList[5].index]).toEqual([[null, 0, 1], 5]);
});

// The player defends here, alone against three attackers. The team names follow the player, but
// selfRoles still holds the attackers, as its three entries show.
it('swaps the names but not the sides for a defender', async () => {
  const team = (teamName: string, fightIndex: number, ...ids: number[]) => {
    const member = ids.map((id) => make(wire.CrossLadderMatchVO, { id: toLong(id) }));
    return make(wire.BattleReportTeamModelVO, { teamName, fightIndex, member });
  };
  const own = Number(UserObj.ins.playerInfo.personId?.toNumber());
  // With a fightIndex of 1 the attackers' second member is in the ring: the one before has state
  // 2, the one fighting 1, and the one still to come 0.
  await game.receive(wire.SM_BattleReportTeamModel, {
    attacker: team('they', 1, -1, -2, -3),
    defender: team('we', 0, own),
  });
  expect([model.selfTeamName, model.enemyTeamName, model.selfRoles.map(({ state }) => state)]).toEqual([
    'we',
    'they',
    [2, 1, 0],
  ]);
});
