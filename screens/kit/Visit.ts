import type { long } from 'com/common/connect/utils/long';
import type { BaseBox } from 'com/f1/ui/BaseBox';
import { ToolKit } from 'com/utils/ToolKit';
import { timer } from 'engine';

const DAYS_OR_CLOCK = 5;

interface Source<Name extends string> {
  on(type: Name, caller: unknown, listener: (...args: any[]) => unknown): unknown;
  off(type: Name, caller: unknown, listener: (...args: any[]) => unknown): unknown;
}
type EventOf<S extends Source<never>> = Parameters<S['on']>[0];

/** What a visit needs of its panel. */
export interface Host extends BaseBox {
  typed: string;
  drawSoon(): void;
  scrollTo(row: number): void;
}

export interface Kept<T> {
  value: T;
}

/**
 * A board from its opening to its closing, as its declaration sees it. The functions need no `this`, so a declaration
 * can take just those that it wants.
 */
export class Visit {
  /** The place in `tabs` of the tab that shows. */
  tab = 0;
  /** Set while drawing: what the board is about has ended, so that only tabs and what lasts take a tap. */
  isOver = false;

  private readonly kept = new Map<string, Kept<unknown>>();
  private undo: (() => void)[] = [];

  constructor(readonly panel: Host) {}

  /** What stands in the input. */
  get typed(): string {
    return this.panel.typed;
  }
  set typed(text: string) {
    this.panel.typed = text;
  }

  /** Draws the board again when the source raises one of these events, and gives the source back. */
  readonly watch = <S extends Source<never>>(source: S, ...events: EventOf<S>[]): S => {
    for (const event of events) this.listen(source, event, () => {});
    return source;
  };

  /** Runs the listener at the event, and draws again. */
  readonly listen = <S extends Source<never>>(source: S, event: EventOf<S>, listener: (...args: any[]) => unknown) => {
    const hear = (...args: unknown[]) => {
      listener(...args);
      this.redraw();
    };
    source.on(event as never, this, hear);
    this.undo.push(() => source.off(event as never, this, hear));
  };

  /**
   * Seconds until an instant of the server's clock, given in milliseconds. The board follows them as they run out, and
   * then looks each second whether there is a new instant.
   */
  readonly secondsUntil = (instant: number | long): number => {
    const left = Math.max(0, (typeof instant === 'number' ? instant : instant.toNumber()) - ToolKit.getServerTimeMS());
    timer.once(left % 1000 || 1000, this, this.redraw);
    return Math.ceil(left / 1000);
  };

  /** The same as a text: "01:59:30". */
  readonly countdown = (instant: number | long): string =>
    ToolKit.timerFormat(this.secondsUntil(instant), DAYS_OR_CLOCK);

  /** A value of the screen's own, such as a choice, that lasts until it closes. */
  readonly keep = <T>(name: string, first: T): Kept<T> => {
    if (!this.kept.has(name)) this.kept.set(name, { value: first });
    return this.kept.get(name) as Kept<T>;
  };

  /** Runs something later and draws again, unless the screen has closed by then. For hooks and taps. */
  readonly after = (milliseconds: number, run: () => unknown) => {
    timer.once(milliseconds, this, () => {
      run();
      this.redraw();
    });
  };

  readonly showTab = (tab: number) => {
    this.tab = tab;
    this.redraw();
  };
  /** Brings the entry of `rows` with that place to the top. */
  readonly scrollTo = (row: number) => this.panel.scrollTo(row);
  /** Taps, events and members do this by themselves. */
  readonly redraw = () => this.panel.drawSoon();
  readonly close = () => this.panel.close();

  /** Each drawing says anew what it listens to. */
  stopListening() {
    for (const undo of this.undo) undo();
    this.undo = [];
    this.isOver = false;
    timer.clear(this, this.redraw);
  }

  end() {
    this.stopListening();
    timer.clearAll(this);
  }
}
