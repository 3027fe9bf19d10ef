import { MOBILIZATION_FUNCTION } from 'com/game/allianceMobilization/model/codes';
import { content, diamonds, item, ownIds, say, upTo } from '../../content/declare';
import { ALLIANCE_COIN } from '../alliance/content';

export const STAGE = 1;
export const TASKS = 4;
export const DAILY_ACCEPTANCES = 3;
const LEVELS = 3;
const id = ownIds(MOBILIZATION_FUNCTION);
export const notices = { notRunning: id(1), busy: id(2), noAcceptances: id(3) };

export default content({
  tables: {
    ALLIANCEMOBILIZATIONSTAGERESOURCE: [
      { id: STAGE, stage: STAGE, name: say('初次动员', 'First Rally'), battlePassId: STAGE, taskNum: TASKS },
    ],
    ALLIANCEMOBILIZATIONTASKRESOURCE: upTo(TASKS, (n) => ({
      id: n,
      stage: STAGE,
      quality: n,
      targetText: say('开启宝箱', 'Open chests'),
      targetDefs: [{ type: 'OPEN_BOX', value: n }],
      time: 3600,
      rewardId: id(1),
    })),
    ALLIANCEMOBILIZATIONTASKNUMRESOURCE: [
      { id: 1, count: 1, consume: [] },
      { id: 2, count: 1, consume: [diamonds(20)] },
    ],
    ALLIANCEMOBILIZATIONBATTLEPASSRESOURCE: upTo(LEVELS, (level) => ({
      id: level,
      battlePassId: STAGE,
      level,
      alliancePoint: 20 * level,
      personPoint: 10 * level,
      allianceReward: id(10 + level),
      personReward: id(20 + level),
    })),
    REWARDRESOURCE: [
      { id: id(1), rewardDefs: [item(ALLIANCE_COIN, 10)] },
      ...upTo(LEVELS, (level) => ({ id: id(10 + level), rewardDefs: [item(ALLIANCE_COIN, 50 * level)] })),
      ...upTo(LEVELS, (level) => ({ id: id(20 + level), rewardDefs: [diamonds(30 * level)] })),
    ],
    ALLIANCEACTIVITYCALENDARRESOURCE: [
      {
        id: MOBILIZATION_FUNCTION,
        buttonId: MOBILIZATION_FUNCTION,
        order: 3,
        stageDesc: say('完成任务，赢取积分', 'Tasks that score for all'),
      },
    ],
  },
  values: { 202901: 7 * DAILY_ACCEPTANCES, 202903: 2 },
  notices: {
    [notices.notRunning]: say('本周没有联盟动员', 'There is no rally this week'),
    [notices.busy]: say('请先完成手上的任务', 'Finish the task that you have first'),
    [notices.noAcceptances]: say('今天不能再接任务了', 'You can take no more tasks today'),
  },
});
