import { sortedQuests } from 'com/game/activity/model/sortedQuests';
import { LoopPartyModel } from 'com/game/loopParty/model/LoopPartyModel';
import {
  TALENT_GIFTS,
  TALENT_TASK_MODULE,
  TALENT_TIERS,
  TalentDisModel,
} from 'com/game/talentdis/model/TalentDisModel';
import { packsTab, taskRow, tasksTab, tiersTab, timeLeft, untilClosed, watchActivities } from '../activities/tabs';
import { board, type Screens, say } from '../kit';

const PARTY_FUNCTION = 30071;

const TalentdisMainV = board((screen) => ({
  title: say('天赋演化', 'Talents'),
  lines: [timeLeft(screen, TALENT_TIERS)],
  tabs: [
    tasksTab(screen, TALENT_TASK_MODULE),
    tiersTab(screen, TALENT_TIERS),
    packsTab(screen, TALENT_GIFTS, { goods: TalentDisModel.ins.getGiftMallRess() }),
  ],
}));

const LoopPartyMainPanel = board((screen) => {
  const model = LoopPartyModel.ins;
  const { round = 0, tasks = [] } = model.talentDerivationTaskInfo ?? {};
  const loops = model.getLoopTimes(round);
  // Changes of the tasks reach only the common store.
  const stored = watchActivities(screen).getTaskVOs(TALENT_TASK_MODULE);
  const latest = tasks.map((task) => stored.find(({ id }) => id === task.id) ?? task);
  return {
    title: say('循环派对', 'Party'),
    lines: [
      untilClosed(screen, PARTY_FUNCTION, { label: say('轮次', 'Round'), value: round }),
      loops && { label: say('循环次数', 'Loops'), value: loops },
    ],
    rows: sortedQuests(latest, TALENT_TASK_MODULE).map(taskRow),
    empty: say('暂无任务', 'No tasks'),
  };
});

export default {
  'sub.talentdis.view.TalentdisMainV': TalentdisMainV,
  'sub.loopParty.view.LoopPartyMainPanel': LoopPartyMainPanel,
} satisfies Screens;
