import { MessagePool } from 'com/common/connect/MessagePool';
import type { Message } from 'com/common/connect/structure/Message';
import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { testScene } from 'com/f1/ui/testScene';
import { BagModel } from 'com/game/bag/model/BagModel';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import type { MainInterfaceTopUI } from 'com/game/mainTop/view/MainInterfaceTopUI';
import { UserObj } from 'com/game/model/UserObj';
import { NewBoxControl } from 'com/game/newBox/control/NewBoxControl';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import * as handlers from 'com/handlers';
import { ZkUtil } from 'com/utils/ZkUtil';
import { CM_SellEquip, CM_TakeOnEquip } from 'com/zkProtocol/equip';
import { CM_OpenMainBox } from 'com/zkProtocol/mainbox';
import { SM_LoginPlayerDetailInfo, SM_ReconnectSuccess } from 'com/zkProtocol/player';
import { Box, Event, type Handler, type Sprite, timer } from 'engine';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { collectTables } from '../../../../../../world/content/build';
import { useTables } from '../../../../../../world/content/useTables';
import { addItem, countOf } from '../../../../../../world/game/bag';
import { finish } from '../../../../../../world/game/box';
import { type BoxFault, boxFaults, spoilBox } from '../../../../../../world/game/boxFaults';
import { ticketId } from '../../../../../../world/game/boxRules';
import { GameServer } from '../../../../../../world/game/GameServer';
import type { Link } from '../../../../../../world/game/Link';
import type { Player } from '../../../../../../world/game/Player';
import { sendDetail } from '../../../../../../world/game/profile';
import { type Random, seeded } from '../../../../../../world/game/random';
import { Tables } from '../../../../../../world/game/tables';
import { Signs } from '../../../../../../world/login/signs';
import { MainRoleHandler } from './MainRoleHandler';

// Nobody watches the hits.
vi.mock('./MainRoleView2', async () => {
  const { Sprite } = await import('engine');
  class MainRoleView2 extends Sprite {
    playRoleAnim() {}
    playDeskAnim() {}
    playQualityEff() {}
    setIsShowHunhuan() {}
    onBoxInfoChange() {}
  }
  return { MainRoleView2 };
});

const STEP = 100;
const source = collectTables();
const faultNames = Object.keys(boxFaults) as BoxFault[];

/** The real client, with everything on its way through the real rules of the world, and time that a test moves. */
class Table {
  readonly game: GameServer;
  readonly player: Player;
  readonly role: MainRoleHandler;
  readonly pool: MessagePool;
  /** What the server has said, and when it arrives. */
  readonly arriving: { at: number; message: Message }[] = [];
  latency = () => 0;
  /** Stands before the server. */
  meddle = (request: Message) => this.game.answer(request, this.player);

  constructor(random: Random) {
    useTables(source);
    MessagePool.handlerClasses = handlers;
    this.pool = new MessagePool();
    this.game = new GameServer({ tables: new Tables(source), signs: new Signs(), random });
    this.player = this.game.players.create({ account: 'ann', server: 1, name: 'Ann', job: 1001, sex: 1 });
    this.player.link = { send: (message: Message) => this.deliver(message) } as Link;
    FrameworkGlobal.mainConnecter = {
      isLive: true,
      event() {},
      send: (request: Message) => this.meddle(request),
    } as any;
    this.enter();
    const isPlayingOpenBoxAnim = () => this.role?.curState === MainRoleHandler.state_fight;
    const box = { roleBoxScale: new Box(), updateLayout() {}, onSell() {}, doSellAnim() {}, isPlayingOpenBoxAnim };
    const mainTopBox = box as unknown as MainInterfaceTopUI;
    MainTopControl.ins.mainTopBox = mainTopBox;
    this.role = mainTopBox.mainRoleHandler = new MainRoleHandler(mainTopBox);
    this.role.addLis();
    NewBoxControl.ins.checkTopShow();
  }

  /** Lets time pass. */
  pass(ms: number) {
    for (const end = testScene.now + ms; testScene.now < end; ) {
      testScene.now += Math.min(STEP, end - testScene.now);
      while (this.arriving[0]?.at <= testScene.now) this.handle(this.arriving.shift()!.message);
      timer.update();
    }
  }
  reconnect() {
    this.handle(new SM_ReconnectSuccess());
    this.game.resume(this.player);
    finish(this.player);
  }

  get view() {
    return TreasureBoxControl.ins.treasureBoxCompareView;
  }
  tapBox() {
    click(NewBoxControl.ins.panelTop!.rewardIcon);
  }

  private enter() {
    this.player.hold(() => sendDetail(this.player)).forEach((message) => {
      const { detailInfo, currencies, itemInfos } = message as SM_LoginPlayerDetailInfo;
      UserObj.ins.playerInfo.parseByDetailInfo(detailInfo!, currencies, null, null, null, false, 'Ann');
      BagModel.ins.GetNormalBag().InitData(itemInfos);
    });
    this.game.enter(this.player);
  }
  /** Nothing overtakes what was said before. */
  private deliver(message: Message) {
    const at = Math.max(this.arriving.at(-1)?.at ?? 0, testScene.now + this.latency());
    this.arriving.push({ at, message });
  }
  private handle(message: Message) {
    const handler = this.pool.getHandler(message.getId())!;
    handler.setMessage(message);
    handler.action();
  }
}

