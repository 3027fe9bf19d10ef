import type { BOXLEVELRESOURCE } from 'ResourceSystem/csv';
import type { GameButton } from 'com/common/component/GameButton';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { BaseBox } from 'com/f1/ui/BaseBox';
import type { BaseItem } from 'com/game/bag/view/BaseItem';
import { namePlate } from 'com/game/equip/equipLook';
import { NewBoxControl } from 'com/game/newBox/control/NewBoxControl';
import { NewBoxCfgObj } from 'com/game/newBox/model/NewBoxCfgObj';
import { NewBoxModel } from 'com/game/newBox/model/NewBoxModel';
import { qualityChoice } from 'com/game/treasureBox/control/boxChoices';
import { VideoRewardControl } from 'com/game/videoReward/control/VideoRewardControl';
import { VideoRewardModel } from 'com/game/videoReward/model/VideoRewardModel';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { type Event, type Sprite, timer, type ViewDescription } from 'engine';
import { say } from '../kit';
import { button, cell, frame, text, well } from '../kit/parts';
import { press } from '../kit/press';
import { levelUpClock } from './levelUpClock';

const qualities = [1, 2, 3, 4, 5, 6, 7, 8, 9];
const rowHeight = 36;
const barWidth = 144;
const plate = { x: -8, y: 1, width: 92, height: 30 };
const progress = { width: 250, height: 16 };
const colours = { track: '#d8bd8e', done: '#ffa52e', better: '#2f8f3c', worse: '#a0907c', usual: '#5b4636' };

function line(quality: number): ViewDescription {
  const cellOf = (name: string, x: number) =>
    text({ var: `${name}${quality}`, x, y: 4, width: 70, align: 'right', fontSize: 20 });
  return {
    type: 'Box',
    props: { x: 66, y: 284 + (quality - 1) * rowHeight },
    child: [
      { type: 'Image', props: { ...plate, skin: namePlate(quality), sizeGrid: '8,10,8,10' } },
      text({ var: `name${quality}`, ...plate, align: 'center', fontSize: 20, stroke: 3, layoutType: '4AutoWH' }),
      { type: 'Sprite', props: { var: `bar${quality}`, x: 100, y: 7 } },
      cellOf('now', 250),
      cellOf('next', 366),
    ],
  };
}
function heading(x: number, words: string): ViewDescription {
  return text({ x, y: 254, width: 90, align: 'right', fontSize: 18, color: '#b4632a', text: words });
}

