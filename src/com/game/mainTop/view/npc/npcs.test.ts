/*
 * Checks the figures that stand in the main scene: which of them show at a given offset, which
 * name lies in front, when a hidden one appears, and what a tap leads to. A test fills the tables
 * through `open`, which also leaves the opened screen in the shared `view`. After that it moves
 * the scene, fires an event or taps, runs the clock on, and reads the children of the view's
 * layers. Calls that would open a screen are replaced by spies, so their arguments are the result.
 */
import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { testScene } from 'com/f1/ui/testScene';
import { UIManager } from 'com/f1/ui/UIManager';
import { gameBus } from 'com/game/common/data/gameBus';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import type { MainInterfaceTopUI } from 'com/game/mainTop/view/MainInterfaceTopUI';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { ThumbsControl } from 'com/game/thumbs/ThumbsControl';
import { ThumbsModel } from 'com/game/thumbs/ThumbsModel';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { Event, Handler } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';

/**
 * The two buttons differ in `show`: only EARLY has it, and it lets a figure be seen while its
 * function is still closed.
 */
const { run } = testScene;
const [SHOP, EARLY] = [1016, 1017];
const npc = (id: number, px: number, others = {}) => ({
  id,
  px,
  py: 400,
  name: `n${id}`,
  mapDezarId: 1,
  layer: 5,
  modelZoom: 100,
  ...others,
});
const spoken = { talk: 'Hello', btnName: ['Go', 'No'] };

/**
 * Set by `open` and destroyed after the test, so a test has to call `open` before anything that
 * reads it.
 */
let view: MainInterfaceTopUI;

/** The names of those on show, those in front first. */
const present = () => (view.mapLayerLabel._children as { text?: string }[]).map(({ text }) => text).reverse();
/**
 * Sets the offset directly instead of walking there, which is why the refresh has to be called by
 * hand. The names are read only after the clock has run on a little.
 */
function look(offset: number) {
  view.mainSceneMoveHandler.offsetPosX = offset;
  view.mainNpcHandler.refresh();
  run(20);
  return present();
}

async function open(npcs: ReturnType<typeof npc>[]) {
  useTables({
    BUTTONSORTRESOURCE: [
      { id: SHOP, type: 5 },
      { id: EARLY, type: 6, show: 1 },
    ] as any,
    CONFIGVALUE: [
      { id: 200602, content: '1000' },
      { id: 200616, content: '100' },
    ],
    NPCRESOURCE: npcs as any,
    PLAYEREXCHANGERESOURCE: [1, 2, 3].map((id) => ({ id, mapSort: id, rolePos: [500, 420] })),
  });
  MainTopControl.ins.open();
  await testScene.pass(20);
  view = MainTopControl.ins.mainTopBox!;
  run(1000);
}

beforeEach(() => {
  testScene.start();
  CustomUiManager.ins.init();
  // Keeps requests from going out, so the scene lives on the tables and spies alone.
  vi.spyOn(BaseProtocol.prototype as any, 'request').mockImplementation(() => {});
  quiet('error', 'log', 'info', 'warn');
});
// The mocks are restored last, so that destroying the view still runs with requests stubbed.
afterEach(async () => {
  view.destroy();
  await testScene.pass();
  testScene.end();
  vi.restoreAllMocks();
});

it('shows those near the view only, and uses their cells again', async () => {
  const unknown = npc(5, 3300, { npcType: 9 });
  // The places sit one pixel on either side of the edges. At offset 1000, n2 at 821 is in and n1
  // at 820 is out; at 999, n1 comes in. On the second map n3 at 731 is in at 1000 but out at 999,
  // and n4 at 732 is out at both. The last row has a type that `npcTypes` lacks, and it stays
  // hidden even at offset 3000.
  await open([npc(1, 820), npc(2, 821), npc(3, 731, { mapDezarId: 2 }), npc(4, 732, { mapDezarId: 2 }), unknown]);
  expect(look(1000).sort()).toEqual(['n2', 'n3']);
  // Taken before the scene empties, so the last check can tell a cell that is used again from a
  // new one.
  const cells = [...view.mapNpc._children];
  expect(look(3000)).toEqual([]);
  expect(look(999).sort()).toEqual(['n1', 'n2']);
  expect(view.mapNpc._children.every((cell) => cells.includes(cell))).toBe(true);
});

