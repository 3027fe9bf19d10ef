import { testScene } from 'com/f1/ui/testScene';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { Text } from 'engine';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { Loading } from './Loading';
import { LoadingManager } from './LoadingManager';

const shownText = (loading: Loading) => (loading.getChildAt(0) as Text).text;

beforeEach(testScene.start);
afterEach(testScene.end);

it.each([
  ['#1 / #2', 3, 8, '3 / 8'],
  ['#3%', 1, 3, '33.33%'],
  ['#3%', 0, 0, '100%'],
])('fills "%s"', (label, value, total, expected) => {
  const loading = new Loading();
  loading.label = label;
  loading.setProgress(value, total);
  expect(shownText(loading)).toBe(expected);
});

it('shows once the load takes a while, and waits anew after each close', async () => {
  const { ins } = LoadingManager;
  ins.checkLoading();
  expect(ins.loading.parent).toBe(LayerManager.ins.loadingLayer);
  ins.gameEntered = true;
  ins.close();
  ins.open('first #1', 1);
  await testScene.pass(100);
  ins.open('second #1', 1);
  ins.setProgress(0.5);
  expect([ins.loading.visible, shownText(ins.loading), ins.total]).toEqual([false, 'second 0.5', 1]);
  await testScene.pass(101);
  expect(ins.loading.visible).toBe(true);
  ins.close();
  ins.open();
  ins.close();
  await testScene.pass(300);
  expect(ins.loading.visible).toBe(false);
});
