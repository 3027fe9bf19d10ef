/** Kinds of attributes. */
export class AttrConst {
  static readonly KIND_BASE = 1;
  static readonly KIND_BATTLE = 2;
  /** Against the battle attributes of others. */
  static readonly KIND_BATTLE_RESIS = 3;
  static readonly KIND_SPECIAL = 4;
}
