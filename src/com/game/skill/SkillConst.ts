export class SkillConst {
  /** A passive skill with one of these trigger points waits for the event itself, never for a phase of the turn. */
  static readonly DYNAMIC_TRIGGER_POINTS_FOR_PASSIVE: readonly number[] = [
    6, 30, 8, 9, 10, 11, 12, 13, 14, 24, 21, 22, 28, 29, 26, 17, 18, 19, 20,
  ];

  static IsDynamicTriggerPointForPassive(point: number): boolean {
    return SkillConst.DYNAMIC_TRIGGER_POINTS_FOR_PASSIVE.includes(point);
  }
}
