import { ImgNumber } from 'com/f1/ui/ImgNumber';
import { testScene } from 'com/f1/ui/testScene';
import { Handler } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { BattleScoreNumImg } from './BattleScoreNumImg';
import { BattleScorePanel } from './BattleScorePanel';
import { DigitRow } from './DigitRow';
import { FightNumChangeItem } from './FightNumChangeItem';

beforeEach(() => {
  testScene.start();
  quiet('error', 'log', 'info', 'warn');
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

it.each([
  ['counts up to the new score', 100, 120, '+20', [100, 101, 116, 120]],
  ['shows a lower score at once, and its loss as a gain', 500, 400, '+100', [400, 400, 400, 400]],
])('the banner %s', async (_, oldVal, curVal, change, counted) => {
  const drawn = vi.spyOn(DigitRow.prototype, 'show');
  const ended = vi.fn();
  const banner = new FightNumChangeItem();
  banner.setEndHandler(Handler.create(null, ended, null, false));
  banner.play({ type: 2, data: curVal - oldVal, oldVal, curVal });
  banner.play({ type: 2, data: 1, oldVal: 1, curVal: 2 });
  for (let frame = 0; frame < 120; frame++) await testScene.pass(16);
  const [first, gain, ...steps] = drawn.mock.calls.map(([text]) => text);
  expect([first, gain, steps.length]).toEqual([String(oldVal), change, 18]);
  expect([0, 1, 16, 17].map((step) => Number(steps[step]))).toEqual(counted);
  expect([banner.isPlaying(), banner.parent, ended.mock.calls.length]).toEqual([false, null, 1]);
});

it.each([
  [[0, 1000], 34],
  [[100, 90], 1],
])('the panel rolls over %j in %i steps and closes', async (range, steps) => {
  const drawn = vi.spyOn(ImgNumber.prototype, 'setNumber');
  const panel = new BattleScorePanel();
  panel.open(range);
  for (let step = 0; step < steps; step++) await testScene.pass(31);
  expect([drawn.mock.calls.length, drawn.mock.lastCall?.[0]]).toEqual([steps + 1, range[1]]);
  expect(panel.isOpen).toBe(true);
  await testScene.pass(500);
  expect([panel.isOpen, drawn.mock.calls.length]).toEqual([false, steps + 1]);
});

it('lines up the digits of a score when their pictures come late', async () => {
  testScene.files['skins/skins_num_style_0_1.png'] = [20, 30];
  testScene.files['skins/skins_num_style_0_2.png'] = [20, 10];
  const score = new BattleScoreNumImg();
  score.setValue(12);
  await testScene.pass();
  const [one, two] = score._children;
  expect([score, one, two]).toMatchObject([{ width: 36 }, { x: 0, y: 0 }, { x: 16, y: 10 }]);
});
