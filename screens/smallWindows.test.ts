import { App } from 'app';
import { UIManager } from 'com/f1/ui/UIManager';
import { AttrShowControl } from 'com/game/attr/AttrShowControl';
import { ItemTipsControl } from 'com/game/bag/control/ItemTipsControl';
import { BagModel } from 'com/game/bag/model/BagModel';
import { EditorController } from 'com/game/editor/EditorController';
import { HelpCtrl } from 'com/game/help/control/HelpCtrl';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { UserObj } from 'com/game/model/UserObj';
import { NewBoxControl } from 'com/game/newBox/control/NewBoxControl';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { LocalStorage } from 'engine';
import { type Play, play } from 'tests/play';
import { beforeEach, expect, it, vi } from 'vitest';
import { boxTicket, hourglass } from 'world/features/bag/content';
import { MINUTE } from 'world/game/Clock';
import { onScreen } from './kit/testBoard';

const held = (id: number) => BagModel.ins.getItemNumByModelId(id);
let game: Play;

beforeEach(async () => {
  game = await play(`addItem ${hourglass} 5`, { language: 'en' });
});

it.each([
  ['NewBoxSpeedPanel', ['－', 'Speed up'], () => NewBoxControl.ins.openSpeedPanel()],
  ['ItemUseNumPanel', ['Max', '－', 'Use'], () => ItemTipsControl.ins.openItemTips(hourglass)],
])('%s shortens the level-up of the box by a minute for each hourglass', async (name, labels, open) => {
  const { box } = game.player.state;
  const [count, end] = [held(hourglass), game.world.game.now + 30 * MINUTE];
  box.levelUpEnd = end;
  await game.run('time +1s');
  open();
  await game.settle();
  for (const label of labels) onScreen(name).tap(label);
  await game.settle();
  expect([held(hourglass), box.levelUpEnd]).toEqual([1, end - (count - 1) * MINUTE]);
});

it('lists the attributes with their values', async () => {
  const control = AttrShowControl.ins;
  control.OpenAttrShow(control.GetAttrVO(UserObj.ins.playerInfo.attribute));
  await game.settle();
  expect(onScreen('AttrShowPanel').text).toMatch(/^Attributes\n.*Atk\.: [1-9].*: [\d.]+%/s);
});

it('shows a help text without its markup', async () => {
  HelpCtrl.ins.showDescPanel('<font color="#ff0000">Knock</font>');
  await game.settle();
  expect(game.texts('HelpDescPanel')).toContain('Knock');
});

it('gives the gift of a code once, and lets a mistyped one be put right', async () => {
  const before = held(boxTicket);
  SettingControl.ins.openCDkeyPanel();
  await game.settle();
  for (const [code, gift] of [
    ['WELCOM', 0],
    ['WELCOME', 50],
    ['WELCOME', 50],
  ] as const) {
    onScreen('CDkeyPanel').type(code).tap('OK');
    await game.settle();
    expect(held(boxTicket)).toBe(before + gift);
  }
  expect(game.opened).toContain('TreasureBoxRewardPanel');
});

it('asks for a new name until it is a good one, and shows that on the main screen', async () => {
  const { nameText } = MainTopControl.ins.mainTopBox!.info0;
  const rename = async (name: string) => {
    onScreen('ChangeNamePanel').type(name).tap('OK');
    await game.settle();
    return [UIManager.ins.getModuleIsOpen('sub.setting.view.ChangeNamePanel'), nameText.text];
  };
  SettingControl.ins.openChangeNamePanel();
  await game.settle();
  const taken = nameText.text;
  expect(await rename(taken)).toEqual([true, taken]);
  expect(await rename('Bea')).toEqual([false, 'Bea']);
});

it.each([
  ['English', 0],
  ['简体中文', 1],
])('starts anew only for another language: %s', async (language, starts) => {
  const refresh = vi.spyOn(App, 'refresh').mockImplementation(() => {});
  SettingControl.ins.openLangPanel();
  await game.settle();
  onScreen('LoginSelectLang').tap(language);
  expect([refresh.mock.calls.length, LocalStorage.getItem('language_key') === 'zh']).toEqual([starts, starts > 0]);
});

it('sends the message that a developer has typed', async () => {
  const before = held(boxTicket);
  EditorController.ins.openSendProtocalView();
  await game.settle();
  onScreen('SendProtocalView').type(`-1002|2 addItem ${boxTicket} 5`).tap('OK');
  await game.settle();
  expect(held(boxTicket)).toBe(before + 5);
});
