import type { long } from 'com/common/connect/utils/long';
import { LanUtil } from 'com/lan/LanUtil';
import { ToolKit } from 'com/utils/ToolKit';
import type { Sprite } from 'engine';
import { type Describe, dialog, type Options } from './board';
import type { Buttons, Description, Drawn, Head, Page, Progress, Row, Some, Tile, Tiles } from './description';
import { present } from './description';
import type { Goods } from './goods';
import { say } from './say';
import type { Kept } from './Visit';

/** Above dialogs, below the reward pop-up. */
const RESULT_KIND = 600;
const DAY_AND_TIME = 6;

export function rewards(goods: Some<Goods>, areClaimed = false): Tiles {
  return { tiles: present(goods).map((item) => ({ item, dim: areClaimed })) };
}

export function costs(goods: Some<Goods>): Tiles {
  return { tiles: present(goods).map((item) => ({ item, isCost: true })) };
}

/** Tiles of which one is chosen; `chosen` holds its place. */
export function choice(chosen: Kept<number>, tiles: readonly Tile[]): Tiles {
  return { tiles: tiles.map((tile, i) => ({ ...tile, chosen: i === chosen.value, tap: () => (chosen.value = i) })) };
}

/** Buttons that move a count between 1 and `most`. It also brings the count into these bounds. */
export function stepper(count: Kept<number>, most: number): Buttons {
  const top = Math.max(most, 1);
  count.value = Math.max(1, Math.min(count.value, top));
  const step = (label: string, to: number) => {
    return { label, quiet: true, enabled: to >= 1 && to <= top && to !== count.value, tap: () => (count.value = to) };
  };
  return { buttons: [step('－', count.value - 1), step('＋', count.value + 1), step(say('最多', 'Max'), top)] };
}

/** A card that turns something on and off. */
export function toggle(name: string, isOn: boolean, turn: (isOn: boolean) => unknown): Row {
  return {
    name,
    button: { label: isOn ? say('已开启', 'On') : say('已关闭', 'Off'), quiet: !isOn, tap: () => turn(!isOn) },
  };
}

/** What the kit has no block for. It makes the view and keeps it; `fill` runs at each drawing. */
export function drawn<V extends Sprite>(View: new () => V, height: number, fill: (view: V) => unknown): Drawn {
  return { View, height, fill };
}

/** A large number in the game's short form. */
export function amount(value: number | long): string {
  return LanUtil.getTranNumber(value, 1);
}

/** A price, for the button that takes it: "20 diamonds". */
export function diamonds(count: number): string {
  return say(`${count}钻石`, `${count} diamonds`);
}

/** The label of a button that takes diamonds. The English one needs two lines. */
export function priced(label: string, price: number): string {
  return say(`${label} (${diamonds(price)})`, `${label}\n${diamonds(price)}`);
}

/** "12级" */
export function levelText(level: number): string {
  return say(`${level}级`, `Lv.${level}`);
}

/** Day and time of an instant of the server's clock, given in milliseconds. */
export function moment(instant: number | long): string {
  return ToolKit.timeFormat2(typeof instant === 'number' ? instant : instant.toNumber(), DAY_AND_TIME);
}

export interface Outcome extends Description {
  /** Left out where there is nothing to win. */
  won?: boolean;
  rewards?: Some<Goods>;
}

/** The end of a fight or a draw: a few lines, the rewards, and a button that closes it. */
export function result<Args extends unknown[], Fields extends object = object>(
  describe: Describe<Fields, Args, Outcome>,
  options: Options<Fields> = {},
) {
  const withFrame: Describe<Fields, Args> = (screen, ...args) => {
    const outcome = describe(screen, ...args);
    if (!outcome) return null;
    const gained = present(outcome.rewards);
    return {
      title: titleOf(outcome),
      rows: gained.length > 0 ? [rewards(gained)] : undefined,
      ...outcome,
      lines: outcome.lines?.map((line) => line && (typeof line === 'string' ? { text: line, centred: true } : line)),
      buttons: [...present(outcome.buttons), { label: say('确定', 'OK'), tap: screen.close }],
    };
  };
  return dialog(withFrame, { layerKind: RESULT_KIND, ...options });
}

function titleOf({ won }: Outcome): string {
  if (won === undefined) return say('获得奖励', 'Rewards');
  return won ? say('胜利', 'Victory') : say('失败', 'Defeat');
}

export interface Ranked extends Omit<Row, 'value'> {
  rank: number;
  value: number | long | string;
  head?: Head;
}

/** Places with their scores. The own one stays in view below them; `more` asks for the next ones. */
export function ranking(
  places: readonly Ranked[],
  extra: { own?: Ranked | null; more?: (() => unknown) | false } = {},
) {
  const { own, more } = extra;
  const toRow = ({ value, ...row }: Ranked): Row => ({
    ...row,
    value: typeof value === 'string' ? value : amount(value),
  });
  return {
    rows: [
      ...places.map(toRow),
      more && { buttons: [{ label: say('更多', 'More'), quiet: true, lasts: true, tap: more }] },
    ],
    empty: say('还没有人上榜', 'Nobody is ranked yet'),
    pinned: [own && { ...toRow(own), chosen: true }],
  } satisfies Page;
}

export interface Entry extends Row {
  /** Of the server's clock, in milliseconds. */
  time: number | long;
  won?: boolean;
}

/** What has happened, the latest first. */
export function log(entries: readonly Entry[]) {
  const at = ({ time }: Entry) => (typeof time === 'number' ? time : time.toNumber());
  const toRow = ({ time, won, lines = [], ...row }: Entry): Row => ({
    ...row,
    lines: [
      won !== undefined && { text: titleOf({ won }), tone: won ? 'good' : 'bad' },
      ...lines,
      { text: moment(time), tone: 'faint' },
    ],
  });
  return {
    rows: [...entries].sort((a, b) => at(b) - at(a)).map(toRow),
    empty: say('暂无记录', 'Nothing has happened yet'),
  } satisfies Page;
}

/** The rewards of a step on one line of a track. */
export interface Prize {
  rewards: Some<Goods>;
  claimed: boolean;
  /** The line is not bought. */
  locked?: boolean;
}

export interface Step {
  name: string;
  progress?: Progress;
  /** By default: the progress has come to its goal. */
  reached?: boolean;
  /** One for each line: the free one, then those to buy. */
  prizes: readonly Prize[];
  claim(): unknown;
}

/** Rewards that are reached step by step. A step can be claimed while it is reached and an open prize of it is left. */
export function track(steps: readonly Step[]) {
  return { rows: steps.map(stepRow) } satisfies Page;
}

function stepRow({ name, progress, reached = progress && progress[0] >= progress[1], prizes, claim }: Step): Row {
  const isLeft = prizes.some(({ claimed, locked }) => !claimed && !locked);
  const canClaim = Boolean(reached) && isLeft;
  const tilesOf = ({ rewards, claimed, locked }: Prize) =>
    present(rewards).map((item) => ({ item, dim: claimed, locked }));
  const isDone = !isLeft && prizes.some(({ claimed }) => claimed);
  return {
    name,
    progress,
    lines: [{ tiles: prizes.flatMap(tilesOf) }],
    button: {
      label: isDone ? say('已领取', 'Claimed') : say('领取', 'Claim'),
      enabled: canClaim,
      dot: canClaim,
      tap: claim,
    },
  };
}
