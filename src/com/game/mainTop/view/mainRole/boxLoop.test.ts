import { CustomUiManager } from 'com/common/component/CustomUiManager';
import type { Connecter } from 'com/common/connect/Connecter';
import { MessagePool } from 'com/common/connect/MessagePool';
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { Message } from 'com/common/connect/structure/Message';
import { long } from 'com/common/connect/utils/long';
import { testScene } from 'com/f1/ui/testScene';
import { BagModel } from 'com/game/bag/model/BagModel';
// The compare view's layout finds its cell by name.
import 'com/game/bag/view/EquipItem';
import { ClientSettingId } from 'com/game/common/ClientSettingId';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { GuideControl1 } from 'com/game/guide/control/GuideControl1';
import { LoginControl } from 'com/game/login/control/LoginControl';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import type { MainInterfaceTopUI } from 'com/game/mainTop/view/MainInterfaceTopUI';
import { UserObj } from 'com/game/model/UserObj';
import { NewBoxControl } from 'com/game/newBox/control/NewBoxControl';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { handlers } from 'com/handlers';
import { ZkUtil } from 'com/utils/ZkUtil';
import { CM_SellEquip, CM_TakeOnEquip } from 'com/zkProtocol/equip';
import { Equipment } from 'com/zkProtocol/item';
import { CM_OpenMainBox, SM_MainBoxInfo } from 'com/zkProtocol/mainbox';
import { SM_LoginPlayerDetailInfo, SM_ReconnectSuccess } from 'com/zkProtocol/player';
import { Box, Event, type Handler, loader, type Sprite, timer } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { collectTables } from 'world/content/build';
import { useTables } from 'world/content/useTables';
import { items } from 'world/features/bag/goods';
import { addItem, pay } from 'world/features/bag/server';
import { type BoxFault, boxFaults, spoilBox } from 'world/features/box/faults';
import { ticketId } from 'world/features/box/rules';
import { finish } from 'world/features/box/server';
import { GameServer } from 'world/game/GameServer';
import type { Link } from 'world/game/Link';
import type { Player } from 'world/game/Player';
import { type Random, seeded } from 'world/game/random';
import { Tables } from 'world/game/tables';
import { Signs } from 'world/login/signs';
import { MainRoleHandler } from './MainRoleHandler';

