import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { AttrShowCfgObj } from 'com/game/attribute/model/AttrShowCfgObj';
import { ClientSettingId } from 'com/game/common/ClientSettingId';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { GiftBagControl } from 'com/game/giftBag/control/GiftBagControl';
import { GiftBagModel } from 'com/game/giftBag/model/GiftBagModel';
import { UserObj } from 'com/game/model/UserObj';
import { NewBoxModel } from 'com/game/newBox/model/NewBoxModel';
import { Lan } from 'com/lan/Lan';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { ToolKit } from 'com/utils/ToolKit';
import type { Equipment } from 'com/zkProtocol/item';
import { EventDispatcher, LocalStorage } from 'engine';

/** A choice in the settings of the automatic mode. */
export interface BoxChoice {
  label: string;
  color: string;
  strokeColor: string;
}
export interface QualityChoice extends BoxChoice {
  quality: number;
}
export interface AttributeChoice extends BoxChoice {
  id: number;
}

/** What the device keeps for each player, with what holds until he chooses. */
const defaults = {
  isAutoDissolve: true,
  isTicketToggle: false,
  isBattleScoreToggle: false,
  isAnd: true,
  isSpeedToggle: false,
  isOpenBoxCountToggle: false,
};
type SwitchName = keyof typeof defaults;

const privilegeOfMoreBoxes = 2;
const [boxCounts, privilegedBoxCounts] = [100112, 100141];
const [fightAttributes, resistanceAttributes] = [100118, 100119];
const firstQualityName = 1415700004;
const ninthQualityName = 1415700113;
const higherQualityName = 1415700013;
const noAttribute = 141280162;
const attributeLook = { color: '#FFFFFF', strokeColor: '#5386C6' };

/** What the player asks of pieces when boxes open by themselves: switches of the device, and settings of the server. */
export class BoxFilter extends EventDispatcher {
  /** How many boxes the player can have opened at once. It changes as cards come and go. */
  get openBoxCountArr(): number[] {
    return [1, ...readBoxCounts()];
  }
  private lastStartQuality = 0;
  private qualityChoices: QualityChoice[] | null = null;
  private fightChoices: AttributeChoice[] | null = null;
  private resistanceChoices: AttributeChoice[] | null = null;

  constructor() {
    super();
    // Written down, so that a player keeps what he has played with.
    for (const name of ['isAutoDissolve', 'isTicketToggle', 'isBattleScoreToggle', 'isAnd'] as const) {
      this[name] = readSwitch(name);
    }
  }

  /** A piece taken off for a new one is sold at once. */
  get isAutoDissolve(): boolean {
    return readSwitch('isAutoDissolve');
  }
  set isAutoDissolve(isOn: boolean) {
    writeSwitch('isAutoDissolve', isOn);
  }
  /** The mode stops when the arena's tickets are full. */
  get isTicketToggle(): boolean {
    return readSwitch('isTicketToggle');
  }
  set isTicketToggle(isOn: boolean) {
    writeSwitch('isTicketToggle', isOn);
  }
  /** Pieces have to raise the battle score. */
  get isBattleScoreToggle(): boolean {
    return readSwitch('isBattleScoreToggle');
  }
  set isBattleScoreToggle(isOn: boolean) {
    writeSwitch('isBattleScoreToggle', isOn);
  }
  /** Score and attributes have to be right, not just one of them. */
  get isAnd(): boolean {
    return readSwitch('isAnd');
  }
  set isAnd(isOn: boolean) {
    writeSwitch('isAnd', isOn);
  }
  /** The hammer falls twice as fast, as long as the player has a month card. */
  get isSpeedToggle(): boolean {
    return readSwitch('isSpeedToggle') && GiftBagModel.ins.hasMonthCard();
  }
  setSpeedToggle(isOn: boolean) {
    writeSwitch('isSpeedToggle', isOn);
  }
  get isOpenBoxCountToggle(): boolean {
    return readSwitch('isOpenBoxCountToggle');
  }
  setOpenBoxCountToggle(isOn: boolean) {
    writeSwitch('isOpenBoxCountToggle', isOn);
  }

  /** How many boxes the mode opens with one request. The list can be shorter than when the player chose. */
  get openBoxCount(): number {
    if (!this.isOpenBoxCountToggle) return 1;
    return this.openBoxCountArr[this.getSelectValue(ClientSettingId.Box_EachNum)] ?? this.openBoxCountArr.at(-1)!;
  }

  getSelectValue(settingId: number): number {
    return Math.max(ClientSettingId.getValue(settingId), 0);
  }

