/*
 * Holds the anger, soul and revival numbers that fighters share, and turns a state into display
 * text. The two maxima come from the config table when first read, and are kept for later
 * readings.
 */
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { Lan } from 'com/lan/Lan';

const ANGER_MAX_VALUE = 104501;
const SOUL_MAX_VALUE = 99625;
const STATE_TEXTS: Readonly<Record<string, number>> = { FROZEN: 13544, DIZZY: 13545, SILENCE: 13546 };
const OTHER_STATE_TEXT = 13547;

/** What holds for every fighter. */
export class RoundRoleConst {
  static readonly ANGER_INIT = 50;
  static readonly ANGER_BY_NORMAL_ATTACK = 20;
  static readonly ANGER_BY_HITTED = 5;
  /** Milliseconds for which a revived fighter still lies. */
  static readonly REBIRTH_DISPLAY_TIME = 1000;
  static readonly REBIRTH_TOTAL_TIME = this.REBIRTH_DISPLAY_TIME + 200;

  private static angerMax = 0;
  private static soulMax = 0;

  static get ANGER_MAX(): number {
    // Only a value other than 0 is kept; while the table gives 0, it is asked again at the next
    // reading.
    RoundRoleConst.angerMax ||= ConfigCfgObj.ins.getInteger(ANGER_MAX_VALUE);
    return RoundRoleConst.angerMax;
  }
  static get SOUL_MAX(): number {
    RoundRoleConst.soulMax ||= ConfigCfgObj.ins.getInteger(SOUL_MAX_VALUE);
    return RoundRoleConst.soulMax;
  }

  static GetStateName(state: string): string {
    return state in STATE_TEXTS ? Lan.getLan(STATE_TEXTS[state]) : Lan.getLan(OTHER_STATE_TEXT, [state]);
  }
}
