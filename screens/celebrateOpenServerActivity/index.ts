import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { CelebrateOpenServerActivityControl } from 'com/game/celebrateOpenServerActivity/control/CelebrateOpenServerActivityControl';
import { CelebrateOpenServerActivityModel } from 'com/game/celebrateOpenServerActivity/model/CelebrateOpenServerActivityModel';
import { ActivityQuestType } from 'com/game/serverOpen/model/ActivityQuestType';
import { packsTab, tasksTab, tiersTab, timeLeft } from '../activities/tabs';
import { board, type Screens, say } from '../kit';

const CelebrateOpenServerActivityPanel = board((screen) => {
  const [control, model] = [CelebrateOpenServerActivityControl.ins, CelebrateOpenServerActivityModel.ins];
  const { CELEBRATY_EXCHANGE: exchange, CELEBRATY_GIFTPACKAGE: gifts } = ActivityModel;
  const scoreLeft = ActivityModel.ins.GetInfoDicByActivityId(exchange)?.activityRemainScore ?? 0;
  const exchangeTab = packsTab(screen, exchange, {
    label: say('兑换', 'Exchange'),
    dot: model.checkExChangeRedPoint(),
    lines: [{ label: say('剩余点数', 'Points left'), value: scoreLeft }],
    goods: control.getExChangeDatas().map(({ data }) => data),
  });
  return {
    title: say('欢乐庆典', 'Festival'),
    lines: [timeLeft(screen, exchange)],
    tabs: [
      tasksTab(screen, ActivityQuestType.Celebraty_OpenServer, { dot: model.checkMissionRedPoint() }),
      { ...exchangeTab, onShow: () => model.checkExChangeRedPoint(true) },
      tiersTab(screen, exchange),
      packsTab(screen, gifts, { goods: control.getCelebratyOpenServerGiftPackageAndSort().map(({ data }) => data) }),
    ],
  };
});

export default {
  'sub.celebrateOpenServerActivity.view.CelebrateOpenServerActivityPanel': CelebrateOpenServerActivityPanel,
} satisfies Screens;
