/*
 * Loads the built client scripts into one browser page and checks what they offer there and how
 * they were written. The page is filled once, and errors thrown in it are gathered in a list that
 * the first test expects to be empty. Other checks read the built files themselves.
 */
import { readFileSync } from 'node:fs';
import { parse } from 'acorn';
import type * as Engine from 'engine';
import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { built } from 'world/build';
import { startBrowser } from './client';

declare const engine: typeof Engine;

const classes = [
  'app.GameLogin',
  'app.animation.AppFieldBoxField',
  'app.ccTween.CCTweenData',
  'com.Game',
  'com.Corvale.ResourceSystem.csv.ITEMRESOURCE',
  'com.Corvale.ResourceSystem.data.ConfigCfgObj',
  'com.common.component.BookScrollBar',
  'com.f1.ui.ModuleNames',
  'com.game.arena.model.ArenaModel',
  'com.game.bag.control.AccessControl',
  'com.game.common.CommonEvent',
  'com.game.common.CommonMainViewModel',
  'com.game.otherPlayerInfo.model.otherPlayerInfoModel',
  'com.ui.CommonWindow2UI',
  'com.utils.ButtonUtil',
  'com.utils.CommonTabData',
  'com.zkProtocol.mainbox.message.CM_OpenMainBox',
];

/**
 * Also the order of loading, one after the other, so that a script finds the globals of those
 * before it.
 */
const scripts = ['engine', 'launcher', 'game', 'screens'];
let browser: Browser;
let page: Page;
const errors: Error[] = [];

beforeAll(async () => {
  browser = await startBrowser();
  page = await browser.newPage();
  page.on('pageerror', (error) => errors.push(error));
  for (const name of scripts) await page.addScriptTag({ path: `${built('client')}/${name}.js` });
});
afterAll(() => browser?.close());

it('offers classes by their full names, on the page and in the registry', async () => {
  expect(errors).toEqual([]);
  const found = await page.evaluate(
    (names) =>
      names.map((name) => {
        // Walks down from the global object, first com, then com.Game. A missing part gives
        // undefined instead of an exception.
        const Class = name.split('.').reduce((parent: any, part) => parent?.[part], globalThis);
        return engine.ClassUtils.nameOf(Class);
      }),
    classes,
  );
  expect(found).toEqual(classes);
  expect(await page.evaluate('typeof app.ccTween.CCTween.get')).toBe('function');
});

it('builds the screens on the classes of the game, and copies none of its files', async () => {
  const isPanel = "engine.ClassUtils.getClass('sub.mail.view.MailPanel').prototype instanceof com.f1.ui.BaseBox";
  expect(await page.evaluate(isPanel)).toBe(true);
  const { sources } = JSON.parse(readFileSync(`${built('client')}/screens.js.map`, 'utf8')) as { sources: string[] };
  // A class bundled a second time would be a different class, and instanceof between the two would
  // fail.
  expect(sources.filter((file) => !file.includes('/screens/'))).toEqual([]);
});

it.each(scripts)('writes the script %s in the language that phones of 2020 know', (name) => {
  const code = readFileSync(`${built('client')}/${name}.js`, 'utf8');
  // Acorn refuses newer syntax such as ??=, but doesn't notice calls of functions that a phone
  // lacks.
  expect(() => parse(code, { ecmaVersion: 2020 })).not.toThrow();
});
