/*
 * Looks up the texts and numbers that the armour screens show, from configured values, notices and
 * quality rows. Nothing is kept here, and a lookup without an entry gives undefined, except the
 * display quality, which falls back to 1.
 */
import { FightArmorCfgObj } from 'ResourceSystem/data/FightArmorCfgObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';

const QUALITY_NAMES = 204002;
const COST_ITEMS = 204003;
const ROMAN_NUMERALS = 204004;
/** The names of the operations, from type 1. */
const OPERATION_NOTICES = [2005823, 2005824, 2005825, 2005826, 2005827, 2005828];

export class FightArmorConst {
  /** Stands for the whole armour. */
  static readonly SHOW_ITEM = 900004;

  static GetCostItemBySuit(suit: number): number | undefined {
    return ConfigValueHelper.getPairs(COST_ITEMS).get(suit);
  }
  static GetQualityName(quality: number): string | undefined {
    return configuredText(QUALITY_NAMES, quality);
  }
  static GetRomeNumberStr(number: number): string | undefined {
    return configuredText(ROMAN_NUMERALS, number);
  }
  static GetOperateStr(type: number): string | undefined {
    // Types start at 1 and the list at 0; type 0 or 7 finds no notice.
    const notice = OPERATION_NOTICES[type - 1];
    return notice ? NoticeControl.ins.getNoticeConfig(notice) : undefined;
  }
  /** The quality whose colours a piece shows at its own quality step. */
  static GetDisplayQuality(itemId: number, quality: number): number {
    return FightArmorCfgObj.ins.GetQualityCfgByItemIdAndQuality(itemId, quality)?.quality ?? 1;
  }
}

/** The value lists "number_text". */
function configuredText(valueId: number, number: number): string | undefined {
  const entries: readonly string[] = ConfigValueHelper.getArray(valueId);
  // The underscore belongs to the match, so 1 does not find "10_X". Of two entries for a number
  // the last one counts.
  return entries.findLast((entry) => entry.startsWith(`${number}_`))?.split('_')[1];
}
