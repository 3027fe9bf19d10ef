export class BattleMapConst {
  static readonly ACTIONTYPE_NORMAL = 0;
  static readonly ACTIONTYPE_DOUBLE_HIT = 1;
  static readonly ACTIONTYPE_COUNTER = 2;
  static readonly ACTIONTYPE_ASSIST = 3;

  /** Colours of names, from quality 1 up. */
  static readonly ColorToQualityList: readonly string[] = [
    '#d1cfcf',
    '#dcbc7e',
    '#ee2fff',
    '#a7b4dc',
    '#ff4f4f',
    '#ff91cf',
  ];
  static readonly SPEED_LIST: readonly number[] = [0.125, 0.25, 0.5, 1, 2, 3, 4, 8, 16, 32, 64];
}
