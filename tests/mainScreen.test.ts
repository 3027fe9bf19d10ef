/*
 * Plays the client in a browser against a world that runs in the test's own process, and checks
 * both ends: what the page shows and which requests the world has received. Browser, world and
 * player are set up once and shared, so the tests form a sequence, in which the name, level and
 * settings left by one are met by the next. Controls are found by a path of names or by a function
 * that runs in the page, then measured or tapped. The page works at its own pace, so what should
 * appear there is waited for.
 */
import type * as App from 'app';
import { CM_SellEquip } from 'com/zkProtocol/equip';
import { CM_FunctionClick } from 'com/zkProtocol/functionopen';
import { CM_GMCommand } from 'com/zkProtocol/gm';
import type * as Engine from 'engine';
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { slots } from 'world/features/box/rules';
import { addPiece } from 'world/features/box/server';
import { startWorld, type World } from 'world/world';
import { ClientPage, partOf, startBrowser } from './client';

declare const app: typeof App;
declare const engine: typeof Engine;

const patience = { timeout: 20_000, interval: 20 };
const coins = 2;

const mainScreen = 'com.game.mainTop.view.MainInterfaceTopUI';
const boxPanel = 'com.game.newBox.view.NewBoxTopPanel';
const boxButton = [boxPanel, 'rewardIcon'];
const offer = ['com.game.treasureBox.view.TreasureBoxCompareView', 'view2'];
const topRow = [mainScreen, 'topmenu'];

let browser: Browser;
let world: World;
let client: ClientPage;

// One player does all this in turn, without the tutorial and on a screen as wide as the window.
beforeAll(async () => {
  // With such chances boxes hold plain pieces only, whose sale is not questioned.
  [browser, world] = await Promise.all([startBrowser(), startWorld({ random: () => 0.5 })]);
  client = await ClientPage.open(browser, `${world.url}?zkpc=true`, { localguide: '0' });
  await enter();
});
afterAll(async () => {
  // Both are still undefined when the start itself fails; the question marks keep that from
  // causing a second error here.
  await browser?.close();
  await world?.close();
});

async function enter() {
  await client.enter();
  // Once the box button has a place, the main screen is there to be tapped, after the first entry
  // as well as after a reload.
  await client.placeOf(partOf, boxButton);
}
/**
 * Looked up anew on each call, so it also serves after the reload in the last test. With nobody
 * online it is undefined.
 */
const player = () => world.game.players.online()[0];
/** What a developer types into the console. */
const command = (text: string) => world.game.answer(Object.assign(new CM_GMCommand(), { command: text }), player());
/**
 * This changes the timer in the page, not the clock of the test process. Tests that others follow
 * set it back to 1, because the page is shared.
 */
const setSpeed = (speed: number) =>
  client.page.evaluate((scale) => {
    engine.timer.scale = scale;
  }, speed);

/** Waits until a text can be read somewhere, or no longer. */
const reads = (text: string, isShown = true) =>
  client.until(
    ([wanted, isWanted]) => {
      // Joins the texts depth first without a separator, so a sentence split over neighbouring
      // nodes is still found. An invisible node hides its whole subtree, whatever the children say
      // of themselves.
      const read = (node: any): string =>
        node.visible ? (node.innerTEXT ?? node.text ?? '') + node._children.map(read).join('') : '';
      return read(engine.stage).includes(wanted) === isWanted;
    },
    [text, isShown] as const,
  );

/** Functions whose buttons the player has used, as the server was told. */
const clicks = () => world.game.requests(CM_FunctionClick).map(({ id }) => id);

/** Runs in the page: the button of a function, in whatever row it stands. */
function buttonOf(id: number): Engine.Sprite | undefined {
  const find = (node: any): Engine.Sprite | undefined => {
    // Both conditions are needed: a node may carry the id without having a background to tap. The
    // first match in depth-first order wins, and undefined means that there is none.
    if (node.data?.id === id && node.bg) return node.bg;
    return node._children.reduce((found: any, child: any) => found ?? find(child), undefined);
  };
  return find(engine.stage);
}

