import type { ATTRSHOWRESOURCE } from 'ResourceSystem/csv';
import { AttrShowCfgObj } from 'com/game/attribute/model/AttrShowCfgObj';
import { ClientSettingId } from 'com/game/common/ClientSettingId';
import { Lan } from 'com/lan/Lan';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { ToolKit } from 'com/utils/ToolKit';
import type { RuneModel } from './RuneModel';

/** What the automatic mode can ask of a rune, and how the player's choices combine. */

const QUALITY_LABELS_VALUE = 200400;
const AND_ABOVE_TEXT = 14268000144;
const QUALITIES = 9;

// biome-ignore format: a table
export const KEY_ATTR: readonly string[] = [
  'ATK', 'MAXHP', 'DEFENSE', 'SPEED',
  'SUCKBLOOD_ALL', 'DODGE_RATE', 'SUCKBLOOD_ALL_RESISTANCE', 'DODGE_RATE_RESISTANCE',
  'DOUBLE_HIT_RATE', 'STUN_RATE', 'DOUBLE_HIT_RATE_RESISTANCE', 'STUN_RATE_RESISTANCE',
  'COUNTER_RATE', 'CRI_RATE', 'COUNTER_RATE_RESISTANCE', 'CRI_RATE_RESISTANCE',
];

export interface QualityChoice {
  label: string;
  quality: number;
  color: string;
  strokeColor: string;
}

/** The lowest first. */
export function qualityNames(): string[] {
  return ConfigValueHelper.getArray(QUALITY_LABELS_VALUE).map((entry: string) => entry.split('_')[1] ?? '');
}

export function qualityChoices(): QualityChoice[] {
  const names = qualityNames();
  return Array.from({ length: QUALITIES }, (_, i) => ({
    label: `${names[i] ?? ''}${Lan.getLan(AND_ABOVE_TEXT)}`,
    quality: i + 1,
    color: ToolKit.getColorByQuality(i + 1, false),
    strokeColor: ToolKit.getStrokeColorByQuality(i + 1, false),
  }));
}

export function attributeChoices(kind: number, hasSpeed: boolean): ATTRSHOWRESOURCE[] {
  const rowOf = (name: string) => AttrShowCfgObj.ins.getCfgByName(name) ?? [];
  const rows = KEY_ATTR.flatMap(rowOf).filter((row) => row.attrKind === kind);
  return hasSpeed ? rows.concat(rowOf('SPEED')) : rows;
}

/** Whether the pending rune is one that the player wants to see. */
export function meetsConditions(model: RuneModel): boolean {
  if (!model.checkRuneQualityCon()) return false;
  const isOn = (setting: number) => ClientSettingId.getValue(setting) > 0;
  const traits: boolean[] = [];
  if (isOn(ClientSettingId.RUNE_COND1)) traits.push(model.checkRuneAttrCon());
  if (isOn(ClientSettingId.RUNE_COND2)) traits.push(model.checkRuneGroupCon());
  const hasTrait = traits.includes(true);
  const traitsAllow = hasTrait || traits.length === 0;
  if (!isOn(ClientSettingId.RUNE_COND3)) return traitsAllow;
  const needsBoth = ClientSettingId.getValue(ClientSettingId.RUNE_COND8) !== 0;
  return needsBoth ? model.checkRuneFightCon() && traitsAllow : model.checkRuneFightCon() || hasTrait;
}
