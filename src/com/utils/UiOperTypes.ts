/** Function types without a button of their own, and the type whose button stands for them. */
const standIns: Record<number, number> = { 2901: 29, 1401: 14, 1402: 14, 61: 57 };

export class UiOperTypes {
  static readonly GODWEAPONDISPEALEVIL = 64;
  static readonly RECHARGEACTIVITY = 65;
  static readonly SELFSELECTGIFTPACKAGE = 66;
  static readonly CELEBRATE_OPENSERVER = 68;

  static getModuleId(type: number): number {
    return standIns[type] ?? type;
  }
}
