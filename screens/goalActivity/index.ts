/*
 * Shows a goal contest with up to three tabs: ranking, tasks and packs. The current activity id
 * selects the linked rank type, quest type and gift activity, and these feed the shared tab
 * builders.
 */
import { GoalActivityControl } from 'com/game/goalActivity/control/GoalActivityControl';
import { GoalActivityModel } from 'com/game/goalActivity/model/GoalActivityModel';
import { HtmlTextUtil } from 'com/utils/HtmlTextUtil';
import { packsTab, tasksTab, timeLeft } from '../activities/tabs';
import { board, type Screens, say } from '../kit';
import { rankTab } from '../rank/rankPage';

const GoalActivityMainPanel = board((screen, tab: number | null) => {
  const control = screen.watch(GoalActivityControl.ins, 'ON_INFO_CHANGE');
  const [model, activityId] = [GoalActivityModel.ins, control.curActivyId];
  const { rankType, activityQuestType, goalGiftActivityId } = model.GetGoalInfo(activityId);
  const round = {
    label: say('轮次', 'Round'),
    value: `${model.GetRound(activityId)}/${model.GetMaxRound(activityId)}`,
  };
  const hasRanking = rankType > 0;
  // Incoming tab numbers count the ranking tab. Without a ranking the others move down one, so 2
  // becomes 1, and Math.max keeps 0 from becoming -1. A null tab starts from TASK_TYPE.
  return {
    title: say('达标竞赛', 'Goals'),
    lines: [timeLeft(screen, activityId), { text: HtmlTextUtil.withoutTags(model.getRankPointDesc()), tone: 'faint' }],
    tab: Math.max(0, (tab ?? control.TASK_TYPE) - Number(!hasRanking)),
    tabs: [
      hasRanking && rankTab(screen, rankType),
      tasksTab(screen, activityQuestType, { tasks: model.GetTaskList(activityId), lines: [round] }),
      packsTab(screen, goalGiftActivityId),
    ],
  };
});

export default { 'sub.goalActivity.view.GoalActivityMainPanel': GoalActivityMainPanel } satisfies Screens;
