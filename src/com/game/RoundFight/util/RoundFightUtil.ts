import { Lan } from 'com/lan/Lan';
import { ANY_ATTACK, SkillType } from '../constant/codes';
import { RoundFightControl } from '../control/RoundFightControl';

const ON_TEXT = 14268000181;
const OFF_TEXT = 13877;
const UNKNOWN_ATTACK_TEXT = 13580;
const ATTACK_TEXTS: Record<number, number> = {
  [SkillType.ACTIVE]: 13577,
  [SkillType.NORMAL_ATTACK]: 13578,
  [ANY_ATTACK]: 13579,
};

/** Switches for whoever looks into fights, and the fight log. */
export class RoundFightUtil {
  /** Fighters leave after-images. */
  static battlephantom = false;
  static hiddenWeaponEnable = true;
  static showDungeonLog = false;
  /** The log of the running fight, which goes to the console in one piece. */
  static contentStr = '';

  private static isPrinting = false;
  private static hasBuffs = true;
  private static isDebugging = false;

  /** Writes a log of each fight. */
  static get showPrint(): boolean {
    return RoundFightUtil.isPrinting;
  }
  static set showPrint(isOn: boolean) {
    RoundFightUtil.isPrinting = isOn;
    console.log(`回合战斗日志打印：${Lan.getLan(isOn ? ON_TEXT : OFF_TEXT)}`);
  }

  /** Off, skills give no buffs and heroes come without their bonuses. */
  static get buffEnable(): boolean {
    return RoundFightUtil.hasBuffs;
  }
  static set buffEnable(isOn: boolean) {
    RoundFightUtil.hasBuffs = isOn;
    console.log(`回合战斗buff：${isOn ? '可生效' : '屏蔽'}`);
  }

  static get roundFightDebug(): boolean {
    return RoundFightUtil.isDebugging;
  }
  static set roundFightDebug(isOn: boolean) {
    RoundFightUtil.isDebugging = isOn;
    RoundFightControl.ins.event('DEBUG_CHANGED');
  }

  static Print(text: string, reset = false, flush = false) {
    if (!RoundFightUtil.isPrinting) return;
    RoundFightUtil.contentStr = reset ? text : RoundFightUtil.contentStr + text;
    if (!flush) return;
    console.log(RoundFightUtil.contentStr);
    RoundFightUtil.contentStr = '';
  }

  static GetAttackType(type: number): string {
    return type in ATTACK_TEXTS ? Lan.getLan(ATTACK_TEXTS[type]) : Lan.getLan(UNKNOWN_ATTACK_TEXT, [type]);
  }
}
