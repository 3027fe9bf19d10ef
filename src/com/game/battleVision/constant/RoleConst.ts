/** Where balls start and land, in pixels from a unit's feet. */
export class RoleConst {
  static readonly SHOOT_PIVOT_X = 60;
  static readonly SHOOT_PIVOT_Y = -60;
  static readonly HIT_PIVOT_X = -30;
  static readonly HIT_PIVOT_Y = -100;
}