it('lays the names of those in front over the others', async () => {
  // The larger `py` is the nearer one: 420 comes before 400 and 380, whatever the order of the
  // rows.
  await open([npc(1, 500, { py: 380 }), npc(2, 520, { py: 420 }), npc(3, 540, { py: 400 })]);
  expect(look(200)).toEqual(['n2', 'n3', 'n1']);
});

describe('somebody comes', () => {
  it('when his function opens, unless he may be seen before', async () => {
    // The spy reads this set at each call, so clearing it later opens both functions. Button 999
    // has no row in the table, and its figure shows all the same.
    const closed = new Set([SHOP, EARLY]);
    vi.spyOn(UIOperUtil, 'checkOpen').mockImplementation((id) => !closed.has(id));
    await open([npc(1, 500, { buttonId: SHOP }), npc(2, 510, { buttonId: EARLY }), npc(3, 520, { buttonId: 999 })]);
    expect(present().sort()).toEqual(['n2', 'n3']);
    closed.clear();
    // Everything is open by now, but 77 belongs to none of the figures, so the count stays at 2
    // until an event names SHOP.
    gameBus.event('UP_FUNCTION_OPEN', [[77], false]);
    expect(view.mapNpc.childCount).toBe(2);
    gameBus.event('UP_FUNCTION_OPEN', [[SHOP], false]);
    expect(view.mapNpc.childCount).toBe(3);
  });

  it('when the player has become somebody else', async () => {
    // `extraParams` holds the soul that the figure stands for. The player begins as soul 1, so
    // only figure 2 shows; once he is soul 2 they change places.
    await open([1, 2].map((id) => npc(id, 500 + id, { npcType: 2, extraParams: String(id) })));
    // A hidden cell can stay a child of the layer, so visibility decides here and not the number
    // of children.
    const others = () => view.mapNpc._children.filter((cell: any) => cell.visible).map((cell: any) => cell.npcCfg.id);
    expect(others()).toEqual([2]);
    PlayerModel.ins.setDezar(2);
    view.mainSceneMoveHandler.offsetPosX = 200;
    view.mainNpcHandler.refresh();
    expect(others()).toEqual([1]);
  });

  it('when he is among the best players, until another one is', async () => {
    const best = vi.spyOn(ThumbsModel.ins, 'getThumbsTargetInfo').mockReturnValue(null);
    await open([npc(1, 500, { npcType: 1, extraParams: '2' })]);
    expect(present()).toEqual([]);
    // Answers for place 2 only, the one in `extraParams`, so the name appears only if the figure
    // asks for its own place.
    best.mockImplementation((place) => (place === 2 ? ({ nickName: 'Ada' } as any) : null));
    ThumbsControl.ins.event('ON_INFO_CHANGE');
    run(20);
    expect(present()).toEqual(['Ada']);
    best.mockReturnValue({ nickName: 'Bob' } as any);
    ThumbsControl.ins.event('ON_INFO_CHANGE');
    // Read without running the clock: a statue already on show has to take its new name during the
    // event itself.
    expect(present()).toEqual(['Bob']);
  });
});

