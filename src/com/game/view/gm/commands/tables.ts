/*
 * Builds the table of commands that inspect configuration, evaluate expressions, show clocks,
 * change stored settings and load or save test files. Short commands do their work inline; longer
 * ones use the functions below the table. Output goes to the console, a message box or the game
 * log. Text from `openfile` and `loadfile` ends up in the same place, `GMClientHelper.TEST_DATA`,
 * through `keepFile`.
 */
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { App, Global } from 'app';
import { Compiler } from 'com/common/compiler/Compiler';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { ChatControl } from 'com/game/chat/control/ChatControl';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { RechargeCfgObj } from 'com/game/recharge/model/RechargeCfgObj';
import { Lan } from 'com/lan/Lan';
import { ToolKit } from 'com/utils/ToolKit';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Handler, LocalStorage, loader, timer } from 'engine';
import { anything, type Command, firstItem, firstWord, has, is, starts, toWhole } from '../Command';
import { GMClientHelper } from '../GMClientHelper';

/**
 * Language ids for the word that `editormode` shows before its label.
 */
const [isOn, isOff] = [14268000181, 13877];
/**
 * Upper bound, itself excluded: `calhorse` picks a random level from 0 to 49.
 */
const levels = 50;

/** Tables, formulas, time, storage and test files. */
export const tableCommands: readonly Command[] = [
  has('logcfgname', () => {
    // It reads its tables when it is made.
    RechargeCfgObj.ins;
    console.log(CfgManager.cfgNames);
  }),
  is('logloadedcfg', () => CfgManager.logLoadedCfg()),
  has('changeautostate', ({ words: [, id] }) => {
    const model = ActivityModel.ins;
    // An unknown id leaves null, and `printcurtime` then omits the line about the period.
    model.curScanTimeCfg = ConfigCfgObj.ins.getScanTimeDataById(toWhole(id)) ?? null;
    // Flips whatever the id was, so two commands in a row bring the flag back to its old value
    // while the new period stays.
    model.curScanTimeIsChange = !model.curScanTimeIsChange;
  }),
  is('closeauto', () => (ActivityModel.ins.openAutoPlay = false)),

  has('calhorse', ({ words: [, formula = ''] }) => {
    // The formula is a single word and so must be typed without spaces.
    ToolKit.calSkillDesTool(formula, Math.floor(Math.random() * levels));
  }),
  starts('gamelog', anything, ({ rest }) => {
    // Opens the log first, so it appears even when the expression yields nothing to add.
    ChatControl.ins.openGameLog();
    const value = ZkUtil.eval(rest.toLowerCase(), {});
    // Tests for null and undefined alone, so that 0, false and an empty text are still logged.
    if (value !== null && value !== undefined) ChatControl.ins.addForceGameLog(String(value));
  }),
  is('openpreloadlog', () => ChatControl.ins.openGameLog()),
  starts('eval', anything, ({ rest }) => {
    // Null can be an honest result, so the alert also needs a text in `Compiler.error`. The value
    // itself is not shown.
    if (ZkUtil.eval(rest, {}) === null && Compiler.error) App.alert2(Compiler.error);
  }),
  starts('getres', /^[a-z\d_.]/, ({ rest }) => App.alert2(String(ZkUtil.eval(rest.toLowerCase(), {})))),

  is('printcurtime', () => {
    const { curScanTimeCfg } = ActivityModel.ins;
    if (curScanTimeCfg) console.log(`当前时间段ID：${curScanTimeCfg.id}`);
    // `getServerTime` counts seconds and `Date` milliseconds, hence the factor.
    console.log(`当前时间：${new Date(ToolKit.getServerTime() * 1000)}`);
  }),
  is('showtime', showTime),
  firstItem('testtime', ({ items: [, month = ''] }) => {
    // Months count from 0 here, so this is the one that follows.
    const [year, next] = month.split('-').map((part) => toWhole(part));
    // `testtime,2024-5` gives month index 5 and prints 1 June 2024. With 12 the date rolls over to
    // 1 January 2025.
    console.log(new Date(year, next, 1).toString());
  }),

  has('getdevtest', () => ZkUtil.showMsg(`devTestResult:${LocalStorage.getItem(`devTestResult${App.uid}`)}`)),
  has('cleandevtest', () => {
    // Both keys end in the player's uid, so results of other players on this device remain.
    for (const key of ['devTestResult', 'devTest']) LocalStorage.removeItem(key + App.uid);
    ZkUtil.showMsg('cleandevtest');
  }),
  is('clearlog', () => LocalStorage.setJSON('pvpLog', '')),
  has('otherplayer', () => flip('gm_otherplayer', true)),
  has('maindrag', () => flip('DragTestHandler_isOpenDrag', false)),
  has('debugname', ({ lower }) => {
    const names = lower.slice('debugname '.length).split(' ');
    // Used as a set in which each name maps to itself: `debugname a b` gives `{ a: 'a', b: 'b' }`.
    // The names are in lower case, and a new call replaces the old set.
    Global.debugName = Object.fromEntries(names.map((part) => [part, part]));
  }),
  is('editormode', () => {
    // Flipped before the message is built, so the message tells the new state.
    GMClientHelper.EDITOR_MODE = !GMClientHelper.EDITOR_MODE;
    ZkUtil.showMsg(`${Lan.getLan(GMClientHelper.EDITOR_MODE ? isOn : isOff)}编辑模式`);
  }),

  is('openfile', offerFile),
  firstWord('loadfile', ({ words: [, file = '测试.txt'] }) => {
    const loaded = (text?: string) => {
      // Without a text the former test data stays; an empty file still counts as loaded.
      if (text !== undefined) keepFile('loadfile', file, text);
    };
    loader.load(file, Handler.create(null, loaded), null, 'text');
  }),
  is('testsave', saveSampleTable),
];

