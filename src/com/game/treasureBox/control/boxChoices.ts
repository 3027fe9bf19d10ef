/*
 * Supplies the choices for the automatic opening of boxes and keeps its on/off settings on the
 * device. Switches are read and written under a key for each name and player. The lists of counts,
 * qualities and attributes are built anew at each call, so a caller that wants to keep one has to
 * hold it. Settings store positions in these lists, which makes their order matter.
 */
import { AttrShowCfgObj } from 'com/game/attribute/model/AttrShowCfgObj';
import { GiftBagControl } from 'com/game/giftBag/control/GiftBagControl';
import { UserObj } from 'com/game/model/UserObj';
import { NewBoxModel } from 'com/game/newBox/model/NewBoxModel';
import { Lan } from 'com/lan/Lan';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { ToolKit } from 'com/utils/ToolKit';
import { LocalStorage } from 'engine';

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
/**
 * The names are part of the stored keys, so renaming one loses what players have saved under it.
 */
type SwitchName = keyof typeof defaults;

const privilegeOfMoreBoxes = 2;
const [boxCounts, privilegedBoxCounts] = [100112, 100141];
const firstQualityName = 1415700004;
const ninthQualityName = 1415700113;
const higherQualityName = 1415700013;
const noAttribute = 141280162;
const attributeLook = { color: '#FFFFFF', strokeColor: '#5386C6' };

export function readSwitch(name: SwitchName): boolean {
  return LocalStorage.getItemBoolean(keyOf(name), defaults[name]);
}
export function writeSwitch(name: SwitchName, isOn: boolean) {
  LocalStorage.setItemBoolean(keyOf(name), isOn);
}
function keyOf(name: SwitchName): string {
  // The player's id keeps two players on one device apart; it has to be known before the first
  // switch is read.
  return `TreasureBoxDelegate_${name}_${UserObj.ins.playerInfo.personId}`;
}

/** Each entry is "count_.."; a card gives more of them. */
export function readBoxCounts(): number[] {
  const isPrivileged = GiftBagControl.ins.hasPrivilegeAttr(privilegeOfMoreBoxes);
  const entries: string[] = ConfigValueHelper.getArray(isPrivileged ? privilegedBoxCounts : boxCounts);
  // `parseInt` stops at the underscore: "10_3" gives 10, where `Number` would give NaN.
  return entries.map((entry) => Number.parseInt(entry, 10));
}

/** The qualities from one up to another. */
export function qualityChoices(first: number, last: number): QualityChoice[] {
  // Both ends count, so 3 to 7 gives five choices. A last quality below the first gives an empty
  // list.
  const length = Math.min(last - first + 1, NewBoxModel.maxLen);
  return Array.from({ length }, (_, index) => qualityChoice(first + index));
}
/** How a quality is named and coloured. */
export function qualityChoice(quality: number): QualityChoice {
  const color = ToolKit.getColorByQuality(quality, false);
  return { label: qualityName(quality), quality, color, strokeColor: ToolKit.getStrokeColorByQuality(quality, false) };
}
function qualityName(quality: number): string {
  // Up to 8 the quality is added to the first id: 3 reads 1415700007. Above 9 one text takes the
  // rest as a number: 12 passes 3.
  if (quality < 9) return Lan.getLan(firstQualityName + quality);
  return quality === 9 ? Lan.getLan(ninthQualityName) : Lan.getLan(higherQualityName, [quality - 9]);
}

/** The first choice asks for nothing. */
export function attributeChoices(setting: number): AttributeChoice[] {
  const choices = ConfigValueHelper.getNumberArray(setting).map((id) => {
    return { label: AttrShowCfgObj.ins.getCfgById(id)?.str ?? `key ${id}`, id, ...attributeLook };
  });
  // The entry in front moves the table's ids up by one: its first id stands at index 1, and index
  // 0 means no demand.
  return [{ label: Lan.getLan(noAttribute), id: -1, ...attributeLook }, ...choices];
}
