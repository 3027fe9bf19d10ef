import { timer, type View } from 'engine';
import { BoardPanel } from './BoardPanel';
import type { Description } from './description';
import type { Visit } from './Visit';
import type { Shape } from './views/Sheet';

/** What a folder's index gives: the classes of its screens by their full names. */
export type Screens = Record<`sub.${string}`, new () => View>;

export type Screen<Fields = unknown> = Visit & { fields: Fields };

/** From the state of the models, and what the screen was opened with, to what it shows. Null closes it. */
export type Describe<Fields, Args extends unknown[], D = Description> = (
  screen: Screen<Fields>,
  ...args: Args
) => D | null;

export interface Options<Fields> {
  /** A window unless given. A dialog is as high as its content; a bar lies over a running scene, without a mask. */
  shape?: Shape;
  /** Opening a panel closes the other one of its kind. Windows 300, bars 480 and 490 (above fights), dialogs 580. */
  layerKind?: number;
  /** The function whose family of panels shows as a tab bar below the window. */
  funcId?: number;
  /** Members whose arguments go to the declaration, as those of `setData` and the opening argument do. */
  takes?: readonly string[];
  /** Members that draw the board again, besides the usual ones such as `refresh`. */
  redrawOn?: readonly string[];
  /** However often members are called, they draw the board only once in so many milliseconds. */
  redrawPause?: number;
  /** Members that callers set or read, with their first values. They are the screen's `fields`. */
  fields?: Fields;
  /** Members that do something. They get the screen before the caller's arguments, and draw it again. */
  methods?: Record<string, (screen: Screen<Fields>, ...args: any[]) => unknown>;
}

/** For a window that leaves open the one from which it was reached, and for a further one over that, such as a shop. */
export const OVER_MAIN = { layerKind: 310 };
export const OVER_THAT = { layerKind: 320 };

const LAYER_KINDS: Record<Shape, number> = { window: 300, dialog: 580, topBar: 480, bottomBar: 490 };
const REDRAWING = ['refresh', 'refreshView', 'update', 'updateView', 'updatePanel', 'updateInfo', 'updateList'];

/** Makes the class of a screen from its declaration. */
export function board<Args extends unknown[], Fields extends object = object>(
  describe: Describe<Fields, Args>,
  options: Options<Fields> = {},
): new () => BoardPanel {
  const { shape = 'window', layerKind = LAYER_KINDS[shape], takes = [], redrawOn = [], fields, methods = {} } = options;

  class Board extends BoardPanel {
    private readonly given = { ...fields } as Fields;
    private redrawnAt = Number.NEGATIVE_INFINITY;

    constructor() {
      super(shape);
      this.layerKind = layerKind;
      this.funcId = options.funcId ?? 0;
      if (shape === 'topBar' || shape === 'bottomBar') this.lieOverScene();
    }

    private get screen(): Screen<Fields> {
      return Object.assign(this.visit, { fields: this.given });
    }

    protected describe() {
      return describe(this.screen, ...(this.args as Args));
    }

    private drawAfterPause() {
      const wait = this.redrawnAt + (options.redrawPause ?? 0) - timer.currTimer;
      if (wait > 0) timer.once(wait, this, this.drawAfterPause);
      else {
        this.redrawnAt = timer.currTimer;
        this.drawSoon();
      }
    }

    private lieOverScene() {
      this.isNeedMask = this.maskHideRole = this.isNeedBackPressedClose = this.isCanClose = false;
      this.isNoTop = true;
      this.startScale = 1;
      this.centerX = this.centerY = 0;
    }

    static {
      const member = (name: string, run: (panel: Board, args: unknown[]) => unknown) => {
        function value(this: Board, ...args: unknown[]) {
          const result = run(this, args);
          this.drawAfterPause();
          return result;
        }
        Object.defineProperty(Board.prototype, name, { value, configurable: true, writable: true });
      };
      for (const name of [...REDRAWING, ...redrawOn]) member(name, () => {});
      for (const name of ['setData', ...takes]) member(name, (panel, args) => void (panel.args = args));
      for (const [name, method] of Object.entries(methods))
        member(name, (panel, args) => method(panel.screen, ...args));
      for (const name of Object.keys(fields ?? {}) as (keyof Fields)[]) {
        Object.defineProperty(Board.prototype, name, {
          get(this: Board) {
            return this.given[name];
          },
          set(this: Board, value: Fields[keyof Fields]) {
            this.given[name] = value;
            this.drawSoon();
          },
        });
      }
    }
  }
  return Board;
}

/** A board that is only as high as its content, and lies above the window that it belongs to. */
export function dialog<Args extends unknown[], Fields extends object = object>(
  describe: Describe<Fields, Args>,
  options: Options<Fields> = {},
) {
  return board(describe, { shape: 'dialog', ...options });
}
