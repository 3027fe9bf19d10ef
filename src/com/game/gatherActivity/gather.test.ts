/*
 * Plays the social hub through its screens and checks the two models behind them. The first test
 * follows a draw, a claim and a change of day; the later ones cover the ways out of the hub, the
 * filtering of its lists, and the models' answers while they hold no packet.
 */
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { long } from 'com/common/connect/utils/long';
import { DOT_MS } from 'com/game/activity/testEvents';
import { MassTeamMemberVO } from 'com/zkProtocol/masswelfare';
import { PopUpMessageVo } from 'com/zkProtocol/player';
import { SM_PopUpCPMessage } from 'com/zkProtocol/popup';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { make } from 'world/game/make';
import { GatherActivityModel } from './model/GatherActivityModel';
import { GatherOfflinePlayerModel } from './model/GatherOfflinePlayerModel';

const [HUB, WELFARE_DOT] = [31201, 2702];

it('draws once a day with each team and takes the join reward once', async () => {
  const game = await play('level 15', { language: 'en' });
  // Lets `DOT_MS` of game time pass before reading the badge, so that the tap before it has had
  // time to take effect.
  const isLit = async () => {
    await game.pass(DOT_MS);
    return BadgeMgr.ins.getStateByBadgeName(WELFARE_DOT);
  };
  await game.open(HUB);
  await game.tap('Go', 'Team Treats');
  // Both draws are spent here, so the join reward alone keeps the dot lit at the next check and
  // puts it out once taken.
  onScreen('GatherWelfarePanel').tap('Draw (1)').tap('Joined team').tap('Draw (1)');
  expect(await isLit()).toBe(true);
  onScreen('GatherWelfarePanel').tap('Join reward');
  expect(await isLit()).toBe(false);
  await game.run('time +1d');
  expect(onScreen('GatherWelfarePanel').text).toContain('(Join reward) [Draw (1)]');

  expect(game.isOpen('GatherActivityPanel')).toBe(true);

  const model = GatherActivityModel.ins;
  const { myTeamVO, joinTeamVO } = model.welfareInfo!;
  // Rebuilds the id as a new long, so the test passes only if ids are compared by value and not by
  // reference.
  const isLeader = ({ playerId }: MassTeamMemberVO) =>
    model.isLeader(make(MassTeamMemberVO, { playerId: long.fromNumber(playerId.toNumber()) }));
  // The joined team's first member is its leader, hence true twice; the first member of the
  // player's own team is neither that leader nor the player.
  expect([joinTeamVO!.leader!, joinTeamVO!.members[0], myTeamVO!.members[0]].map(isLeader)).toEqual([
    true,
    true,
    false,
  ]);
});

it.each([
  ['Call Friends Back', 'GatherOfflinePlayerPanel', 'Called back today: 0'],
  ['Guest Event', 'GatherCPActivityPanel', 'Visit'],
])('leads from the hub to "%s"', async (row, panel, shown) => {
  const game = await play('level 15', { language: 'en' });
  await game.open(HUB);
  await game.tap('Go', row);
  expect(onScreen(panel).text).toContain(shown);
});

it('lists what is open in the hub, and the pop-ups whose button is', async () => {
  const game = await play('level 15', 'close 31204');
  const model = GatherActivityModel.ins;
  // Type 2 gives 90002, type 3 has no button and drops out, type 1 gives 90003; the order of the
  // message is kept.
  await game.receive(SM_PopUpCPMessage, { messageVos: [2, 3, 1].map((type) => make(PopUpMessageVo, { type })) });
  expect(model.curShowBtnIds).toEqual([31202, 90003]);
  expect(model.getCPList().map(({ cfg }) => cfg.id)).toEqual([90002, 90003]);
});

it('answers before its first messages', async () => {
  await play();
  const [model, recall] = [GatherActivityModel.ins, GatherOfflinePlayerModel.ins];
  // Both setters must do nothing, and not throw, while there is no welfare packet to change.
  model.resetFailState();
  model.setJoinRewardStatus(true);
  expect([model.getFailState(), model.getCPList(), recall.getRecallCount(), recall.hadGetRewardList()]).toEqual([
    false,
    [],
    0,
    [],
  ]);
});
