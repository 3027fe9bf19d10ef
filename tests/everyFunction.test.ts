import type { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import type { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import type { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import type { UIOperUtil } from 'com/utils/UIOperUtil';
import type * as Engine from 'engine';
import { expect, it } from 'vitest';
import type { Planned } from 'world/content/planned';
import { takesTurns } from 'world/features/activities/calendar';
import type { Holding } from './client';
import { isCell, isList, NOTHING_TO_ASK, servedFunctions, watchAnswers } from './tools/functions';
import { command } from './tools/prepare';
import { type Visit, visit } from './visit';

declare const com: Holding<'game.battleVision.control.BattleVisionControl', typeof BattleVisionControl> &
  Holding<'game.dungeon.control.DungeonControl', typeof DungeonControl> &
  Holding<'utils.UIOperUtil', typeof UIOperUtil> &
  Holding<'game.mainTop.control.MainTopControl', typeof MainTopControl>;
declare const engine: typeof Engine;

/** The main button may lead to another screen, which has the one that does it. */
const MOST_TAPS = 8;
/** So long after the last screen has closed no other one follows. */
const REST_MS = 150;
/** Between two looks at what has changed. */
const STEP_MS = 50;
const MOST_WAITS = 30;
const WALK_MS = 600_000;

it('leads a player with everything through every function, by its own button', { timeout: WALK_MS }, () =>
  visit({ language: 'en', commands: ['everything', 'alliance'] }, async (game) => {
    const { client } = game;
    const requests = watchAnswers(game);
    const mainScreen = await client.page.evaluate(openPanels);
    const slots = await client.page.evaluate(functionsOfSlots);
    const hasButton = (planned: Planned) => planned.row.posType || isCell(planned) || slots.includes(planned.id);

    for (const planned of servedFunctions(game.world.game)) {
      const { id } = planned;
      if (isList(planned) || !hasButton(planned)) continue;
      if (takesTurns(id)) await startEvent(game, id);
      const screen = await openFunction(game, id, mainScreen);
      expect(screen, `${id} opens a screen`).toBeDefined();

      requests.answered.length = 0;
      const taps = await act(game, id, requests.answered);
      const isAnswered = requests.answered.length > 0 || NOTHING_TO_ASK.includes(id);
      expect.soft(isAnswered, `${id} asks the world: ${taps.join(' > ')}`).toBe(true);

      await client.until(closeOthers, [[...mainScreen, screen as string], REST_MS] as const);
      if (await openScreen(game)) await game.close();
      await client.until(() => com.game.mainTop.control.MainTopControl.ins.isShowMainUI);
      expect.soft(requests.unanswered.splice(0), `${id} gets its answers`).toEqual([]);
    }
  }),
);

async function startEvent(game: Visit, id: number) {
  command(game.player, `event ${id}`);
  await game.client.until((functionId) => com.utils.UIOperUtil.checkOpen(functionId), id);
  await game.pass(REST_MS);
}

/** The name of the uppermost feature screen. Rewards and effects do not count: they open by themselves. */
async function openScreen({ client }: Visit): Promise<string | undefined> {
  return (await client.page.evaluate(openPanels)).findLast((name) => /^sub\.(?!treasureBox|.*Eff)/.test(name));
}

/** The reward of the function before may still come, and takes a tap; an effect may come before the first visit. */
async function openFunction(game: Visit, id: number, mainScreen: readonly string[]) {
  const { client } = game;
  let screen: string | undefined;
  for (let tries = 0; tries < 2 && !screen; tries++) {
    await client.until(closeOthers, [mainScreen, REST_MS] as const);
    await game.open(id, 0);
    for (let waits = 0; waits < MOST_WAITS && !screen; waits++) {
      await game.pass(STEP_MS);
      screen = await openScreen(game);
    }
  }
  return screen;
}

/** Taps what comes next until the world answers; tells what that was. */
async function act(game: Visit, id: number, answered: string[]) {
  const { client } = game;
  const taps: string[] = [];
  /** On a busy machine it takes its time. */
  const seeChange = async (before: string) => {
    for (let waits = 0; waits < MOST_WAITS && answered.length === 0; waits++) {
      await game.pass(STEP_MS);
      if ((await client.page.evaluate(openPages)) !== before) return;
    }
  };
  await game.pass(2 * STEP_MS);
  while (taps.length < MOST_TAPS && answered.length === 0) {
    const button = await client.page.evaluateHandle(nextButton, id);
    const label = await button.evaluate((sprite) => sprite?.label);
    if (!label) break;
    const before = await client.page.evaluate(openPages);
    await client.tapControl(button);
    taps.push(label);
    await seeChange(before);
    await game.pass(2 * STEP_MS);
  }
  // The last answer may still be on its way.
  await seeChange(await client.page.evaluate(openPages));
  return taps;
}

// These functions run in the page, so each stands alone.

/** The names of all that is open, the uppermost last. */
function openPanels(): string[] {
  const find = (node: any): string[] => [
    ...(node.isOpen && node.debugName ? [node.debugName] : []),
    ...node._children.flatMap(find),
  ];
  return find(engine.stage);
}

/** All that is open, with its tabs. */
function openPages(): string {
  const find = (node: any): string[] => [
    ...(node.isOpen ? [`${node.debugName} ${node.visit?.tab}`] : []),
    ...node._children.flatMap(find),
  ];
  return find(engine.stage).join();
}

function functionsOfSlots(): number[] {
  const find = (node: any): number[] => [...(node.functionIds?.slice(0, 1) ?? []), ...node._children.flatMap(find)];
  return find(engine.stage);
}

/**
 * The yes to a question. On the uppermost board else an orange button, for those are the main ones, then the next tab,
 * then a blue button; none twice.
 */
function nextButton(functionId: number): any {
  const page = globalThis as { tapped?: Set<string> };
  const boards = (node: any): any[] => [
    ...(node.isOpen && (node.sheet || node.confirmBtn) ? [node] : []),
    ...node._children.flatMap(boards),
  ];
  const buttons = (node: any): any[] => (!node.visible ? [] : node.button ? [node] : node._children.flatMap(buttons));
  const board = boards(engine.stage).at(-1);
  if (!board?.sheet) return board?.confirmBtn;
  const tabs = buttons(board.sheet.tabs);
  const others = buttons(board.sheet).filter((button) => !button.disabled && !tabs.includes(button));
  const candidates = [
    ...others.filter(({ button }) => !button.quiet),
    ...tabs.slice(board.visit.tab + 1),
    ...others.filter(({ button }) => button.quiet),
  ];
  const keyOf = ({ label, parent }: any) =>
    [functionId, board.debugName, board.visit.tab, label, parent.parent.y].join();
  page.tapped ??= new Set();
  const next = candidates.find((button) => !page.tapped?.has(keyOf(button)));
  if (next) page.tapped.add(keyOf(next));
  return next;
}

/**
 * Skips a fight, and closes one panel after the other except those with these names; that of a fight's result ends it.
 * True once no other panel has been open for a while.
 */
function closeOthers([names, rest]: readonly [readonly string[], number]): boolean {
  const page = globalThis as { restsAt?: number };
  const { currTimer } = engine.timer;
  const isFight = Boolean(com.game.dungeon.control.DungeonControl.ins.curDungeonBase);
  // The bars over a scene belong to it, and are no screens that a player can close.
  const isOther = (node: any) =>
    node.isOpen && node.debugName && !names.includes(node.debugName) && (node.isCanClose || !isFight);
  const find = (node: any): any[] => [...(isOther(node) ? [node] : []), ...node._children.flatMap(find)];
  const top = find(engine.stage).at(-1);
  if (isFight) com.game.battleVision.control.BattleVisionControl.ins.VisionRoundEnd();
  top?.close();
  if (isFight || top) page.restsAt = currTimer + rest;
  return currTimer >= (page.restsAt ?? 0);
}
