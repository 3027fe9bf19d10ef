/*
 * Runs the main screen in a test scene and checks what the player would see. Before each test the
 * tables, item counts and battle score are laid out, then MainTopControl opens the screen; the
 * tests drive it through control, view or engine events and read the nodes back. Time moves on
 * through testScene.pass, so whatever a timer or frame delays needs a pass before it is checked.
 */
import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { long } from 'com/common/connect/utils/long';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { testScene } from 'com/f1/ui/testScene';
import { AllianceModel } from 'com/game/alliance/model/AllianceModel';
import { AllianceMassModel } from 'com/game/allianceMass/model/AllianceMassModel';
import { FightNumChangeItem } from 'com/game/attribute/view/FightNumChangeItem';
import { BagModel } from 'com/game/bag/model/BagModel';
import { gameBus } from 'com/game/common/data/gameBus';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { GoldenHammerModel } from 'com/game/goldenHammer/model/GoldenHammerModel';
import { LingBingModel } from 'com/game/lingBing/model/LingBingModel';
import { TopButton } from 'com/game/mainview/topbtn/TopButton';
import { TopMenu } from 'com/game/mainview/topbtn/TopMenu';
import { UserObj } from 'com/game/model/UserObj';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { Event, type Label, type Node, Point, type Sprite, stage } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { MainTopControl } from './control/MainTopControl';
import type { MainInterfaceTopUI } from './view/MainInterfaceTopUI';

const [GOLD, COIN, TICKET] = [1, 2, 10000];
const owned: Record<number, number> = {};
let control: MainTopControl;
let view: MainInterfaceTopUI;

const panel = () => Object.assign(new BaseBox(), { layerKind: 100, updateNumWithAnim: vi.fn() }) as any;
const click = (target: Sprite) => target.event('click', new Event('click', target, target));
/**
 * Sent from the stage but naming the touched node, for listeners that judge by the target whether
 * a tap fell outside.
 */
const clickStage = (target: Node) => stage.event('click', new Event('click', target, stage));

