/*
 * Draws the promotion to the next stage and the panel that celebrates it. The board joins the
 * stages held by the control, the tasks still in the task list and the player's level, and it
 * watches the models behind them. Promote is enabled once no task of the next stage remains and
 * the model's own check agrees; a tap sends the request and closes the board.
 */
import { MiracleManualControl } from 'com/game/miracleManual/control/MiracleManualControl';
import { MiracleManualModel } from 'com/game/miracleManual/model/MiracleManualModel';
import { UserObj } from 'com/game/model/UserObj';
import { type TaskData, taskStatus } from 'com/game/task/model/TaskData';
import { TaskModel } from 'com/game/task/model/TaskModel';
import { TaskProtocol } from 'com/game/task/protocol/TaskProtocol';
import { ZkUtil } from 'com/utils/ZkUtil';
import { board, type Row, result, type Screens, say } from '../kit';

/** What the next stage asks for. The server wants the rewards of its tasks taken before it promotes. */
const MiracleManualMainPanel = board(({ watch, close }) => {
  const control = MiracleManualControl.ins;
  const model = watch(MiracleManualModel.ins, 'DoRefreshZhuangSheng');
  const { taskList } = watch(TaskModel.ins, 'DoAddTask', 'DoRemoveTask', 'DoUpdateTask');
  const { level } = watch(UserObj.ins.playerInfo, 'update_lv', 'update_exp');
  const [stage, next] = [control.curConvertCareerResource, control.nextConvertCareerResource];
  // Without a next stage there is nothing to describe, so the board gets null.
  if (!stage || !next) return null;
  // A task stands in the way as long as it is listed, even a finished one whose reward is
  // unclaimed. If the next stage names 7 and 8 and the list holds 8 and 9, only 8 is left to do.
  const tasks = taskList.filter(({ taskId }) => next.condition.includes(taskId));
  const isReady = tasks.length === 0 && model.CheckZhuangShengRedPoint();
  // Covers the case in which the level and the tasks are done but the model's check still fails.
  // No row would show what is missing then, so a hint is added.
  const lacksOnlyExperience = level >= stage.limit && tasks.length === 0 && !isReady;
  const promote = () => {
    control.protocol.ReqRebirth();
    close();
  };
  return {
    title: say('晋升', 'Promotion'),
    lines: [{ text: `${stage.name} → ${next.name}`, tone: 'heading', centred: true }],
    rows: [
      {
        name: say(`达到${stage.limit}级`, `Reach Lv.${stage.limit}`),
        note: say('并攒满这一级的经验', 'and fill it with experience'),
        progress: [level, stage.limit],
      },
      ...tasks.map(taskRow),
      lacksOnlyExperience && say('经验还没攒满，再出售一些装备吧', 'Experience is not full yet: sell more gear'),
    ],
    buttons: [{ label: say('晋升', 'Promote'), enabled: isReady, dot: isReady, tap: promote }],
  };
});

function taskRow(task: TaskData): Row {
  // Without a taskVo the progress reads 0 of 1, which keeps the total above zero.
  const { taskId, cfg, taskVo, status } = task;
  return {
    name: ZkUtil.getNewDes(cfg, 'describe'),
    progress: [taskVo?.executeProgress ?? 0, taskVo?.totalProgress ?? 1],
    rewards: task.rewardLis,
    button:
      status === taskStatus.finished
        ? { label: say('领取', 'Claim'), dot: true, tap: () => TaskProtocol.ins.ReqGetTaskReward([taskId]) }
        : { label: say('前往', 'Go'), quiet: true, tap: () => MiracleManualControl.ins.jumpToTask(task) },
  };
}

const MiracleManualSuccessPanel = result(() => {
  // Takes the current stage as the one just reached; without any, the name is empty and the limit
  // 0.
  const { name = '', limit = 0 } = MiracleManualControl.ins.curConvertCareerResource ?? {};
  return {
    title: say('晋升成功', 'Promoted!'),
    lines: [
      { text: name, tone: 'heading', centred: true },
      say(`现在可以升到${limit}级了`, `You can now rise to Lv.${limit}`),
    ],
  };
});

export default {
  'sub.miracleManual.view.MiracleManualMainPanel': MiracleManualMainPanel,
  'sub.miracleManual.view.MiracleManualSuccessPanel': MiracleManualSuccessPanel,
} satisfies Screens;
