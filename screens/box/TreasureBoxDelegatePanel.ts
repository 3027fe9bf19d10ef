import type { GameButton } from 'com/common/component/GameButton';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { ClientSettingId } from 'com/game/common/ClientSettingId';
import { GiftBagControl } from 'com/game/giftBag/control/GiftBagControl';
import { GiftBagModel } from 'com/game/giftBag/model/GiftBagModel';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import type { CheckBox, Image, ViewDescription, ViewProps } from 'engine';
import { say } from '../kit';
import { button, frame, text, well } from '../kit/parts';
import { type Chooser, chooser } from './Chooser';

const places = [0, 1, 2, 3, 4, 5, 6, 7, 8];
const pitch = 53;
const soldAlpha = 0.35;
/** Each condition: its switch, and the two attributes that it asks for. */
const conditions = [
  [ClientSettingId.Box_Cond_1, ClientSettingId.Box_Cond_1_Val, ClientSettingId.Box_Cond_1_Val2],
  [ClientSettingId.Box_Cond_2, ClientSettingId.Box_Cond_2_Val, ClientSettingId.Box_Cond_2_Val2],
];

function tick(props: ViewProps): ViewDescription {
  const look = { labelFont: 'FZCuYuan-M03S', labelSize: 20, labelColors: '#5b4636', labelPadding: '6,0,0,4' };
  return { type: 'CheckBox', props: { skin: 'skins/skins_checkbox_add1.png', stateNum: 2, ...look, ...props } };
}
function heading(y: number, words: string): ViewDescription {
  return text({ x: 58, y, fontSize: 21, color: '#b4632a', text: words });
}