beforeEach(async () => {
  testScene.start();
  CustomUiManager.ins.init();
  vi.spyOn(BaseProtocol.prototype as any, 'request').mockImplementation(() => {});
  quiet('error', 'log', 'info', 'warn');
  useTables({
    ATTRSHOWRESOURCE: [10, 20, 30, 40].map((id) => ({ id, attr: String(id), str: `a${id}`, attrKind: 1 })),
    GOLDENHAMMERRESOURCE: [30087, 30089].map((id) => ({ id, conditionValue: [10, 20] })),
    ICECHALLENGESTAGERESOURCE: [10, 20, 30].map((time, i) => ({ id: i + 1, time })),
    ITEMRESOURCE: [GOLD, COIN, TICKET].map((id) => ({ id, iconBag: `i${id}` })),
    PLAYEREXCHANGERESOURCE: [1, 2].map((id) => ({ id, mapSort: id, rolePos: [480, 420] })),
  });
  Object.assign(owned, { [GOLD]: 100, [COIN]: 1000, [TICKET]: 50 });
  vi.spyOn(BagModel.ins, 'getItemNumByModelId').mockImplementation((id) => owned[id] ?? 0);
  // Must be set before open, which takes it as the last known score; later changes are measured
  // from 1000.
  UserObj.ins.playerInfo.fightPower = long.fromNumber(1000);
  control = MainTopControl.ins;
  control.open();
  await testScene.pass(20);
  view = control.mainTopBox!;
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

describe('every region stands in its place', () => {
  const pictureOf = (cell: Sprite) => cell.getChildByName('bg') as Sprite;
  // The pairs are x and y in the three windows below. The layout is a column 576 wide in the
  // middle: (768 - 576) / 2 = 96, then 0, then (1650 - 576) / 2 = 537, so the mail at 5 within it
  // comes to 101, 5 and 542. On the long phone, 1280 - 1024 = 256 is added to y, except for the
  // top bar, coins, gold, folding arrow and ice-challenge strip.
  const regions: [name: string, part: () => Sprite, wide: number[], tall: number[], widest: number[]][] = [
    ['sky', () => view.bgList, [96, -617], [0, -361], [537, -617]],
    ['scene picture', () => pictureOf(view.bgList.cells[0]), [-96, -217], [-192, 39], [345, -217]],
    ['scene window', () => view.topPanel, [96, 0], [0, 256], [537, 0]],
    ['main-task bar', () => view.taskPanel, [445, 408], [349, 664], [886, 408]],
    ['golden hammer', () => view.goldenHammerBtn, [111, 279], [15, 535], [552, 279]],
    ['mail', () => view.mailBtn, [101, 346], [5, 602], [542, 346]],
    ['chat strip', () => view.chatItem, [102, 428], [6, 684], [543, 428]],
    ['end of the small buttons', () => view.boxBtn, [597, 343], [501, 599], [1038, 343]],
    ['attribute strip', () => view.boxAttr, [96, 481], [0, 737], [537, 481]],
    ['top bar', () => view.mainTop, [96, 0], [0, 0], [537, 0]],
    ['coins', () => view.coinCurrencyCell, [193, 44], [97, 44], [634, 44]],
    ['gold', () => view.diamondCurrencyCell, [341, 44], [245, 44], [782, 44]],
    ['folding arrow', () => view.topmenu.arrowImg, [622, 79], [526, 79], [1063, 79]],
    ['GM button', () => view.btnGM, [100, 524], [4, 780], [541, 524]],
    ['ice-challenge strip', () => view.lingBingView, [96, 167], [0, 167], [537, 167]],
    ['menu dock', () => view.m_gamemenubox, [96, 0], [0, 256], [537, 0]],
    ['shared layers', () => view.redImgLayer, [96, 0], [0, 256], [537, 0]],
  ];
  it.each([
    ['an ordinary window', 768, 1024, 2],
    ['a long phone', 576, 1280, 3],
    ['a desktop in full width', 1650, 1024, 4],
  ])('on %s', async (_, viewWidth, viewHeight, column) => {
    Object.assign(FrameworkGlobal, { viewWidth, viewHeight });
    stage.event('resizeComplete');
    await testScene.pass(20);
    const places = regions.map(([name, part]) => {
      const { x, y } = part().toGlobal(new Point());
      return [name, [x, y]];
    });
    expect(places).toEqual(regions.map((region) => [region[0], region[column as 2]]));
  });
});

describe('panels of other features', () => {
  it('take their places once the main screen shows, below what is there already', async () => {
    const [menu, boxPanel, equipment] = [panel(), panel(), panel()];
    // While the screen is closed showMain returns early, so the panels wait in the control;
    // opening raises box_show, which docks them before open returns.
    view.close();
    control.addGameMenu(menu);
    control.addNewRewardBox(boxPanel);
    control.addEquipMainPanel(equipment);
    expect(menu.parent).toBe(null);
    control.open();
    // biome-ignore format: a table
    expect([menu.parent, boxPanel.parent, equipment.parent]).toEqual([
      view.m_gamemenubox, view.m_newrewardbox, view.m_equipmentbox,
    ]);
    // Unlike the menu and the reward box, which the control forgets once docked, the equipment
    // panel stays known, so the next showMain docks it again.
    control.removeEquipMainPanel(equipment);
    control.showMain();
    expect([equipment.parent, control.equipMainPanel]).toEqual([view.m_equipmentbox, equipment]);
  });

  it('hide the menus one frame later, so that panels which follow each other do not flicker', async () => {
    const told = vi.fn();
    control.on('Event_Is_Show_Main_UI', null, () => told(control.isShowMainUI));
    control.hideMenuInterface(false);
    // Showing clears the hide that is still pending, so the container stays visible, yet listeners
    // hear of both changes.
    control.hideMenuInterface(true);
    await testScene.pass(20);
    expect([view.hideContainer.visible, told.mock.calls]).toEqual([true, [[false], [true]]]);
    control.hideTop(false);
    await testScene.pass(20);
    await testScene.pass(20);
    expect([view.visible, view.hideContainer.visible, view.bg.visible]).toEqual([false, false, false]);
    control.hideTop(true);
    expect([view.visible, view.hideContainer.visible, view.bg.visible]).toEqual([true, true, true]);
  });
});

describe('counts', () => {
  it('keep still while gold flies in, then rise by all that came', async () => {
    // The 30 are already in the bag when the flight starts, so the cell is set back to 130 - 30 =
    // 100. Ten more arrive while it is held, and the end shows 140, a rise of 40.
    owned[GOLD] = 130;
    control.showFlyAnim(GOLD, 30);
    const cell = view.diamondCurrencyCell;
    owned[GOLD] = 140;
    cell.updateCurrency();
    expect([cell.txtNum.text, view.flyAnimBox.childCount]).toEqual(['100', 5]);
    await testScene.pass(800);
    expect([cell.txtNum.text, cell.txtChangeNum.text]).toEqual(['140', '+40']);
  });

  // Each row ends the wait in another way. In the ticket row showFlyAnim returns undefined, so ??
  // goes on to the pass, whose promise is then awaited.
  it.each<[string, () => unknown]>([
    ['a sale has been shown', () => view.animEnd()],
    ['something else has flown in', () => control.showFlyAnim(TICKET, 5) ?? testScene.pass(800)],
    ['the animation that holds them never comes', () => testScene.pass(3000)],
    ['the link was cut', () => control.reLogin()],
    ['a sale was refused', () => (control.isWaitAnim = false)],
  ])('all show what has changed meanwhile once %s', async (_, end) => {
    const equipment = panel();
    control.addEquipMainPanel(equipment);
    control.isWaitAnim = true;
    const cells = [view.diamondCurrencyCell, view.coinCurrencyCell];
    const shown = () => cells.map(({ txtNum }) => txtNum.text);
    Object.assign(owned, { [GOLD]: 155, [COIN]: 900 });
    for (const cell of cells) cell.updateCurrency();
    expect(shown()).toEqual(['100', '1000']);
    await end();
    expect([shown(), control.isWaitAnim]).toEqual([['155', '900'], false]);
    // Only the step from true to false updates the panel; the ticket flight sets the wait a second
    // time and still ends it once.
    expect(equipment.updateNumWithAnim).toHaveBeenCalledOnce();
  });

  it('show a loss without a sign, and no plus for coins on the main screen', () => {
    owned[COIN] = 3;
    view.coinCurrencyCell.updateNumWithAnim();
    const { txtNum, txtChangeNum, imgAddSign, btnClick } = view.coinCurrencyCell;
    expect([txtNum.text, txtChangeNum.visible, imgAddSign.visible, btnClick.visible]).toEqual([
      '3',
      false,
      false,
      false,
    ]);
  });
});

it('shows changes of the battle score that follow each other as one', async () => {
  const play = vi.spyOn(FightNumChangeItem.prototype, 'play');
  testScene.addAtlas('_fightUp', 'up');
  const { playerInfo } = UserObj.ins;
  // Each change restarts the 200 ms wait. The last one comes at 200 ms, so at 300 nothing has
  // played and at 400 loading begins. The result runs from the first old score to the last new
  // one, 1120 - 1000 = 120, and the peak of 1150 is left out.
  for (const score of [1100, 1150, 1120]) {
    playerInfo.fightPower = long.fromNumber(score);
    await testScene.pass(100);
  }
  expect(play).not.toBeCalled();
  await testScene.pass(100);
  await testScene.pass();
  expect(play.mock.calls).toEqual([[{ type: 2, data: 120, curVal: 1120, oldVal: 1000 }]]);
});

it('holds taps off until every reason is gone', () => {
  // Two reasons hold the lock, 'level' and the unnamed one; lifting one leaves the other in force.
  view.setLock(true, 'level');
  view.setLock(true);
  view.setLock(false, 'level');
  expect(view.lock.visible).toBe(true);
  view.setLock(false);
  expect(view.lock.visible).toBe(false);
});

it('closes the battle attributes on a tap beside them only', async () => {
  click(view.imgBaseAttr);
  // The tap that opens the attributes also reaches the stage, and must not close them again there.
  clickStage(view.imgBaseAttr);
  await testScene.pass(20);
  clickStage(view.listAttrBattle);
  expect(view.boxAttrExpand.visible).toBe(true);
  clickStage(view.roleBox);
  expect([view.boxAttrExpand.visible, view.btnExpandAttr.visible]).toEqual([false, true]);
});

it('shows the arrow of a changed attribute clear of its value', async () => {
  const attribute = vi.spyOn(UserObj.ins.playerInfo, 'getAttriute');
  // The first round gives a value to differ from; the second is larger, and the arrow must keep
  // its gap of 13 from the new text.
  for (const value of [90, 1100]) {
    attribute.mockReturnValue(value);
    view.playAttrEff();
    await testScene.pass(20);
  }
  const [label, arrow] = ['num', 'imgChange'].map((name) => view.boxAtk.getChildByName(name) as Label);
  expect(arrow.x - label.x - label.textWidth).toBe(13);
});

describe('the buttons on the left', () => {
  /** Progress and step of the hammer, then of the ship. */
  const tell = (...records: ([progress: number, index: number] | undefined)[]) =>
    records.forEach((record, i) => {
      // The position picks the function: the first record is for 30087, the second for 30089. An
      // undefined one is not sent at all.
      const [progress, index] = record ?? [];
      if (record) GoldenHammerModel.ins.setGoldenHammerInfo({ funcId: [30087, 30089][i], progress, index } as any);
    });

  // The target is the step after index in conditionValue, [10, 20]: index -1 aims at 10, index 0
  // at 20, and index 1 has nothing left. So [20, 0] still shows 20/20, and only [20, 1] hands the
  // button to the ship, whose [5, -1] reads 5/10. The last number is the y of the mass button,
  // which moves from 206 to 279 when the hammer button is hidden.
  it.each([
    ['a hammer on its way', [15, 0], undefined, ['15/20', 'skins/goldHammer1.png', 206]],
    ['a threshold reached', [10, 0], undefined, ['10/20', 'skins/goldHammer1.png', 206]],
    ['a last step to claim', [20, 0], [0, -1], ['20/20', 'skins/goldHammer1.png', 206]],
    ['a finished hammer with a ship', [20, 1], [5, -1], ['5/10', 'skins/goldHammer2.png', 206]],
    ['nothing left', [20, 1], undefined, [null, null, 279]],
    ['no record', undefined, undefined, [null, null, 279]],
  ] as const)('show %s', (_, hammer, ship, expected) => {
    const skin = vi.spyOn(view.goldenHammerBtn, 'skin', 'set');
    tell(hammer && [...hammer], ship && [...ship]);
    const isShown = view.goldenHammerBtn.visible;
    const [text, picture] = [view.goldenHammerTxt.innerHTML, skin.mock.lastCall?.[0]];
    expect([isShown ? text : null, isShown ? picture : null, view.massBtn.y]).toEqual(expected);
  });

  it('close up, and follow functions that open after their data came', () => {
    tell([15, 0]);
    vi.spyOn(AllianceModel.ins, 'hasAlliance', 'get').mockReturnValue(true);
    vi.spyOn(AllianceMassModel.ins, 'mainTeamNum', 'get').mockReturnValue(3);
    // The team data is there but the function is closed, so the mass button stays hidden and the
    // forest button takes its place at 206.
    const isOpen = vi.spyOn(UIOperUtil, 'checkOpen').mockReturnValue(false);
    view.updateMass();
    expect([view.massBtn.visible, view.forestBtn.y]).toEqual([false, 206]);
    isOpen.mockReturnValue(true);
    // No data is sent again: the event alone must bring the mass button back at 206 and move the
    // forest button to 140.
    gameBus.event('BUTTON_SWITCH_SHOW');
    expect([view.massBtn.visible, view.massRedNum.text, view.massBtn.y, view.forestBtn.y]).toEqual([
      true,
      '3',
      206,
      140,
    ]);
  });
});

// startsIn is in seconds from now, negative once the challenge has begun. The stage times 10, 20
// and 30 are minutes from the start: after 25 minutes the stage ending at 30 has 5 left, and after
// 31 there is none, so the text is empty. Before the start the time left until then is shown.
it.each([
  ['running for 25 minutes', 2, -25 * 60, '00:05:00'],
  ['90 seconds ahead', 1, 90, '00:01:30'],
  ['past its last stage', 2, -31 * 60, ''],
])('tells the time of an ice challenge %s', (_, state, startsIn, expected) => {
  const button = new TopButton();
  const setTime = vi.spyOn(button, 'setLingBingTime');
  vi.spyOn(TopMenu.ins, 'lingbingBtn', 'get').mockReturnValue(button);
  vi.spyOn(UIOperUtil, 'checkOpen').mockReturnValue(true);
  vi.spyOn(LingBingModel.ins, 'getState').mockReturnValue(state);
  vi.spyOn(LingBingModel.ins, 'getStarTime').mockReturnValue(ToolKit.getServerTimeMS() + 1000 * startsIn);
  view.updateLingBing();
  expect(setTime.mock.lastCall?.[1]).toBe(expected);
});