// The setup has loaded the game already, with the real view.
vi.hoisted(() => vi.resetModules());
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
/** More answers in one step come from a loop at the speed of the network. */
const MOST_ANSWERS = 1000;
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
  isLive = true;
  private lastChance = testScene.now;
  /** Stands before the server. */
  meddle = (request: Message) => this.game.answer(request, this.player);

  constructor(random: Random) {
    useTables(source);
    MessagePool.handlerClasses = handlers;
    // The test holds requests back itself while the link is down.
    vi.spyOn(LoginControl.ins, 'onReconnect').mockImplementation(() => {});
    BaseProtocol.s_checkReconnect = null;
    this.pool = new MessagePool();
    this.game = new GameServer({ tables: new Tables(source), signs: new Signs(), random });
    this.player = this.game.players.create({ account: 'ann', server: 1, name: 'Ann', job: 1001, sex: 1 });
    this.player.link = { send: (message: Message) => this.deliver(message) } as Link;
    // The tutorial would stop the automatic mode.
    GuideControl1.ins._gmGuideEnabled = false;
    const isLive = () => this.isLive;
    FrameworkGlobal.mainConnecter = {
      get isLive() {
        return isLive();
      },
      event() {},
      send: (request: Message) => this.meddle(request),
    } as unknown as Connecter;
    this.enter();
    const isPlayingOpenBoxAnim = () => this.role?.curState === MainRoleHandler.state_fight;
    const idle = { updateLayout() {}, onSell() {}, doSellAnim() {}, getCurrencyCell: () => null };
    const box = { ...idle, roleBoxScale: new Box(), isPlayingOpenBoxAnim };
    const mainTopBox = box as unknown as MainInterfaceTopUI;
    MainTopControl.ins.mainTopBox = mainTopBox;
    this.role = mainTopBox.mainRoleHandler = new MainRoleHandler(mainTopBox);
    this.role.addLis();
    NewBoxControl.ins.checkTopShow();
    this.pass(STEP);
  }

  /** Lets time pass. */
  pass(ms: number) {
    for (const end = testScene.now + ms; testScene.now < end; ) {
      testScene.now += Math.min(STEP, end - testScene.now);
      for (let answers = 0; this.arriving[0]?.at <= testScene.now; answers++) {
        if (answers > MOST_ANSWERS) throw new Error('client and server answer each other without end');
        this.handle(this.arriving.shift()!.message);
      }
      timer.update();
      if (this.canAct) this.lastChance = testScene.now;
    }
  }
  /** For how long nothing that the player can do has had an effect. */
  get wait(): number {
    return testScene.now - this.lastChance;
  }
  private get canAct(): boolean {
    const boxes = TreasureBoxControl.ins;
    if (!this.isLive || boxes.isAutoOpen) return true;
    if (this.view?.isOpen) return !this.view.btnLock.visible;
    const { state_idle, state_wait_select, state_fight } = MainRoleHandler;
    const { curState } = this.role;
    // A tap during the hits speeds them up.
    if (curState === state_fight) return boxes.getBoxFreeEquipment() !== null;
    return curState === state_idle || curState === state_wait_select;
  }
  reconnect() {
    this.handle(new SM_ReconnectSuccess());
    this.game.resume(this.player);
  }

  get view() {
    return TreasureBoxControl.ins.treasureBoxCompareView;
  }
  tapBox() {
    click(NewBoxControl.ins.panelTop!.rewardIcon);
  }

  private enter() {
    const [, detail, ...states] = this.player.hold(() => this.game.enter(this.player));
    const { detailInfo, currencies, itemInfos } = detail as SM_LoginPlayerDetailInfo;
    UserObj.ins.playerInfo.parseByDetailInfo(detailInfo!, currencies, null, null, null, false, 'Ann');
    BagModel.ins.GetNormalBag().InitData(itemInfos);
    for (const message of states) this.deliver(message);
  }
  /** Nothing overtakes what was said before. */
  private deliver(message: Message) {
    const at = Math.max(this.arriving.at(-1)?.at ?? 0, testScene.now + this.latency());
    this.arriving.push({ at, message });
  }
  handle(message: Message) {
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
  quiet('log', 'info', 'warn', 'error');
  testScene.start();
  CustomUiManager.ins.init();
  vi.spyOn(loader, 'load').mockReturnThis();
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
  const promises: number[] = [];
  const changes: number[] = [];
  for (let boxes = 0; changes.length < 40; boxes++) {
    expect(boxes).toBeLessThan(200);
    table.tapBox();
    table.pass(6000);
    const gain = EquipControl.ins.getChangeBattleScore(TreasureBoxControl.ins.getBoxFreeEquipment()!);
    const before = playerInfo.fightPower.toNumber();
    if (gain > 0) {
      promises.push(gain);
      playerInfo.once('UPDATE_BATTLE_SCORE', null, () => changes.push(playerInfo.fightPower.toNumber() - before));
    }
    click(gain > 0 ? table.view!.view2.btnEquip : table.view!.view2.btnSell);
    table.pass(2000);
    expect(table.view!.isOpen).toBe(false);
  }
  expect(changes).toEqual(promises);
});

/** Opens one box by hand. */
function open(next: Table) {
  next.tapBox();
  next.pass(3000);
  return TreasureBoxControl.ins.getBoxFreeEquipment()!;
}

