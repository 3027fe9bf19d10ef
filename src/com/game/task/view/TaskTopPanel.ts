/*
 * Shows the main task, its progress and its first reward, and turns a tap into either guidance or
 * a claim. Events of TaskModel lead to UpdateView, which reads the task afresh and redraws the
 * whole bar, or hides it when there is none. A claim changes nothing here by itself: the server's
 * answer removes the task from the model, and that event brings the next redraw. The hand is
 * separate, shown and cleared by events and cleared by a tap as well.
 */
import { App, Params } from 'app';
import { GameHTMLDivElement } from 'com/common/component/GameHTMLDivElement';
import { EffectByItemManager } from 'com/game/f1/effect/EffectByItemManager';
import { GuideControl1 } from 'com/game/guide/control/GuideControl1';
import { GuideModel } from 'com/game/guide/model/GuideModel';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { type TaskData, taskStatus } from 'com/game/task/model/TaskData';
import { TaskModel } from 'com/game/task/model/TaskModel';
import { TaskProtocol } from 'com/game/task/protocol/TaskProtocol';
import { TaskTopPanelUI } from 'com/ui/TaskTopPanelUI';
import { Binder } from 'com/utils/Binder';
import { BinderVo } from 'com/utils/BinderVo';
import { ColorUtil } from 'com/utils/ColorUtil';
import { textFont } from 'com/utils/fonts';
import { ZkUtil } from 'com/utils/ZkUtil';
import { inOwnWords } from 'com/utils/zkutil/texts';
import { type Box, ClassUtils } from 'engine';

// The layout finds it by its name.
import 'com/game/bag/view/BaseItem';

const EFFECT_KEY = 'taskTopEff';
const [TAP_SOUND, REWARD_SOUND] = [438, 30];
const GUIDE_TARGET = 99;
/** Kinds of text colour. */
const [OPEN, MET] = [1, 2];
/** Descriptions above this height have two lines, and a smaller font. */
const ONE_LINE = 30;
const [LARGE, SMALL] = [16, 14];
const PROGRESS = { x: 80, y: 54 };
const DESCRIPTION = {
  fontFamily: textFont,
  color: '#ffffff',
  bold: true,
  stroke: 4,
  strokeColor: '#D36002',
  align: 'left',
  valign: 'top',
  leading: 3,
  letterSpacing: 2,
} as const;

/** The bar that leads through the main tasks. */
export class TaskTopPanel extends TaskTopPanelUI {
  /** Where the pointing hand plays. */
  declare effHand: Box;
  /** Measures descriptions. */
  declare private oneLine: GameHTMLDivElement;

  protected override initialize() {
    super.initialize();
    // Never wraps, so its width is that of the whole description on one line, which
    // showDescription needs to find the length of the second line.
    this.oneLine = new GameHTMLDivElement();
    Object.assign(this.txt_Decs.style, DESCRIPTION);
    Object.assign(this.oneLine.style, DESCRIPTION, { wordWrap: false });
  }

  onOpen() {
    // A full list from the server raises DoAddTask too, even when it is empty, so it needs no
    // listener of its own.
    for (const type of ['DoAddTask', 'DoRemoveTask', 'DoUpdateTask']) TaskModel.ins.on(type, this, this.UpdateView);
    TaskModel.ins.on('SHOW_HAND', this, this.showHand);
    TaskModel.ins.on('CLEAR_HAND', this, this.clearHand);
    SettingControl.ins.on('UPDATE_DEZAR_INFO', this, this.UpdateView);
    this.bg1.on('click', this, this.OnTaskClick);
    // Tasks may have arrived before the bar opened, and their events are not repeated.
    this.UpdateView();
    GuideModel.ins.addCtor(GUIDE_TARGET, this.bg1, true);
  }

  UpdateView() {
    const { mainTask } = TaskModel.ins;
    this.taskBox.visible = mainTask !== null;
    if (mainTask) {
      this.bindEffect();
      this.showTask(mainTask);
    } else {
      Binder.remove(EFFECT_KEY);
      // The shine of a finished task must not outlast it, and showTask, which otherwise settles
      // this, is not run here.
      this.showCompletion(false);
    }
    this.rewardItem.HideQualityEffect(true);
    this.rewardItem.hideBg(true);
  }

