import type { RecordClass } from 'com/common/connect/structure/declare';
import {
  AbstractItem,
  ActivityScoreItem,
  Equipment,
  FightArmor,
  FishCoin,
  Guard,
  Rune,
  TalentMark,
} from 'com/zkProtocol/item';

/** The kinds of items, each with its own record. */
export class MapType {
  private static table?: Readonly<Record<number, RecordClass<AbstractItem>>>;

  static get ITEM_MAP() {
    MapType.table ??= {
      1: AbstractItem,
      6: Equipment,
      7: Guard,
      8: Rune,
      11: TalentMark,
      36: ActivityScoreItem,
      39: FishCoin,
      48: FightArmor,
    };
    return MapType.table;
  }

  /** A type without a record of its own is read as a plain item. */
  static getItem(type: number): RecordClass<AbstractItem> {
    return MapType.ITEM_MAP[type] ?? AbstractItem;
  }

  /** The type that stands before an item on the wire. */
  static getType(item: AbstractItem | null): number {
    const entry = Object.entries(MapType.ITEM_MAP).find(([, Class]) => item?.constructor === Class);
    return entry ? Number(entry[0]) : 1;
  }
}
