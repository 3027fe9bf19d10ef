import { pending } from 'engine';

/** Gets the name of the command and what the shell says to it. */
export type ShellCallback = (command: string, data: any) => void;

/** Commands to the phone app's shell; they do nothing elsewhere. */
export class ConchSDK {
  static sdkcall(_command: string, _data: object, _callback: ShellCallback | null): void {
    return pending('ConchSDK.sdkcall');
  }
  static checkIpv(_url: string, _callback: ShellCallback): void {
    return pending('ConchSDK.checkIpv');
  }
  static setSdkLanguage(_languageId: string): void {
    return pending('ConchSDK.setSdkLanguage');
  }
  /** The shell's own pages for the age notice and the user agreement. */
  static showRightAge(): void {
    return pending('ConchSDK.showRightAge');
  }
  static showUAgreement(): void {
    return pending('ConchSDK.showUAgreement');
  }
  /** Puts a text on the phone's clipboard. */
  static setClip(_text: string): void {
    return pending('ConchSDK.setClip');
  }
  /** The player after the login, also as a new one, and at each new level. */
  static submitRoleInfo(_role: object): void {
    return pending('ConchSDK.submitRoleInfo');
  }
  static creatRoleInfo(_role: object): void {
    return pending('ConchSDK.creatRoleInfo');
  }
  static upgradeRoleInfo(_role: object): void {
    return pending('ConchSDK.upgradeRoleInfo');
  }
  static trackEvent(_type: string, _details?: object): void {
    return pending('ConchSDK.trackEvent');
  }
}
