/*
 * Follows notices from a table row, a server message or a direct call to the texts that end up on
 * the layers. A case fills the tables with useNotices, triggers a control or the model, and
 * compares what shown() finds there. Time passes through advance, which moves the test clock and
 * the timer together. Spies stand in for the chat and the module loader where a case would reach
 * them.
 */
import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { long } from 'com/common/connect/utils/long';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { ModuleUtil } from 'com/f1/ui/ModuleUtil';
import { testScene } from 'com/f1/ui/testScene';
import { ChatControl } from 'com/game/chat/control/ChatControl';
import { ChatModel } from 'com/game/chat/model/ChatModel';
import { Channel } from 'com/game/chat/model/codes';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { UserObj } from 'com/game/model/UserObj';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { Lan } from 'com/lan/Lan';
import { ToolKit } from 'com/utils/ToolKit';
import { I18nItemInfo, I18nNumInfo, I18nPlayerInfo, I18nStringInfo } from 'com/zkProtocol/i18n';
import { AbstractItem, ItemInfo } from 'com/zkProtocol/item';
import { I18nUtils, I18nWrapInfo } from 'com/zkProtocol/model';
import { SM_Notify_Message } from 'com/zkProtocol/notify';
import { Box, faults, Handler, HTMLDivElement, type Node, stage, timer } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { SourceRow } from 'world/content/tables';
import { useTables } from 'world/content/useTables';
import { CopyNoticeShowControl } from './control/CopyNoticeShowControl';
import { DynamicPosShowControl } from './control/DynamicPosShowControl';
import { NoticeControl } from './control/NoticeControl';
import { NoticeModel } from './model/NoticeModel';

type Notice = SourceRow<'I18NRESOURCE'>;
/**
 * Keys of the channels table, not chat channels: 4 there leads to Channel.ALLIANCE, which the chat
 * knows as 2.
 */
const [FLOATING, SYSTEM, ALLIANCE_CHAT, RAINBOW] = [1, 8, 4, 5];

/**
 * Builds real instances, because valueText picks the form of a value by the class of its info.
 */
const wrap = (type: number, Info: new () => I18nWrapInfo['info'] & object, values: object) =>
  Object.assign(new I18nWrapInfo(), { type, info: Object.assign(new Info(), values) });
/**
 * The objId 7 is the key that nameLink expects in the href.
 */
const player = (name: string, job = 1) => wrap(3, I18nPlayerInfo, { objId: long.fromNumber(7), name, job });
const item = (itemModelId: number) => {
  // The objectId 9 becomes the LOOK_ITEM key, while itemModelId picks the row with name and
  // quality.
  const record = Object.assign(new AbstractItem(), { itemModelId, objectId: long.fromNumber(9) });
  return wrap(4, I18nItemInfo, { item: ItemInfo.of(record) });
};
const number = (num: number) => wrap(2, I18nNumInfo, { num });
const words = (str: string) => wrap(1, I18nStringInfo, { str });

function useNotices(...rows: Notice[]) {
  // A row without channels floats; its own channels win, as they are spread last. Row 9 holds the
  // words that {jobI18_9} chooses from. The news row admits levels 5 to 10 and then rests for 3
  // seconds.
  useTables({
    CONFIGVALUE: Object.entries({ 50201: '[60,500,400]', 50202: '200', 50203: '60', 50204: '20' }).map(
      ([id, content]) => ({ id: Number(id), content }),
    ),
    I18NRESOURCE: [{ id: 9, value: 'warrior_mage' }, ...rows.map((row) => ({ channels: [FLOATING], ...row }))],
    ITEMRESOURCE: [
      { id: 1, chinaname: 'ring', quality: 4 },
      { id: 2, chinaname: 'belt', quality: 2 },
      { id: 3, chinaname: '{jobI18_9} hat', quality: 2 },
    ],
    SYSTEMNEWSRESOURCE: [{ id: 1, levelRange: [5, 10], broadcastCD: 3 }],
  });
}

function textsOn(node: Node): string[] {
  // A text element ends the descent; an empty one counts as nothing shown.
  if (node instanceof HTMLDivElement) return node.innerHTML ? [node.innerHTML] : [];
  return node._children.flatMap(textsOn);
}
/** What stands above the panels now. */
const shown = () => [LayerManager.ins.tipsLayer, LayerManager.ins.noticeLayer].flatMap(textsOn);

/**
 * Goes in steps of 50 ms, so that a tween started by the end of another gets updates of its own.
 * Other amounts round up: 120 passes 150 ms.
 */
function advance(ms: number) {
  for (let passed = 0; passed < ms; passed += 50) {
    testScene.now += 50;
    timer.update();
  }
}