describe('a tap on somebody', () => {
  it.each([
    ['to the right', 800, 700],
    ['who is close', 550, 500],
    ['to the left', 200, 300],
  ])('%s walks up to him', async (_, px, end) => {
    // The player starts at 500. For a figure at 800 he stops 100 short, at 700; for one at 200 he
    // stops at 300, on the near side again. A figure at 550 is within reach, so he stays at 500.
    await open([npc(1, px, spoken)]);
    const opened = vi.spyOn(UIManager.ins, 'openModuleByName').mockImplementation(() => {});
    const [cell] = view.mapNpc._children;
    cell.event('click', new Event('click', cell, cell));
    // The mark appears with the tap and is gone on arrival, when the screen has been opened
    // exactly once.
    expect(view.npcSelectBox.childCount).toBe(1);
    run(500);
    // biome-ignore format: a table
    expect([view.mainSceneMoveHandler.curPosX, opened.mock.calls.length, view.npcSelectBox.childCount]).toEqual([
      end, 1, 0,
    ]);
  });

  it('rings nobody when the walk is refused, or when another one follows', async () => {
    await open([npc(1, 900, spoken)]);
    // While this returns true the walk is refused, and then no mark may be left on the figure.
    const isOpening = vi.spyOn(view, 'isPlayingOpenBoxAnim').mockReturnValue(true);
    view.mainNpcHandler.clickNpc(1);
    expect(view.npcSelectBox.childCount).toBe(0);
    isOpening.mockReturnValue(false);
    // Breaks the walk off at two different moments. Running 500 at the end lets the other walk
    // finish before the next round begins.
    for (const walked of [100, 10]) {
      view.mainNpcHandler.clickNpc(1);
      run(walked);
      expect(view.npcSelectBox.childCount).toBe(1);
      // Takes the walk over for another purpose, which has to clear the mark of the figure that
      // was tapped first.
      view.mainSceneMoveHandler.openBoxMove(Handler.create(null, () => {}));
      expect(view.npcSelectBox.childCount).toBe(0);
      run(500);
    }
  });

  const dialog = 'sub.thumbs.view.NpcDialogPanel';
  // Each entry gives the fields of the figure's row, then the screen and what it is handed. An
  // empty first button name turns `btnType` from 0 into 2. The master of soul 1, the player's own,
  // gets 0 and the master of soul 2 gets 2.
  it.each([
    ['a townsman', { ...spoken }, [dialog, { name: 'n1', content: 'Hello', btnType: 0, cancelBtnName: 'No' }]],
    ['one without a yes', { talk: 'Hm', btnName: ['', 'Ok'] }, [dialog, { content: 'Hm', btnType: 2 }]],
    ['a martial soul', { npcType: 2, extraParams: '3' }, ['sub.setting.view.SettingDezarPanel', 3]],
    ['a statue', { npcType: 3, extraParams: '1', talk: 'Old' }, [dialog, { name: '', content: 'Old', btnType: 2 }]],
    ["the own soul's master", { npcType: 4, extraParams: '1' }, [dialog, { name: '', btnType: 0 }]],
    ["another soul's master", { npcType: 4, extraParams: '2' }, [dialog, { name: '', btnType: 2 }]],
    ['the fisherman', { npcType: 5 }, [dialog, { name: 'n1' }]],
  ])('opens what %s stands for', async (_, row, [screen, content]) => {
    await open([npc(1, 550, row)]);
    const opened = vi.spyOn(UIManager.ins, 'openModuleByName').mockImplementation(() => {});
    view.mainNpcHandler.clickNpc(1);
    run(100);
    // Dialogs are compared by the listed fields only, with the figure's number added to each; a
    // plain value such as soul 3 has to match exactly.
    const expected = typeof content === 'object' ? expect.objectContaining({ ...content, npcId: 1 }) : content;
    expect(opened.mock.calls).toEqual([[screen, '', expected]]);
  });

  it('goes straight to the function of one who does not speak, and to the callback of a fisherman', async () => {
    // The first has a button but no `talk`, so type 5 from SHOP's row is opened without a dialog.
    // The second would open a dialog on a plain tap, as the table above shows, but here the
    // callback passed along is called once.
    await open([npc(1, 550, { buttonId: SHOP }), npc(2, 550, { npcType: 5 })]);
    const opened = vi.spyOn(UIOperUtil, 'openUIByType').mockReturnValue(true);
    const called = vi.fn();
    view.mainNpcHandler.clickNpc(1);
    run(100);
    MainTopControl.ins.gotoAndInteractNpc(2, { callback: Handler.create(null, called) });
    run(100);
    expect([opened.mock.calls, called.mock.calls.length]).toEqual([[[5]], 1]);
  });
});
