/*
 * Tests the command console, its shortcut keys, the sending of hand-typed messages and the storage
 * of typed values. Each test runs in a fresh `testScene` with the player marked as a developer,
 * and those about ordinary players take the mark away themselves. Keys are simulated as `keyup`
 * events on the stage, so `listNotification` has to run before the shortcuts are tried. Calls that
 * would open panels or send messages are replaced by spies.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { bool, int, long, message, text } from 'com/common/connect/structure/declare';
import type { Message } from 'com/common/connect/structure/Message';
import { long as Long } from 'com/common/connect/utils/long';
import { testScene } from 'com/f1/ui/testScene';
import { ChatControl } from 'com/game/chat/control/ChatControl';
import { DebugKeyDownManager } from 'com/game/controller/gm/DebugKeyDownManager';
import { GMController } from 'com/game/controller/gm/GMController';
import { EditorController } from 'com/game/editor/EditorController';
import { UserObj } from 'com/game/model/UserObj';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { Event, Handler, LocalStorage, stage, timer } from 'engine';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { CommandLine } from './Command';
import { alwaysOpen, openToTools } from './commandOrder';
import { GMClientHelper } from './GMClientHelper';

const [enter, keyO] = [13, 79];

/**
 * The expected message, declared with the id and field order that the typed one uses, so that
 * their bytes can be compared.
 */
class Declared extends message(-1002, { number: int, flag: bool, player: long, text }) {}

beforeEach(() => {
  testScene.start();
  UserObj.ins.playerInfo.isOpenGm = true;
});
afterEach(() => {
  // The timer outlives a test, and the O shortcut can leave it stopped at 0.
  timer.scale = 1;
  testScene.end();
  vi.restoreAllMocks();
});

function release(keyCode: number, modifiers: Partial<Event> = {}) {
  // The modifiers are assigned last, so they override what the new event holds.
  stage.event('keyup', Object.assign(new Event('keyup'), { keyCode }, modifiers));
}

describe('the console', () => {
  it('knows all its commands', () => {
    // Fixed totals: adding, removing or moving a command means changing these numbers too.
    expect([alwaysOpen.length, openToTools.length]).toEqual([91, 84]);
  });

  // Undefined means that no command takes the line. `opentestpanel 3` goes to `testpanel`, because
  // `has` finds its word inside a longer one, while `open` needs a word boundary after it.
  // `testobs` with five numbers is refused since it wants six.
  it.each([
    ['! GMView  ', 'gmview'],
    ['resconfigpages', 'resconfig'],
    ['opentestpanel 3', 'testpanel'],
    ['openui,5', 'openui'],
    ['openpanel 5', 'openpanel'],
    ['open com.ui.ReddotUI', 'open'],
    ['open', undefined],
    ['notice 5', 'notice'],
    ['notice', undefined],
    ['testreconnect 500', 'testreconnect'],
    ['moveto 300', 'moveto'],
    ['moveto', undefined],
    ['testobs,1,2,3,4,5', undefined],
    ['debug localhost 8080', undefined],
    ['good day', undefined],
  ])('takes "%s" for %s', (text, word) => {
    const line = new CommandLine(text);
    // The first match wins, and the commands that are always open are asked first.
    expect([...alwaysOpen, ...openToTools].find(({ match }) => match(line))?.word).toBe(word);
  });

  it('leaves the lines of ordinary players alone', () => {
    UserObj.ins.playerInfo.isOpenGm = false;
    // The first line contains both `talk` and `comic`, so it would be taken as a command if the
    // player's mark were not checked.
    const lines = ["let's talk about comics", 'setting', 'stoptimer'];
    expect(lines.map((line) => GMClientHelper.doGM(line))).toEqual([false, false, false]);
  });

  it('keeps half of its commands behind the switch for tools', () => {
    const open = vi.spyOn(SettingControl.ins, 'openSettingMainPanel').mockImplementation(() => {});
    ChatControl.ins.isOpenGM = false;
    // With the switch off, `gmview` is refused and `setting` still runs, though the player is a
    // developer in both cases.
    expect(['gmview', 'setting'].map((line) => GMClientHelper.doGM(line))).toEqual([false, true]);
    expect(open).toHaveBeenCalledOnce();
  });

  it('takes a formula that cannot be read', () => {
    // The stray bracket makes the formula unreadable, yet the line must count as handled and must
    // not throw.
    expect(GMClientHelper.doGM('calhorse 1+2)')).toBe(true);
  });
});

