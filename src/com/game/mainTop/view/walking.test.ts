import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { SysCueBox } from 'com/f1/ui/SysCueBox';
import { testScene } from 'com/f1/ui/testScene';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import type { CueParams } from 'com/game/f1/ui/vo/CueParams';
import { HorseModel } from 'com/game/horse/HorseModel';
import { MapControl } from 'com/game/map/control/MapControl';
import { PlayerControl } from 'com/game/player/control/PlayerControl';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { type Box, Event, Handler, type Image, timer } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { MainRoleControl } from '../control/MainRoleControl';
import { MainTopControl } from '../control/MainTopControl';
import type { MainInterfaceTopUI } from './MainInterfaceTopUI';
import type { MainSceneMoveHandler } from './MainSceneMoveHandler';

const DESK = 480;
/** Two souls share a place in the order; the one with the lower id comes first. */
const souls = [
  { id: 1, mapSort: 1, bgmId: 0 },
  { id: 2, mapSort: 3, bgmId: 7 },
  { id: 3, mapSort: 2, bgmId: 8 },
];
const values = { 200602: '200', 200615: '["5_3000"]', 200607: '["500_300","2000_600"]', 200616: '90' };

let view: MainInterfaceTopUI;
let strip: MainSceneMoveHandler;

const pass = testScene.run;
function walkTo(x: number, speed = 100_000) {
  expect(strip.setTargetPosX(x, null, speed)).toBe(true);
  pass(60);
}
const callback = () => {
  const run = vi.fn();
  return { run, handler: Handler.create(null, run) };
};
/** Lets the automatic mode run, and gives the player's Yes to ending it. */
function askAboutMode() {
  const automatic = vi.spyOn(TreasureBoxControl.ins, 'isAutoOpen', 'get').mockReturnValue(true);
  vi.spyOn(TreasureBoxControl.ins, 'stopAutoOpenBox').mockImplementation(() => void automatic.mockReturnValue(false));
  const cue = vi.spyOn(FrameworkGlobal.popmanager, 'cue').mockReturnValue(null as any);
  return () => cue.mock.lastCall![0]!.yesFun!.run();
}

beforeEach(async () => {
  testScene.start();
  CustomUiManager.ins.init();
  vi.spyOn(BaseProtocol.prototype as any, 'request').mockImplementation(() => {});
  quiet('error', 'log', 'info', 'warn');
  useTables({
    CONFIGVALUE: Object.entries(values).map(([id, content]) => ({ id: Number(id), content })),
    MAINSHOWRESOURCE: [{ id: 1, resPath: 'glow', scale: 50, duration: [2, 2], mapDezarId: 1, pivotX: 1200 }],
    PLAYEREXCHANGERESOURCE: souls.map((soul) => ({ ...soul, rolePos: [DESK, 420], deskPos: [DESK + 60, 420] })),
  });
  MainTopControl.ins.open();
  await testScene.pass(20);
  view = MainTopControl.ins.mainTopBox!;
  strip = view.mainSceneMoveHandler;
});
afterEach(async () => {
  view.destroy();
  await testScene.pass();
  testScene.end();
  vi.restoreAllMocks();
  for (const key of Object.keys(SysCueBox.checkKeyObject)) delete SysCueBox.checkKeyObject[key];
});

it('gives every martial soul a stretch, in the order of the table', () => {
  const { ins } = MainRoleControl;
  expect(ins.dezarMapIdArr).toEqual([1, 3, 2]);
  expect([1, 3, 2].map((id) => ins.getBirthPosX(id))).toEqual([480, 1504, 2528]);
  expect([0, 1, 2, 3].map((stretch) => ins.getBgmId(stretch))).toEqual([0, 8, 7, undefined]);
});

it('shows the own stretch first, then every stretch, and keeps each picture', () => {
  const shown = (part = 'bg') => [0, 1, 2].map((i) => (view.bgList.cellAt(i)?.getChildByName(part) as Image)?.skin);
  const all = [1, 3, 2].map((id) => `res/unpack/main_bg_1_${id}.jpg`);
  expect(shown()).toEqual([all[0], '', '']);
  pass(200);
  expect([shown(), shown('sky')]).toEqual([all, all]);
  const cells = [...view.bgList.cells];
  for (const x of [3000, 1500, 100]) walkTo(x);
  expect(view.bgList.cells).toEqual(cells);
});

it('keeps the camera on the strip, and the character in its middle', () => {
  const seen = [100, 288, 1500, 3000].map((x) => {
    walkTo(x);
    return [strip.offsetPosX, view.roleBox.x - strip.offsetPosX, view.mapMoveBox.x, view.bgList.scrollBar!.value];
  });
  expect(seen).toEqual([
    [0, 80, -0, 0],
    [0, 268, -0, 0],
    [1212, 268, -1212, 1212],
    [2496, 484, -2496, 2496],
  ]);
});