beforeEach(() => {
  testScene.start();
  CustomUiManager.ins.init();
  quiet('error', 'log', 'info', 'warn');
  // The name for which playerLink makes no link.
  UserObj.ins.playerInfo.nickName = 'me';
  useNotices();
});
afterEach(() => {
  testScene.end();
  // The spies sit on shared single instances and would otherwise reach into the next case.
  vi.restoreAllMocks();
});

describe('a text', () => {
  const nameLink = (name: string) => `<span style='color:#ffef64' href='{"LOOK_PLAYER_MENU":"7"}'>${name}</span>`;
  const itemLink = (name: string) => `<span style='color:#FFEF64' href='{"LOOK_ITEM":"9"}'>${name}</span>`;

  // Each row gives the template, the values and the expected text. A number in a placeholder is
  // the index of its value; a named one takes the value at its own place in the template, and a
  // value that is lacking leaves nothing.
  it.each<[string, readonly unknown[] | undefined, string]>([
    ['${0} and ${1}', ['x', 2], 'x and 2'],
    ['${1} and ${0}', [words('x'), number(2)], '2 and x'],
    ['${a} and ${b}', [1], '1 and '],
    ['${a}', undefined, ''],
    ['[ff0000]${name}[-]', [player('Ann')], "<font color='#ff0000'>Ann</font>"],
    ['${player} has ${num}', [player('Ann'), number(3)], `${nameLink('Ann')} has 3`],
    ['${player}', [player('me')], "<span style='color:#ffef64'>me</span>"],
    ['${player} the {jobI18_9}', [player('Ann', 1)], `${nameLink('Ann')} the warrior`],
    ['${item}', [item(2)], itemLink('belt')],
    ['${name}: ${num}', [item(77), number(3)], '77: 3'],
    // Features and screens give names as the table has them.
    ['${0}, ${item}', ['{jobI18_9} hat', item(3)], `mage hat, ${itemLink('mage hat')}`],
    // What players call themselves is neither markup nor a placeholder.
    ['${player}, ${1}', [player('<b>${x}&'), 5], `${nameLink('&lt;b>${x}&amp;')}, 5`],
    ['${0}${1}${2}', [words('${1}<br>'), words('[ff0000]'), words('{jobI18_9}')], '${1}&lt;br>[ff0000]{jobI18_9}'],
  ])('"%s" is filled', (value, args, text) => {
    useNotices({ id: 1, value });
    // Makes the player's own word "mage", the second of row 9. A notice that names Ann with job 1
    // still says "warrior".
    PlayerModel.ins.setDezar(2);
    expect(NoticeControl.ins.getNoticeConfig(1, args)).toBe(text);
  });

  it('tells how long ago something was', () => {
    useNotices({ id: 1, value: '${time}|${name}' });
    // Three days are 259,200,000 ms. Only the wrapped value under the name "time" is turned into
    // words; the same digits under "name" stay as they are.
    const time = String(ToolKit.getServerTimeMS() - 3 * 86_400_000);
    expect(NoticeControl.ins.getNoticeConfig(1, [words(time), time])).toMatch(new RegExp(`^3\\D.*\\|${time}$`));
  });

  it('that is missing says so, and never shows by itself', () => {
    // The number of the lacking notice, 5, stands at the end of the answer.
    expect(NoticeControl.ins.getNoticeConfig(5)).toBe('hasnotI185');
    NoticeControl.ins.noticeConfig(5);
    expect(shown()).toEqual([]);
  });
});

