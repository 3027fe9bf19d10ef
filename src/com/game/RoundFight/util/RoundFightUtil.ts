import { pending } from 'engine';

/** Switches for whoever looks into fights. */
export class RoundFightUtil {
  /** Writes a log of each fight. */
  static get showPrint(): boolean {
    return pending('RoundFightUtil.showPrint') ?? false;
  }
  static set showPrint(_isOn: boolean) {
    pending('RoundFightUtil.showPrint');
  }

  /** Fighters leave after-images. */
  static get battlephantom(): boolean {
    return pending('RoundFightUtil.battlephantom') ?? false;
  }
  static set battlephantom(_isOn: boolean) {
    pending('RoundFightUtil.battlephantom');
  }
}
