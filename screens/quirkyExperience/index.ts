/*
 * Draws an activity in which idle elites are sent against evils, with tabs for missions, packs,
 * top-ups and a ranking, and a result panel for what a dispel brought. The board watches three
 * models for evils and score, for missions and for top-ups, and builds its tabs from them. Taps
 * send requests through the control's protocol and leave the evils' status as it is, so a row
 * turns to its dispelled look only when the model holds the new status.
 */
import { QuirkyExperienceControl } from 'com/game/quirkyExperience/control/QuirkyExperienceControl';
import { DispelActivity, DispelTasks } from 'com/game/quirkyExperience/model/codes';
import { EliteActivityCfgObj } from 'com/game/quirkyExperience/model/EliteActivityCfgObj';
import { QuirkyExperienceModel } from 'com/game/quirkyExperience/model/QuirkyExperienceModel';
import { QuirkyGiftPackageModel } from 'com/game/quirkyExperience/model/QuirkyGiftPackageModel';
import { QuirkyMissionModel } from 'com/game/quirkyExperience/model/QuirkyMissionModel';
import { QuirkyRechargeModel } from 'com/game/quirkyExperience/model/QuirkyRechargeModel';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { SM_EvilMonsterReward } from 'com/zkProtocol/evilmonsterdispel';
import { timer } from 'engine';
import { packsTab, rewardOf, tasksTab, timeLeft } from '../activities/tabs';
import { board, type Page, result, type Screens, say } from '../kit';
import { rankTab } from '../rank/rankPage';

/**
 * The one status in which an evil can still be dispelled; any other dims its row and disables the
 * button.
 */
const WAITING = 0;
const TO_ELITES = 57;

const QuirkyExperienceMainPanel = board((screen) => {
  const model = screen.watch(QuirkyExperienceModel.ins, 'DoUpdateEvilMonsterDatas', 'DoRefreshQuirkyScoreDatas');
  const missions = screen.watch(QuirkyMissionModel.ins, 'DoRefreshMissionDatas').tasks ?? [];
  const topUps = screen.watch(QuirkyRechargeModel.ins, 'DoRefresRechargeDatas').tasks ?? [];
  const goods = QuirkyGiftPackageModel.ins.GetQuirkyGiftPackageAndSort().map(({ data }) => data);
  return {
    title: say('驱魔历练', 'Dispel'),
    lines: [timeLeft(screen, DispelActivity.RANKING)],
    currencies: [model.dispelItemId],
    tabs: [
      { label: say('邪魔', 'Evils'), dot: model.checkExperienceRedPoint(), page: () => monstersPage(model) },
      tasksTab(screen, DispelTasks.MISSIONS, { tasks: missions }),
      packsTab(screen, DispelActivity.GIFTS, { goods }),
      tasksTab(screen, DispelTasks.RECHARGE, { label: say('累充', 'Top-up'), tasks: topUps }),
      rankTab(screen, model.rankType),
    ],
  };
});

/**
 * Both parts allow for a missing message: the line is then undefined and the rewards are an empty
 * list.
 */
const QuirkyRewardPanel = result((_, won?: SM_EvilMonsterReward) => ({
  lines: [won && say(`积分 +${won.score}`, `Score +${won.score}`)],
  rewards: [...(won?.items.values() ?? [])],
}));

function monstersPage(model: QuirkyExperienceModel): Page {
  const { protocol } = QuirkyExperienceControl.ins;
  // Read once per page, so the count, the buttons' enabled state and the elite sent all agree.
  // With none idle, each dispel button is disabled and the page offers a way to get elites
  // instead.
  const idle = model.idleElites;
  const refresh = () => {
    // The model's refresh time is stamped when the request is sent, without waiting for the
    // answer.
    model.refreshEvilTime = timer.currTimer;
    protocol.ReqEvilMonsterRefresh();
  };
  return {
    lines: [
      { label: say('积分', 'Score'), value: model.score },
      { label: say('空闲的精英', 'Idle elites'), value: idle.length, tone: idle.length > 0 ? 'usual' : 'bad' },
    ],
    rows: Array.from(model.monsterInfoMap, ([index, { id, status }]) => {
      // An id without a config row still gets a row, with an empty name and reward id 0, instead
      // of breaking the whole list.
      const { name = '', reward = 0 } = EliteActivityCfgObj.ins.GetInfoById(id) ?? {};
      return {
        name,
        item: rewardOf(reward)[0],
        dim: status !== WAITING,
        button: {
          label: status === WAITING ? say('驱散', 'Send elite') : say('已驱散', 'Dispelled'),
          enabled: status === WAITING && idle.length > 0,
          // The request names the evil by its key in the map, not by its config id, which serves
          // only to look up name and reward. The slice sends one elite, the first idle one, still
          // as a list.
          tap: () => protocol.ReqEvilMonsterDispel(index, idle.slice(0, 1)),
        },
      };
    }),
    buttons: [
      { label: say('刷新', 'Refresh'), quiet: true, tap: refresh },
      idle.length === 0 && { label: say('获取精英', 'Get elites'), tap: () => UIOperUtil.openUIByType(TO_ELITES) },
    ],
  };
}

export default {
  'sub.quirkyExperience.view.QuirkyExperienceMainPanel': QuirkyExperienceMainPanel,
  'sub.quirkyExperience.view.QuirkyRewardPanel': QuirkyRewardPanel,
} satisfies Screens;