// The first hit starts before the quality is known, and takes a second.
it.each([
  [1, 1, false, 1000],
  [4, 2, false, 1770],
  [5, 4, false, 2500],
  [5, 4, true, 1225],
  [9, 8, false, 4500],
])('hammers for quality %i with %i hits (second tap: %s)', (quality, hits, isTappedAgain, time) => {
  table = new Table(seeded(3));
  table.meddle = () => {};
  const { role } = table;
  const effects = vi.spyOn(role, 'playQualityEff');
  const isPiece = ({ id }: { id?: number }) => source.EQUIPMENTRESOURCE?.some(({ itemId }) => itemId === id);
  const item = source.ITEMRESOURCE?.find((row) => row.quality === quality && isPiece(row));
  const piece = Object.assign(new Equipment(), { itemModelId: item?.id, objectId: long.fromNumber(1) });
  table.tapBox();
  const start = testScene.now;
  table.handle(Object.assign(new SM_MainBoxInfo(), { level: 1, freeEquipmentList: [piece] }));
  table.pass(300);
  if (isTappedAgain) table.tapBox();
  while (role.curState === MainRoleHandler.state_fight && testScene.now < start + 10_000) table.pass(10);
  expect(effects.mock.calls.flat()).toEqual(Array.from({ length: hits }, (_, i) => i + 1));
  expect(Math.abs(testScene.now - start - 600 - time)).toBeLessThan(100);
});

/** Has the player wear one like it. */
function wear(piece: Equipment) {
  const { game, player } = table;
  const found = player.state.box.waiting.find(({ id }) => id === piece.objectId.toNumber())!;
  player.state.equipment.worn[found.slot] = { ...found, id: 900 };
  game.resume(player);
  table.pass(STEP);
}

it('goes on by itself after a piece was swapped, though each answer takes 2.6 seconds', () => {
  table = new Table(seeded(3));
  ClientSettingId.saveSetting([ClientSettingId.Box_EquipQuality, 1]);
  TreasureBoxControl.ins.startAutoOpenBox();
  table.pass(5000);
  wear(TreasureBoxControl.ins.getBoxFreeEquipment()!);
  table.latency = () => 2600;
  click(table.view!.view2.btnEquip);
  table.pass(6000);
  expect([TreasureBoxControl.ins.isAutoOpen, table.role.curState]).toEqual([true, MainRoleHandler.state_fight]);
});

it('sells what was taken off unasked, and nothing else', () => {
  table = new Table(seeded(3));
  const { player } = table;
  const equip = () => {
    click(table.view!.view2.btnEquip);
    table.pass(1000);
  };
  wear(open(table));
  equip();
  expect([player.state.box.waiting, table.view!.isOpen]).toEqual([[], false]);

  wear(open(table));
  const end = spoilBox(table.game, 'stranger');
  equip();
  end();
  expect(player.state.box.waiting).toHaveLength(2);
  expect([table.role.curState, table.view!.isOpen]).toEqual([MainRoleHandler.state_wait_select, true]);
});

it('lets the player sell a piece that he cannot put on', () => {
  table = new Table(seeded(3));
  let end = spoilBox(table.game, 'unknownItem');
  open(table);
  end();
  const { btnSell, btnEquip } = table.view!.view2;
  click(btnSell);
  table.pass(1000);
  expect(table.player.state.box.waiting).toEqual([]);

  open(table);
  expect(btnSell.visible).toBe(false);
  end = spoilBox(table.game, 'silence');
  click(btnEquip);
  table.pass(5100);
  end();
  expect([btnSell.visible, table.view!.btnLock.visible]).toEqual([true, false]);
});

it.each<[string, BoxFault, new () => Message, number]>([
  ['a sale is refused', 'refusal', CM_SellEquip, 1],
  ['a sale stays unanswered', 'silence', CM_SellEquip, 1],
])('ends the automatic mode and shows the piece when %s', (_, fault, Request, requests) => {
  table = new Table(seeded(3));
  const sent: Message[] = [];
  const { meddle } = table;
  table.meddle = (request) => {
    sent.push(request);
    if (request instanceof Request) boxFaults[fault](request as never, table.player, () => {});
    else meddle(request);
  };
  ClientSettingId.saveSetting([ClientSettingId.Box_EquipQuality, 8]);
  TreasureBoxControl.ins.startAutoOpenBox();
  table.pass(20_000);
  expect(sent.filter((request) => request instanceof Request)).toHaveLength(requests);
  expect([TreasureBoxControl.ins.isAutoOpen, table.view!.isOpen]).toEqual([false, true]);
});

