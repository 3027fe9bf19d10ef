import { Params } from 'app';
import { ArenaModel } from 'com/game/arena/model/ArenaModel';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { TreasurebowlControl } from 'com/game/treasurebowl/control/TreasurebowlControl';
import { Browser, faults, forgetSingles, Image, Sprite, Timer, timer } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { BadgeMgr } from './BadgeMgr';
import { BaseBadgeMgr } from './BaseBadgeMgr';

let now: number;
const clock = Browser.now;

beforeEach(() => {
  now = 1_000_000;
  Browser.now = () => now;
  timer.update();
  quiet('log', 'info');
});
afterEach(() => {
  Browser.now = clock;
  vi.restoreAllMocks();
});

function pass(ms: number, frame = 10) {
  for (const end = now + ms; now < end; ) {
    now += Math.min(frame, end - now);
    timer.update();
  }
}

/** Dots with checks that count their runs; `red` decides what they find. */
function makeDots(count: number) {
  const badges = new BaseBadgeMgr();
  const red = new Set<number>();
  const runs: number[] = [];
  const ids = Array.from({ length: count }, (_, i) => i + 1);
  badges.regBadge(0, ids);
  for (const id of ids) {
    badges.regBadgeFun(
      id,
      ([own]) => {
        runs.push(own);
        return red.has(own);
      },
      null,
      id,
    );
  }
  return { badges, red, runs, ids };
}

describe('red dots', () => {
  it.each([10, 17, 35])('follow a change within 200 ms at uneven frames of about %i ms', (frame) => {
    const { badges, red } = makeDots(2);
    let frames = 0;
    const nextFrame = () => {
      now += frame * (0.75 + ((frames++ * 0.618) % 0.5));
      timer.update();
    };
    for (let change = 1; change <= 200; change++) {
      const isRed = change % 2 > 0;
      if (isRed) red.add(1);
      else red.delete(1);
      // Changes of another dot keep the loop running.
      badges.updateBadgeState(2);
      for (let i = change % 7; i > 0; i--) nextFrame();
      const begin = now;
      badges.updateBadgeState(1);
      while (badges.getStateByBadgeName(1) !== isRed && now - begin < 500) nextFrame();
      expect(now - begin).toBeGreaterThanOrEqual(100);
      expect(now - begin).toBeLessThanOrEqual(200);
    }
  });

  it('cost nothing while nothing changes', () => {
    const { badges, runs, ids } = makeDots(2000);
    badges.onInit();
    for (const id of ids) badges.updateBadgeState(id);
    pass(300);
    expect(runs).toEqual(ids);
    expect(badges.isLoop).toBe(false);

    const callsOf = (frames: number) => {
      const before = Timer.s_timerCount;
      pass(frames * 10);
      return Timer.s_timerCount - before;
    };
    const idle = callsOf(100);
    badges.updateBadgeState(1);
    expect(callsOf(100)).toBeGreaterThan(idle);
    expect(callsOf(100)).toBe(idle);
    expect(runs.length).toBe(2001);
  });

  it('are checked once for a burst of changes', () => {
    const { badges, runs } = makeDots(2);
    for (let i = 0; i < 5; i++) {
      badges.updateBadgeState(1);
      pass(50);
    }
    expect(runs).toEqual([]);
    pass(150);
    expect(runs).toEqual([1]);
  });

  it('tell of a check that throws once, and go on', () => {
    const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
    const { badges, red } = makeDots(3);
    badges.regBadgeFun(
      2,
      () => {
        throw new Error('no data');
      },
      null,
    );
    red.add(3);
    for (let i = 0; i < 2; i++) {
      for (const id of [1, 2, 3]) badges.updateBadgeState(id);
      pass(200);
    }
    expect([1, 2, 3].map((id) => badges.getStateByBadgeName(id))).toEqual([false, false, true]);
    expect(report).toHaveBeenCalledTimes(1);
  });

  it('light those above them until the last one is out, unless a filter hides them', () => {
    const { badges, red } = makeDots(2);
    badges.regBadge(-1, [0]);
    const check = (...ids: number[]) => {
      red.clear();
      for (const id of ids) red.add(id);
      badges.updateByEnum(0);
      return badges.getStateByBadgeName(-1);
    };
    expect([check(1, 2), check(2), check(), check(1)]).toEqual([true, true, false, true]);
    badges.regBadgeNotifyFun(2, () => false, null);
    expect(check(2)).toBe(false);
  });

  it('show on images until their owners go', () => {
    const { badges, red } = makeDots(1);
    const [owner, other] = [new Sprite(), new Sprite()];
    const [early, image, kept] = [new Image(), new Image(), new Image()];
    badges.regBadgeCom(1, owner, owner, 0, 0, early);
    badges.regBadgeCom(1, owner, owner, 0, 0, image);
    badges.regBadgeCom(1, other, other, 0, 0, kept);
    badges.regBadgeCom(99, owner, owner, 0, 0, new Image());
    expect(console.log).toHaveBeenCalledWith('不存在该红点', 99);
    red.add(1);
    badges.updateByEnum(1);
    expect([early, image, kept].map(({ visible }) => visible)).toEqual([false, true, true]);
    badges.uniBadgeCom(owner);
    red.clear();
    badges.updateByEnum(1);
    expect([image.visible, kept.visible]).toEqual([true, false]);
  });
});