/** Runs in the page: the middle of a control, and whether taps on it reach it. They do nothing. */
function placeAndReach(control: any): [x: number, y: number, isReached: boolean] {
  const { Point, stage, TouchManager } = engine;
  // Turns a share of the control's size into a point on its diagonal: for a control of 100 × 40,
  // 0.2 gives (20, 8) in its own coordinates, which are then converted to those of the stage.
  const at = (part: number): Engine.Point => control.toGlobal(new Point(part * control.width, part * control.height));
  const { filter } = TouchManager;
  const touched: Engine.Node[] = [];
  // The new length that push returns is at least 1, so this filter notes the topmost node and
  // answers true in one go.
  TouchManager.filter = (_type, top) => touched.push(top) > 0;
  for (const { x, y } of [0.2, 0.5, 0.8].map(at)) {
    TouchManager.ins.press(x, y);
    TouchManager.ins.cancel();
  }
  // The manager is the page's own, so the usual filter must be back before a later test really
  // taps.
  TouchManager.filter = filter;
  const middle = at(0.5);
  const { x, y } = stage.toPage(middle.x, middle.y);
  // A touch on a child counts as reaching the control. Rounding down gives whole pixels, which can
  // be compared exactly with the table.
  return [Math.floor(x), Math.floor(y), touched.every((node) => control.contains(node))];
}

/** Middles on a stage of 768 × 1024. The frame stands on the lower edge, only its top bar follows the upper one. */
const regions: [name: string, path: readonly string[], x: number, y: number, isAtTop?: boolean][] = [
  ['head', [mainScreen, 'info0', 'iconHead'], 142, 42, true],
  ['mail', [mainScreen, 'mailBtn'], 133, 378],
  ['chat', [mainScreen, 'chatItem'], 265, 449],
  ['main task', ['com.game.task.view.TaskTopPanel'], 560, 446],
  ['level', ['com.game.equip.view.EquipMainPanel', 'miracleManualBtn'], 308, 707],
  ['automatic mode', [boxPanel, 'autoOpenBtn'], 459, 897],
  ['box level', [boxPanel, 'upgradeBox'], 509, 897],
  ['box', boxButton, 384, 958],
];

it.each([
  [768, 1024],
  [576, 1280],
  [1650, 1024],
])('has everything in place and in reach on a stage of %i × %i', async (width, height) => {
  // Finds the control afresh at every poll, so a control that is replaced or moved while the
  // screen adapts is measured where it is now.
  const look = async ([name, path]: (typeof regions)[number]) => {
    const control = await client.page.evaluateHandle(partOf, path);
    return [name, ...(await client.page.evaluate(placeAndReach, control))];
  };
  await client.page.setViewportSize({ width, height });
  // The middle shifts by half the extra width, and what stands on the lower edge by the whole
  // extra height. On 1650 × 1024 the box is expected at 384 + 441 = 825; on 576 × 1280 at 384 − 96
  // = 288 and 958 + 256 = 1214, while the head stays at 42.
  await expect
    .poll(() => Promise.all(regions.map(look)), patience)
    .toEqual(
      regions.map(([name, , x, y, isAtTop]) => [name, x + (width - 768) / 2, isAtTop ? y : y + height - 1024, true]),
    );
});

it('shows notices in all their places, with names as their owners typed them', async () => {
  await client.page.setViewportSize({ width: 360, height: 640 });
  // Plain quotes keep the placeholder literal. If the client took the name for markup or filled in
  // the placeholder, the text waited for below would not appear.
  const name = '<b>${x}';
  player().state.name = name;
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
    await reads(`${place}：${name}你好！`);
  }
  // Two different winners, because the first notice may still be on the screen and would satisfy a
  // second wait for the same name.
  for (const winner of [name, '安娜']) {
    player().state.name = winner;
    command('notice 5');
    await reads(`恭喜${winner}获得`);
  }
});

it('tells why a function is closed, and celebrates those that open one after the other', async () => {
  const alliance = 30010;
  await client.tap(buttonOf, alliance);
  await reads('8级·');
  command('level 8');
  await setSpeed(3);
  // The waits follow one another, so the second celebration has to be readable after the first has
  // been seen.
  for (const name of ['联盟', '征途']) await reads(`${name}新功能开启`);
  // Waits until the last celebration has gone, so that it does not cover the screen in the next
  // test.
  await reads('新功能开启', false);
  await setSpeed(1);
  // A tap on a closed function is explained by the client and must not be told to the server as a
  // use.
  expect(clicks()).toEqual([]);
});

