import type * as App from 'app';
import type * as Com from 'com';
import { CM_SellEquip } from 'com/zkProtocol/equip';
import { CM_FunctionClick } from 'com/zkProtocol/functionopen';
import { CM_GMCommand } from 'com/zkProtocol/gm';
import type * as Engine from 'engine';
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { startWorld, type World } from '../world/world';
import { ClientPage, partOf, startBrowser } from './client';

declare const app: typeof App;
declare const com: typeof Com;
declare const engine: typeof Engine;

const patience = { timeout: 20_000, interval: 20 };
const [alliance, road, pass, rebate, boxFair] = [30010, 30012, 31223, 31212, 31214];
const coins = 2;

const mainScreen = 'com.game.mainTop.view.MainInterfaceTopUI';
const boxPanel = 'com.game.newBox.view.NewBoxTopPanel';
const comparison = 'com.game.treasureBox.view.TreasureBoxCompareView';
const settings = 'sub.setting.view.SettingMainPanel';

let browser: Browser;
let world: World;
let client: ClientPage;

// One player does all this in turn; each step leaves the main screen free.
beforeAll(async () => {
  [browser, world] = await Promise.all([startBrowser(), startWorld()]);
  // Without the tutorial, and as wide as the window.
  client = await ClientPage.open(browser, `${world.url}?zkpc=true`, { localguide: '0' });
  await enter();
});
afterAll(async () => {
  await browser?.close();
  await world?.close();
});

async function enter() {
  await client.tap(() => app.GameLogin.ins.m_inputNamePanel?.btnOk);
  await client.tap(() => app.GameLogin.ins.m_loginPanel?.btnEnter);
  await client.until(() => !app.GameLogin.ins.m_loginPanel);
  await client.placeOf(partOf, [boxPanel, 'rewardIcon']);
}
const player = () => world.game.players.online()[0];
/** What a developer types into the console. */
const command = (text: string) => world.game.answer(Object.assign(new CM_GMCommand(), { command: text }), player());
const setSpeed = (scale: number) =>
  client.page.evaluate((speed) => {
    engine.timer.scale = speed;
  }, scale);

/** Waits until the player can read a text somewhere, or no longer can. */
const reads = (text: string, isShown = true) =>
  client.until(
    ([wanted, isWanted]) => {
      const read = (node: any): string =>
        node.visible ? (node.innerTEXT ?? node.text ?? '') + node._children.map(read).join('') : '';
      return read(engine.stage).includes(wanted) === isWanted;
    },
    [text, isShown] as const,
  );

/** Runs in the page: the button of a function, in whatever row it stands. */
function buttonOf(id: number): Engine.Sprite | undefined {
  const find = (node: any): Engine.Sprite | undefined =>
    node.data?.id === id && node.bg ? node.bg : node._children.reduce((found: any, child: any) => found ?? find(child), undefined);
  return find(engine.stage);
}
const hasButton = (id: number) => client.page.evaluate(buttonOf, id).then(Boolean);
const clicks = () => world.game.requests(CM_FunctionClick).map(({ id }) => id);

it('shows notices in all their places, with names as they were typed', async () => {
  player().state.name = '<b>${x}';
  const places = { 1: '漂浮提示', 2: '服务器公告', 6: '铃铛公告', 10: '战斗提示', 12: '探索提示', 13: '触摸处的提示', 15: '复制提示' };
  for (const [channel, place] of Object.entries(places)) {
    command(`notice ${channel}`);
    await reads(`${place}：<b>\${x}你好！`);
  }
  for (const name of ['<b>${x}', 'anna']) {
    player().state.name = name;
    command('notice 5');
    await reads(`恭喜${name}获得`);
  }
});

it('opens functions one after the other, and tells why others are closed', async () => {
  await client.tap(buttonOf, alliance);
  await reads('8级');
  expect(clicks()).toEqual([]);
  command('level 8');
  await reads('新功能开启');
});
