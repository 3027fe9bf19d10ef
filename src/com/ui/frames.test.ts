/*
 * Opens every listed frame inside a minimal panel and checks which standard parts the panel finds
 * there, that the close button works and that nothing is logged as an error. The frames are asked
 * for by name only, so the bare imports have to stay: nothing else here loads those modules.
 */
import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { BaseBoxCommonUiHelper } from 'com/f1/ui/BaseBoxCommonUiHelper';
import { testScene } from 'com/f1/ui/testScene';
import 'com/game/common/CommonTabView';
import { ClassUtils, Event, type Sprite } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import './commonAlerts';
import './commonBanners';
import './commonWindows';
import { embeddedFrame } from './frameParts';

beforeEach(() => {
  testScene.start();
  CustomUiManager.ins.init();
  // Errors are left off this list because the table test watches them itself.
  quiet('log', 'info', 'warn');
});
afterEach(() => {
  testScene.end();
  // Also takes the spy off console.error, so its calls don't carry over into the next case.
  vi.restoreAllMocks();
});

function open(frame: string): BaseBox {
  // The class is made anew for each call because the layout is static and has to name the
  // requested frame.
  class Panel extends BaseBox {
    static override uiView = { type: 'BaseBox', child: [embeddedFrame(frame, 'win')] };
  }
  const panel = new Panel();
  panel.open();
  return panel;
}

/** What a panel finds in its frame: close, return and help button, title and tab bar. */
it.each([
  ['CommonWindow1', 'close return help title tabs'],
  ['CommonWindow2', 'close return help title tabs'],
  ['CommonWindow4', 'close return help title tabs'],
  ['CommonWindow10', 'close return help title tabs'],
  ['CommonWindow12', 'close return help title tabs'],
  ['CommonWindow14', 'close help title tabs'],
  ['CommonWindow20', 'close title'],
  ['CommonWindow21', 'close title'],
  ['CommonWindow3', 'close title'],
  ['CommonWindow13', 'close title'],
  ['CommonWindow16', 'close'],
  ...[5, 6, 7, 8, 9, 11, 15].map((number) => [`CommonWindow${number}`, 'close help title']),
  ['CommonAlert2', 'help title'],
  ['CommonAlert3', 'close help title'],
  ['CommonAlertCom', 'close return help'],
])('%s has %s', (frame, parts) => {
  // Set before the panel opens, so that errors logged while the frame is built count too.
  const error = vi.spyOn(console, 'error');
  const panel = open(frame);
  const found = {
    close: panel.closeButton,
    return: panel.returnButton,
    help: BaseBoxCommonUiHelper.getTipsButton(panel),
    title: BaseBoxCommonUiHelper.getTitleLabel(panel),
    tabs: BaseBoxCommonUiHelper.getCommonTab(panel),
  };
  // Names keep the order of the keys in found, so the strings of the table must list the parts in
  // that same order.
  const names = Object.entries(found).flatMap(([name, part]) => (part ? name : []));
  // A missing help button and a hidden one both give false here; only a visible one fails.
  expect([names.join(' '), found.help?.visible ?? false]).toEqual([parts, false]);
  const { closeButton } = panel;
  closeButton?.event('click', new Event('click', closeButton, closeButton));
  // A panel with a close button must be closed after the click, while one without, such as
  // CommonAlert2, must still be open.
  expect([panel.isOpen, error.mock.calls]).toEqual([!closeButton, []]);
});

it('keeps the help button beside the title of a banner', () => {
  const panel = open('CommonWindow6') as BaseBox & { win: { titleLabel: Sprite; tipsBtn: Sprite } };
  const { titleLabel, tipsBtn } = panel.win;
  // Half the width is added because x is the middle of the title: one at 288 and 200 wide puts the
  // button at 288 + 100 + 30 = 418.
  expect(tipsBtn.x).toBe(titleLabel.x + titleLabel.width / 2 + 30);
  expect(ClassUtils.nameOf(panel.win)).toBe('com.ui.CommonWindow6UI');
});
