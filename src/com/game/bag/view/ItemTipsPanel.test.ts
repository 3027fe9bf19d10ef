/*
 * Checks where the tips window stands as the ways to get an item come and go, and that a way's
 * button drops its picture. The window is driven through `setData`, `open` and `close` in a test
 * scene that is started and ended around each test.
 */
import type { ACCESSRESOURCE } from 'ResourceSystem/csv';
import { App } from 'app';
import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { testScene } from 'com/f1/ui/testScene';
import { GetPopBoxItem } from 'com/game/bag/item/GetPopBoxItem';
import { Event } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { ItemTipsPanel } from './ItemTipsPanel';

const [stone, gem] = [1, 2];
/**
 * Only the number of ways matters for the place of the window: three give -95, four give -151.
 */
const ways = (count: number) => Array.from({ length: count }, (_, i) => ({ key: i + 1, value: 0 }));

beforeEach(() => {
  testScene.start();
  quiet('error', 'log', 'info', 'warn');
  CustomUiManager.ins.init();
  useTables({
    ITEMRESOURCE: [
      { id: stone, chinaname: 'Stone', type: 'ITEM', quality: 1, waybutton: ways(3) },
      { id: gem, chinaname: 'Gem', type: 'ITEM', quality: 1, waybutton: ways(4) },
    ],
  });
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

it('moves up for the ways to get an item, and closes by its button', async () => {
  const panel = new ItemTipsPanel();
  panel.setData(stone);
  panel.open();
  await testScene.pass(500);
  const places = [panel.centerY];
  for (const item of [stone, gem]) {
    panel.setData(item);
    places.push(panel.centerY);
  }
  // The stone waits for the opening and shows its three ways, the same stone given again hides
  // them, and the gem brings up its four.
  expect(places).toEqual([-95, 0, -151]);
  panel.closeBtn.event('click', new Event('click', panel.closeBtn));
  await testScene.pass(500);
  expect(panel.isOpen).toBe(false);
});

it('is filled by its item alone, not by opening', async () => {
  const report = vi.spyOn(App, 'sendError').mockImplementation(() => {});
  const panel = new ItemTipsPanel();
  const places: unknown[] = [];
  for (const item of [stone, gem]) {
    panel.open();
    await testScene.pass(500);
    // Opening came first and without an item, which must not be reported as an unknown id.
    panel.setData(item);
    places.push(panel.centerY);
    panel.close();
  }
  expect([places, report.mock.calls]).toEqual([[-95, -151], []]);
});

it('keeps no picture of another way on a button that is used again', () => {
  const button = new GetPopBoxItem();
  button.dataSource = { name: 'Shop', icon: 31016 } as ACCESSRESOURCE;
  button.dataSource = null;
  expect(button.imgIcon.skin).toBe('');
});