/** The chances of the treasure box, and the way to better ones. */
export class NewBoxUpgradePanel extends BaseBox {
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [
      frame('CommonWindow10'),
      text({ var: 'levelLabel', x: 38, y: 202, width: 502, align: 'center', fontSize: 26, color: '#b4632a' }),
      well({ x: 38, y: 242, width: 502, height: 376 }),
      heading(296, say('现在', 'Now')),
      heading(412, say('升级后', 'Next')),
      ...qualities.map(line),
      text({ var: 'stageLabel', x: 58, y: 640 }),
      { type: 'Sprite', props: { var: 'stageBar', x: 58, y: 676 } },
      text({ var: 'hintLabel', x: 58, y: 696, width: 270, height: 38, fontSize: 16, wordWrap: true }),
      cell({ var: 'cost', x: 338, y: 634 }),
      button({ var: 'raiseButton', x: 338, y: 734 }),
      button({ var: 'videoButton', x: 58, y: 734, label: say('视频奖励', 'Video') }),
    ],
  };

  declare levelLabel: UILabelEx;
  declare stageLabel: UILabelEx;
  declare stageBar: Sprite;
  declare hintLabel: UILabelEx;
  declare cost: BaseItem;
  declare raiseButton: GameButton;
  declare videoButton: GameButton;

  protected override $initFields() {
    super.$initFields();
    this.title = say('宝箱等级', 'Chest level');
  }

  override onFirstLoad() {
    for (const quality of qualities) {
      const { label, color, strokeColor } = qualityChoice(quality);
      Object.assign(this.part<UILabelEx>('name', quality), { text: label, color, strokeColor });
    }
    this.raiseButton.on('click', this, (event: Event) => {
      press({ label: this.raiseButton.label, repeats: this.isStageDue, tap: () => this.raise() }, event);
    });
    this.videoButton.on('click', null, () => VideoRewardControl.ins.openBoxVideoPanel());
  }
  override onOpen() {
    NewBoxModel.ins.on('UPDATE_MAIN_MOX_INFO', this, this.update);
    timer.loop(1000, this, this.showState);
    this.videoButton.visible = VideoRewardModel.ins.isVideoOpen();
    this.update();
  }
  override onClose() {
    NewBoxModel.ins.off('UPDATE_MAIN_MOX_INFO', this, this.update);
    timer.clear(this, this.showState);
  }

  private part<T>(name: string, quality: number): T {
    return this[`${name}${quality}` as keyof this] as T;
  }
  private get row(): BOXLEVELRESOURCE | undefined {
    return NewBoxCfgObj.ins.getCfgById(NewBoxModel.ins.curLevel);
  }
  private get isStageDue(): boolean {
    return !levelUpClock() && (NewBoxModel.ins.mainMsg?.stage ?? 0) < (this.row?.stage ?? 0);
  }
  private get isHighest(): boolean {
    return NewBoxModel.ins.curLevel >= NewBoxModel.ins.maxLevel;
  }

  private update() {
    const { curLevel } = NewBoxModel.ins;
    this.levelLabel.text = this.isHighest
      ? say(`${curLevel}级（最高）`, `Lv. ${curLevel} (max)`)
      : say(`${curLevel}级 → ${curLevel + 1}级`, `Lv. ${curLevel} → Lv. ${curLevel + 1}`);
    const next = NewBoxCfgObj.ins.getCfgById(curLevel + 1);
    for (const quality of qualities)
      this.showChance(quality, chanceOf(this.row, quality), next && chanceOf(next, quality));
    this.showState();
  }
  private showChance(quality: number, now: number, next: number | undefined) {
    this.part<UILabelEx>('now', quality).text = `${now}%`;
    const change = (next ?? now) - now;
    const color = change > 0 ? colours.better : change < 0 ? colours.worse : colours.usual;
    Object.assign(this.part<UILabelEx>('next', quality), { text: next === undefined ? '' : `${next}%`, color });
    drawBar(this.part<Sprite>('bar', quality), barWidth, 14, now / 100, qualityChoice(quality).color);
  }

  /** Stages first, then the level-up, which takes its time. */
  private showState() {
    const { mainMsg } = NewBoxModel.ins;
    const { stage: stages = 0, consumeDefs } = this.row ?? {};
    const { stage = 0 } = mainMsg ?? {};
    const clock = levelUpClock();
    this.stageLabel.text = clock
      ? say(`升级中 ${clock}`, `Upgrading ${clock}`)
      : say(`阶段 ${stage}/${stages}`, `Stage ${stage}/${stages}`);
    drawBar(this.stageBar, progress.width, progress.height, stages ? stage / stages : 1, colours.done);
    const isAffordable = NewBoxModel.ins.isCanUpgrade();
    this.hintLabel.text = clock
      ? say('用沙漏可以更快', 'Hourglasses make it faster')
      : !isAffordable
        ? say('出售装备可以得到金币', 'Selling gear brings the coins')
        : this.isStageDue
          ? say('每过一阶段，离更好的宝箱更近', 'Every stage is a step towards a better chest')
          : say('一切就绪，可以升级了', 'All is ready for the next level');
    const [cost] = TableWordIndex.ins.getParseRewardObjByDefs(consumeDefs);
    this.cost.visible = Boolean(cost) && !clock;
    this.cost.setRewardDefineData(cost);
    this.raiseButton.label = clock
      ? say('加速', 'Speed up')
      : this.isStageDue
        ? say('提升', 'Next stage')
        : say('升级', 'Level up');
    this.raiseButton.disabled = !clock && !isAffordable;
    for (const part of [this.stageLabel, this.stageBar, this.hintLabel, this.raiseButton])
      part.visible = !this.isHighest;
  }
  private raise() {
    const { protocol } = NewBoxControl.ins;
    if (levelUpClock()) NewBoxControl.ins.openSpeedPanel();
    else if (this.isStageDue) protocol.reqMainBoxIncrStage();
    else protocol.reqMainBoxLevelUp();
  }
}

function chanceOf(row: BOXLEVELRESOURCE | undefined, quality: number): number {
  return Number.parseFloat(row?.probabilityShow[quality - 1] ?? '0');
}

function drawBar({ graphics }: Sprite, width: number, height: number, share: number, color: string) {
  graphics.clear();
  graphics.drawRect(0, 0, width, height, colours.track);
  if (share > 0) graphics.drawRect(0, 0, width * Math.min(share, 1), height, color);
}
