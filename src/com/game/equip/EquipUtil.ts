/*
 * Answers what equipment screens ask about a piece: its scores, names, frames, icons and
 * enhancement lights. The score functions come straight from battleScore, while names go through
 * the language table and pictures are built as paths from quality and slot. Name prefixes and
 * lights share one EquipSettings object, which parses its configuration when it is made, so a
 * later change of those tables does not show in it.
 */
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { Lan } from 'com/lan/Lan';
import { ZkUtil } from 'com/utils/ZkUtil';
import { single } from 'engine';
import * as battleScore from './battleScore';
import type { EquipmentObj } from './model/EquipmentObj';
import { EquipmentResourceCfgObj } from './model/EquipmentResourceCfgObj';

/** What shines at a slot from an enhancement level on. */
export interface EnhanceLight {
  level: number;
  resName: string;
  resIndex: number;
}

const firstSpecialSlot = 100;
const highestQualityShown = 9;
/** Of slots 1 to 10. */
const firstSlotName = 141280200;
const slotNames: Record<number, number | undefined> = {
  11: 141280212,
  12: 141280213,
  100: 141280210,
  101: 141280214,
  102: 141280211,
  103: 141280215,
  104: 141280216,
  106: 14044,
};
const unknownSlotName = 13639;

/** Settings, read on first use. */
class EquipSettings {
  /**
   * Keys become numbers because getPreName looks them up by a numeric quality: "3_Rare " gives 3
   * and "Rare ", with its space kept.
   */
  readonly prefixes = new Map(
    (ConfigCfgObj.ins.getArray(102201) as string[]).map((entry) => {
      const [quality, prefix] = entry.split('_');
      return [Number(quality), prefix];
    }),
  );
  /**
   * Nothing sorts the list, yet getEnhanceLightEffectData relies on levels that rise from entry to
   * entry. A missing setting gives an empty list.
   */
  readonly lights: readonly EnhanceLight[] = ((ConfigCfgObj.ins.getObj(100501) ?? []) as string[]).map(
    (entry, resIndex) => {
      const [level, resName] = entry.split(':');
      return { level: Number.parseInt(level, 10), resName, resIndex };
    },
  );
}

/** Scores, names and pictures of equipment. */
export class EquipUtil {
  static calcBattleScore = battleScore.calcBattleScore;
  static getChangeBattleScore = battleScore.getChangeBattleScore;
  static getScore = battleScore.getScore;
  static calcAttrRate = battleScore.calcAttrRate;
  static changeAtt = battleScore.changeAtt;
  static addFixBaseAttr = battleScore.addFixBaseAttr;
  static getBattleAttrNumKey = battleScore.getBattleAttrNumKey;
  static getResistanceBattleAttrNumKey = battleScore.getResistanceBattleAttrNumKey;

  static isSpecialEquip(slot: number): boolean {
    return slot >= firstSpecialSlot;
  }
  static isSoul(slot: number): boolean {
    return slot < firstSpecialSlot;
  }

  /** What the names of pieces of a quality begin with. */
  static getPreName(quality: number): string {
    return single(EquipSettings).prefixes.get(quality) ?? '';
  }

  static getEquipQualityImg(quality: number): string {
    return `skins/skins_quality-box_${shown(quality)}.png`;
  }
  /** Slot 0 stands for plain items. */
  static getEquipFrame(quality: number, slot = 1): string {
    // Qualities 7 and 8 share the picture of 9 here, unlike in getEquipQualityImg, which only caps
    // at 9.
    if (slot === 0) return `skins/skins_quality-box_${quality > 6 ? highestQualityShown : quality}.png`;
    if (EquipUtil.isSoul(slot)) return 'skins/skins_soul_bg_0.png';
    // Quality 0 falls back to picture 1, and 12 is cut to 9.
    return `skins/skins_item_qua_${shown(quality) || 1}.png`;
  }
  static getEquipFrameEff(quality: number): string {
    return quality === 1 ? '' : `skins/skins_soul_up_${shown(quality)}.png`;
  }
  /** The icon for a martial soul; without one, for the player's own. */
  static getEquipIconUrl(itemId: number, dezarId = -1): string {
    // Soul 0 is a valid choice, so only numbers below it mean the player's own.
    const soul = dezarId > -1 ? dezarId : PlayerModel.ins.dezarId;
    const row = EquipmentResourceCfgObj.ins.getDataByItemId(itemId) as Record<string, any> | undefined;
    return `art/res/equip/equipment/${row?.[`equipmentIconId${soul}`] ?? ''}.png`;
  }

  static get highestLightEnhanceLevel(): number {
    // The 0 keeps the result finite when no lights are set, as Math.max of nothing is -Infinity.
    return Math.max(0, ...single(EquipSettings).lights.map(({ level }) => level));
  }
  /** The light of the slot's level, or the one that comes next; at the top that is the same. */
  static getEnhanceLightEffectData({ enhanceLevel }: EquipmentObj, isNext = false): EnhanceLight | null {
    const { lights } = single(EquipSettings);
    // With lights at 5 and 10, level 4 finds place 0, so the current light would be at -1, which
    // ends as null; level 5 finds place 1 and has its light at 0.
    const next = lights.findIndex(({ level }) => level > enhanceLevel);
    if (next < 0) return lights.at(-1) ?? null;
    return lights[isNext ? next : next - 1] ?? null;
  }

  static getTypeName(slot: number): string {
    // Slot 6 gives 141280200 + 6 - 1 = 141280205.
    if (slot >= 1 && slot <= 10) return Lan.getLan(firstSlotName + slot - 1);
    return Lan.getLan(slotNames[slot] ?? unknownSlotName);
  }
  static getEquipTypeName(slot: number): string {
    if (slot === 11) return Lan.getLan(141280217);
    if (slot === 12) return Lan.getLan(141280218);
    return ZkUtil.getMsgI18(1000092, [slot]);
  }
}

function shown(quality: number): number {
  return Math.min(quality, highestQualityShown);
}
