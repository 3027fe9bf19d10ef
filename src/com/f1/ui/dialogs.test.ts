/*
 * Confirm dialog, text input, choice menu and number keypads are driven as a player would, by
 * clicks and passing time. Handlers made by hear() write their name and values into one shared
 * list, heard, so a single comparison shows which callbacks ran, in which order and with what.
 * heard.splice(0) returns the list and empties it for the next step. Most dialogs open through
 * PopManager, and the panels outlive a single opening, so several tests open one twice to see that
 * nothing of the first use is left.
 */
import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { PopManager } from 'com/game/f1/layer/PopManager';
import { CueParams } from 'com/game/f1/ui/vo/CueParams';
import { InputNumVO } from 'com/game/f1/ui/vo/InputNumVO';
import { type Button, Event, Handler, type Node, stage } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { InputBox } from './InputBox';
import type { InputNumPanel } from './InputNumPanel';
import { MenuBox } from './MenuBox';
import { SysCueBox } from './SysCueBox';
import { testScene } from './testScene';

/** As a tap does: the event rises from the node to the stage. */
function click(node: Node) {
  const event = new Event('click', node);
  // Climbs through the parents until a listener stops the event. A click on a button therefore
  // also reaches listeners on the stage, such as those that watch for clicks beside a panel.
  for (let at: Node | null = node; at && !event._stopped; at = at.parent) {
    event.currentTarget = at;
    at.event('click', event);
  }
}

/** Just past the tick. */
const SECOND = 1001;

let heard: unknown[];
/**
 * Values are joined with spaces, so 'no 1 2' means two arguments; one array argument would read
 * 'no 1,2'.
 */
const hear = (name: string) => Handler.create(null, (...values: unknown[]) => heard.push([name, ...values].join(' ')));

