/*
 * Turns a piece of equipment and the state of its slot into plain data for the tips: attributes
 * with name, value and description, and a list of lines made of room, dividers, headers and texts.
 * It draws nothing; whoever shows the lines walks them from top to bottom and adds up their
 * heights. The list joins three sections, for the slot's skill, the soul ring and the awakening,
 * and the last two can be empty. Values come from the config tables and the piece, while the
 * player's level and the open functions are read at the time of the call.
 */
import type { ATTRSHOWRESOURCE, SOULLOOPAWAKENLEVELRESOURCE } from 'ResourceSystem/csv';
import { ServerNoticeCfgObj } from 'ResourceSystem/data/ServerNoticeCfgObj';
import { SkillCfgObj } from 'ResourceSystem/data/SkillCfgObj';
import { SoulLoopAwakenLevelResourceCfgObj } from 'ResourceSystem/data/SoulLoopAwakenLevelResourceCfgObj';
import { SoulLoopAwakenSkillResourceCfgObj } from 'ResourceSystem/data/SoulLoopAwakenSkillResourceCfgObj';
import { SoulloopSkillCfgObj } from 'ResourceSystem/data/SoulloopSkillCfgObj';
import { Params } from 'app';
import { AttrConst } from 'com/game/attr/AttrConst';
import { AttributeType } from 'com/game/attribute/AttributeType';
import { type Amounts, toNumber } from 'com/game/attribute/amounts';
import { AttrShowCfgObj } from 'com/game/attribute/model/AttrShowCfgObj';
import { ConvertResourceCfgObj } from 'com/game/miracleManual/model/ConvertResourceCfgObj';
import { UserObj } from 'com/game/model/UserObj';
import { SoulLoopIntimacyCfg } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyCfg';
import { Lan } from 'com/lan/Lan';
import { inBrackets } from 'com/utils/brackets';
import { ColorUtil } from 'com/utils/ColorUtil';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { HtmlTextUtil } from 'com/utils/HtmlTextUtil';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { Equipment } from 'com/zkProtocol/item';
import { EquipUtil } from './EquipUtil';
import { equipFunctions } from './model/EquipmentObj';

/** Whose piece the tips are about, and how far its slot is. */
export interface TipsSubject {
  equipment: Equipment;
  slot: number;
  /** The martial soul whose skills count. */
  dezarId: number;
  /**
   * Another player's piece is not held against the level of the player who looks at it.
   */
  isOwn: boolean;
  /** Shows what the slot can become, not what it is. */
  isSetting: boolean;
  /**
   * Looked up together with the slot; a level without a row gives a short fallback in place of the
   * bonuses.
   */
  awakeLevel: number;
  /**
   * At 0 or below the section of the soul ring is left out.
   */
  soulLoopLevel: number;
}

/** A number is empty room; "-" a divider; headers have a fixed height, texts take what they need. */
export type TipsLine =
  number | '-' | { header: string; color: string; room?: number } | { text: string; color: string };

/**
 * Ready to show: the value is already formatted. Without a row in the attribute table, name and
 * description are empty.
 */
export interface ShownAttribute {
  name: string;
  value: string;
  description: string;
}

const [white, grey, gold, pink, green] = ['#ffffff', '#9c9d9f', '#FFCE39', '#fe69f2', '#57EA57'];
const lockedText = '#7ca7c9';
/**
 * The mark is the colour that a skill description carries in its markup; for a skill at level 0 it
 * gives way to the text colour.
 */
const idleSkill = { text: '#677c93', mark: '#5ef553' };
/**
 * The order sets the rows on screen, because the panel places each attribute by its index.
 */
const baseKeys = [10, 20, 30, 40];
const partNames = 105001;
const soulLoopRoom = 32;
/**
 * Bonuses are counted in ten-thousandths: 1000 stands for 10%.
 */
const unit = 10_000;
const level = 13589;

/** Always four; null for one that the piece does not have. */
export function baseAttributes({ baseAttributeData }: Equipment): (ShownAttribute | null)[] {
  // A piece with only 10 and 40 gives [Attack, null, null, Speed]; dropping the nulls would move
  // Speed up to the second row.
  return baseKeys.map((id) => {
    const value = baseAttributeData?.attributes.get(id);
    return value === undefined ? null : show(id, toNumber(value));
  });
}
/** In the order of the table; null for a piece that cannot have any. */
export function excellentAttributes({ excellentData }: Equipment): ShownAttribute[] | null {
  if (!excellentData) return null;
  // An id without a row or without runeSort counts as 0 and so comes before those with a positive
  // one.
  const sortOf = (id: number) => AttrShowCfgObj.ins.getCfgById(id)?.runeSort ?? 0;
  // The spread makes a new array, so sorting leaves the piece's own map as it was.
  const entries = [...excellentData.attributes].sort(([a], [b]) => sortOf(a) - sortOf(b));
  return entries.map(([id, value]) => show(id, toNumber(value)));
}
/**
 * In this table str is the name to show and name is the longer description; attr decides how the
 * value is formatted, such as 300 of STUN as 3%.
 */
