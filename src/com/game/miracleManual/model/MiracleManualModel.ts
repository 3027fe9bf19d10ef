import { PlayerCfgObj } from 'ResourceSystem/data/PlayerCfgObj';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { MiracleManualControl } from 'com/game/miracleManual/control/MiracleManualControl';
import { UserObj } from 'com/game/model/UserObj';
import type { TaskData } from 'com/game/task/model/TaskData';
import { TaskModel } from 'com/game/task/model/TaskModel';
import { Lan } from 'com/lan/Lan';
import { ZkUtil } from 'com/utils/ZkUtil';
import { EventDispatcher, type Handler, single } from 'engine';

/** Type of the tasks that a rebirth asks for, and their status once done. */
const conditionTasks = 2;
const finished = 3;

/** How far the player's rebirths have come. Raises "DoRefreshZhuangSheng". */
export class MiracleManualModel extends EventDispatcher {
  static get ins() {
    return single(MiracleManualModel);
  }

  /** Number of the current stage. */
  rebirthLv = 0;

  // What the rebirth screens hand to each other.
  jumpTaskData: TaskData | null = null;
  converseHandler: Handler | null = null;
  /** The next screen of rewards closes sooner. */
  isMiracleReward = false;

  // The rebirth effect as a developer wants to see it; times in milliseconds.
  isGmMod = false;
  gmRingNum = 1;
  gmRingTime = 150;
  gmRingNextTime = 150;

  constructor() {
    super();
    const { playerInfo } = UserObj.ins;
    for (const type of ['update_lv', 'update_breaklevel', 'update_exp']) {
      playerInfo.on(type, this, this.updateInnerbtnRed);
    }
  }

  SetReBirthLv(rebirthLv: number) {
    this.rebirthLv = rebirthLv;
    for (const id of [BadgeEnum.MIRACLE_INNERBTN, BadgeEnum.MIRACLE_TASKREWARD, BadgeEnum.PERSON_INFO]) {
      BadgeMgr.ins.updateBadgeState(id);
    }
    this.event('DoRefreshZhuangSheng');
  }

  updateInnerbtnRed() {
    BadgeMgr.ins.updateBadgeState(BadgeEnum.MIRACLE_INNERBTN);
  }

  /** Whether the player can be reborn: tasks done, the stage's last level reached and full. */
  CheckZhuangShengRedPoint(): boolean {
    const { playerInfo } = UserObj.ins;
    const { level } = playerInfo;
    const stage = MiracleManualControl.ins.curConvertCareerResource;
    const needed = PlayerCfgObj.ins.getDataById(level)?.exp.toNumber() ?? 0;
    const isFull = (playerInfo.exp?.toNumber() ?? 0) >= needed;
    return this.areConditionsMet() && isFull && stage !== undefined && level >= stage.limit;
  }
  /** Conditions that the server no longer lists are done. */
  private areConditionsMet(): boolean {
    const next = MiracleManualControl.ins.IsExistNextCareer(this.rebirthLv);
    if (!next) return false;
    const isDone = ({ taskId, status }: TaskData) => next.condition.includes(taskId) && status === finished;
    return this.tasks.every(isDone);
  }

  /** Whether the reward of a condition waits to be taken. */
  CheckTaskRewardRedPoint(): boolean {
    const next = MiracleManualControl.ins.IsExistNextCareer(this.rebirthLv);
    return this.tasks.some(({ taskId, status }) => status === finished && next?.condition.includes(taskId));
  }

  checkIsMax(): boolean {
    const control = MiracleManualControl.ins;
    return control.curConvertCareerResource !== undefined && !control.IsExistNextCareer(this.rebirthLv);
  }

  gm(ringNum: string | number, ringTime: string | number, ringNextTime: string | number) {
    const [count, time, next] = [ringNum, ringTime, ringNextTime].map((value) => Number.parseInt(String(value), 10));
    this.gmRingNum = count;
    this.gmRingTime = time;
    this.gmRingNextTime = next;
    this.isGmMod = true;
    ZkUtil.showMsg(Lan.getLan(13538));
    console.log(`rebirth effect: ${count} rings, ${time} ms each, ${next} ms apart`);
  }

  private get tasks(): readonly TaskData[] {
    return TaskModel.ins.taskDic.get(conditionTasks) ?? [];
  }
}
