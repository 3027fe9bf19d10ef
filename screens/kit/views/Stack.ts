import { Box, type Sprite } from 'engine';
import { type Block, isRow } from '../description';
import { DrawnView } from './DrawnView';
import type { Look } from './look';
import { RowView } from './RowView';
import { ButtonStrip, TileStrip } from './strips';
import { FactView, GaugeView, RichTextView, WordsView } from './texts';

type Part = Exclude<Block, string>;

interface PartView extends Sprite {
  show(part: Part, width: number, look: Look): void;
}

/** The class that draws one kind of block. */
interface Kind {
  new (): PartView;
  heightOf(part: Part, width: number, look: Look): number;
  /** Breaks a block into lines. */
  split?(part: Part, width: number, look: Look): Part[];
}

interface Placed {
  part: Part;
  kind: Kind;
  /** The place of its block among those that were given. */
  index: number;
  y: number;
  height: number;
}

/** Blocks one below the other. */
export interface Column {
  placed: Placed[];
  width: number;
  height: number;
  look: Look;
}

function kindOf(part: Part): Kind {
  if (isRow(part)) return RowView;
  if ('View' in part) return DrawnView;
  if ('text' in part) return WordsView;
  if ('html' in part) return RichTextView;
  if ('label' in part) return FactView;
  if ('progress' in part) return GaugeView;
  return 'tiles' in part ? TileStrip : ButtonStrip;
}

/** Finds the places of blocks without making their views. */
export function arrange(blocks: readonly Block[], width: number, look: Look): Column {
  const placed: Placed[] = [];
  let y = 0;
  blocks.forEach((block, index) => {
    const whole = typeof block === 'string' ? { text: block } : block;
    const kind = kindOf(whole);
    for (const part of kind.split?.(whole, width, look) ?? [whole]) {
      const height = kind.heightOf(part, width, look);
      placed.push({ part, kind, index, y, height });
      y += height + look.gap;
    }
  });
  return { placed, width, height: Math.max(0, y - look.gap), look };
}

/** Draws a column, or the stretch of it that can be seen. Views that are not needed wait for their next turn. */
export class Stack extends Box {
  private column?: Column;
  /** By the place in the column. */
  private readonly used = new Map<number, PartView>();
  private readonly spare: PartView[] = [];

  constructor() {
    super();
    this.mouseThrough = true;
  }

  show(column: Column, top = 0, bottom = Infinity) {
    const { placed, width, look } = column;
    const isNew = column !== this.column;
    const isSeen = ({ y, height }: Placed) => y + height >= top && y <= bottom;
    this.column = column;
    for (const [at, view] of this.used) {
      if (placed[at] && isSeen(placed[at]) && view instanceof placed[at].kind) continue;
      view.visible = false;
      this.used.delete(at);
      this.spare.push(view);
    }
    placed.forEach((entry, at) => {
      if (!isSeen(entry) || (!isNew && this.used.has(at))) return;
      const view = this.used.get(at) ?? this.take(entry.kind);
      this.used.set(at, view);
      view.visible = true;
      view.y = entry.y;
      view.show(entry.part, width, look);
    });
  }

  private take(Kind: Kind): PartView {
    const at = this.spare.findIndex((view) => view instanceof Kind);
    return at < 0 ? this.addChild(new Kind()) : this.spare.splice(at, 1)[0];
  }
}