let table: Table;

function click(target: Sprite) {
  target.event('click', new Event('click'));
}

beforeEach(() => {
  for (const name of ['log', 'info', 'warn', 'error'] as const) vi.spyOn(console, name).mockImplementation(() => {});
  testScene.start();
  CustomUiManager.ins.init();
  vi.spyOn(Date, 'now').mockImplementation(() => testScene.now);
});
afterEach(() => {
  table?.game.close();
  timer.clearAll(table.role.curStateHandler);
  testScene.end();
  vi.restoreAllMocks();
});

it('keeps the promise of the compare view', () => {
  table = new Table(seeded(3));
  const { playerInfo } = UserObj.ins;
  const changes: [promised: number, real: number][] = [];
  while (changes.length < 40) {
    table.tapBox();
    table.pass(6000);
    const piece = TreasureBoxControl.ins.getBoxFreeEquipment()!;
    const [promised, before] = [EquipControl.ins.getChangeBattleScore(piece), playerInfo.fightPower.toNumber()];
    if (promised > 0) click(table.view!.view2.btnEquip);
    else click(table.view!.view2.btnSell);
    table.pass(2000);
    expect(table.view!.isOpen).toBe(false);
    if (promised > 0) changes.push([promised, playerInfo.fightPower.toNumber() - before]);
  }
  expect(changes.map(([promised]) => promised)).toEqual(changes.map(([, real]) => real));
});

it('plays 10,000 boxes with a server that goes wrong in every way, and never waits for good', () => {
  const random = seeded(Number(process.env.SEED ?? 5));
  const oneOf = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)];
  table = new Table(random);
  const { game, player, role } = table;
  const boxes = TreasureBoxControl.ins;
  const connecter = FrameworkGlobal.mainConnecter as unknown as { isLive: boolean };
  const allTickets = 20_000;
  addItem(player, ticketId, allTickets);
  player.state.growth.rebirth = 9;

  const troubles = [...faultNames, 'late', 'twice', 'cut'] as const;
  const seen = new Map<string, number>();
  table.latency = () => 20 + 180 * random();
  table.meddle = (request) => {
    if (!connecter.isLive) return;
    const isOfLoop = [CM_OpenMainBox, CM_TakeOnEquip, CM_SellEquip].some((Class) => request instanceof Class);
    const trouble = isOfLoop && random() < 0.05 ? oneOf(troubles) : 'none';
    seen.set(trouble, (seen.get(trouble) ?? 0) + 1);
    const answer = () => game.answer(request, player);
    if (trouble === 'late') {
      const { latency } = table;
      table.latency = () => 8000 * random();
      answer();
      table.latency = latency;
    } else if (trouble === 'cut') {
      connecter.isLive = false;
      if (random() < 0.5) answer();
      table.arriving.length = 0;
      timer.once(6000 * random() + 1, null, () => {
        connecter.isLive = true;
        table.reconnect();
      });
    } else if (trouble === 'twice') {
      answer();
      answer();
    } else if (trouble === 'none') answer();
    else {
      const end = spoilBox(game, trouble);
      answer();
      end();
    }
  };
  vi.spyOn(ZkUtil, 'showMsgBox').mockImplementation((_text, yes: Handler | null = null) => {
    if (random() < 0.7) timer.once(300, null, () => yes?.run());
  });

  /** Does one of the things that a player can do at this moment. */
  const act = () => {
    const { view } = table;
    if (random() < 0.02) boxes.isAutoDissolve = !boxes.isAutoDissolve;
    if (!boxes.isAutoOpen && random() < 0.02) boxes.startAutoOpenBox();
    else if (boxes.isAutoOpen && !boxes.compareViewIsOpen() && random() < 0.98) return;
    else if (!view?.isOpen) table.tapBox();
    else if (!view.btnLock.visible) {
      const { btnEquip, btnSell } = view.view2;
      click(btnSell.visible && random() < 0.6 ? btnSell : btnEquip);
    }
  };
  const { state_fight, state_do_sell, state_do_equip } = MainRoleHandler;
  let busySince = testScene.now;
  let longestWait = 0;
  let hours = 0;
  for (let second = 0; allTickets - countOf(player, ticketId) < 10_000; second++) {
    table.pass(random() * 600);
    const isHitting = role.curState === state_fight && boxes.getBoxFreeEquipment();
    const isBusy = [state_fight, state_do_sell, state_do_equip].includes(role.curState) && !isHitting;
    if (!isBusy || boxes.isAutoOpen || !connecter.isLive) busySince = testScene.now;
    longestWait = Math.max(longestWait, testScene.now - busySince);
    if (second % 200 === 0) finish(player);
    act();
    hours = second / 3600;
    if (second > 500_000) break;
  }
  process.stdout.write(JSON.stringify([...seen]) + longestWait + ' ' + hours + ' ' + (allTickets - countOf(player, ticketId)) + '\n');
  expect(longestWait).toBeLessThanOrEqual(5000 + STEP);
}, 60_000);