describe('a notice', () => {
  it('shows the same prepared text on all its channels, whoever wrote parts of it', () => {
    const chat = vi.spyOn(ChatControl.ins, 'sm_chat').mockImplementation(() => {});
    // Channel 99 has no outlet and is passed over without stopping those after it.
    useNotices({ id: 1, value: '${0}!', channels: [FLOATING, 99, RAINBOW, ALLIANCE_CHAT] });
    // The value looks like markup and a placeholder, but must come out unchanged on each channel.
    NoticeControl.ins.noticeConfig(1, [words('[00ff00]${0}')]);
    expect(shown()).toEqual(['[00ff00]${0}!', '[00ff00]${0}!']);
    expect(chat).toHaveBeenCalledWith(expect.objectContaining({ channel: 2, content: '[00ff00]${0}!' }));
  });

  // The columns are the channel number of the notice, the chat channel that results and the texts
  // above the panels. Only number 3 has both.
  it.each([
    ['the marquee and the system channel', 3, Channel.SYSTEM, ['hi']],
    ['the alliance', 4, Channel.ALLIANCE, []],
    ['the channel that the player reads', 7, Channel.FIELD, []],
    ['the system channel', 9, Channel.SYSTEM, []],
    ['the world', 18, Channel.WORLD, []],
  ])('ends in the chat: %s', (_where, number, channel, overPanels) => {
    const chat = vi.spyOn(ChatControl.ins, 'sm_chat').mockImplementation(() => {});
    vi.spyOn(ChatModel, 'curChannelId', 'get').mockReturnValue(Channel.FIELD);
    // Returns the first value alone, so the system line reads "hi" like the others.
    vi.spyOn(Lan, 'getLan').mockImplementation((_id, values) => String(values?.[0]));
    useNotices({ id: 1, value: 'hi', channels: [number] });
    NoticeControl.ins.noticeConfig(1);
    // Comparing the whole list of calls also proves that there was just one line.
    expect(chat.mock.calls).toEqual([[expect.objectContaining({ channel, content: 'hi', sender: null })]]);
    expect(shown()).toEqual(overPanels);
  });

  it('brings others along, each once, also when they name each other', () => {
    // Notices 1 and 2 name each other, and 3 names 2 again: without a memory of those already
    // shown this would repeat or never end.
    useNotices(
      { id: 1, value: 'a', overlapId: '[2,3]' },
      { id: 2, value: 'b', overlapId: '[1]' },
      { id: 3, value: 'c', overlapId: '[2,1002050]' },
      { id: 1002050, value: 'never' },
    );
    NoticeControl.ins.noticeConfig(1);
    expect(shown()).toEqual(['a', 'b', 'c']);
  });

  it('never stops the feature that asked for it', () => {
    const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
    // Three different faults: a list that does not close, markup that breaks off, and an outlet
    // that throws.
    useNotices(
      { id: 1, value: 'a', overlapId: '[2' },
      { id: 2, value: "<font color='#ff0000'>b</font> <font color" },
      { id: 3, value: 'c', channels: [FLOATING, RAINBOW] },
    );
    vi.spyOn(NoticeModel.ins, 'addToRainbow').mockImplementation(() => {
      throw new Error('faulty');
    });
    for (const id of [1, 2, 3]) expect(() => NoticeControl.ins.noticeConfig(id)).not.toThrow();
    // The text "c" is there because its floating channel comes before the one that throws.
    expect([shown(), report.mock.calls.length]).toEqual([['a', 'b&nbsp;', 'c'], 2]);
    expect(report.mock.lastCall?.[0]).toMatchObject({ message: 'faulty' });
  });

  it('of the news reaches some levels, and not too often', () => {
    useNotices({ id: 1, value: 'news' });
    // Only watches: the real method still runs.
    const tell = vi.spyOn(NoticeControl.ins, 'noticeConfig');
    const send = (systemNews = 1) => {
      const infos = Object.assign(new I18nUtils(), { i18nId: 1, systemNews });
      NoticeControl.ins.resServerNotice(Object.assign(new SM_Notify_Message(), { infos }));
      // Emptying the record makes each result count the calls of its own message.
      return tell.mock.calls.splice(0).length;
    };
    const atLevel = (level: number) => {
      Object.assign(UserObj.ins.playerInfo, { level });
      return send();
    };
    // Level 4 is too low and 11 too high; 10 still belongs to the range. The second 10 falls into
    // the rest that the first one began.
    expect([4, 11, 10, 10].map(atLevel)).toEqual([0, 0, 1, 0]);
    advance(2000);
    // After 2 of 3 seconds news 1 is still held back. A 0 means no news, so neither level nor rest
    // applies, and news 2 has no row.
    expect([send(), send(0), send(2)]).toEqual([0, 1, 0]);
    // Makes 3050 ms in all, just past the rest of 3 seconds.
    advance(1050);
    expect(send()).toBe(1);
  });
});