describe('the keys', () => {
  it('work for developers only', () => {
    GMController.ins.listNotification();
    // The first press stops the timer, the second lets it run again, and the third, from an
    // unmarked player, leaves it at 1.
    const scales = [true, true, false].map((isMarked) => {
      UserObj.ins.playerInfo.isOpenGm = isMarked;
      release(keyO, { shiftKey: true });
      return timer.scale;
    });
    expect(scales).toEqual([0, 1, 1]);
  });

  it('need their modifier and bear others', () => {
    const openView = vi.spyOn(EditorController.ins, 'openGMView').mockImplementation(() => {});
    const openPanel = vi.spyOn(GMController.ins, 'onOpenDebugPanel').mockImplementation(() => {});
    GMController.ins.listNotification();
    release(enter);
    expect([openView, openPanel].map(({ mock }) => mock.calls.length)).toEqual([0, 0]);
    // Both modifiers at once must trigger both shortcuts: each looks for its own and ignores the
    // other.
    release(enter, { ctrlKey: true, shiftKey: true });
    expect([openView, openPanel].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  });

  // Codes 65 and 66 are A and B. `ACAB` still counts once because the sequence may start anew
  // after a wrong key, while in `ACB` the C breaks it.
  it.each([
    ['AB', 1],
    ['ACAB', 1],
    ['ACB', 0],
    ['ABAB', 2],
  ])('of a sequence come one after the other: %s', (typed, count) => {
    // The last argument keeps the handler alive after its first run, which `ABAB` needs to reach
    // 2.
    const run = vi.fn();
    DebugKeyDownManager.ins.registerKeyDown('test', [65, 66], Handler.create(null, run, null, false));
    for (const key of typed) release(key.charCodeAt(0));
    expect(run).toHaveBeenCalledTimes(count);
    DebugKeyDownManager.ins.deleteKeyDown('test');
    // After deletion the full sequence must leave the count as it was.
    for (const key of 'AB') release(key.charCodeAt(0));
    expect(run).toHaveBeenCalledTimes(count);
  });
});

it('sends messages as typed', () => {
  const sent: Message[] = [];
  // Replaced on the prototype, so requests of every protocol that inherits `send` are collected
  // here instead of going out.
  vi.spyOn(BaseProtocol.prototype, 'send').mockImplementation((request) => void sent.push(request));
  const { playerInfo } = UserObj.ins;
  playerInfo.personId = Long.fromNumber(77);
  const send = () => GMController.ins.sendProtocal('-1002', ['7', 'TRUE', 'x', 'word'], [1, 3, 4, 2]);
  // Of the three attempts just the second may send: this one has no id, and the last comes from a
  // player without the mark.
  GMController.ins.sendProtocal('', [], []);
  send();
  playerInfo.isOpenGm = false;
  send();
  expect(sent.map((request) => request.getId())).toEqual([-1002]);
  // The typed `TRUE` is expected as false, so upper case does not count, and the typed `x` gives
  // way to the player's own id.
  const fields = { number: 7, flag: false, player: playerInfo.personId, text: 'word' };
  const declared = Object.assign(new Declared(), fields);
  expect(sent[0].write().toBytes()).toEqual(declared.write().toBytes());
});

it('keeps what was entered into the screen of commands', () => {
  const { ins } = GMController;
  const choices = ['a', 'b'];
  // A stored value of an unexpected shape, which `loadStorage` must bear.
  LocalStorage.setItem('GMController', '[1]');
  ins.loadStorage();
  ins.saveItemStorage('item', '10000', 'b');
  ins.saveStorage();
  // Empties the memory but not the storage: the default 1 shows next, and loading again brings
  // back 10000.
  ins.clearStorage();
  expect(ins.loadItemStorageInput({ id: 'item', defaultValue: '1' })).toBe('1');
  ins.loadStorage();
  expect(ins.loadItemStorageInput({ id: 'item', defaultValue: '1' })).toBe('10000');
  // The saved choice `b` is found at index 1; a list without it falls back to 0.
  expect([choices, ['c']].map((list) => ins.loadItemStorageComboIndex('item', list))).toEqual([1, 0]);
});
