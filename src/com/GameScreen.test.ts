import { GameLogin, Params } from 'app';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LoginControl } from 'com/game/login/control/LoginControl';
import { Browser, Sprite, stage } from 'engine';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { GameScreen } from './GameScreen';

const screen = new GameScreen();

beforeEach(() => {
  vi.useFakeTimers();
  Params.PID = 'test';
  FrameworkGlobal.RIGHT_WIDTH2 = 768;
  vi.spyOn(GameLogin.ins, 'resizeCompleteHandler').mockImplementation(() => {});
});
afterEach(() => {
  Browser.onMiniGame = false;
  stage.pageVisible = true;
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it.each([
  ['a phone', 1080, 2400, {}, [1, 576, 1280, 576, 1280, 1.33984375, 'game']],
  ['a desktop', 1920, 1080, {}, [1, 768, 1024, 768, 1024, 1, 'game']],
  ['a desktop in full width', 1920, 1080, { full: true }, [1, 1650, 1024, 1650, 1024, 1, 'game']],
  ['a tablet in a mini-game host', 2048, 1536, { mini: true }, [1, 1365, 1024, 1365, 1024, 1, 'fixed-height']],
  ['the widest design', 768, 1024, {}, [1, 768, 1024, 768, 1024, 1, 'game']],
  ['a small screen', 600, 800, {}, [0.78125, 768, 1024, 600, 800, 1, 'game']],
])('fits the stage to %s', (_name, width, height, { full, mini }: { full?: boolean; mini?: boolean }, expected) => {
  vi.spyOn(Params, 'LiuHai_ADD_HEIGHT', 'get').mockReturnValue(46);
  if (full) FrameworkGlobal.RIGHT_WIDTH2 = 1650;
  Browser.onMiniGame = Boolean(mini);
  const size = screen.initViewPort(width, height);
  const { globalScale, viewWidth, viewHeight, mapScale } = FrameworkGlobal;
  expect([globalScale, viewWidth, viewHeight, size.x, size.y, mapScale, stage.scaleMode]).toEqual(expected);
});

it('shows more of the world as soon as a fold phone is opened, and only while it is', () => {
  const isOpen = vi.spyOn(Params, 'isHuaweiLargeCam', 'get');
  const { clientWidth, clientHeight } = Browser;
  const { setCacheAsHd } = Sprite.prototype;
  const widthOn = (width: number, height: number) => {
    Object.assign(Browser, { clientWidth: width, clientHeight: height });
    isOpen.mockReturnValue(width === 900);
    screen.resizeHandler();
    return FrameworkGlobal.viewWidth;
  };
  expect([widthOn(900, 960), widthOn(412, 915), widthOn(900, 960), widthOn(960, 900)]).toEqual([960, 576, 960, 768]);
  expect(Sprite.prototype.setCacheAsHd).toBe(setCacheAsHd);
  Object.assign(Browser, { clientWidth, clientHeight });
});

it('keeps a hidden desktop page at 60 frames a second, and stops at once when it shows', () => {
  const loop = vi.spyOn(stage, 'loop').mockImplementation(() => {});
  const calls = [vi.spyOn(LoginControl.ins, 'cutOut'), vi.spyOn(LoginControl.ins, 'cutIn')];
  for (const call of calls) call.mockImplementation(() => {});
  stage.pageVisible = false;
  screen._onVisibilitychange();
  vi.advanceTimersByTime(3000);
  expect(loop).toHaveBeenCalledTimes(180);
  loop.mockImplementation(() => {
    stage.pageVisible = true;
    screen._onVisibilitychange();
  });
  vi.advanceTimersByTime(3000);
  expect(loop).toHaveBeenCalledTimes(181);
  expect(calls.map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
});
