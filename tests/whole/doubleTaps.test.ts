import type { GameButton } from 'com/common/component/GameButton';
import type { BaseBox } from 'com/f1/ui/BaseBox';
import { PopManager } from 'com/game/f1/layer/PopManager';
import { NewBoxControl } from 'com/game/newBox/control/NewBoxControl';
import { topAt } from 'engine';
import { BoardPanel } from 'screens/kit/BoardPanel';
import { type Play, play } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { takesTurns } from 'world/features/activities/calendar';
import { countOf } from 'world/features/bag/server';
import { FEATHER, WINGS } from 'world/features/wingRefine/content';
import { buttonsOn, functionsWithButton, goHome, middleOf, tap } from './hand';

/** How late the world's answers come, and how soon a second tap. */
const [ANSWER_MS, SECOND_TAP_MS] = [500, 200];
const OPENING_MS = 600;
const MANY = 400;
const DIAMONDS = 1;
/** They raise something by a step for materials: on these each tap counts. */
const STEPS = [
  'Add star',
  'Add to All',
  'Enhance',
  'Enhance All',
  'Extra Power',
  'Feed',
  'Level up',
  'Raise',
  'Refine',
];

it('does no more for a double tap on a slow link than for a single one, on any button that the menus lead to', async () => {
  const game = await play('everything', 'alliance', { language: 'en' });
  game.world.game.trouble.delayMs = ANSWER_MS;
  const finger = new Finger(game);

  for (const id of functionsWithButton(game)) {
    if (takesTurns(id)) await game.run(`event ${id}`);
    for (let isNew = true; isNew; ) {
      await goHome(game, [], OPENING_MS);
      await game.open(id);
      await game.pass(ANSWER_MS + OPENING_MS);
      isNew = await finger.tapOn();
      while (await finger.tapOn());
    }
  }
  expect(finger.tapped.size).toBeGreaterThan(MANY);
  expect(finger.faults).toEqual([]);
  expect([...finger.steps].sort()).toEqual(STEPS);
});

/** Taps everything twice. */
class Finger {
  readonly tapped = new Set<string>();
  /** What a second tap has changed in the world. */
  readonly faults: string[] = [];
  /** The steps that a second tap has made. */
  readonly steps = new Set<string>();
  /** What the second tap that is on its way was for. */
  private aim = '';
  private label = '';

  constructor(private readonly game: Play) {
    const server = game.world.game;
    const answer = server.answer.bind(server);
    vi.spyOn(server, 'answer').mockImplementation((request, player) => {
      const before = JSON.stringify(player.state);
      const diamonds = countOf(player, DIAMONDS);
      answer(request, player);
      if (!this.aim || JSON.stringify(player.state) === before) return;
      if (STEPS.includes(this.label) && countOf(player, DIAMONDS) >= diamonds) this.steps.add(this.label);
      else this.faults.push(`${this.aim}: ${request.constructor.name}`);
    });
  }

  /** Takes the next button of the uppermost panel; false when there is none. */
  async tapOn(): Promise<boolean> {
    const { tapped } = this;
    const panel = PopManager.ins.curBox;
    const button = panel && buttonsOn(panel).find((button) => !tapped.has(nameOf(button, panel)));
    if (!button) return false;
    const name = nameOf(button, panel);
    tapped.add(name);
    const place = middleOf(button);
    await this.tapTwice(place, name, button.label);
    // The finger stays where it is, and puts away what has come up.
    if (PopManager.ins.curBox !== panel && topAt(place.x, place.y) === PopManager.ins.popMask)
      await this.tapTwice(place, `${name}, beside the window that came`);
    return true;
  }

  private async tapTwice(place: { x: number; y: number }, aim: string, label = '') {
    const { game } = this;
    tap(place);
    await game.pass(SECOND_TAP_MS);
    Object.assign(this, { aim, label });
    tap(place);
    await game.pass(SECOND_TAP_MS / 2);
    this.aim = '';
    await game.pass(ANSWER_MS + OPENING_MS);
  }
}

/** Labels that differ in numbers are alike. */
function nameOf({ label }: GameButton, panel: BaseBox): string {
  const tab = panel instanceof BoardPanel ? panel.visit.tab : '';
  return [panel.debugName, tab, label.replace(/\d+/g, '#')].join(' ');
}

async function tapTenTimes(game: Play, words: string, paceMs: number, answerMs: number) {
  await game.pass(OPENING_MS);
  game.world.game.trouble.delayMs = answerMs;
  const place = middleOf(buttonsOn(PopManager.ins.curBox!).find(({ label }) => label === words)!);
  for (let taps = 0; taps < 10; taps++) {
    tap(place);
    await game.pass(paceMs);
  }
  await game.pass(answerMs + OPENING_MS);
}

/** Tells how many feathers that has cost. */
async function refine(game: Play, paceMs: number, answerMs: number): Promise<number> {
  const before = countOf(game.player, FEATHER);
  await game.open(WINGS);
  await tapTenTimes(game, 'Refine', paceMs, answerMs);
  return before - countOf(game.player, FEATHER);
}

it.each([
  [150, 0],
  [250, 0],
  [300, 400],
  [150, 2500],
])('makes a step for each of ten taps %i ms apart, with answers %i ms late', async (paceMs, answerMs) => {
  const game = await play('everything', { language: 'en' });
  expect(await refine(game, paceMs, answerMs)).toBeGreaterThanOrEqual(8);
});

it('makes no more steps than the materials allow', async () => {
  const game = await play('everything', { language: 'en' });
  await game.run(`addItem ${FEATHER} ${4 - countOf(game.player, FEATHER)}`);
  expect(await refine(game, 150, 2500)).toBe(4);
});

it.each([0, 2500])(
  'leads quickly through the stages of the chest, not into its level-up, with answers %i ms late',
  async (answerMs) => {
    const game = await play('everything', { language: 'en' });
    NewBoxControl.ins.openUpgradePanel();
    await tapTenTimes(game, 'Next stage', 150, answerMs);
    expect(game.player.state.box).toMatchObject({ stage: 3, levelUpEnd: 0 });
    expect(game.texts('NewBoxUpgradePanel')).toContain('Level up');
  },
);