/** What the player wants to see when boxes open by themselves, and the start of it. */
export class TreasureBoxDelegatePanel extends BaseBox {
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [
      frame('CommonWindow10'),
      well({ x: 38, y: 196, width: 502, height: 136 }),
      heading(206, say('这些品质留给我选，其余的出售', 'Let me choose from these, sell the rest')),
      ...places.map((i) => ({
        type: 'Image',
        props: { var: `quality${i}`, x: 52 + i * pitch, y: 238, width: 50, height: 50, mouseEnabled: true },
      })),
      text({ var: 'qualityLabel', x: 38, y: 296, width: 502, align: 'center', fontSize: 20, stroke: 3 }),

      well({ x: 38, y: 342, width: 502, height: 178 }),
      heading(352, say('并且要有', 'They also need')),
      tick({ var: 'scoreTick', x: 56, y: 382, label: say('更高的战力', 'More power') }),
      button({ var: 'andButton', x: 396, y: 380, sizeType: 'size_11', color: 'c_style9' }),
      ...conditions.flatMap((_, i) => [
        tick({ var: `conditionTick${i}`, x: 56, y: 428 + 45 * i, label: say('带有', 'With') }),
        chooser({ var: `fight${i}`, x: 154, y: 428 + 45 * i, width: 184 }),
        chooser({ var: `resistance${i}`, x: 344, y: 428 + 45 * i, width: 184 }),
      ]),

      well({ x: 38, y: 530, width: 502, height: 156 }),
      tick({ var: 'countTick', x: 56, y: 544, label: say('每次开', 'Open') }),
      chooser({ var: 'count', x: 164, y: 543, width: 120 }),
      tick({ var: 'speedTick', x: 300, y: 544 }),
      tick({ var: 'dissolveTick', x: 56, y: 590, label: say('替换后自动出售原来的装备', 'Sell what I replace') }),
      tick({
        var: 'arenaTick',
        x: 56,
        y: 636,
        label: say('竞技场挑战券满时停止', 'Stop when my arena tickets are full'),
      }),

      button({ var: 'startButton', x: 181, y: 714, sizeType: 'size_1', label: say('开始', 'Start') }),
      text({ var: 'ticketLabel', x: 38, y: 794, width: 502, align: 'center', fontSize: 18, color: '#8a7a66' }),
    ],
  };

  declare qualityLabel: UILabelEx;
  declare scoreTick: CheckBox;
  declare andButton: GameButton;
  declare countTick: CheckBox;
  declare count: Chooser;
  declare speedTick: CheckBox;
  declare dissolveTick: CheckBox;
  declare arenaTick: CheckBox;
  declare startButton: GameButton;
  declare ticketLabel: UILabelEx;

  protected override $initFields() {
    super.$initFields();
    this.title = say('自动开箱', 'Automatic Chests');
  }

  override onFirstLoad() {
    const boxes = TreasureBoxControl.ins;
    for (const i of places) this.part<Image>('quality', i).on('click', this, this.chooseQuality, [i]);
    this.scoreTick.on('click', this, () => (boxes.isBattleScoreToggle = this.scoreTick.selected));
    this.andButton.on('click', this, this.changeAnd);
    this.countTick.on('click', this, () => boxes.setOpenBoxCountToggle(this.countTick.selected));
    this.speedTick.on('click', this, this.changeSpeed);
    this.dissolveTick.on('click', this, () => (boxes.isAutoDissolve = this.dissolveTick.selected));
    this.arenaTick.on('click', this, () => (boxes.isTicketToggle = this.arenaTick.selected));
    this.count.on('change', this, () => save(ClientSettingId.Box_EachNum, this.count.index));
    conditions.forEach(([isOn, fight, resistance], i) => {
      const ticked = this.part<CheckBox>('conditionTick', i);
      ticked.on('click', this, () => save(isOn, ticked.selected ? 1 : 0));
      for (const [name, setting] of [['fight', fight] as const, ['resistance', resistance] as const]) {
        const chosen = this.part<Chooser>(name, i);
        chosen.on('change', this, () => save(setting, chosen.index));
      }
    });
    this.startButton.on('click', boxes, boxes.startAutoOpenBox);
  }

  override onOpen() {
    const boxes = TreasureBoxControl.ins;
    this.showQualities();
    this.scoreTick.selected = boxes.isBattleScoreToggle;
    this.showAnd();
    conditions.forEach(([isOn, fight, resistance], i) => {
      this.part<CheckBox>('conditionTick', i).selected = boxes.getSelectValue(isOn) === 1;
      this.part<Chooser>('fight', i).show(boxes.ExAttrConfig, boxes.getSelectValue(fight));
      this.part<Chooser>('resistance', i).show(boxes.ExAttrConfig2, boxes.getSelectValue(resistance));
    });
    this.countTick.selected = boxes.isOpenBoxCountToggle;
    const counts = boxes.openBoxCountArr.map((count) => ({ label: say(`${count}个`, `×${count}`) }));
    this.count.show(counts, boxes.getSelectValue(ClientSettingId.Box_EachNum));
    GiftBagModel.ins.on('MonthCardUpdate', this, this.showSpeed);
    this.showSpeed();
    this.dissolveTick.selected = boxes.isAutoDissolve;
    this.arenaTick.selected = boxes.isTicketToggle;
    const tickets = boxes.getBoxRemainCount();
    this.ticketLabel.text = say(`还有${tickets}张锤子券`, `Hammer tickets left: ${tickets}`);
  }
  override onClose() {
    GiftBagModel.ins.off('MonthCardUpdate', this, this.showSpeed);
  }

  private part<T>(name: string, index: number): T {
    return this[`${name}${index}` as keyof this] as T;
  }

  private chooseQuality(index: number) {
    save(ClientSettingId.Box_EquipQuality, index);
    this.showQualities();
  }
  private showQualities() {
    const choices = TreasureBoxControl.ins.DelegateQualityConfig;
    const chosen = Math.min(
      TreasureBoxControl.ins.getSelectValue(ClientSettingId.Box_EquipQuality),
      choices.length - 1,
    );
    for (const i of places) {
      const image = this.part<Image>('quality', i);
      image.visible = i < choices.length;
      image.skin = `skins/skins_quality-box_${Math.min(choices[i]?.quality ?? 1, 9)}.png`;
      image.alpha = i < chosen ? soldAlpha : 1;
    }
    const { label, color, strokeColor } = choices[chosen];
    Object.assign(this.qualityLabel, {
      color,
      strokeColor,
      text: chosen < choices.length - 1 ? say(`${label}及以上`, `${label} or better`) : label,
    });
  }

  private showSpeed() {
    this.speedTick.selected = TreasureBoxControl.ins.isSpeedToggle;
    this.speedTick.label = GiftBagModel.ins.hasMonthCard()
      ? say('双倍速度', 'Double speed')
      : say('双倍速度（需月卡）', 'Fast (Month Card)');
  }
  private changeSpeed() {
    if (GiftBagModel.ins.hasMonthCard()) {
      TreasureBoxControl.ins.setSpeedToggle(this.speedTick.selected);
    } else {
      this.speedTick.selected = false;
      GiftBagControl.ins.openMonthCardPanel();
    }
  }
  private changeAnd() {
    TreasureBoxControl.ins.isAnd = !TreasureBoxControl.ins.isAnd;
    this.showAnd();
  }
  private showAnd() {
    this.andButton.label = TreasureBoxControl.ins.isAnd ? say('且有属性', 'And these') : say('或有属性', 'Or these');
  }
}

function save(setting: number, value: number) {
  ClientSettingId.saveSetting([setting, value]);
}
