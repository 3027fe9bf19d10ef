/*
 * Checks panel animations on a stage whose time is advanced step by step. The cases that move
 * something build a fresh panel, turn partial events into a config, play or sample it, and compare
 * positions, alpha or handler calls. Their numbers rest on the defaults of `UIAniEventCfg`, such
 * as a duration of 200 and values from 0 to 1, so changing a default there shifts them. Paths
 * count from the panel through its single row, so "0/3" is the fourth box.
 */
import { testScene } from 'com/f1/ui/testScene';
import { Box, Handler, Sprite, stage } from 'engine';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { UIAniEventCfg } from './cfg/UIAniEventCfg';
import { UIAniControl } from './UIAniControl';

const { run } = testScene;
/**
 * A function, so that the instance is fetched inside a running test and not while the module
 * loads, before the scene has started.
 */
const control = () => UIAniControl.ins;

/** A panel with a row of boxes, of which the second is hidden, and a property that names one. */
function makePanel() {
  const panel = Object.assign(stage.addChild(new Box()), { btnOk: null as Box | null });
  const row = panel.addChild(new Box());
  const members = Array.from({ length: 4 }, () => row.addChild(new Box()).setSize(10, 10) as Box);
  members[1].visible = false;
  panel.btnOk = members[3];
  return { panel, members };
}

const groupOf = (...events: Partial<UIAniEventCfg>[]) =>
  UIAniControl.fixUIAnisCfg({ anis: [{ aniName: 'open', events: events as UIAniEventCfg[] }] });

beforeEach(() => testScene.start());
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

describe('a play', () => {
  it('starts its targets one after another and tells the end of all', () => {
    const { panel, members } = makePanel();
    const done = vi.fn();
    const config = groupOf(
      { groupPath: '0', delaySpace: 50, aniType: 1, beginValue: '10', endValue: '20,30' },
      { groupPath: '0', isBan: true, beginValue: '0.5' },
    );
    control().play(panel, config, 'open', Handler.create(null, done));
    run(60);
    // The hidden box takes no turn, so the others start at 0, 50 and 100 ms. At 60 ms the last
    // still waits, and its begin value of 10 is not yet applied.
    expect(members.map(({ x }) => x > 0)).toEqual([true, false, true, false]);
    run(240);
    expect(members.map(({ x, y, alpha }) => [x, y, alpha])).toEqual([
      [20, 30, 1],
      [0, 0, 1],
      [20, 30, 1],
      [20, 30, 1],
    ]);
    // The last of three targets starts after two gaps of 50 ms and runs for 200 ms, which gives
    // 300.
    expect([done.mock.calls.length, control().curAniTime]).toEqual([1, 300]);
  });

  it('that finds no target ends at once', () => {
    const done = vi.fn();
    control().play(makePanel().panel, groupOf({ path: '7/x' }), 'open', Handler.create(null, done));
    expect(done).toHaveBeenCalledOnce();
    control().play(new Sprite(), groupOf(), 'open', Handler.create(null, done));
    // The count stays at one: a group without events does not call its handler.
    expect(done).toHaveBeenCalledOnce();
  });

  it('keeps its own end when another panel plays', () => {
    const done: string[] = [];
    for (const name of ['a', 'b']) {
      control().play(
        makePanel().panel,
        groupOf({}),
        'open',
        Handler.create(null, () => done.push(name)),
      );
      // The second play begins 50 ms into the first, while that one still has 150 ms to go.
      run(50);
    }
    run(300);
    expect(done).toEqual(['a', 'b']);
  });

  it('can be stopped before its targets have started, and set back', () => {
    const { panel, members } = makePanel();
    const config = groupOf({ path: 'var=btnOk', delay: 100, initValue: '0.3' });
    control().play(panel, config, 'open');
    control().stop(panel, config, 'open');
    run(400);
    expect(members[3].alpha).toBe(1);
    control().reset(panel, config, 'open');
    // The reset takes `initValue` and not the default `beginValue` of 0.
    expect(members[3].alpha).toBe(0.3);
  });

  it('asks the panel for targets, and for the settings of each', () => {
    const { panel, members } = makePanel();
    const hooks = {
      onGetAniGroups: () => [members[0], members[2]],
      onPlayOneAni: (target: Sprite, event: UIAniEventCfg) => {
        // The hook may change the event it is given: it holds for this target alone, and the
        // config keeps its '1'.
        if (target === members[2]) event.endValue = '0.5';
      },
    };
    const config = groupOf({});
    control().play(Object.assign(panel, hooks), config, 'open');
    run(300);
    expect([members[0].alpha, members[2].alpha, config.anis[0].events[0].endValue]).toEqual([1, 0.5, '1']);
  });
});

// With a delay of 100 and a duration of 200, time 200 is halfway from 0 to 10, and 900 lies past
// the end and stays at 10.
it.each([
  { time: 100, x: 0 },
  { time: 200, x: 5 },
  { time: 900, x: 10 },
])('samples the values at $time ms', ({ time, x }) => {
  const { panel, members } = makePanel();
  control().sample(panel, groupOf({ path: '0/0', aniType: 2, delay: 100, endValue: '10' }), 'open', time);
  expect(members[0].x).toBe(x);
});

it('moves the anchor and leaves the target in its place', () => {
  const { panel, members } = makePanel();
  const config = groupOf({ path: '0/0', aniType: 4, anchorValue: '0.5' });
  // Sampled twice, because the shift that makes up for the anchor must not add up: half of the
  // width of 10 gives x = 5, not 10.
  for (const time of [1000, 1000]) control().sample(panel, config, 'open', time);
  expect([members[0].x, members[0].anchorX, members[0].getBounds().x]).toEqual([5, 0.5, 0]);
});

it('names parts of a panel', () => {
  const { panel, members } = makePanel();
  const { findChildByPath, getFullPath, getVariable, str2obj, obj2str } = UIAniControl;
  expect([findChildByPath(panel, ''), findChildByPath(panel, '0/3')]).toEqual([panel, members[3]]);
  expect([findChildByPath(panel, '0/x'), findChildByPath(panel, '0/9')]).toEqual([null, null]);
  // The row is no `List`, so its first member adds a single "/0".
  expect([getFullPath(panel, '2', '0'), getFullPath(panel, '2', ''), getFullPath(panel, null, '')]).toEqual([
    '0/0/2',
    '2',
    null,
  ]);
  expect(getVariable(panel.getChildAt(0)!)).toBe('');
  // The empty part before the comma parses to NaN and becomes 0; only a missing second part would
  // repeat the first.
  expect([str2obj(4, ',3'), obj2str(1, { x: 1, y: 2 })]).toEqual([{ scaleX: 0, scaleY: 3 }, '1,2']);
});
