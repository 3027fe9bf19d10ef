import type { NoticeItem } from 'com/game/notice/view/item/NoticeItem';
import type { Sprite } from 'engine';

/** Shows several texts at once with a ring of items: when all are in use, the newest takes over the oldest. */
export abstract class NoticeRing<Item extends NoticeItem> {
  private readonly items: Item[] = [];
  private next = 0;
  /** How many show. They are the newest ones, since all last equally long. */
  protected count = 0;

  constructor(
    private readonly size: number,
    private readonly completion = 'GENERAL_NOTICE_COMPLETE',
  ) {}

  handleAdd(text: string) {
    if (!text) return;
    this.items[this.next] ??= this.newItem();
    const item = this.items[this.next];
    this.container.addChild(item);
    item.setText(text);
    this.count = Math.min(this.count + 1, this.size);
    this.place(item);
    this.next = (this.next + 1) % this.size;
  }

  protected abstract get container(): Sprite;
  protected abstract makeItem(): Item;
  /** Puts the new item, and perhaps the others, in its place. */
  protected abstract place(item: Item): void;

  protected get isFull(): boolean {
    return this.count === this.size;
  }
  /** Those on the screen, the newest first; only while `place` runs. */
  protected get shown(): Item[] {
    const { items, next, size } = this;
    return Array.from({ length: this.count }, (_, age) => items[(next - age + size) % size]);
  }

  private newItem(): Item {
    const item = this.makeItem();
    item.on(this.completion, this, this.onEnd);
    return item;
  }
  private onEnd() {
    this.count = Math.max(this.count - 1, 0);
  }
}
