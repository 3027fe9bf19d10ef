/** Kinds of items, as their table writes them. */
export class ItemType {
  static readonly GUARD = 'GUARD';
}
