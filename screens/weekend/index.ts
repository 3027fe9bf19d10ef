import { ActivityControl } from 'com/game/activity/control/ActivityControl';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { Weekend } from 'com/game/activity/model/weekend';
import { CommonActivityCfgObj } from 'com/game/commonActivity/CommonActivityCfgObj';
import { ZkUtil } from 'com/utils/ZkUtil';
import { packsTab, rewardOf, timeLeft } from '../activities/tabs';
import { board, type Screens, say, track } from '../kit';
import { videoButton } from '../videoReward/video';

const WeekendWealPanel = board((screen) => {
  const model = ActivityModel.ins;
  const { periodId = 0, drawTimes = 0, rewards = [] } = model.weekendDrawInfo ?? {};
  const video = videoButton(screen, Weekend.FUNCTION, say('看视频抽奖', 'Watch and draw'));
  screen.listen(model, 'UP_WEEKEND_LOTTERYDRAW_INFO', () => model.showReward());
  const tiers = CommonActivityCfgObj.ins.getWeekendBenefitCareerResByCircle(periodId).map(({ id, num, rewardId }) => ({
    name: say(`抽奖${num}次`, `Draws: ${num}`),
    progress: [Math.min(drawTimes, num), num] as const,
    prizes: [{ rewards: rewardOf(rewardId), claimed: rewards.includes(Number(id)) }],
    claim: () => ActivityControl.ins.sendActivityReward(Weekend.ACTIVITY, Number(id)),
  }));
  const draw = () => {
    model.setDelayHandler();
    video.tap();
  };
  return {
    title: say('周末福利', 'Weekend'),
    lines: [timeLeft(screen, Weekend.ACTIVITY), { label: say('已抽次数', 'Draws made'), value: drawTimes }],
    ...track(tiers),
    buttons: [{ ...video, dot: video.enabled, tap: draw }],
  };
});

const BUNDLES_FUNCTION = 31225;
const BUNDLES_ACTIVITY = 10180;

const WeekendGiftPanel = board((screen) => ({
  title: say('周末礼包', 'Bundles'),
  ...packsTab(screen, BUNDLES_ACTIVITY, { lines: [timeLeft(screen, BUNDLES_ACTIVITY)] }).page(),
  // Its dot asks for one visit a day.
  onOpen: () => ZkUtil.setDailyRedState(BUNDLES_FUNCTION),
}));

export default {
  'sub.weekendweal.WeekendWealPanel': WeekendWealPanel,
  'sub.weekGift.view.WeekendGiftPanel': WeekendGiftPanel,
} satisfies Screens;