  /** Takes the reward, or shows the way to the work. */
  OnTaskClick() {
    const { mainTask } = TaskModel.ins;
    if (!mainTask) return;
    GSoundManager.ins.playSound(TAP_SOUND);
    // A task held as the main one has an entry, so one that is not running is finished.
    if (mainTask.status === taskStatus.running) {
      mainTask.TaskClickHandler.Action();
      GuideControl1.ins._taskClick(mainTask);
    } else {
      App.send(String(mainTask.cfg.clickstream));
      TaskProtocol.ins.ReqGetTaskReward([mainTask.taskId]);
      GSoundManager.ins.playSound(REWARD_SOUND);
    }
    this.clearHand();
  }

  showHand() {
    ZkUtil.playSimpleVmc(this.effHand, ResourceNames.getEffectUrl('zhiyin_01'), 0, 0, 1, true);
  }
  clearHand() {
    ZkUtil.playSimpleVmc(this.effHand, '');
  }

  /** Between two main tasks the effect is let go of. */
  private bindEffect() {
    // UpdateView comes through here at every change of a task, while the binding is to be made
    // once and kept until it is removed.
    if (Binder.isHas(EFFECT_KEY)) return;
    const addtoParent = EffectByItemManager.getLayer(1, 'effLayer');
    const place = { offsetX: 12, offsetY: 16, needVisible: false };
    const binding = Object.assign(new BinderVo(), { target: this.effBox, parent: this, addtoParent, ...place });
    Binder.regist(EFFECT_KEY, binding);
  }

  private showTask({ cfg, taskVo, ShowReward }: TaskData) {
    // Without an entry both numbers are 0, which counts as met and reads (0/0).
    const { executeProgress = 0, totalProgress = 0 } = taskVo ?? {};
    const isMet = executeProgress >= totalProgress;
    this.showDescription(inOwnWords(ZkUtil.getNewDes(cfg, 'describe')));
    // Both labels are filled below; the platform decides which of them is seen.
    this.protxt.visible = Params.isChinaPlat;
    this.protxt1.visible = Params.isHwPlat;
    for (const label of [this.protxt, this.protxt1]) {
      // Progress past the goal is capped for display: 12 of 10 reads (10/10), 3 of 10 reads
      // (3/10).
      label.text = `(${Math.min(executeProgress, totalProgress)}/${totalProgress})`;
      ColorUtil.setTextColorByType(label, isMet ? MET : OPEN);
    }
    this.rewardItem.visible = ShowReward !== undefined;
    this.rewardItem.setItemData(ShowReward);
    // Taps on the cell of a finished task take the reward.
    this.rewardItem.mouseEnabled = !isMet;
    this.showCompletion(isMet);
  }

  /** The progress follows the end of the second line, or stands below the only one. */
  private showDescription(markup: string) {
    this.layDescription(markup, LARGE);
    // Judged at the large size. A text that needs two lines there stays in the two-line case after
    // it is laid out again smaller.
    const isLong = this.txt_Decs.contextHeight >= ONE_LINE;
    if (isLong) this.layDescription(markup, SMALL);
    // The unbroken width less the width of the wrapped text is about the length of the second
    // line. With 260 and 180 that is 80, so the progress moves from x 80 to 160.
    const secondLine = isLong ? this.oneLine.contextWidth - this.txt_Decs.contextWidth : 0;
    this.protxt.pos(PROGRESS.x + secondLine, PROGRESS.y);
  }
  private layDescription(markup: string, fontSize: number) {
    // Both need the same size and markup, as their widths are subtracted from each other.
    for (const element of [this.txt_Decs, this.oneLine]) {
      element.style.fontSize = fontSize;
      element.innerHTML = markup;
    }
  }

  private showCompletion(isShown: boolean) {
    ZkUtil.playSimpleVmc(this.effBox, isShown ? ResourceNames.getEffectUrl('renwu_eff') : '', 99, 22, 1, true);
  }
}

ClassUtils.register('com.game.task.view.TaskTopPanel', TaskTopPanel);
