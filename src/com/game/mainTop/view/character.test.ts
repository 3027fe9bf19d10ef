import { testScene } from 'com/f1/ui/testScene';
import { RoleBaseView } from 'com/game/battleVision/view/RoleBaseView';
import { HorseControl } from 'com/game/horse/HorseControl';
import { HorseModel } from 'com/game/horse/HorseModel';
import { UserObj } from 'com/game/model/UserObj';
import { NewBoxModel } from 'com/game/newBox/model/NewBoxModel';
import { TaskModel } from 'com/game/task/model/TaskModel';
import { Equipment } from 'com/zkProtocol/item';
import { SM_MainBoxInfo } from 'com/zkProtocol/mainbox';
import { Box, Image, Label } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { MainHunhuanItem } from './MainHunhuanItem';
import type { MainInterfaceTopUI } from './MainInterfaceTopUI';
import { roleAnimations } from './mainRole/MainRoleSpineType';
import { MainRoleView2 } from './mainRole/MainRoleView2';
import { RoleTalkView } from './RoleTalkView';

const { stand, hammer, sleep, walk, ride } = roleAnimations;
const horse = 7;

/** The parts of the main screen that the character uses. */
const screen = () => {
  const names = ['roleBox', 'roleBoxScale', 'roleTitleBox', 'talkBox', 'hunhuanBox', 'hunhuanBox2', 'quaBox'];
  return {
    ...Object.fromEntries(names.map((name) => [name, new Box()])),
    talkBg: new Image(),
    talkTxt: new Label(),
    updateLayout: () => {},
    mainRoleHandler: { isSleep: false, curAnimIndex: stand as number },
  } as unknown as MainInterfaceTopUI & { mainRoleHandler: { isSleep: boolean; curAnimIndex: number } };
};

beforeEach(() => {
  testScene.start();
  quiet('error', 'info', 'log', 'warn');
  const chat = (id: number, type: number, key: number[], judgment = 0) =>
    ({ id, type, key, judgment, duration: 4, role1chat: `line ${id}` }) as const;
  useTables({
    PLAYEREXCHANGERESOURCE: [{ id: 1, soulSpine: 1, hunhuanPos: [10, 300] }],
    CHITAGUARDLEVELRESOURCE: [
      { id: 1, type: horse, level: 1, RideSpine: 'pony', rideScale: '1', roleScale: '1', fix: [5, -40] },
    ],
    CONTENTRESOURCE: [chat(1, 1, [10, 10]), chat(2, 1, [10, 10], 1), chat(3, 2, [5, 7]), chat(4, 3, [30])],
  });
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

describe('the figure', () => {
  it.each([
    { mounted: false, plays: [walk, -1, sleep], shows: [walk, stand, sleep] },
    { mounted: true, plays: [-1, walk, -1, hammer, -1], shows: [stand, ride, ride, hammer, stand] },
  ])('with a mount: $mounted', ({ mounted, plays, shows }) => {
    vi.spyOn(HorseModel.ins, 'getHorseId').mockReturnValue(mounted ? horse : -1);
    const played = vi.spyOn(RoleBaseView.prototype, 'PlayAnimeByIndex');
    const ui = screen();
    const view = new MainRoleView2(ui.mainRoleHandler as never, ui);
    for (const index of plays) view.playRoleAnim(index);
    expect(played.mock.calls.map(([index]) => index)).toEqual(shows);
  });

  it('gets on a new mount at once, and its labels follow to both sides', () => {
    const ui = screen();
    const view = new MainRoleView2(ui.mainRoleHandler as never, ui);
    const labels = ui.talkBox.parent as Box;
    vi.spyOn(HorseModel.ins, 'getHorseId').mockReturnValue(horse);
    HorseControl.ins.event('ON_HORSE_INFO_CHANGE');
    expect([view.isShowHorse, labels.x, labels.y]).toEqual([true, 5, -20]);
    view.setDir(false);
    expect([ui.roleBoxScale.scaleX, labels.x]).toEqual([-1, -5]);
  });

  it.each([
    { pieces: 1, places: [0] },
    { pieces: 3, places: [-30, 0, 30] },
  ])('shows $pieces waiting pieces, the first in front', ({ pieces, places }) => {
    const ui = screen();
    const view = new MainRoleView2(ui.mainRoleHandler as never, ui);
    const show = (count: number) => {
      const freeEquipmentList = Array.from({ length: count }, () => new Equipment());
      NewBoxModel.ins.mainMsg = Object.assign(new SM_MainBoxInfo(), { freeEquipmentList });
      view.onBoxInfoChange();
    };
    view.setIsShowHunhuan(true);
    show(5);
    show(pieces);
    const items = ui.hunhuanBox._children.filter((item) => item instanceof MainHunhuanItem && item.visible);
    expect(items.reverse().map((item) => (item as MainHunhuanItem).x)).toEqual(places);
  });
});

it('takes the flash of a stroke away also when its file is missing', async () => {
  const ui = screen();
  const view = new MainRoleView2(ui.mainRoleHandler as never, ui);
  view.playQualityEff(1);
  expect(ui.quaBox.childCount).toBe(1);
  await testScene.pass(1000);
  expect(ui.quaBox.childCount).toBe(0);
});

describe('the character says', () => {
  const levelTo = (level: number) => () => {
    UserObj.ins.playerInfo.level = level;
    UserObj.ins.playerInfo.event('update_lv');
  };
  const finish = (id: number) => () => TaskModel.ins.event('FinishTask', id);
  const wait = (ms: number) => () => testScene.pass(ms);

  it.each([
    { after: 'a pause', deeds: [wait(9900), wait(200)], said: ['', 'line 1'] },
    { after: 'a pause asleep', isSleep: true, deeds: [wait(10_000)], said: ['line 2'] },
    { after: 'the last of its tasks', deeds: [finish(7), finish(5)], said: ['', 'line 3'] },
    { after: 'reaching a level', deeds: [levelTo(29), levelTo(30), wait(4000)], said: ['', 'line 4', ''] },
    { after: 'passing over a level', deeds: [levelTo(29), levelTo(31)], said: ['', ''] },
  ])('something after $after', async ({ isSleep = false, deeds, said }) => {
    const ui = screen();
    ui.mainRoleHandler.isSleep = isSleep;
    new RoleTalkView(ui);
    const heard: string[] = [];
    for (const deed of deeds) {
      await deed();
      heard.push(ui.talkBox.visible ? ui.talkTxt.text : '');
    }
    expect(heard).toEqual(said);
  });
});
