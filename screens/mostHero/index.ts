/*
 * Draws the hero contest as tabs: its stages, the tasks and packs of the activity, and one ranking
 * for the stage beside one for the whole contest. All of it is read from the model and the
 * configuration of a single control. A ranking is requested when its tab is shown, and the board
 * watches RANK_INFO for the answer.
 */
import type { ACTIVITYSTAGERESOURCE } from 'ResourceSystem/csv';
import { MostHeroControl } from 'com/game/mostHero/control/MostHeroControl';
import { ActivityPointCfg } from 'com/game/mostHero/model/ActivityPointCfg';
import type { PlayerRankVo } from 'com/zkProtocol/rank';
import { packsTab, rewardOf, tasksTab, timeLeft } from '../activities/tabs';
import { amount, board, type Page, type Row, ranking, type Screens, say, type Tab } from '../kit';
import { toPlace } from '../rank/rankPage';

const MostHeroMainView = board((screen) => {
  const { model, cfg } = MostHeroControl.ins;
  // There may be no current stage; the board then keeps its title and time but has no tabs.
  const stage = cfg.currCfg;
  screen.watch(model, 'RANK_INFO');
  // The tabs are built from the current stage, which an update may change, so the player is taken
  // back to the first tab.
  screen.listen(model, 'UPDATE_ACTIVITY', () => screen.showTab(0));
  return {
    title: say('最强英雄', 'Best Hero'),
    lines: [timeLeft(screen, model.currActType)],
    tabs: stage
      ? [
          { label: say('赛程', 'Stages'), page: stagesPage },
          tasksTab(screen, stage.activityTaskType),
          packsTab(screen, model.currActType),
          rankingTab(stage.stageName, stage.rankType),
          rankingTab(say('总榜', 'Overall'), model.mainRankType),
        ]
      : [],
  };
});

function stagesPage(): Page {
  const { model, cfg } = MostHeroControl.ins;
  const mainId = model.getMainActId();
  const prize = { name: say('冠军奖励', 'For the winner'), rewards: rewardOf(cfg.getMainReward(mainId)) };
  return { rows: [...cfg.getListByMainAct(mainId).map(stageRow), prize] };
}

function stageRow({ stageName, activityId }: ACTIVITYSTAGERESOURCE): Row {
  const { cfg } = MostHeroControl.ins;
  // Being ahead is checked first for the label. A stage neither ahead nor over is running, and
  // only such a stage is marked as chosen.
  const [isAhead, isOver] = [cfg.noOpen(activityId), cfg.isStop(activityId)];
  const present = isOver ? say('已结束', 'Over') : say('进行中', 'Running');
  return {
    name: stageName,
    lines: ActivityPointCfg.ins.getCfgsByActId(activityId).map(({ ruleDesc }) => ruleDesc),
    value: isAhead ? say('未开始', 'To come') : present,
    chosen: !isAhead && !isOver,
  };
}

function rankingTab(label: string, rankType: number): Tab {
  const { model } = MostHeroControl.ins;
  const place = (row: PlayerRankVo) => toPlace(row, amount(row.value));
  return {
    label,
    // The page itself only reads what the model holds, so without this request it would have
    // nothing new to draw.
    onShow: () => model.reqRankInfo20(rankType),
    page() {
      // The own place is formatted like the others and left out when the model has none. A loader
      // for more is passed only while a further page exists.
      const own = model.getOwnerRankByType(rankType);
      return ranking(model.getRankInfoByType(rankType).map(place), {
        own: own && place(own),
        more: model.hasNexRank(rankType) && (() => model.getNextRankByType(rankType)),
      });
    },
  };
}

export default { 'sub.mostHero.view.MostHeroMainView': MostHeroMainView } satisfies Screens;
