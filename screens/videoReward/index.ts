import { VideoRewardControl } from 'com/game/videoReward/control/VideoRewardControl';
import { VideoRewardCfgObj } from 'com/game/videoReward/model/VideoRewardCfgObj';
import { BOX_VIDEO, GiftState, VideoRewardModel } from 'com/game/videoReward/model/VideoRewardModel';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { ToolKit } from 'com/utils/ToolKit';
import { board, costs, dialog, type Screens, say } from '../kit';
import { videoButton } from './video';

const NewBoxUpgradeVideoPanel = dialog((screen) => {
  const watch = videoButton(screen, BOX_VIDEO);
  const pay = () => VideoRewardControl.ins.reqVideo(BOX_VIDEO, true);
  return {
    title: say('视频奖励', 'Video Reward'),
    rows: [
      say('看视频得一个沙漏，也可以付费：', 'A video brings an hourglass. Or pay this instead:'),
      costs(VideoRewardCfgObj.ins.getCfgByFuncId(BOX_VIDEO)?.consume ?? []),
    ],
    buttons: [{ label: say('付费领取', 'Pay instead'), quiet: true, enabled: watch.enabled, tap: pay }, watch],
  };
});

const DailyVideoGiftPanel = board(({ keep, listen, countdown }) => {
  const [control, model] = [VideoRewardControl.ins, VideoRewardModel.ins];
  const toldAt = keep('toldAt', ToolKit.getServerTimeMS());
  listen(model, 'GOBLIN_INFO', () => (toldAt.value = ToolKit.getServerTimeMS()));
  return {
    title: say('每日惊喜', 'Daily Surprise'),
    lines: [say('在线越久，礼物越好。', 'The longer you stay today, the better the gift.')],
    rows: VideoRewardCfgObj.ins.getAllDailyCfg().map(({ id, name, onlineTime, rewardID }) => {
      const state = model.getDailyStateById(id);
      const readyAt = toldAt.value + (onlineTime - model.goblinOnlineTime.toNumber()) * 1000;
      const canClaim = state === GiftState.claimable && model.getCurIdCanReward(id);
      return {
        name,
        note: state === GiftState.waiting ? countdown(readyAt) : undefined,
        rewards: TableWordIndex.ins.getRewardDefsByRewardId(rewardID),
        dim: state === GiftState.taken,
        button: {
          label: state === GiftState.taken ? say('已领取', 'Claimed') : say('观看', 'Watch'),
          enabled: canClaim,
          dot: canClaim,
          tap: () => control.reqGoblin(id),
        },
      };
    }),
    onOpen: () => control.reqDailyVideoInfo(),
  };
});

export default {
  'sub.newBox.view.NewBoxUpgradeVideoPanel': NewBoxUpgradeVideoPanel,
  'sub.dailyVideoGift.DailyVideoGiftPanel': DailyVideoGiftPanel,
} satisfies Screens;