it('ends the automatic mode with the last ticket', () => {
  table = new Table(seeded(3));
  pay(table.player, [items(ticketId, 97)]);
  table.pass(STEP);
  ClientSettingId.saveSetting([ClientSettingId.Box_EquipQuality, 8]);
  TreasureBoxControl.ins.startAutoOpenBox();
  table.pass(20_000);
  expect(table.player.state.tasks.deeds.OPEN_BOX).toBe(3);
  expect([TreasureBoxControl.ins.isAutoOpen, table.view!.isOpen]).toEqual([false, true]);
});

/** Lets one request in seven go wrong, in all ways that there are. */
function misbehave(table: Table, random: Random) {
  const { game, player } = table;
  const troubles = [...faultNames, 'late', 'twice', 'cut'] as const;
  const held: Message[] = [];
  const usual = () => 20 + 180 * random();
  const reconnect = () => {
    table.isLive = true;
    table.reconnect();
    for (const request of held.splice(0)) game.answer(request, player);
  };
  table.latency = usual;
  table.meddle = (request) => {
    const answer = () => game.answer(request, player);
    const trouble = isOfLoop(request) && random() < 0.15 ? troubles[Math.floor(random() * troubles.length)] : null;
    if (!table.isLive) {
      held.push(request);
    } else if (trouble === 'late') {
      table.latency = () => 8000 * random();
      answer();
      table.latency = usual;
    } else if (trouble === 'twice') {
      answer();
      answer();
    } else if (trouble === 'cut') {
      if (random() < 0.5) answer();
      table.isLive = false;
      table.arriving.length = 0;
      timer.once(6000 * random() + 1, null, reconnect);
    } else {
      const end = trouble && spoilBox(game, trouble);
      answer();
      end?.();
    }
  };
}

function isOfLoop(request: Message): boolean {
  return [CM_OpenMainBox, CM_TakeOnEquip, CM_SellEquip].some((Request) => request instanceof Request);
}

/** Does one of the things that a player can do at this moment. */
function play(table: Table, random: Random) {
  const boxes = TreasureBoxControl.ins;
  const { view } = table;
  if (random() < 0.05) boxes.isAutoDissolve = !boxes.isAutoDissolve;
  if (view?.isOpen) {
    const { btnEquip, btnSell, txtBattleScore1, txtBattleScore } = view.view2;
    const isWanted = txtBattleScore1.visible && txtBattleScore.text.startsWith('+') && random() < 0.8;
    if (!view.btnLock.visible) click(btnSell.visible && !isWanted ? btnSell : btnEquip);
  } else if (boxes.isAutoOpen) {
    if (random() < 0.01) table.tapBox();
  } else if (random() < 0.4) boxes.startAutoOpenBox();
  else table.tapBox();
}

it('plays 10,000 boxes with a server that goes wrong in every way, and never waits for good', () => {
  const random = seeded(5);
  table = new Table(random);
  const { player } = table;
  vi.spyOn(ZkUtil, 'showMsgBox').mockImplementation((_text, yes: Handler | null = null) => {
    if (random() < 0.7) timer.once(300, null, () => yes?.run());
  });
  misbehave(table, random);
  addItem(player, ticketId, 20_000);
  player.state.growth.rebirth = 9;
  TreasureBoxControl.ins.setOpenBoxCountToggle(true);
  ClientSettingId.saveSetting([ClientSettingId.Box_EachNum, 9, ClientSettingId.Box_EquipQuality, 3]);

  const { deeds } = player.state.tasks;
  let longestWait = 0;
  // Some 15,000 turns are enough, unless no box opens any more.
  for (let turns = 0; turns < 50_000 && (deeds.OPEN_BOX ?? 0) < 10_000; turns++) {
    const turn = 600 * random();
    for (let passed = 0; passed < turn; passed += STEP) {
      table.pass(STEP);
      longestWait = Math.max(longestWait, table.wait);
    }
    // The server also speaks unasked.
    if (random() < 0.01) finish(player);
    play(table, random);
  }
  expect(deeds.OPEN_BOX).toBeGreaterThanOrEqual(10_000);
  expect(longestWait).toBeLessThanOrEqual(5000);
});
