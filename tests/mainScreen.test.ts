import type * as App from 'app';
import type * as Com from 'com';
import { CM_SellEquip } from 'com/zkProtocol/equip';
import { CM_FunctionClick } from 'com/zkProtocol/functionopen';
import { CM_GMCommand } from 'com/zkProtocol/gm';
import type * as Engine from 'engine';
import type { Browser } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest';
import { addPiece } from '../world/game/box';
import { slots } from '../world/game/boxRules';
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
const passScreen = 'sub.commonWarorder.view.CommonWarorderPanel';

let browser: Browser;
let world: World;
let client: ClientPage;

// One player does all this in turn; each step leaves the main screen free.
beforeAll(async () => {
  [browser, world] = await Promise.all([startBrowser(), startWorld({ random: () => 0.5 })]);
  // Without the tutorial, and as wide as the window.
  client = await ClientPage.open(browser, `${world.url}?zkpc=true`, { localguide: '0' });
  client.page.setDefaultTimeout(9000);
  await enter();
});
afterEach(async (c) => {
  if (c.task.result?.state === 'fail')
    await client.page.screenshot({
      path: `/tmp/mainscreen-look/fail-${c.task.name.slice(0, 12).replace(/ /g, '_')}.png`,
    });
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
    node.data?.id === id && node.bg
      ? node.bg
      : node._children.reduce((found: any, child: any) => found ?? find(child), undefined);
  return find(engine.stage);
}
const hasButton = (id: number) => client.page.evaluate(buttonOf, id).then(Boolean);
const clicks = () => world.game.requests(CM_FunctionClick).map(({ id }) => id);

it('shows notices in all their places, with names as they were typed', async () => {
  player().state.name = '<b>${x}';
  const places = {
    1: '漂浮提示',
    2: '服务器公告',
    6: '铃铛公告',
    10: '战斗提示',
    12: '探索提示',
    13: '触摸处的提示',
    15: '复制提示',
  };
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
  await reads('8级·');
  command('level 8');
  for (const name of ['联盟', '征途']) await reads(`新功能开启${name}`);
  await reads('新功能开启', false);
  expect(clicks()).toEqual([]);
  await client.tap(buttonOf, pass);
  await client.tap(partOf, [passScreen, 'win', 'closeBtn']);
  expect(clicks()).toEqual([pass]);
});

it('lets every text through, and the player open a box meanwhile', async () => {
  const names = ['一号', '二号', '三号', '四号'];
  for (const name of names) {
    player().state.name = name;
    command('notice 8');
  }
  command('notice 6');
  await reads('铃铛公告：四号');
  await client.tap(partOf, [boxPanel, 'rewardIcon']);
  await client.placeOf(partOf, [comparison, 'view2', 'btnEquip']);
  await setSpeed(20);
  for (const name of names) await reads(`系统跑马灯：${name}`);
  await reads('系统跑马灯', false);
  await client.tap(partOf, [comparison, 'view2', 'btnEquip']);
  await setSpeed(1);
});

it('folds seven activities into three, without those that cost money while payments are off', async () => {
  const shown = () =>
    client.page.evaluate(
      (row: any) => row._children.map((button: any) => button.data.id).reverse(),
      topRow,
    );
  const topRow = await client.page.evaluateHandle(partOf, [mainScreen, 'topmenu', 'box']);
  const all = [31225, 31223, 31201, rebate, 31280, 31281, 31214];
  await expect.poll(shown, patience).toEqual([31214, 31225, 31223]);
  await client.tap(partOf, [mainScreen, 'topmenu', 'arrowImg1']);
  await expect.poll(shown, patience).toEqual(all);
  for (const [paySwitch, ids] of [[0, all.filter((id) => id !== rebate)], [1, all]] as const) {
    await client.page.evaluate((value) => {
      app.Params.m_paySwitch = value;
    }, paySwitch);
    await expect.poll(shown, patience).toEqual(ids);
  }
  await client.tap(partOf, [mainScreen, 'topmenu', 'arrowImg']);
  await expect.poll(shown, patience).toHaveLength(3);
});

it('keeps the music off', async () => {
  const isMuted = () => client.page.evaluate(() => engine.SoundManager.musicMuted);
  await client.tap(partOf, [mainScreen, 'info0', 'iconHead']);
  await client.tap(partOf, [settings, 'musicSwitch']);
  expect(await isMuted()).toBe(true);
  // So that the next box holds nothing better.
  const { box, equipment } = player().state;
  for (const _ of slots) addPiece(player());
  for (const piece of box.waiting.splice(0)) equipment.worn[piece.slot] = piece;
  await client.page.reload();
  await enter();
  expect(await isMuted()).toBe(true);
});

it('counts coins again when a sale gets no answer', async () => {
  const forget = world.on(CM_SellEquip, () => {});
  await client.tap(partOf, [boxPanel, 'rewardIcon']);
  await client.tap(partOf, [comparison, 'view2', 'btnSell']);
  await expect.poll(() => world.game.requests(CM_SellEquip).length, patience).toBe(1);
  command(`addItem ${coins} 4321`);
  await reads('4321');
  forget();
});

it('regions', async () => {
  for (const [width, height] of [[768, 1024], [576, 1280], [1650, 1024]]) {
    await client.page.setViewportSize({ width, height });
    await new Promise((r) => setTimeout(r, 1000));
    await client.page.screenshot({path: `/tmp/mainscreen-look/stage${width}.png`});
    const out: any = {};
    for (const path of [[boxPanel,'rewardIcon'],[boxPanel,'autoOpenBtn'],[boxPanel,'upgradeBox'],['com.game.equip.view.EquipMainPanel','miracleManualBtn'],['com.game.task.view.TaskTopPanel'],[mainScreen,'chatItem'],[mainScreen,'mailBtn']]) out[path.at(-1)!] = await client.placeOf(partOf, path);
    for (const id of [alliance, road, 30011, 30015, 31214]) out[id] = await client.placeOf(buttonOf, id);
    console.log(width, JSON.stringify(out));
  }
});
