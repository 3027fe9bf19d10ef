import 'com';
import { ClassUtils, Event, type Node, stage } from 'engine';
import * as sub from '../index';
import { BoardPanel } from './BoardPanel';
import { type Block, buttonsOf, isRow, present, type Row } from './description';
import { itemDataOf } from './goods';
import { flatten } from './inspect';
import { press } from './press';
import { sideButtonsOf } from './views/rowParts';
import type { Shown } from './views/Sheet';

/** For tests without `play`: lets the game find the screens, as the page does by loading their script. */
export function loadScreens() {
  Object.assign(globalThis, { sub });
}

/** For tests: the board that is open under a name, full or without its package, however it was opened. */
export function onScreen(name: string): TestBoard {
  const panel = findBoard(stage, name);
  if (!panel) throw new Error(`${name} is not open`);
  return new TestBoard(panel);
}

/** Reads and taps a board as a player would. Everything is as of now; no frame needs to pass. */
export class TestBoard {
  constructor(readonly panel: BoardPanel) {}

  get shown(): Shown {
    const { shown } = this.panel;
    if (!shown) throw new Error(`${this.panel.debugName} has closed`);
    return shown;
  }

  /** The cards, from top to bottom. */
  get rows(): Row[] {
    return this.blocks.filter(isRow);
  }

  /** All that it shows, a line for each block: "[Claim]" can be tapped, "(Claim)" cannot, "•" is a red dot. */
  get text(): string {
    return [this.shown.title, ...this.blocks.map(lineOf)].filter(Boolean).join('\n');
  }

  /** Every text of it, also of the rows out of sight, with the tags taken from what is meant as markup. */
  get words(): string[] {
    const wordsOf = (block: Block) => {
      if (isRow(block)) return [block.name, String(block.value ?? ''), lineOf({ buttons: sideButtonsOf(block) })];
      return typeof block === 'object' && 'html' in block ? block.html.replace(/<.*?>|&#?\w+;/g, '') : lineOf(block);
    };
    return [this.shown.title ?? '', ...flatten(this.blocks).flatMap(wordsOf)];
  }

  /** All that takes a tap now, the tabs first. */
  get targets(): Target[] {
    return flatten(this.blocks)
      .flatMap(targetsOf)
      .filter(({ enabled, tap }) => enabled !== false && tap);
  }

  /**
   * Taps the tab, button, tile or card with that label or name; with `row`, only in the card of that name or place.
   * Tiles without a label go by "itemId×count". What is missing or disabled throws.
   */
  tap(label: string, row?: string | number): this {
    const { input } = this.shown;
    const card = this.rows.find(({ name }, place) => row === name || row === place);
    const targets = flatten(row === undefined ? this.blocks : present([card])).flatMap(targetsOf);
    if (input?.label) targets.push({ label: input.label, tap: () => this.send() });
    const target = targets.find((target) => target.label === label && target.enabled !== false && target.tap);
    if (!target?.tap) throw new Error(`Cannot tap "${label}" on\n${this.text}`);
    press({ ask: target.ask, tap: target.tap });
    this.panel.drawSoon();
    return this;
  }

  type(text: string): this {
    this.field._type(text);
    return this;
  }

  /** Presses the Enter key in the input. */
  send(): this {
    this.field.event('enter');
    return this;
  }

  close() {
    this.panel.win.closeBtn.event('click', new Event('click'));
  }

  private get field() {
    if (!this.shown.input) throw new Error(`${this.panel.debugName} has no input`);
    return this.panel.sheet!.input.field;
  }

  private get blocks(): Block[] {
    const { tabs, lines, rows, empty, pinned, buttons } = this.shown;
    const list = rows?.length === 0 ? [empty] : (rows ?? []);
    return [{ buttons: tabs }, ...lines, ...list, ...pinned, { buttons }];
  }
}

interface Target {
  label: string;
  ask?: string;
  enabled?: boolean;
  dot?: boolean;
  tap?(): unknown;
}

function findBoard(node: Node, name: string): BoardPanel | undefined {
  if (node instanceof BoardPanel) return `.${ClassUtils.nameOf(node)}`.endsWith(`.${name}`) ? node : undefined;
  return node._children.reduce<BoardPanel | undefined>((found, child) => found ?? findBoard(child, name), undefined);
}

function targetsOf(block: Block): Target[] {
  if (typeof block === 'string') return [];
  if (isRow(block)) return [...buttonsOf(block), { label: block.name, tap: block.tap }];
  if ('buttons' in block) return present(block.buttons);
  if (!('tiles' in block)) return [];
  return present(block.tiles).map(({ item, icon = '', label, tap, dot }) => {
    const data = item && itemDataOf(item);
    return { label: label ?? (data ? `${data.modelId}×${data.num || data.needNum}` : icon), tap, dot };
  });
}

function lineOf(block: Block): string {
  if (typeof block === 'string') return block;
  if (isRow(block)) {
    const { rank, name, value, dot } = block;
    const parts = [...flatten([block]).slice(1), { buttons: sideButtonsOf(block) }].filter((part) => !isRow(part));
    return [rank, name + (dot ? '•' : ''), value, ...parts.map(lineOf)]
      .filter((part) => part || part === 0)
      .join(' | ');
  }
  if ('View' in block) return block.View.name;
  if ('text' in block) return block.text;
  if ('html' in block) return block.html;
  if ('label' in block) return `${block.label}: ${block.value}`;
  if ('progress' in block) return block.caption ?? `${Math.min(...block.progress)}/${block.progress[1]}`;
  const written = ({ label, enabled, dot }: Target) =>
    ('tiles' in block ? label : enabled === false ? `(${label})` : `[${label}]`) + (dot ? '•' : '');
  return targetsOf(block).map(written).join(' ');
}
