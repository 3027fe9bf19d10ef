import { SM_LotteryDraw, SM_LotteryDrawInfo } from 'com/zkProtocol/lotterydraw';
import { forgetSingles } from 'engine';
import { receive } from 'tests/tools/receive';
import { beforeEach, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { LotteryControl } from './control/LotteryControl';
import { LotteryModel } from './model/LotteryModel';
import { ResultScreenDraw } from './model/ResultScreenDraw';

const DRAW = 5;

beforeEach(() => {
  forgetSingles();
  useTables({
    LOTTERYREWARDRESOURCE: [
      { id: 1, lotteryId: 9, reward: 11, showWeight: 1 },
      { id: 2, lotteryId: 9, reward: 12, isSelfPick: 1, showWeight: 2 },
      { id: 3, lotteryId: 9, showWeight: 3 },
      { id: 4, lotteryId: 8, reward: 14 },
    ],
    LOTTERYSELFPICKREWARDRESOURCE: [{ id: 1, lotteryId: 9, displayRewardId: 20 }],
    LOTTERYSTAGEREWARDRESOURCE: [7, 8].map((id) => ({ id, lotteryRewardId: 3, reward: 30 + id })),
    LUCKYTREASURERESOURCE: [{ id: 1, activityId: 1007801, rewardId: 1 }],
  });
});

it('takes the answer to a draw that it has no state of, and raises both events for it alone', () => {
  const heard: string[] = [];
  for (const event of ['RESP_LOTTERY_DRAW_BACK', 'RESP_LOTTERY_DRAW'] as const)
    LotteryModel.ins.on(event, null, () => heard.push(event));
  receive(SM_LotteryDraw, { functionId: DRAW, paramMap: new Map([['SELF_PICK', '12']]) });
  expect(LotteryModel.ins.getLotterySelIdByActId(DRAW)).toBe(12);
  receive(SM_LotteryDrawInfo, { functionId: DRAW });
  expect(LotteryModel.ins.getLotterySelIdByActId(DRAW)).toBe(0);
  expect(heard).toEqual(['RESP_LOTTERY_DRAW', 'RESP_LOTTERY_DRAW_BACK', 'RESP_LOTTERY_DRAW']);
});

it('lists plain, picked and staged prizes', () => {
  const control = LotteryControl.ins;
  const shown: string[] = [];
  vi.spyOn(control, 'OpenLotteryShowPanel').mockImplementation((prizes) => {
    shown.push(prizes.map(({ rewardId, showWeight }) => `${rewardId}:${showWeight}`).join(' '));
  });
  control.OpenLotteryShowByLottery(9);
  for (const stage of ['0', '7', '99']) {
    receive(SM_LotteryDrawInfo, { functionId: DRAW, paramMap: new Map([['STAGE_DRAW_INFO', stage]]) });
    control.OpenLotteryShowByLotteryStageVersion(9, DRAW);
  }
  control.OpenLotteryShowByLuckTreasure(10078);
  expect(shown).toEqual(['11:1 20:2 0:3', '11:1 20:2 38:3', '11:1 20:2 37:3', '11:1 20:2 0:3', '']);
});

it('opens the result of a draw once, and drops its held reward, whether the answer or the animation ends first', () => {
  const openResult = vi.fn();
  const draw = new ResultScreenDraw(DRAW, openResult);
  const answer = (functionId: number) => () => receive(SM_LotteryDraw, { functionId });
  const show = () => draw.show();
  const begin = () => LotteryModel.ins.event('REQ_LOTTERY_DRAW', DRAW);
  const states = [answer(DRAW), show, show, answer(6), answer(DRAW), answer(DRAW), begin].map((step) => {
    draw.reward.keep([]);
    step();
    return `${openResult.mock.calls.length} ${draw.reward.items ? 'held' : 'dropped'}`;
  });
  expect(states).toEqual(['0 held', '1 dropped', '1 dropped', '1 held', '2 dropped', '2 held', '2 dropped']);
});