function show(id: number, value: number): ShownAttribute {
  const row = AttrShowCfgObj.ins.getCfgById(id);
  return { name: row?.str ?? '', value: displayValue(row?.attr ?? null, value), description: row?.name ?? '' };
}

/** Everything below the attributes. */
export function tipsLines(subject: TipsSubject): TipsLine[] {
  return [...skillLines(subject), ...soulLoopLines(subject), ...awakenLines(subject)];
}

/**
 * The last entry for a slot wins, and its type may be a number or a string. A slot without an
 * entry gets a general text with its number.
 */
export function partNameOf(slot: number): string {
  const names = ConfigValueHelper.getArray(partNames) as { type: number | string; value: string }[];
  return names.findLast(({ type }) => Number(type) === slot)?.value ?? Lan.getLan(13530, [slot]);
}

/** Other players show only pieces whose skill they have. */
function skillLines({ equipment, slot, dezarId, isOwn, isSetting }: TipsSubject): TipsLine[] {
  // A slot without a row has unlock level 0, so it counts as unlocked except in a preview.
  const { unlockLevel = 0 } = SoulloopSkillCfgObj.ins.GetCfg(slot) ?? {};
  // A preview counts as locked whatever the player's level, which makes it show the condition and
  // the highest skill level.
  const isUnlocked = !isSetting && (!isOwn || UserObj.ins.playerInfo.level >= unlockLevel);
  // In a preview no attributes stand above, so there is nothing to divide from.
  const lines: TipsLine[] = isSetting ? [18] : [20, '-', 18];
  lines.push({
    header: Lan.getLan(13527, [partNameOf(slot)]) + (isUnlocked ? '' : unlockCondition(unlockLevel)),
    color: white,
    // Longer words than the Chinese ones take a second line.
    room: Params.isHwPlat ? 43 : undefined,
  });
  // Without skill data the section ends after its header.
  if (!equipment.skillData) return lines;
  // A locked skill is described at its highest level, not at the one the piece carries.
  const skillLevel = isUnlocked ? equipment.skillData.skillLevel : SoulloopSkillCfgObj.ins.GetSkillMaxLevel(slot);
  const state = isUnlocked ? Lan.getLan(level, [skillLevel]) : Lan.getLan(13529);
  const skill = SkillCfgObj.ins.getSkillDesByIdLv(SoulloopSkillCfgObj.ins.GetSkill(slot, dezarId), skillLevel);
  lines.push({ text: `${state} ${skill}`, color: isUnlocked || isSetting ? white : lockedText });
  return lines;
}
/**
 * Names the level both by its short title and as a number, in the colour of a condition that is
 * not met.
 */
function unlockCondition(unlockLevel: number): string {
  const condition = Lan.getLan(13528, [ConvertResourceCfgObj.ins.GetShortTitleByLevel(unlockLevel), unlockLevel]);
  return inBrackets(HtmlTextUtil.color(condition, ColorUtil.GetConditionColor(false)));
}

function soulLoopLines({ slot, soulLoopLevel }: TipsSubject): TipsLine[] {
  if (soulLoopLevel <= 0) return [];
  const attributes = SoulLoopIntimacyCfg.ins.getAttrStr(slot, soulLoopLevel);
  const skill = SoulLoopIntimacyCfg.ins.getSkillStr(slot, soulLoopLevel);
  const lines: TipsLine[] = [];
  if (attributes) {
    lines.push('-', 18, { header: notice(1000212), color: pink, room: soulLoopRoom });
    lines.push({ text: attributes, color: grey });
  }
  if (skill) {
    // "70_3" becomes skill 70 at level 3.
    const [skillId, skillLevel] = skill.split('_').map(Number);
    lines.push({ header: `${notice(1000213)}Lv.${skillLevel}`, color: pink, room: soulLoopRoom });
    lines.push({ text: SkillCfgObj.ins.getSkillDesByIdLv(skillId, skillLevel), color: grey });
  }
  return lines;
}
function notice(id: number): string {
  return ServerNoticeCfgObj.ins.getCfgById(id).value;
}

