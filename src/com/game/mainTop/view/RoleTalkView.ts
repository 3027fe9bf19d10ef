import type { CONTENTRESOURCE } from 'ResourceSystem/csv';
import { rowsOf, sortRows } from 'ResourceSystem/data/rows';
import { Params } from 'app';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { UserObj } from 'com/game/model/UserObj';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { taskStatus } from 'com/game/task/model/TaskData';
import { TaskModel } from 'com/game/task/model/TaskModel';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Tween, timer, View } from 'engine';
import type { MainInterfaceTopUI } from './MainInterfaceTopUI';

/** When a row of the table is said, and the mark of what only a sleeper says. */
const [AT_RANDOM, AFTER_TASKS, AT_LEVEL] = [1, 2, 3];
const ASLEEP = 1;
const SECOND = 1000;
const GROWTH = { from: 0.2, time: 200 };
/** The bubble around its text, and the place above the head from which it grows upwards. */
const BUBBLE = { width: 32, height: 33, y: -160 };

/** What the player's character says now and then, after tasks and at levels. */
export class RoleTalkView extends View {
  /** Said at random, asleep and awake. */
  private readonly type11Cfgs: CONTENTRESOURCE[];
  private readonly type12Cfgs: CONTENTRESOURCE[];
  private readonly type2Cfgs: CONTENTRESOURCE[];
  private readonly type3Cfgs: CONTENTRESOURCE[];
  /** Seconds between two lines said at random. */
  private readonly minTime: number;
  private readonly maxTime: number;
  /** Tasks seen finished. */
  private readonly taskIds: number[] = [];

  constructor(readonly _ui: MainInterfaceTopUI) {
    super();
    const rows = sortRows(rowsOf(CfgManager.getConfigMap('CONTENTRESOURCE')), ({ id }) => id);
    const ofType = (wanted: number) => rows.filter(({ type }) => type === wanted);
    const chatter = ofType(AT_RANDOM);
    this.type11Cfgs = chatter.filter(({ judgment }) => judgment === ASLEEP);
    this.type12Cfgs = chatter.filter(({ judgment }) => judgment !== ASLEEP);
    this.type2Cfgs = ofType(AFTER_TASKS);
    this.type3Cfgs = ofType(AT_LEVEL);
    [this.minTime = 0, this.maxTime = 0] = chatter.at(-1)?.key ?? [];
    _ui.talkTxt.text = '';
    this.hide();
    if (Params.isAuditing) return;
    UserObj.ins.playerInfo.on('update_lv', this, this.onLevelUp);
    TaskModel.ins.on('TASKINIT', this, this.taskInit);
    TaskModel.ins.on('FinishTask', this, this.taskFinish);
    SettingControl.ins.on('UPDATE_DEZAR_INFO', this, this.updateDezar);
    this.taskInit();
    this.checkPlayNormalTalk();
  }

  playNormalTalk() {
    const rows = this._ui.mainRoleHandler.isSleep ? this.type11Cfgs : this.type12Cfgs;
    if (rows.length > 0) this.show(rows[Math.floor(Math.random() * rows.length)]);
    else this.checkPlayNormalTalk();
  }

  show(row: CONTENTRESOURCE) {
    const { talkBox, talkBg, talkTxt } = this._ui;
    timer.clear(this, this.playNormalTalk);
    talkBox.visible = true;
    talkBg.scale(GROWTH.from, GROWTH.from);
    Tween.to(talkBg, { scaleX: 1, scaleY: 1 }, GROWTH.time, null, null, 0, true);
    const column = ZkUtil.compressGetStr(`role${PlayerModel.ins.dezarId}chat`);
    const text = (row as unknown as Record<string, string>)[column];
    if (text) talkTxt.text = text;
    else {
      console.log('RoleTalkView cfgKey:', column);
      this.hide();
    }
    timer.once(row.duration * SECOND, this, this.endLine);
    this.updateLayout();
  }
  hide() {
    this._ui.talkBox.visible = false;
  }

  updateLayout() {
    const { talkBox, talkBg, talkTxt } = this._ui;
    const { textWidth, textHeight } = talkTxt;
    talkBg.setSize(textWidth + BUBBLE.width, textHeight + BUBBLE.height);
    talkBox.y = BUBBLE.y - textHeight;
  }

  /** The words were those of the martial soul before. */
  updateDezar() {
    this.endLine();
  }
  onLevelUp() {
    const { level } = UserObj.ins.playerInfo;
    this.showFirst(this.type3Cfgs, ({ key }) => key[0] === level);
  }
  /** Tasks that were finished before. */
  taskInit() {
    if (this.taskIds.length > 0) return;
    for (const { taskId, status } of TaskModel.ins.taskList)
      if (status === taskStatus.finished) this.taskIds.push(taskId);
  }
  /** The line comes with the last of its tasks. */
  taskFinish(taskId: number) {
    this.taskIds.push(taskId);
    const isLast = ({ key }: CONTENTRESOURCE) => key.includes(taskId) && key.every((id) => this.taskIds.includes(id));
    this.showFirst(this.type2Cfgs, isLast);
  }

  private endLine() {
    timer.clear(this, this.endLine);
    this.hide();
    this.checkPlayNormalTalk();
  }
  private checkPlayNormalTalk() {
    const pause = this.minTime + Math.floor(Math.random() * (this.maxTime - this.minTime));
    // A table without pauses must not make him talk without end.
    timer.once(Math.max(pause, 1) * SECOND, this, this.playNormalTalk);
  }

  private showFirst(rows: readonly CONTENTRESOURCE[], fits: (row: CONTENTRESOURCE) => boolean) {
    const row = rows.find(fits);
    if (row) this.show(row);
  }
}