it('lets all marquees through, while a bell rings and the player opens a box', async () => {
  const names = ['一号', '二号', '三号', '四号'];
  for (const name of names) {
    player().state.name = name;
    // All four are sent without waiting in between, so they have to queue; a client that kept just
    // the latest would fail below.
    command('notice 8');
  }
  command('notice 6');
  await reads('铃铛公告：四号');
  await client.tap(partOf, boxButton);
  // The offer must be open before time is sped up, so that the marquees run while it is on the
  // screen.
  await client.placeOf(partOf, [...offer, 'btnEquip']);
  await setSpeed(20);
  for (const name of names) await reads(`系统跑马灯：${name}`);
  await reads('系统跑马灯', false);
  await client.tap(partOf, [...offer, 'btnEquip']);
  await setSpeed(1);
});

it('folds seven activities into three, and hides what costs money while payments are off', async () => {
  const [huntPass, fishing] = [31223, 31206];
  const paid = [30022, 30021, 31318];
  // The order matters: it is the one in which the row is expected to show the buttons, and its
  // first three remain when the row is folded.
  const all = [...paid, 30031, huntPass, 30076, 31272];
  command(`close ${fishing}`);
  command(`event ${huntPass}`);
  command(`open ${all.join(' ')}`);
  const row = await client.page.evaluateHandle(partOf, [...topRow, 'box']);
  // Children without an id are dropped, and the list is reversed because the row holds its buttons
  // in the opposite order to the expected one.
  const shown = () =>
    client.page.evaluate((box: any) => box._children.flatMap(({ data }: any) => data?.id ?? []).reverse(), row);
  // After a while the row folds by itself.
  await setSpeed(20);
  await expect.poll(shown, patience).toEqual(all.slice(0, 3));
  await setSpeed(1);
  await client.tap(partOf, [...topRow, 'arrowImg1']);
  await expect.poll(shown, patience).toEqual(all);
  // Off comes first and on last, so payments work again for the steps that follow. While off,
  // 30031, 31223, 30076 and 31272 remain of the seven.
  for (const isOn of [false, true]) {
    await client.page.evaluate((value) => {
      app.Params.m_paySwitch = value;
    }, Number(isOn));
    await expect.poll(shown, patience).toEqual(all.filter((id) => isOn || !paid.includes(id)));
  }
  command(`close ${huntPass}`);
  // The button must be gone before the function opens again, or the tap below could hit the old
  // one.
  await expect.poll(shown, patience).toHaveLength(6);
  command(`open ${huntPass}`);
  await client.tap(buttonOf, huntPass);
  await client.tap(partOf, ['sub.commonWarorder.view.CommonWarorderPanel', 'win', 'closeBtn']);
  await reads('即将开放', false);
  expect(clicks()).toEqual([huntPass]);
  await client.tap(partOf, [...topRow, 'arrowImg']);
  await expect.poll(shown, patience).toHaveLength(3);
});

it('keeps the music off after a restart, and counts coins again when a sale gets no answer', async () => {
  const isMuted = () => client.page.evaluate(() => engine.SoundManager.musicMuted);
  await client.tap(partOf, [mainScreen, 'info0', 'iconHead']);
  await client.tap(partOf, ['sub.setting.view.SettingMainPanel', 'musicSwitch']);
  await expect.poll(isMuted, patience).toBe(true);

  // A sale is offered to who wears something everywhere, and not questioned either when that is better.
  const { box, equipment } = player().state;
  for (const _ of slots) addPiece(player());
  // Emptying the waiting list while handing out its pieces leaves none of them to be offered
  // later. The huge base value makes what is worn better than the next find.
  for (const piece of box.waiting.splice(0)) equipment.worn[piece.slot] = { ...piece, base: { 10: 1_000_000 } };
  await client.page.reload();
  await enter();
  // No polling here: the setting has to be in force by the time the player has entered.
  expect(await isMuted()).toBe(true);

  await setSpeed(5);
  // Takes the sale without answering, so the client cannot learn of its coins from a reply.
  world.on(CM_SellEquip, () => {});
  await client.tap(partOf, boxButton);
  await client.tap(partOf, [...offer, 'btnSell']);
  // The coins may be added only after the sale has reached the world, since the count is to be put
  // right while that sale is open.
  await expect.poll(() => world.game.requests(CM_SellEquip).length, patience).toBe(1);
  command(`addItem ${coins} 4321`);
  await reads('4321');
  expect([...world.errors, ...client.errors, ...client.complaints]).toEqual([]);
});
