import { Browser, stage } from 'engine';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { App, BasePanel, GameLogin, Global, settings } from '../index';

const freshDoCmd = App.doCmd;
const doCmd = vi.fn();
const showInput = vi.fn();
const realNow = Browser.now;
let now = 0;

beforeEach(() => {
  stage.setSize(576, 1024);
  Browser.now = () => now;
  App.doCmd = doCmd.mockReset();
  vi.spyOn(GameLogin.ins, 'showInput').mockImplementation(showInput.mockReset());
  App.openCmd();
});

afterEach(() => {
  Browser.now = realNow;
  BasePanel.root = null;
  vi.restoreAllMocks();
});

function tap(half: string, pause = 400) {
  now += pause;
  vi.spyOn(stage, 'mouseX', 'get').mockReturnValue(half === 'L' ? 10 : 560);
  stage.event('click');
}

it('opens the command prompt after the right taps, the log once the game runs', () => {
  BasePanel.root = stage;
  for (const half of settings.commandTaps) tap(half);
  expect(showInput).toHaveBeenCalledWith('', '', doCmd);
  BasePanel.root = null;
  for (const half of settings.commandTaps) tap(half);
  expect(doCmd).toHaveBeenCalledWith('log');
});

it('starts over after a late tap, which does not count itself', () => {
  const taps = [...settings.commandTaps];
  taps.forEach((half, i) => tap(half, i === 5 ? 1001 : 400));
  expect(doCmd).not.toHaveBeenCalled();
});

it('takes only commands that it knows, as written', () => {
  vi.stubGlobal('alert', vi.fn());
  Global.isSupportAtlasMix = true;
  for (const command of ['CloseMix', ' closemix', 'constructor']) freshDoCmd(command);
  expect(Global.isSupportAtlasMix).toBe(true);
  freshDoCmd('closemix');
  expect(Global.isSupportAtlasMix).toBe(false);
  vi.unstubAllGlobals();
});
