import { type HostTouchEvent, PlatformWechat } from 'app';
import { testScene } from 'com/f1/ui/testScene';
import { SettingProtocol } from 'com/game/setting/protocal/SettingProtocol';
import { Box, Browser, type Point, stage } from 'engine';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { SystemSettingModel } from './model/SystemSettingModel';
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

it('asks once for the touched button, however many wait, and never for one that is not shown', () => {
  const listeners: ((event: HostTouchEvent) => void)[] = [];
  vi.spyOn(PlatformWechat.ins, 'onTouchEnd').mockImplementation((listener) => void listeners.push(listener));
  const ask = vi.spyOn(PlatformWechat.ins, 'RequestSubscribeMessage').mockImplementation(() => {});
  Object.assign(SystemSettingModel.ins.pushNotiObj, { 4: true, 5: true });
  const buttons = [4, 5].map((pushId) => {
    const button = stage.addChild(new Box());
    button.setSize(100, 100);
    new SubscribePrompt(button, pushId).start();
    return button;
  });
  buttons[1].removeSelf();
  vi.spyOn(Browser, 'pixelRatio', 'get').mockReturnValue(3);
  const [inside, outside] = [stage.toPage(99, 99), stage.toPage(101, 50)];
  const touch = ({ x, y }: Point) => {
    for (const listener of listeners) listener({ changedTouches: [{ clientX: x, clientY: y }] });
  };
  touch(outside);
  expect(ask).not.toHaveBeenCalled();
  touch(inside);
  expect(ask.mock.calls.map(([template]) => template)).toEqual(['template4']);
});