describe("the game's red dots", () => {
  beforeEach(forgetSingles);

  it('all have a feature to ask, or others below them, but for four that never light', () => {
    const asked = vi.spyOn(BadgeMgr.prototype, 'regBadgeFun');
    const grown = vi.spyOn(BadgeMgr.prototype, 'regBadge');
    BadgeMgr.ins.onInit();
    const known = [...grown.mock.calls, ...asked.mock.calls].map(([id]) => id);
    const dots = new Set(grown.mock.calls.flatMap(([, children]) => children));
    expect([...dots].filter((id) => !known.includes(id)).sort()).toEqual([1101, 1203, 2007, 3805]);
  });

  it('reach the main menu, and tell those above first', () => {
    vi.spyOn(ArenaModel.prototype, 'checkRedDailyRew').mockReturnValue(true);
    const badges = BadgeMgr.ins;
    badges.onInit();
    const told: string[] = [];
    for (const id of [2, 1, 7]) badges.on(badges.getChangeEventKey(id), null, () => told.push(`dot ${id}`));
    badges.on('TOP_MENU_RED_CHANGE', null, () => told.push('row'));
    badges.updateRedByEnum(2);
    expect(told).toEqual(['dot 7', 'dot 1', 'dot 2']);
    pass(10);
    expect(told.slice(3)).toEqual(['row', 'row', 'row']);
  });

  it('light every branch that a leaf hangs on', () => {
    vi.spyOn(TreasurebowlControl.prototype, 'checkRewardRed').mockReturnValue(true);
    const badges = BadgeMgr.ins;
    badges.onInit();
    badges.updateBadgeState(2303);
    pass(200);
    expect([2300, 601, 5, 2301, 7].filter((id) => badges.getStateByBadgeName(id))).toEqual([2300, 601, 5, 2301]);
  });

  it('set the red value of the buttons that follow them', () => {
    const setRed = vi.spyOn(GameMenuModel.prototype, 'setRed').mockImplementation(() => {});
    const badges = BadgeMgr.ins;
    badges.onInit();
    // Nobody has looked at the week's gifts today.
    badges.updateRedByEnum(3401);
    expect(setRed.mock.calls).toEqual([[31225, 1]]);
    expect([31225, 31223, 1].map((id) => badges.getMenuTypeState(id))).toEqual([true, false, false]);
  });

  it('leave out mass hunts where these are off', () => {
    Params.isNoMass = true;
    BadgeMgr.ins.onInit();
    Params.isNoMass = false;
    BadgeMgr.ins.updateBadgeState(418);
    expect(console.log).toHaveBeenCalledWith('不存在该红点', 418);
  });
});