describe('a channel', () => {
  const model = () => NoticeModel.ins;

  it('lets three texts float, the newest lowest', () => {
    // The empty text is ignored, and "d" pushes out "a".
    for (const text of ['a', 'b', '', 'c', 'd']) model().addToGeneral(text);
    expect(shown().sort()).toEqual(['b', 'c', 'd']);
    const items = (LayerManager.ins.tipsLayer._children[0] as Box)._children as Box[];
    // Sorted by y, because the order of the children need not be that on the screen; a larger y is
    // lower.
    const byHeight = [...items].sort((a, b) => a.y - b.y).flatMap(textsOn);
    expect(byHeight).toEqual(['b', 'c', 'd']);
    advance(2300);
    expect(shown()).toEqual([]);
  });

  it('gives one text to a hook that asked for one', () => {
    const taken: string[] = [];
    // Handler.create makes a handler for one use, so the model drops the hook before running it
    // and "b" floats as usual.
    NoticeModel.addMsgHandler = Handler.create(null, (text: string) => taken.push(text));
    for (const text of ['a', 'b']) model().addToGeneral(text);
    expect([taken, shown()]).toEqual([['a'], ['b']]);
  });

  it('scrolls all system texts through, one after the other, and takes its bar away', () => {
    useNotices({ id: 1, value: '${0}', channels: [SYSTEM] });
    const seen = new Set<string>();
    // The marquee takes "a" at once, which leaves the three places of the queue for the others.
    for (const text of ['a', 'b', 'c', 'd']) NoticeControl.ins.noticeConfig(1, [text]);
    // Looks every 50 ms for 10 seconds; the set keeps the order in which texts first appeared.
    for (let i = 0; i < 200; i++) {
      for (const text of shown()) seen.add(text);
      advance(50);
    }
    expect([...seen]).toEqual(['a', 'b', 'c', 'd']);
    expect(LayerManager.ins.noticeLayer.childCount).toBe(0);
  });

  it('shows the newest announcement of the server at once, for its full time', () => {
    model().addToServer('a');
    advance(1000);
    model().addToServer('b');
    expect(shown()).toEqual(['b']);
    // At 3500 ms "b" has stood for 2500 ms. It must not go by the time of "a", which began 1000 ms
    // earlier.
    advance(2500);
    expect(shown()).toEqual(['b']);
    advance(200);
    expect(shown()).toEqual([]);
  });

  it('goes on with great news after markup that cannot be read', () => {
    for (const text of ['<b>a</b> <font', 'b']) model().addToRainbow(text);
    // The tag that breaks off is dropped, the readable part shows, and the queue moves on to "b".
    expect(shown()).toEqual(['a ']);
    advance(2050);
    expect(shown()).toEqual(['b']);
  });

  it('zooms two lines of a copy in; a third takes the place of the oldest', () => {
    for (const text of ['a', 'b', 'c']) CopyNoticeShowControl.ins.handleAdd(text);
    expect(shown()).toEqual(['b', 'c']);
    advance(200);
    const [box] = LayerManager.ins.tipsLayer._children as Box[];
    // The older line stands 42 pixels above the newer one.
    expect(box._children.map((line) => (line as Box).y)).toEqual([293, 335]);
    advance(4000);
    expect(shown()).toEqual([]);
  });

  it('keeps quiet about adventures while a panel is open', () => {
    // A panel is reported for the first text only, so "a" goes to the console and "b" shows.
    vi.spyOn(FrameworkGlobal.popmanager, 'getTopBox').mockReturnValueOnce(new BaseBox());
    for (const text of ['a', 'b']) model().addExploreMessage(text);
    expect(shown()).toEqual(['b']);
  });

  it.each([
    ['below a touch near the upper edge', 100, 50, [100 + 25, 50 + 60 + 60]],
    ['above one further down', 300, 600, [300, 600 - 60 - 26]],
    ['inside the screen', 5, 600, [25 + 20, 600 - 60 - 26]],
  ])('answers %s', (_where, stageX, stageY, place) => {
    // Reading ins makes sure the control exists before the touch that it has to notice.
    DynamicPosShowControl.ins;
    stage.event('mousedown', { stageX, stageY });
    for (const text of ['a', 'soon']) model().addDynamicPosMessage(text);
    const [tip] = LayerManager.ins.tipsLayer._children as Box[];
    // The first row, for example, expects x 125 and y 170. The text "soon" follows too quickly and
    // is left out.
    expect([shown(), tip.x, tip.y]).toEqual([['a'], ...place]);
  });

  it('opens the bell once for all texts, and again when something closed it too early', () => {
    const bell = Object.assign(new BaseBox(), { tipsLayer: new Box(), isNeedMask: false });
    bell.addChild(bell.tipsLayer);
    // Holds the answer of the loader back, so that all three texts arrive while the screen is
    // still opening.
    let arrive = () => {};
    const load = vi.spyOn(ModuleUtil.ins, 'loadJsByClass').mockImplementation((_name, handler) => {
      arrive = () => void handler?.runWith([bell]);
    });
    for (const text of ['a', 'b', 'c']) model().addSystemBellMessage(text);
    arrive();
    // One load served all texts, and the open bell does not count as the top panel.
    expect([load.mock.calls.length, shown(), FrameworkGlobal.popmanager.getTopBox()]).toEqual([1, ['a'], null]);
    bell.close();
    // The text "a" had already left the queue and is lost with the closing; "b" and "c" still
    // wait.
    expect(shown()).toEqual([]);
    // Gives the deferred openAgain its turn; it reuses the screen that was loaded before.
    advance(50);
    expect(shown()).toEqual(['b']);
    // A text needs 3400 ms to come, stay and go, so 3500 ms lead to the next one.
    advance(3500);
    expect(shown()).toEqual(['c']);
    advance(3500);
    // With the queue empty the bell closes by itself and leaves its layer.
    expect([shown(), bell.isOpen, bell.parent]).toEqual([[], false, null]);
  });
});