  /** Whether the player wants to see a piece before it is sold. */
  isEquipmentSatisfy(piece: Equipment | null): boolean {
    if (!piece) return false;
    const row = BagCfgObj.ins.getItemById(piece.itemModelId);
    const lowest = this.getSelectValue(ClientSettingId.Box_EquipQuality) + Math.max(NewBoxModel.ins.startQuality, 1);
    if (row && row.quality < lowest) return false;
    const hasFirst = this.getSelectValue(ClientSettingId.Box_Cond_1) === 1;
    const hasSecond = this.getSelectValue(ClientSettingId.Box_Cond_2) === 1;
    if (this.isBattleScoreToggle) {
      const isGain = EquipControl.ins.getChangeBattleScore(piece) > 0;
      if (isGain && !this.isAnd) return true;
      if (!isGain && (this.isAnd || (!hasFirst && !hasSecond))) return false;
    }
    const { Box_Cond_1_Val, Box_Cond_1_Val2, Box_Cond_2_Val, Box_Cond_2_Val2 } = ClientSettingId;
    if (hasFirst && this.checkIsEnoughAttr(Box_Cond_1_Val, Box_Cond_1_Val2, piece)) return true;
    if (hasSecond) return this.checkIsEnoughAttr(Box_Cond_2_Val, Box_Cond_2_Val2, piece);
    return !hasFirst;
  }

  /** Whether the piece has the attributes that two settings choose. */
  checkIsEnoughAttr(fightSetting: number, resistanceSetting: number, piece: Equipment): boolean {
    const fight = this.getSelectValue(fightSetting);
    const resistance = this.getSelectValue(resistanceSetting);
    return (
      (fight === 0 || this.isEquipHasExAttr(this.ExAttrConfig, fight, piece)) &&
      (resistance === 0 || this.isEquipHasExAttr(this.ExAttrConfig2, resistance, piece))
    );
  }
  isEquipHasExAttr(choices: readonly AttributeChoice[], index: number, piece: Equipment | null): boolean {
    const choice = choices[index];
    return Boolean(choice && piece?.excellentData?.attributes?.has(choice.id));
  }

  /** The qualities that the player can ask for, from the lowest that the box gives. */
  get DelegateQualityConfig(): readonly QualityChoice[] {
    const { startQuality, highestQuality } = NewBoxModel.ins;
    if (startQuality !== this.lastStartQuality) this.qualityChoices = null;
    this.lastStartQuality = startQuality;
    if (!this.qualityChoices) {
      const first = Math.max(startQuality, 1);
      const length = Math.min(highestQuality - first + 1, NewBoxModel.maxLen);
      this.qualityChoices = Array.from({ length }, (_, index) => qualityChoice(first + index));
    }
    return this.qualityChoices;
  }

  get ExAttrConfig(): readonly AttributeChoice[] {
    this.fightChoices ??= attributeChoices(fightAttributes);
    return this.fightChoices;
  }
  get ExAttrConfig2(): readonly AttributeChoice[] {
    this.resistanceChoices ??= attributeChoices(resistanceAttributes);
    return this.resistanceChoices;
  }
}

function readSwitch(name: SwitchName): boolean {
  return LocalStorage.getItemBoolean(keyOf(name), defaults[name]);
}
function writeSwitch(name: SwitchName, isOn: boolean) {
  LocalStorage.setItemBoolean(keyOf(name), isOn);
}
function keyOf(name: SwitchName): string {
  return `TreasureBoxDelegate_${name}_${UserObj.ins.playerInfo.personId}`;
}

/** Each entry is "count_.."; a card gives more of them. */
function readBoxCounts(): number[] {
  const isPrivileged = GiftBagControl.ins.hasPrivilegeAttr(privilegeOfMoreBoxes);
  const entries: string[] = ConfigValueHelper.getArray(isPrivileged ? privilegedBoxCounts : boxCounts);
  return entries.map((entry) => Number.parseInt(entry, 10));
}

/** How a quality is named and coloured. */
export function qualityChoice(quality: number): QualityChoice {
  const color = ToolKit.getColorByQuality(quality, false);
  return { label: qualityName(quality), quality, color, strokeColor: ToolKit.getStrokeColorByQuality(quality, false) };
}
function qualityName(quality: number): string {
  if (quality < 9) return Lan.getLan(firstQualityName + quality);
  return quality === 9 ? Lan.getLan(ninthQualityName) : Lan.getLan(higherQualityName, [quality - 9]);
}

/** The first choice asks for nothing. */
function attributeChoices(setting: number): AttributeChoice[] {
  const choices = ConfigValueHelper.getNumberArray(setting).map((id) => {
    return { label: AttrShowCfgObj.ins.getCfgById(id)?.str ?? `key ${id}`, id, ...attributeLook };
  });
  return [{ label: Lan.getLan(noAttribute), id: -1, ...attributeLook }, ...choices];
}