function awakenLines(subject: TipsSubject): TipsLine[] {
  const { slot, isSetting, awakeLevel } = subject;
  // A preview shows the awakening even while the function is still closed to the player.
  if (!isSetting && !UIOperUtil.checkOpen(equipFunctions.awaken)) return [];
  const start: TipsLine[] = isSetting ? [18] : [10, '-', 18];
  const row = SoulLoopAwakenLevelResourceCfgObj.ins.getCfg(slot, awakeLevel);
  if (!row) {
    return [...start, { header: Lan.getLan(141280277), color: white }, { text: Lan.getLan(141280278), color: white }];
  }
  // The order in which the bonuses appear: those of the slot, then shares of base attributes, then
  // the rest of attrs.
  const bonuses = [...slotBonuses(subject, row), ...baseBonuses(subject, row), ...otherBonuses(subject, row)];
  return [
    ...start,
    { header: Lan.getLan(141280275), color: gold },
    ...bonuses.map((text) => ({ text, color: white })),
    { header: Lan.getLan(141280276), color: gold },
    awakenSkill(subject, row.skillLevel),
  ];
}

/** Names of the attributes that raise what the slot's piece gives, for battles and against others. */
function slotKeys(slot: number): (string | null)[] {
  const numbers = [EquipUtil.getBattleAttrNumKey(slot), EquipUtil.getResistanceBattleAttrNumKey(slot)];
  return numbers.map((id) => AttributeType.numKey2String(id));
}
function slotBonuses({ equipment, slot }: TipsSubject, { attrs }: SOULLOOPAWAKENLEVELRESOURCE): string[] {
  const kinds = [AttrConst.KIND_BATTLE, AttrConst.KIND_BATTLE_RESIS];
  return slotKeys(slot).map((key, i) => {
    // A level that lacks the attribute still gets its line, with +0.
    const bonus = Number(attrs.find(({ type }) => type === key)?.value ?? 0);
    const gain = excellentGain(equipment.excellentData?.attributes, kinds[i], bonus);
    return Lan.getLan([141280281, 141280282][i], [`+${displayValue(key, bonus)}${gain}`]);
  });
}
/** What the bonus makes of the piece's own attribute of that kind. */
function excellentGain(attributes: Amounts | undefined, kind: number, bonus: number): string {
  // Of several attributes of the kind only the one with the highest id is named: with 201 and 202
  // it is 202.
  let gain: [ATTRSHOWRESOURCE, number] | null = null;
  for (const [id, value] of attributes ?? []) {
    const row = AttrShowCfgObj.ins.getCfgById(id);
    if (row?.attrKind === kind && row.id > (gain?.[0].id ?? 0)) gain = [row, toNumber(value)];
  }
  if (!gain) return '';
  const [{ str, attr }, value] = gain;
  // A bonus of 1000 on a value of 500 gives 50, which shows as 0.5% for CRI.
  return inBrackets(`${str}+${displayValue(attr, (bonus * value) / unit)}`, green);
}
function baseBonuses({ equipment }: TipsSubject, row: SOULLOOPAWAKENLEVELRESOURCE): string[] {
  // baseAttrsType and baseAttrs run in parallel: the share at an index belongs to the name at the
  // same index.
  return row.baseAttrsType.map((name, i) => {
    const share = row.baseAttrs[i];
    const base = equipment.baseAttributeData?.attributes.get(Number(AttributeType.string2NumKey(name)));
    // The gain is rounded up: 901 * 525 / 10000 = 47.3 shows as +48.
    const gain = AttributeType.translateToDisplayValueCeil(name, (toNumber(base) * share) / unit);
    // The share turns into percent with two decimals at most: 525 becomes 5.25%.
    const bonus = Lan.getLan(141280292, [`${AttributeType.GetAttrName(name)}+${Math.floor(share) / 100}%`]);
    // A piece without this attribute, as in a preview, shows the share alone.
    return base === undefined ? bonus : bonus + inBrackets(`+${gain}`, green);
  });
}
function otherBonuses({ slot }: TipsSubject, { attrs }: SOULLOOPAWAKENLEVELRESOURCE): string[] {
  // The two keys of the slot already have their lines from slotBonuses and would appear twice.
  const others = attrs.filter(({ type }) => !slotKeys(slot).includes(type));
  return others.map(({ type, value }) => `${AttributeType.GetAttrName(type)}+${displayValue(type, Number(value))}`);
}
/** Level 0 only shows what will come. */
function awakenSkill({ slot, dezarId }: TipsSubject, skillLevel: number): TipsLine {
  const skillId = SoulLoopAwakenSkillResourceCfgObj.ins.getSkillId(slot, dezarId);
  const description = SkillCfgObj.ins.getSkillDesByIdLv(skillId, skillLevel);
  // The no-break space keeps the level on one line with the start of the description.
  const text = (shown: string) => `${Lan.getLan(level, [skillLevel])}\u00a0${shown}`;
  if (skillLevel > 0) return { text: text(description), color: white };
  return { text: text(description.replace(idleSkill.mark, idleSkill.text)), color: idleSkill.text };
}

function displayValue(name: string | null, value: number): string {
  return AttributeType.translateToDisplayValue(name, value);
}
