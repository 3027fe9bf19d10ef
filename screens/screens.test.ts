/*
 * Tests the screens in a test scene that is started before each test and ended after it. The first
 * test reads the game's source as text, collects the screens and members it refers to by name, and
 * looks them up among the classes. The others open or create screens by name, give them data or
 * clicks, and check what is shown, saved, moved or closed.
 */
import { readdirSync, readFileSync } from 'node:fs';
import 'com';
import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { testScene } from 'com/f1/ui/testScene';
import { UIManager } from 'com/f1/ui/UIManager';
import type { CommonTabItem } from 'com/game/common/CommonTabItem';
import type { CommonTabView } from 'com/game/common/CommonTabView';
import { CommonControl } from 'com/game/common/control/CommonControl';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { ClassUtils, Event, type Label } from 'engine';
import { textsOn } from 'tests/tools/onStage';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import * as sub from './index';
import type { FeatureScreen } from './plain/FeatureScreen';

/**
 * The slash at the end matters: file names are later resolved against this URL, and without it
 * they would take the place of src instead of going under it.
 */
const src = new URL('../src/', import.meta.url);

beforeEach(() => {
  testScene.start();
  CustomUiManager.ins.init();
  // Names such as sub.tip.TipPanel start at a global called sub, so the module is put there before
  // a test looks anything up.
  Object.assign(globalThis, { sub });
  quiet('log', 'info', 'warn', 'error');
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

it('has every screen and member that the game names', () => {
  // The lookbehind leaves out names that end in .test.ts, so that names quoted in tests do not
  // count as names used by the game.
  const files = readdirSync(src, { recursive: true, encoding: 'utf8' }).filter((name) => /(?<!\.test)\.ts$/.test(name));
  const code = files.map((name) => readFileSync(new URL(name, src), 'utf8')).join('\n');
  // The last part must begin with a capital: 'sub.comic.view.ComicMainPanel' is taken,
  // 'sub.comic.view' is not.
  const screens = [...code.matchAll(/['"`](sub(?:\.\w+)+\.[A-Z]\w+)['"`]/g)].map((match) => match[1]);
  // Captures a second argument that is a plain word in single quotes. An empty one is passed over,
  // and so is a call whose first argument holds a comma or a bracket.
  const calls = /(?:openModuleByName|upModuleData|upModuleDataOrOpen)\(\s*[^,()]+,\s*'(\w+)'/g;
  const members = [...code.matchAll(calls)].map((match) => match[1]);
  // Compares lists rather than counts, so a failure prints the missing names.
  expect(screens.filter((name) => !ClassUtils.getClass(name))).toEqual([]);
  const prototypes = screens.map((name) => ClassUtils.getClass(name)?.prototype);
  // One screen having the member is enough, as the match does not say which screen was meant;
  // inherited members count too. The expectation above has to come first, because "in" throws on
  // an undefined prototype.
  expect(members.filter((name) => !prototypes.some((prototype) => name in prototype))).toEqual([]);
});

it('shows how a screen was opened and what it was given', () => {
  const name = 'sub.rechargeRebate.InnerCoinExchangePanel';
  UIManager.ins.openModuleByName(name, '', { tab: 3, items: [1, 2], open() {} });
  UIManager.ins.upModuleData(name, 'selectShop', 5);
  const screen = UIManager.ins.getModuleByName(name) as FeatureScreen;
  const texts = (screen.news.content._children as Label[]).map((label) => label.text);
  // After the first text come pairs: how it was opened and with what data, then the member called
  // and its argument. The function in the data is left out of the text.
  expect(texts.slice(1)).toEqual(['Opened with', '{ tab: 3, items: [1, 2] }', 'selectShop', '5']);
  expect(screen.win.titleLabel.text).toBe('Vouchers');
  screen.win.closeBtn.event('click', new Event('click'));
  expect(screen.isOpen).toBe(false);
});

it('leads from one of the looks to the others, and marks those that want attention', async () => {
  const nameOf = (part: string) => `sub.disguise.Disguise${part}Panel`;
  UIManager.ins.openModuleByName(nameOf('Role'));
  await testScene.pass();
  const role = UIManager.ins.getModuleByName(nameOf('Role')) as FeatureScreen;
  const { cells } = (role.win.getChildByName('commtab') as CommonTabView).ui_tabList;
  const tabs = (cells as readonly CommonTabItem[]).filter(({ visible }) => visible);
  // Set once the tabs are there, so this checks that a dot appears on a screen already open, and
  // on the second tab alone.
  ReddotControl.ins.SetValue('Disguise|DisguiseType2', 1);
  expect(tabs.map(({ reddot }) => reddot.imgReddot.visible)).toEqual([false, true, false]);
  // A tab here leads to another screen: the first one closes and the other opens.
  tabs[1].ui_click.event('click', new Event('click'));
  expect(['Role', 'Head'].map((part) => UIManager.ins.getModuleIsOpen(nameOf(part)))).toEqual([false, true]);
});

it('remembers that the player has seen a comic', () => {
  // The spy still lets the real method run. It is checked after both opening and closing, so the
  // test does not tell which of the two saves.
  const saveComic = vi.spyOn(CommonControl.ins, 'saveComic');
  UIManager.ins.openModuleByName('sub.comic.view.ComicMainPanel', '', 31001);
  UIManager.ins.closeModuleByName('sub.comic.view.ComicMainPanel');
  expect(saveComic).toHaveBeenCalledWith(31001);
});

it('shows hints as markup, inside the screen, and leaves the figures to be seen', () => {
  const panel = ClassUtils.create('sub.tip.TipPanel');
  panel.open();
  const hint = ClassUtils.create('sub.tip.CommonTipView');
  hint.SetData(['Gold', '', "<font color='#ff0000'>Buys</font> things"]);
  // The point lies too far right and above the top, so the hint is expected back at the right edge
  // of the 576 wide screen and at y 0. Its markup gives two texts, and the empty second entry
  // gives none.
  panel.AddTipView(hint, { x: 5000, y: -20 });
  expect([textsOn(hint), panel.maskHideRole]).toEqual([['Gold', 'Buys', ' things'], false]);
  expect([hint.x, hint.y]).toEqual([576 - hint.width, 0]);
});
