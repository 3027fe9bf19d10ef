import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';

const ROUND_GAP_VALUE = 99617;
const KEEP_RECOVER_VALUE = 102801;

/** What holds for every fight. */
export class RoundFightConst {
  /** The three indents of the fight log. */
  static readonly STR_GAP = ' '.repeat(4);
  static readonly STR_2GAP = ' '.repeat(8);
  static readonly STR_3GAP = ' '.repeat(12);

  private static roundGap?: number;
  private static keepRecoverRate?: number;

  /** Milliseconds between the hit of an action and its end phase. */
  static get ROUND_GAP_MIN(): number {
    RoundFightConst.roundGap ??= ConfigCfgObj.ins.getInteger(ROUND_GAP_VALUE) || 0;
    return RoundFightConst.roundGap;
  }
  /** The share of a hit that a successful keep-recover heals back; 0 where the value is the loop party's list. */
  static get KEEP_RECOVER_RATE(): number {
    RoundFightConst.keepRecoverRate ??= (ConfigCfgObj.ins.getInteger(KEEP_RECOVER_VALUE) || 0) / 10_000;
    return RoundFightConst.keepRecoverRate;
  }
}
