/*
 * Fills an area with small squares and lets it burst. `PlayRectExplode` lays them out, starts a
 * chain of three colour changes and, after a short delay, has `ShowRectExplode` work out a flight
 * for each square. From then on a timer repaints the squares while one tween moves and fades them,
 * each independent of the other. Both call back into this view, so `destroy` has to stop them.
 */
import { Handler, Sprite, Tween, timerDungoen } from 'engine';
import { GraphicRectBoomItem } from './GraphicRectBoomItem';

const SIDE = 7;
const [SLATE, RED, GREY] = ['#587182', '#AA2222', '#A2A2A2'];
const COLOR_STEP = 50;
const SCATTER_DELAY = 100;
const SCATTER_TIME = 800;
/** Longest wait of a square for each column between it and the middle. */
const WAIT_PER_COLUMN = (SCATTER_TIME / 15) * 3;

type Rgb = [red: number, green: number, blue: number];

/** The way of one square from its place, and how long it waits before it rises or falls. */
interface Flight {
  square: GraphicRectBoomItem;
  x: number;
  y: number;
  wayX: number;
  wayY: number;
  wait: number;
}

/** An area that bursts into squares: they change colour, drift aside, fly apart and fade. */
export class GraphicBoomView extends Sprite {
  /** Row by row from the top. */
  private list: GraphicRectBoomItem[] = [];
  private colorBegin: Rgb = [0, 0, 0];
  private colorEnd: Rgb = [0, 0, 0];
  private duration = 0;
  private colorTweenStartTime = 0;
  /**
   * Runs once when the current colour change has ended; null at the end of the chain.
   */
  private handler: Handler | null = null;
  private flights: Flight[] = [];
  /** Milliseconds since the squares fly; one tween moves them all. */
  private readonly flight = { time: 0 };

  PlayRectExplode(width: number, height: number) {
    // Rounded up, so the squares cover the whole area and may reach past it: a width of 20 gives 3
    // columns, which are 21 wide.
    const columns = Math.ceil(width / SIDE);
    const rows = Math.ceil(height / SIDE);
    for (let i = 0; i < columns * rows; i++) {
      const square = this.addChild(new GraphicRectBoomItem());
      square.SetSize(SIDE);
      // Centres the block on the view's own position: 3 columns get the x values -7, 0 and 7.
      square.pos(((i % columns) - (columns - 1) / 2) * SIDE, (Math.floor(i / columns) - (rows - 1) / 2) * SIDE);
      this.list.push(square);
    }
    // Built from the end, since each step takes the handler of the one after it. The colours run
    // from slate to red in 100 ms, back to slate in 300 and on to grey in 300.
    const toGrey = Handler.create(this, this.PlayTweenColor, [SLATE, GREY, 300]);
    const toSlate = Handler.create(this, this.PlayTweenColor, [RED, SLATE, 300, toGrey]);
    this.PlayTweenColor(SLATE, RED, 100, toSlate);
    timerDungoen.once(SCATTER_DELAY, this, this.ShowRectExplode, [this.list, columns, rows]);
  }

  /** The outer rows fly furthest. */
  ShowRectExplode(squares: readonly GraphicRectBoomItem[], columns: number, rows: number) {
    const middleColumn = (columns - 1) / 2;
    const middleRow = (rows - 1) / 2;
    this.flights = squares.map((square, i) => {
      const column = i % columns;
      const row = Math.floor(i / columns);
      // 0 in the middle row and 1 in the outermost ones. With a single row `middleRow` is 0, and
      // the `&&` avoids 0 / 0, so those squares only drift aside.
      const distance = middleRow && Math.abs(row - middleRow) / middleRow;
      // In the outermost rows this is 6 at the left edge, (0 + 2) * 3, and 10.5 where `column /
      // columns` is 0.5, (1.5 + 2) * 3.
      const way = (1.5 * Math.sin((column / columns) * Math.PI) + 2) * distance * 3;
      // About half of the squares leave at once. The others wait a random time that may grow with
      // the distance from the middle: two columns away it stays below 2 * 160 = 320 ms.
      const wait = Math.random() > 0.5 ? 0 : Math.abs(column - middleColumn) * WAIT_PER_COLUMN * Math.random();
      const { x, y } = square;
      return { square, x, y, wayX: 5 + 20 * Math.random(), wayY: row < middleRow ? -way : way, wait };
    });
    // In a wide area a wait can exceed `SCATTER_TIME`, so the tween lasts until the longest one is
    // over. Its target and duration are the same number, which lets `time` be read as
    // milliseconds.
    const end = Math.max(SCATTER_TIME, ...this.flights.map(({ wait }) => wait));
    Tween.to(this.flight, { time: end, update: Handler.create(this, this.scatter, null, false) }, end);
  }

  private scatter() {
    const { time } = this.flight;
    // The sideways drift starts at once, even for squares that still wait to rise or fall.
    const drift = Math.min(time / SCATTER_TIME, 1);
    for (const { square, x, y, wayX, wayY, wait } of this.flights) {
      // After its wait a square uses what is left of the 800 ms: with a wait of 300 it is halfway
      // at 550. A wait of 800 or more leaves no time to divide by, so that square jumps to its end
      // and vanishes.
      const rise = time < wait ? 0 : wait < SCATTER_TIME ? Math.min((time - wait) / (SCATTER_TIME - wait), 1) : 1;
      square.pos(x + wayX * drift, y + wayY * rise);
      square.alpha = 1 - rise;
    }
  }

  PlayTweenColor(from: string, to: string, duration: number, then: Handler | null = null) {
    this.colorBegin = channelsOf(from);
    this.colorEnd = channelsOf(to);
    this.duration = duration;
    this.handler = then;
    this.colorTweenStartTime = timerDungoen.currTimer;
    timerDungoen.loop(COLOR_STEP, this, this.OnTimer);
    // Paints the first colour now instead of one timer step later.
    this.OnTimer();
  }

  OnTimer() {
    const { colorBegin, colorEnd, duration, handler } = this;
    // Measured by the clock and not by counting steps, so late ticks do not stretch the change.
    // The cap makes the last step hit the end colour exactly.
    const share = Math.min((timerDungoen.currTimer - this.colorTweenStartTime) / duration, 1);
    this.DrawByColor(textOf(colorBegin.map((begin, i) => begin + (colorEnd[i] - begin) * share)));
    if (share < 1) return;
    // The loop and the field are cleared before the handler runs, because the handler may start
    // the next colour change, which sets both again. Clearing them afterwards would break the
    // chain.
    timerDungoen.clear(this, this.OnTimer);
    this.handler = null;
    handler?.run();
  }

  DrawByColor(color: string) {
    for (const square of this.list) square.DrawRect(color);
  }

  override destroy() {
    // Also drops the delayed call of `ShowRectExplode`, in case the view goes before the squares
    // fly.
    timerDungoen.clearAll(this);
    Tween.clearAll(this.flight);
    this.list = [];
    super.destroy();
  }
}

function channelsOf(color: string): Rgb {
  const rgb = Number.parseInt(color.slice(1), 16);
  // `#AA2222` gives 170, 34 and 34.
  return [rgb >> 16, (rgb >> 8) & 255, rgb & 255];
}

function textOf(channels: readonly number[]): string {
  // The padding keeps two digits per channel: 10 becomes `0a`.
  return `#${channels.map((channel) => Math.round(channel).toString(16).padStart(2, '0')).join('')}`;
}