describe('a walk', () => {
  it('takes its time, in frames that do not jump', () => {
    const { run, handler } = callback();
    strip.setTargetPosX(880, handler);
    const steps: number[] = [];
    for (let last = view.roleBox.x; testScene.now < 1_002_500; last = view.roleBox.x) {
      testScene.now += 16 + (testScene.now % 2);
      timer.update();
      if (strip.curPosX > 490 && strip.curPosX < 870) steps.push(view.roleBox.x - last);
    }
    expect([strip.curPosX, run.mock.calls.length]).toEqual([880, 1]);
    expect([Math.min(...steps) > 2.5, Math.max(...steps) < 4.5]).toEqual([true, true]);
  });

  it('makes up for no step that a slow frame has missed', () => {
    strip.setTargetPosX(2000);
    pass(1000, 100);
    expect(strip.curPosX).toBe(DESK + 10 * 4);
  });

  it('gives way to the next one, whose end alone is told', () => {
    const [first, second] = [callback(), callback()];
    strip.setTargetPosX(2000, first.handler);
    pass(500);
    strip.setTargetPosX(400, second.handler);
    pass(2000);
    expect([strip.curPosX, first.run.mock.calls.length, second.run.mock.calls.length]).toEqual([400, 0, 1]);
  });

  it.each([
    ['beyond the left bound', -500, 50],
    ['beyond the right bound', 9000, 3000],
  ])('%s ends there', (_, x, end) => {
    walkTo(x);
    expect(strip.curPosX).toBe(end);
  });

  it.each([
    ['a mount without a speed', Number.NaN, 200],
    ['a fast mount', 500, 500],
  ])('on %s arrives', (_, speed, expected) => {
    vi.spyOn(HorseModel.ins, 'getHorseId').mockReturnValue(1);
    vi.spyOn(HorseModel.ins, 'moveSpeed', 'get').mockReturnValue(speed);
    strip.setTargetPosX(3000);
    pass(1005);
    expect(strip.curPosX).toBeCloseTo(DESK + expected, -1);
  });

  it.each([
    ['before walking is open', () => vi.spyOn(UIOperUtil, 'checkOpen').mockReturnValue(false)],
    ['while a box is being opened', () => vi.spyOn(view, 'isPlayingOpenBoxAnim').mockReturnValue(true)],
  ])('does not begin %s', (_, prepare) => {
    prepare();
    const { run, handler } = callback();
    expect(strip.setTargetPosX(900, handler)).toBe(false);
    pass(5000);
    expect([strip.curPosX, run.mock.calls.length]).toEqual([DESK, 0]);
  });

  it('asks first whether the automatic mode may end', () => {
    const agree = askAboutMode();
    const { run, handler } = callback();
    expect(strip.setTargetPosX(600, handler)).toBe(false);
    pass(1000);
    expect(strip.curPosX).toBe(DESK);
    agree();
    pass(1000);
    expect([strip.curPosX, run.mock.calls.length]).toEqual([600, 1]);
  });
});

it.each([
  ['150 ms after something else was tapped', 150, DESK],
  ['200 ms after it', 200, 700],
  ['when the clock was set back meanwhile', -5000, 700],
])('a tap on the ground %s', (_, later, end) => {
  const now = ToolKit.getServerTimeMS();
  strip.resetNextCanClickMoveTimeMS();
  vi.spyOn(ToolKit, 'getServerTimeMS').mockReturnValue(now + later);
  vi.spyOn(view.mapMoveBox, 'mouseX', 'get').mockReturnValue(700);
  view.mapMoveBox.event('click', new Event('click', view.mapMoveBox, view.mapMoveBox));
  pass(2000);
  expect(strip.curPosX).toBe(end);
});

it('plays the music of the stretch, and goes on with it where there is none', () => {
  const music = vi.spyOn(MapControl.ins, 'onShowMusic');
  const heard = [900, 1500, 1600, 2500, 600].map((x) => {
    strip.setTargetPosX(x, null, 2000);
    pass(1500);
    return MapControl.ins.mapsound;
  });
  expect(heard).toEqual([0, 8, 8, 7, 8]);
  expect(music).toHaveBeenCalledTimes(3);
});

it('plays the effects near the view, after a pause each time', () => {
  const [place] = view.mainEffBox._children as Box[];
  const seen = [1667, 1668].map((x) => {
    walkTo(x);
    pass(2100);
    return [strip.offsetPosX, place.visible, place.childCount];
  });
  walkTo(1400);
  seen.push([strip.offsetPosX, place.visible, place.childCount]);
  pass(2000);
  seen.push([strip.offsetPosX, place.visible, place.childCount]);
  expect(seen).toEqual([
    [1379, true, 1],
    [1380, false, 0],
    [1112, true, 0],
    [1112, true, 1],
  ]);
});

