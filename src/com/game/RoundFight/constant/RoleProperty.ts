import { StateValueCfgObj } from 'ResourceSystem/data/StateValueCfgObj';
import { AttrShowCfgObj } from 'com/game/attribute/model/AttrShowCfgObj';
import { Lan } from 'com/lan/Lan';

const UNKNOWN_PROPERTY_TEXT = 13543;

/** The names by which a fighter's numbers are read: attributes, and values that follow from its state. */
export class RoleProperty {
  /** The layers of the attribute are summed. */
  static readonly TYPE_NORMAL = 1;
  /** A rate whose layers are successive increases. */
  static readonly TYPE_INDEPEND_INCREASE = 2;
  /** A rate whose layers are successive reductions. */
  static readonly TYPE_INDEPEND_DECREASE = 3;
  /** What buffs give of the attribute is added. */
  static readonly TYPE_BATTLE_ATTR_ADD = 1;
  /** What buffs give of the attribute is multiplied. */
  static readonly TYPE_BATTLE_ATTR_MULTI = 2;

  static readonly attrObj = new Map<string, number>();
  static readonly attrIdObj = new Map<number, string>();
  static readonly stateValueObj = new Map<string, number>();
  /** Read some fifty times for every hit, and so noted at the registration. */
  static readonly attrTypes = new Map<string, number>();

  static RegisterAttr(name: string, id: number) {
    RoleProperty.attrObj.set(name, id);
    RoleProperty.attrIdObj.set(id, name);
    RoleProperty.attrTypes.set(name, rowOf(name)?.attrType || RoleProperty.TYPE_NORMAL);
  }
  static RegisterStateValue(name: string, id: number) {
    RoleProperty.stateValueObj.set(name, id);
  }

  static IsAttr(name: string): boolean {
    return RoleProperty.attrObj.has(name);
  }
  static IsStateValue(name: string): boolean {
    return RoleProperty.stateValueObj.has(name);
  }

  static GetAttrName(id: number): string | undefined {
    return RoleProperty.attrIdObj.get(id);
  }
  /** For display. */
  static GetPropertyName(name: string): string {
    const shown = RoleProperty.IsAttr(name) ? rowOf(name)?.attrName : stateRowOf(name)?.attr;
    return shown ?? Lan.getLan(UNKNOWN_PROPERTY_TEXT, [name]);
  }

  static GetAttrType(name: string): number {
    return RoleProperty.attrTypes.get(name) ?? RoleProperty.TYPE_NORMAL;
  }
  static GetBattleAttrType(name: string): number {
    return rowOf(name)?.battleAttrType || RoleProperty.TYPE_BATTLE_ATTR_ADD;
  }
}

const rowOf = (name: string) => (RoleProperty.IsAttr(name) ? AttrShowCfgObj.ins.getCfgByName(name) : undefined);

const stateRowOf = (name: string) =>
  RoleProperty.IsStateValue(name) ? StateValueCfgObj.ins.getCfgByName(name) : undefined;