/**
 * Inverts a stored switch. `byDefault` is what counts while nothing is stored, so the first
 * `otherplayer` stores false and the first `maindrag` stores true. It has to equal the default
 * used by the readers of the key, or the first flip would seem to do nothing.
 */
function flip(key: string, byDefault: boolean) {
  LocalStorage.setItemBoolean(key, !LocalStorage.getItemBoolean(key, byDefault));
}

/** The device's time beside the server's. */
function showTime() {
  const [local, server] = [new Date(), ToolKit.getServerDate()];
  const serverClock = `${server.year}-${server.month}-${server.day} ${server.hour}:${server.minute}:${server.second}`;
  const lines = [
    `client time：${local}`,
    `server time：${serverClock}`,
    `server time(old)：${new Date(ToolKit.getServerTimeMS())}`,
  ];
  // The same lines serve twice: the box needs markup for its breaks, the console plain ones.
  ZkUtil.showMsgBox(lines.join('<br/>'));
  console.log(lines.join('\n'));
  const { month, day, hour, minute, time } = server;
  logClock('date  ', month, day, hour, minute, time);
  // `getMonth` counts from 0, so 1 is added to make it comparable with the server's month above.
  logClock('date1 ', local.getMonth() + 1, local.getDate(), local.getHours(), local.getMinutes(), local.getTime());
}

function logClock(name: string, month: number, day: number, hour: number, minute: number, time: number) {
  console.log(`-------------${name}month:${month},day:${day},hour:${hour},minute:${minute},time:${time}`);
}

/**
 * There is one slot for test data: each file replaces the one before, whichever command brought
 * it.
 */
function keepFile(command: string, file: string, text: string) {
  console.log(command, file);
  GMClientHelper.TEST_DATA = text;
}

/** Puts a file chooser on the page, and after each file the next one. */
function offerFile() {
  const chooser = document.createElement('input');
  chooser.type = 'file';
  chooser.style.cssText = 'position:fixed;left:0;top:0';
  chooser.addEventListener('change', async () => {
    const file = chooser.files?.[0];
    // An emptied choice also counts as a change; the chooser then stays for another try.
    if (!file) return;
    // Awaited before the chooser goes, so the text is in place by the time the next one appears.
    keepFile('openfile', file.name, await file.text());
    chooser.remove();
    // A new input each time also lets the same file be chosen twice in a row, which a kept input
    // would not report as a change.
    timer.once(1000, null, offerFile);
  });
  document.body.append(chooser);
}

/** Cells that a careless writer of tables would break at. */
function saveSampleTable() {
  const rows = [
    { col1: 'a "quoted" word', col2: 'one, two', col3: '' },
    { col1: 'line 1\nline 2', col2: '"', col3: ',' },
  ];
  // Taken while this cell is still empty, so the JSON does not contain itself. It adds a cell full
  // of quotes and commas.
  rows[0].col3 = JSON.stringify(rows);
  ZkUtil.saveFile('movie.csv', ZkUtil.toCsv(['col1', 'col2', 'col3'], rows));
}