beforeEach(() => {
  testScene.start();
  CustomUiManager.ins.init();
  heard = [];
  quiet('error', 'log', 'info', 'warn');
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

describe('the confirm dialog', () => {
  const asked = (settings: Partial<CueParams>): SysCueBox => {
    const handlers = { yesFun: hear('yes'), noFun: hear('no'), closeFun: hear('close'), checkFun: hear('check') };
    // The settings come last so that a test can replace a handler or the params. Note the two
    // closing callbacks: closeFun is heard as 'close', onCloseFun as 'closed'.
    const params = Object.assign(new CueParams(), handlers, { onCloseFun: hear('closed'), params: 7 }, settings);
    return PopManager.ins.cue(params);
  };

  it('tells yes, no and closing apart, each before the dialog goes', () => {
    click(asked({}).confirmBtn);
    expect(heard.splice(0)).toEqual(['yes 7', 'check false', 'closed 7']);
    click(asked({}).cancelBtn);
    expect(heard.splice(0)).toEqual(['no 7', 'close 7', 'check false', 'closed 7']);
    // The window's own button gives no answer at all, while __close() below counts as a no unless
    // _closeAndNoIsdif keeps the two apart.
    click(asked({}).win.closeBtn);
    expect(heard.splice(0)).toEqual(['closed 7']);
    asked({ params: [1, 2] }).__close();
    expect(heard.splice(0)).toEqual(['no 1 2', 'close 1 2', 'check false', 'closed 1 2']);
    asked({ _closeAndNoIsdif: true, closeBtnNeedCheck: false }).__close();
    expect(heard).toEqual(['close 7', 'closed 7']);
    expect(PopManager.ins.isCueBoxOpen()).toBe(false);
  });

  it('closes once when the answer opens the next dialog', () => {
    // The next dialog opens while the first is still inside its yes handler and closes it there.
    // So 'closed 7' comes before 'check false' here, and it must not be heard again when the
    // handler returns.
    const first = asked({ yesFun: Handler.create(null, () => asked({ params: 8 })) });
    click(first.confirmBtn);
    expect([first.isOpen, heard]).toEqual([false, ['closed 7', 'check false']]);
    expect(PopManager.ins.isCueBoxOpen()).toBe(true);
  });

  it('answers by itself what it was told not to ask again, and nothing else', () => {
    const box = asked({ hasCheck: true, key: 'sell' });
    click(box.noCueBox);
    click(box.confirmBtn);
    heard = [];
    asked({ key: 'sell' });
    expect([heard, PopManager.ins.isCueBoxOpen()]).toEqual([['yes 7'], false]);

    // A refusal is remembered only with hasCancelCheck. The 'buy' question below lacks it, so its
    // tick is ignored on cancel and the dialog appears again.
    const refused = asked({ hasCheck: true, hasCancelCheck: true, key: 'leave' });
    click(refused.noCueBox);
    click(refused.cancelBtn);
    heard = [];
    asked({ key: 'leave' });
    expect([heard, PopManager.ins.isCueBoxOpen()]).toEqual([['no 7'], false]);

    const forgotten = asked({ hasCheck: true, key: 'buy' });
    click(forgotten.noCueBox);
    click(forgotten.cancelBtn);
    asked({ key: 'buy' });
    expect(PopManager.ins.isCueBoxOpen()).toBe(true);
  });

  it('keeps nothing of the last question in a record that comes back', async () => {
    const params = CueParams.getCueParams();
    const settings = { key: 'trade', onCloseFun: hear('old'), autoYesFunTime: 3, grayTime: 2, hasCancelCheck: true };
    Object.assign(params, settings, { yesFun: hear('yes') });
    const box = PopManager.ins.cue(params);
    // Askers give the record back at once; the question on show goes on.
    CueParams.recycleCueParams(params);
    // Giving a record back twice must not put it into the pool twice, or two askers would get the
    // same one. The later pair of getCueParams calls checks this.
    CueParams.recycleCueParams(params);
    click(box.noCueBox);
    // Three ticks bring the count from 3 to 0 and the fourth gives the answer.
    for (let i = 0; i < 4; i++) await testScene.pass(SECOND);
    expect([heard, SysCueBox.hasCheck('trade')]).toEqual([['yes', 'old'], true]);

    const again = CueParams.getCueParams();
    expect(again).toBe(params);
    expect(CueParams.getCueParams()).not.toBe(params);
    // The key 'trade' is now answered by itself, so an open dialog proves that the old key is gone
    // from the record. The long wait after it proves the same for the automatic yes.
    expect(PopManager.ins.cue(again).isOpen).toBe(true);
    await testScene.pass(10_000);
    expect([heard.length, PopManager.ins.isCueBoxOpen()]).toEqual([2, true]);
  });

  it('counts down on its buttons', async () => {
    const waiting = asked({ confirmLabel: 'OK', cancelLabel: 'No', grayTime: 2, grayTimeToCancel: 1 });
    const { confirmBtn, cancelBtn } = waiting;
    const look = () => [confirmBtn.label, confirmBtn.disabled, cancelBtn.label, cancelBtn.disabled];
    expect(look()).toEqual(['OK(2)', true, 'No(1)', true]);
    // A button is freed one tick after its count shows 0: cancel, starting at 1, is free after two
    // ticks, while confirm, starting at 2, shows 0 by then and needs a third.
    for (let i = 0; i < 2; i++) await testScene.pass(SECOND);
    expect(look()).toEqual(['OK(0)', true, 'No', false]);
    await testScene.pass(SECOND);
    expect(look()).toEqual(['OK', false, 'No', false]);

    const box = asked({ confirmLabel: 'OK', autoYesFunTime: 3 });
    const labels = [box.confirmBtn.label];
    for (let i = 0; i < 4; i++) {
      // Emptied before each tick, so what is left after the loop was heard in the fourth tick
      // alone.
      heard = [];
      await testScene.pass(SECOND);
      labels.push(box.confirmBtn.label);
    }
    expect(labels.slice(0, 4)).toEqual(['OK(3)', 'OK(2)', 'OK(1)', 'OK(0)']);
    expect([heard, box.isOpen]).toEqual([['yes 7', 'check false', 'closed 7'], false]);
  });

  // Places are given as cancel, then confirm, with null for a hidden button. Mode 5 swaps the
  // sides of mode 2. The cost box moves the pair of mode 2 down to 573 but leaves the single
  // button of mode 1 at 547.
  it.each([
    [{ btnMode: 1 }, [null, [181, 547]]],
    [
      { btnMode: 2 },
      [
        [68, 548],
        [290, 547],
      ],
    ],
    [{ btnMode: 3 }, [null, null]],
    [
      { btnMode: 5 },
      [
        [290, 548],
        [68, 547],
      ],
    ],
    [
      { btnMode: 2, hasCostBox: true },
      [
        [68, 573],
        [290, 573],
      ],
    ],
    [{ btnMode: 1, hasCostBox: true }, [null, [181, 547]]],
  ])('places its buttons for %o', (settings, places) => {
    const { cancelBtn, confirmBtn } = asked(settings);
    expect([cancelBtn, confirmBtn].map(({ visible, x, y }) => (visible ? [x, y] : null))).toEqual(places);
  });

  it('shows all of a long message, in the size that was asked for', async () => {
    const lines = (count: number) => Array(count).fill('x').join('<br/>');
    const { scrollText, scrollPanel } = asked({ str: lines(50), isTextNeedScroll: true });
    await testScene.pass();
    // The scroll range has to end exactly where the last line becomes visible.
    expect(scrollPanel.vScrollBar!.max).toBe(scrollText.contextHeight - scrollPanel.height);
    for (const count of [1, 6]) {
      const { text } = asked({ str: lines(count), fontSize: 20 });
      await testScene.pass();
      expect([text.fontSize, text.contextHeight <= 140]).toEqual([20, true]);
    }
  });

  it('lies above everything while the connection is down', () => {
    const kinds = [asked({}).layerKind];
    Object.assign(FrameworkGlobal.mainConnecter!, { isLive: false });
    expect([...kinds, asked({}).layerKind]).toEqual([600, 900]);
  });
});

it('hands on the text, or says that there is none', () => {
  const ask = (maxChars?: number) => InputBox.openInputBox('Name', 'Ana', hear('text'), hear('none'), maxChars);
  const box = ask(6);
  box.content.text = 'Bea';
  click(box.alert2.confirmBtn);
  expect([box.isOpen, heard.splice(0)]).toEqual([false, ['text Bea']]);
  // The box is reused, and without a new limit it keeps the 6 of the opening before.
  expect([ask(), box.content.text, box.content.maxChars]).toEqual([box, 'Ana', 6]);
  const { popMask } = PopManager.ins;
  popMask.event('click', new Event('click', popMask, popMask));
  expect([box.isOpen, heard]).toEqual([false, ['none']]);

  // Here the handler for "no text" opens the same box again while it is closing. The closing must
  // not undo that, so the box ends up open under the new title, with neither of the new handlers
  // run.
  const askAgain = Handler.create(null, () => InputBox.openInputBox('Name!', '', hear('text'), hear('none')));
  InputBox.openInputBox('Name', '', null, askAgain);
  popMask.event('click', new Event('click', popMask, popMask));
  expect([box.isOpen, box.title, heard.length]).toEqual([true, 'Name!', 1]);
});

it('gives the index of the choice', async () => {
  const open = async (...texts: string[]) => {
    MenuBox.openMenuBox(texts, hear('chosen'), hear('none'));
    for (let i = 0; i < 10; i++) await testScene.pass(30);
    return MenuBox.panel.lstBtn.cells.filter((cell) => cell.visible).map((cell) => cell.getChildAt(0) as Button);
  };
  // Four choices first, then three: the fourth cell must not stay visible. Replacing the open menu
  // does not count as declining either, since 'none' is not heard.
  await open('a', 'b', 'c', 'd');
  const buttons = await open('x', 'y', 'z');
  expect(buttons.map(({ label }) => label)).toEqual(['x', 'y', 'z']);
  click(buttons[2]);
  expect([heard.splice(0), MenuBox.panel.isOpen]).toEqual([['chosen 2'], false]);
  await open('a');
  click(MenuBox.panel.btnClose);
  expect(heard).toEqual(['none']);
});

describe('the keypads', () => {
  const open = (settings: Partial<InputNumVO>): InputNumPanel => {
    const changeCallBackFunc = (num: number) => heard.push(num);
    const closeCallBackFunc = (num: number) => heard.push(`end ${num}`);
    const caller = {};
    // A maxNum of -1 sets no upper limit, as the row with nine digits shows.
    const params = { caller, changeCallBackFunc, closeCallBackFunc, maxNum: -1, ...settings };
    PopManager.ins.openInputNumPanel(Object.assign(new InputNumVO(), params));
    return (PopManager.ins as unknown as { inputNumPanel: InputNumPanel }).inputNumPanel;
  };
  const type = (keypad: InputNumPanel, keys: string) => {
    for (const key of keys) click((keypad as unknown as Record<string, Button>)[`btn${key}`]);
  };

  // With a maximum of 50, the key 3 after 7 makes 73, which is cut to 50. A leading zero vanishes.
  // C falls back to the minimum, and the next digit is appended to it: 9 becomes 99, then 1, then
  // 12.
  it.each([
    [{ maxNum: 50 }, '73', [7, 50]],
    [{}, '05', [0, 5]],
    [{ minNum: 1, curNum: 9 }, '9C2', [99, 1, 12]],
    [{}, '123456789', [1, 12, 123, 1234, 12345, 123456, 1234567, 12345678, 123456789]],
  ])('with %o and the keys %s tell %o', (settings, keys, told) => {
    type(open(settings), keys);
    expect(heard).toEqual(told);
  });

  it('close at the second click beside them, and tell the number once', () => {
    const keypad = open({ curNum: 4 });
    // The first click on the stage leaves the keypad open. Later closings overlap on purpose:
    // whichever takes effect, 'end 4' may be heard once only.
    click(stage);
    expect(keypad.parent).not.toBeNull();
    click(keypad);
    click(stage);
    PopManager.ins.closeInputNumPanel();
    keypad.close();
    expect([keypad.parent, heard]).toEqual([null, ['end 4']]);
  });

  // Expected are x, rounded to a tenth, and the scale; the touch at 500, 760 gets a keypad shrunk
  // to 0.8.
  it.each([
    [100, 100, [57.6, 1]],
    [288, 100, [118, 1]],
    [500, 760, [178.4, 0.8]],
  ])('lie near a touch at %i, %i', (x, y, place) => {
    const keypad = open({ x, y });
    expect([Math.round(keypad.x * 10) / 10, keypad.scaleX]).toEqual(place);
  });
});
