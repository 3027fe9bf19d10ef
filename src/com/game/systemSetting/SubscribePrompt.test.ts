/*
 * Checks the push notice offer from the host's touch to the message for the server. The hosts' and
 * server's calls are replaced by spies, and waitForTouches keeps the listeners given to the host,
 * so that a test can send touches itself.
 */
import { type HostTouchEvent, PlatformWechat } from 'app';
import { testScene } from 'com/f1/ui/testScene';
import { SettingProtocol } from 'com/game/setting/protocal/SettingProtocol';
import { Box, Browser, type Point, stage } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { SystemSettingModel } from './model/SystemSettingModel';
import { SystemSettingProtocol } from './protocol/SystemSettingProtocol';
import { SubscribePrompt } from './SubscribePrompt';

beforeEach(() => {
  testScene.start();
  useTables({ PUSHNOTIFICATIONRESOURCE: [4, 5].map((id) => ({ id, modelId: `template${id}` })) });
  vi.spyOn(SettingProtocol.ins, 'reqPanelFirstOpen').mockImplementation(() => {});
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

/** Buttons for these notices, one beside the other, and the host's way to tell of touches. */
function waitForTouches(...pushIds: number[]) {
  // Holds every registration: if each button registered its own listener, one touch would be told
  // several times.
  const listeners: ((event: HostTouchEvent) => void)[] = [];
  vi.spyOn(PlatformWechat.ins, 'onTouchEnd').mockImplementation((listener) => void listeners.push(listener));
  const buttons = pushIds.map((pushId) => {
    // Marks the notice as still to be offered; without it the prompt ignores the touch.
    SystemSettingModel.ins.pushNotiObj[pushId] = true;
    const button = stage.addChild(new Box());
    button.setSize(100, 100);
    new SubscribePrompt(button, pushId).start();
    return button;
  });
  const touch = ({ x, y }: Point) => {
    for (const listener of listeners) listener({ changedTouches: [{ clientX: x, clientY: y }] });
  };
  return { buttons, touch };
}

it('asks once for the touched button, however many wait, and never for one that is not shown', () => {
  const ask = vi.spyOn(PlatformWechat.ins, 'RequestSubscribeMessage').mockImplementation(() => {});
  const { buttons, touch } = waitForTouches(4, 5);
  // A button off the stage holds no point, so only template4 may be asked for.
  buttons[1].removeSelf();
  vi.spyOn(Browser, 'pixelRatio', 'get').mockReturnValue(3);
  // The button is 100 wide and high, so 99 lies inside and 101 outside. Touches come in page
  // coordinates, hence the conversion.
  const [inside, outside] = [stage.toPage(99, 99), stage.toPage(101, 50)];
  touch(outside);
  expect(ask).not.toHaveBeenCalled();
  touch(inside);
  // The first touch cleared the mark in pushNotiObj, so this one asks nothing.
  touch(inside);
  expect(ask.mock.calls.map(([template]) => template)).toEqual(['template4']);
});

it("tells the server with the player's answer whether the host lets the game send notices", () => {
  quiet('log');
  // Spied on the prototype because the control keeps its own private instance.
  const tell = vi.spyOn(SystemSettingProtocol.prototype, 'ReqWechatNoticeSetting').mockImplementation(() => {});
  const settings = { mainSwitch: true, itemSettings: {} };
  vi.spyOn(PlatformWechat.ins, 'wxGetSetting').mockImplementation((answered) => answered(settings));
  vi.spyOn(PlatformWechat.ins, 'RequestSubscribeMessage').mockImplementation((template, answered) => {
    answered({ [template]: 'accept' });
  });
  waitForTouches(4).touch(stage.toPage(50, 50));
  // One message only, although the host's settings are read both before the question and after the
  // answer. The 1 stands for "accept".
  expect(tell.mock.calls).toEqual([[true, new Map([[4, 1]])]]);
});
