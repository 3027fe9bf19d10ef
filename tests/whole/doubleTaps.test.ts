import type { GameButton } from 'com/common/component/GameButton';
import type { BaseBox } from 'com/f1/ui/BaseBox';
import { PopManager } from 'com/game/f1/layer/PopManager';
import { BoardPanel } from 'screens/kit/BoardPanel';
import { type Play, play } from 'tests/play';
import { isCell, servedFunctions } from 'tests/tools/functions';
import { expect, it, vi } from 'vitest';
import { takesTurns } from 'world/features/activities/calendar';
import { buttonsOn, goHome, middleOf, tap } from './hand';

/** How late the world's answers come, and how soon a second tap. */
const [ANSWER_MS, SECOND_TAP_MS] = [500, 200];
const OPENING_MS = 600;
const MANY = 400;

it('does no more for a double tap on a slow link than for a single one, on any button that the menus lead to', async () => {
  const game = await play('everything', 'alliance', { language: 'en' });
  game.world.game.trouble.delayMs = ANSWER_MS;
  const finger = new Finger(game);

  for (const planned of servedFunctions(game.world.game)) {
    if (!planned.row.posType && !isCell(planned)) continue;
    if (takesTurns(planned.id)) await game.run(`event ${planned.id}`);
    for (let isNew = true; isNew; ) {
      await goHome(game, [], OPENING_MS);
      await game.open(planned.id);
      await game.pass(ANSWER_MS + OPENING_MS);
      isNew = await finger.tapOn();
      while (await finger.tapOn());
    }
  }
  expect(finger.tapped.size).toBeGreaterThan(MANY);
  expect(finger.faults).toEqual([]);
});

/** Taps everything twice. */
class Finger {
  readonly tapped = new Set<string>();
  /** What a second tap has changed in the world. */
  readonly faults: string[] = [];
  /** The button whose second tap is on its way. */
  private button = '';

  constructor(private readonly game: Play) {
    const server = game.world.game;
    const answer = server.answer.bind(server);
    vi.spyOn(server, 'answer').mockImplementation((request, player) => {
      const before = JSON.stringify(player.state);
      answer(request, player);
      const isChange = this.button && JSON.stringify(player.state) !== before;
      if (isChange) this.faults.push(`${this.button}: ${request.constructor.name}`);
    });
  }

  /** Takes the next button of the uppermost panel; false when there is none. */
  async tapOn(): Promise<boolean> {
    const { game, tapped } = this;
    const panel = PopManager.ins.curBox;
    const button = panel && buttonsOn(panel).find((button) => !tapped.has(nameOf(button, panel)));
    if (!button) return false;
    const name = nameOf(button, panel);
    tapped.add(name);
    const place = middleOf(button);
    tap(place);
    await game.pass(SECOND_TAP_MS);
    this.button = name;
    tap(place);
    await game.pass(SECOND_TAP_MS / 2);
    this.button = '';
    await game.pass(ANSWER_MS + OPENING_MS);
    return true;
  }
}

/** Labels that differ in numbers are alike. */
function nameOf({ label }: GameButton, panel: BaseBox): string {
  const tab = panel instanceof BoardPanel ? panel.visit.tab : '';
  return [panel.debugName, tab, label.replace(/\d+/g, '#')].join(' ');
}