describe('the way to the desk', () => {
  it.each([
    ['a few steps off', 15, 0],
    ['in view', 200, 1020],
    ['just in view', 288, 1460],
    ['out of view', 1000, 600 + 2040],
    ['far beyond the last step of the settings', 2500, 600 + 2040],
  ])('from %s', (_, distance, expected) => {
    walkTo(DESK + distance);
    const start = testScene.now;
    const ends: unknown[] = [];
    const arrived = () => ends.push([testScene.now - start, strip.isInOpenBoxPos(), view.roleBox.x, view.lock.visible]);
    strip.openBoxMove(Handler.create(null, arrived));
    expect(view.lock.visible).toBe(distance > 288);
    pass(4000);
    const [[time, ...state]] = ends as [[number, ...unknown[]]];
    expect([ends.length, ...state]).toEqual([1, true, DESK - 20, false]);
    expect(Math.abs(time - expected)).toBeLessThanOrEqual(60);
  });

  it('is gone whole after the player has ended the automatic mode for it', () => {
    walkTo(DESK + 1000);
    const agree = askAboutMode();
    const { run, handler } = callback();
    strip.openBoxMove(handler);
    agree();
    expect(view.lock.visible).toBe(true);
    pass(4000);
    expect([run.mock.calls.length, view.roleBox.x, view.lock.visible]).toEqual([1, DESK - 20, false]);
  });

  it('takes no other walk, and leaves the locks of others alone', () => {
    walkTo(2000);
    const { run, handler } = callback();
    strip.openBoxMove(handler);
    view.setLock(true, 'level');
    pass(300);
    expect(strip.setTargetPosX(2900)).toBe(false);
    strip.openBoxMove(callback().handler);
    pass(4000);
    expect([run.mock.calls.length, view.lock.visible]).toEqual([1, true]);
    view.setLock(false, 'level');
    expect(view.lock.visible).toBe(false);
  });

  it('never locks the screen for a walk that was refused', () => {
    walkTo(2000);
    vi.spyOn(view, 'isPlayingOpenBoxAnim').mockReturnValue(true);
    strip.openBoxMove(callback().handler);
    expect(view.lock.visible).toBe(false);
  });

  it('is no way at all before walking is open', () => {
    walkTo(2000);
    vi.spyOn(UIOperUtil, 'checkOpen').mockReturnValue(false);
    const { run, handler } = callback();
    strip.openBoxMove(handler);
    expect([run.mock.calls.length, strip.isInOpenBoxPos()]).toEqual([1, true]);
  });
});

describe('the way to another martial soul', () => {
  let exchange: ReturnType<typeof vi.spyOn>;
  let question: CueParams | null;

  beforeEach(() => {
    question = null;
    exchange = vi.spyOn(PlayerControl.ins, 'tocRoleDezar').mockImplementation(() => {});
    vi.spyOn(FrameworkGlobal.popmanager, 'cue').mockImplementation((params) => {
      question = params!;
      return null as any;
    });
  });

  it('ends with the exchange, and puts the character at its new desk', () => {
    MainRoleControl.ins.gotoPlayerExchange(3);
    pass(5500);
    expect([exchange.mock.calls, MainRoleControl.ins.isGotoExchange]).toEqual([[[3]], false]);
    walkTo(2000);
    PlayerModel.ins.setDezar(3);
    expect(strip.curPosX).toBe(1504);
  });

  it('is not marked when the walk was refused', () => {
    vi.spyOn(view, 'isPlayingOpenBoxAnim').mockReturnValue(true);
    MainRoleControl.ins.gotoPlayerExchange(3);
    expect(MainRoleControl.ins.isGotoExchange).toBe(false);
  });

  it('pauses while the player is asked, and goes on however the question ends', () => {
    MainRoleControl.ins.gotoPlayerExchange(3);
    pass(1000);
    const { run, handler } = callback();
    strip.openBoxMove(handler);
    const asked = strip.curPosX;
    pass(1000);
    expect(strip.curPosX).toBe(asked);
    question!.onCloseFun!.run();
    pass(5000);
    expect([exchange.mock.calls.length, run.mock.calls.length]).toEqual([1, 0]);
  });

  it('ends where the player gives it up', () => {
    MainRoleControl.ins.gotoPlayerExchange(3);
    pass(1000);
    strip.setTargetPosX(100);
    const asked = strip.curPosX;
    question!.yesFun!.run();
    pass(5000);
    expect([strip.curPosX, exchange.mock.calls.length, MainRoleControl.ins.isGotoExchange]).toEqual([asked, 0, false]);
  });

  it('is forgotten when another exchange moves the character', () => {
    MainRoleControl.ins.gotoPlayerExchange(2);
    pass(1000);
    PlayerModel.ins.setDezar(3);
    expect(strip.setTargetPosX(1600)).toBe(true);
  });
});
