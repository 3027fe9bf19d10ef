/*
 * Turns a table row for an item into an object that answers questions about its suits. Ids and
 * costs are two lists matched by position, so the methods look up a suit's place in the first.
 * Before parse has run the list is null and reads as empty.
 */
import { StringUtil } from 'com/utils/StringUtil';
import { EventDispatcher } from 'engine';

/** What is copied from a row, under the same name. */
const copied = [
  ...(['q_id', 'q_name', 'q_equip_resource', 'q_kind', 'q_secondary_type', 'q_third_type', 'q_drop_model'] as const),
  ...(['q_cooldown', 'q_equip_steplv', 'q_hand', 'q_soul_id', 'q_soul_decompose', 'q_rebirth'] as const),
  ...(['q_mercenary', 'q_level_limit', 'q_rare'] as const),
];

type Cell = string | number | null;
export type ItemCfgRow = Partial<
  Record<(typeof copied)[number] | 'q_trade' | 'q_suit_convert_id' | 'q_suit_convert_consume', Cell>
>;

/**
 * Merges with the class below and gives the copied columns their types without a field for each.
 */
export interface ItemCfg extends Partial<Record<(typeof copied)[number], Cell>> {}
/** An item whose suit can be turned into another one of a list. */
export class ItemCfg extends EventDispatcher {
  q_can_trade: Cell = null;
  streng = 0;
  q_suit_convert_ids: number[] | null = null;
  /** What turning into each suit costs. */
  q_suit_convert_consumes: string[] | null = null;

  constructor() {
    super();
    this.q_drop_model = 'dl0003';
  }

  parse(row: ItemCfgRow) {
    for (const name of copied) this[name] = row[name];
    this.q_can_trade = row.q_trade ?? null;
    const ids = row.q_suit_convert_id;
    // "7;8;9" becomes [7, 8, 9]; an empty cell gives null, and the costs are then null as well.
    this.q_suit_convert_ids = ids ? String(ids).split(';').map(Number) : null;
    const consumes = StringUtil.clearJsonQuote(String(row.q_suit_convert_consume ?? ''));
    this.q_suit_convert_consumes = ids ? consumes.split(';') : null;
  }

  suitCanStength(id: number): boolean {
    const place = this.suits.indexOf(id);
    return place >= 0 && place < this.suits.length - 1;
  }
  canTransSuit(kind: number): boolean {
    return kind === 0 && this.suits.length > 0;
  }
  /** The last suit has itself as the next one. */
  getNextSuitId(id: number): number {
    // With suits 7, 8 and 9, 7 gives 8 and 9 gives 9. An unknown id has place -1, so it gives the
    // first suit, 7. Without suits the answer is 0.
    return this.suits[this.suits.indexOf(id) + 1] ?? (this.suits.length > 0 ? id : 0);
  }
  getSuit_convert_consumeBySuitId(id: number): string | undefined {
    return this.q_suit_convert_consumes?.[this.suits.indexOf(id)];
  }

  private get suits(): readonly number[] {
    return this.q_suit_convert_ids ?? [];
  }
}
