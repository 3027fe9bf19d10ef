import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { rowsOf } from 'ResourceSystem/data/rows';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { ItemTipsControl } from 'com/game/bag/control/ItemTipsControl';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { NpcCfgObj } from 'com/game/map/vo/NpcCfgObj';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { featureOpeners } from 'com/utils/featureOpeners';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { type Node, stage } from 'engine';
import { type Play, play } from 'tests/play';
import { isCell, servedFunctions, watchAnswers } from 'tests/tools/functions';
import { textsOn } from 'tests/tools/onStage';
import { expect, it } from 'vitest';
import type { Planned } from 'world/content/planned';
import { takesTurns } from 'world/features/activities/calendar';
import { BoardPanel } from './kit/BoardPanel';
import { TestBoard } from './kit/testBoard';
import { FeatureScreen } from './plain/FeatureScreen';

/** Markup, a gap that was not filled, a value that is none, Chinese. */
const UNREADABLE = /<\/?[a-z][^>]*>|&#?\w+;|\$?\{\w+\}|\b(?:undefined|NaN|null)\b|\[object|\p{Script=Han}/u;
const OPENING_MS = 600;
const MOST_ROUNDS = 5;

it('leads a player with everything through every function and all that its screens offer', async () => {
  const game = await play('everything', 'alliance', { language: 'en' });
  nameItemsBySoul();
  const requests = watchAnswers(game);
  const walk = new Walk(game);

  for (const planned of servedFunctions(game.world.game)) {
    const { id } = planned;
    const about = (what: string) => `function ${id} ${what}`;
    if (takesTurns(id)) await game.run(`event ${id}`);
    expect.soft(UIOperUtil.checkOpen(id), about('is open')).toBe(true);
    if (!hasScreen(planned)) continue;

    expect.soft(await walk.explore(() => game.open(id)), about('leads on')).toEqual([]);
    await walk.goHome();
    expect
      .soft(
        walk.panels.map(({ debugName }) => debugName),
        about('closes'),
      )
      .toEqual([]);
    expect.soft(MainTopControl.ins.isShowMainUI, about('gives the main screen back')).toBe(true);
    expect.soft(requests.unanswered.splice(0), about('gets its answers')).toEqual([]);
  }
});

it('walks to everybody in the scene, and to what they speak of', async () => {
  const game = await play('everything', 'alliance', { language: 'en' });
  const walk = new Walk(game);
  for (const { id, name } of rowsOf(NpcCfgObj.ins.getNpcs())) {
    const visit = async () => {
      MainTopControl.ins.gotoAndInteractNpc(id);
      await game.until(() => walk.panels.length > 0);
    };
    expect.soft(await walk.explore(visit), name).toEqual([]);
  }
});

it('tells of every item, and shows the news, on a screen of its own', async () => {
  const game = await play('everything', { language: 'en' });
  nameItemsBySoul();
  const mainScreen = openPanels();
  const ways = Object.keys(BagCfgObj.ins.map).map((id) => () => ItemTipsControl.ins.openItemTips(Number(id)));
  for (const open of [...ways, () => SettingControl.ins.openNoticePanel()]) {
    open();
    await game.settle();
    for (const panel of openPanels().filter((panel) => !mainScreen.includes(panel))) {
      expect.soft(faultsOf(panel), panel.debugName).toEqual([]);
      panel.close();
    }
  }
  expect(game.opened).toEqual(expect.arrayContaining(['ItemCommonTipsPanel', 'FightArmorTips', 'NoticePanel']));
});

/** Tables may have a word in the name of an item that differs for each martial soul. */
function nameItemsBySoul() {
  for (const item of rowsOf(BagCfgObj.ins.map)) item.chinaname = `{jobI18_2000407} ${item.chinaname}`;
}

/** The others are tabs or switches, which show in their function's screen. What has a button must lead somewhere. */
function hasScreen(planned: Planned): boolean {
  const row = ButtonSortCfgObj.ins.getButtonById(planned.id);
  return Boolean(row && (row.posType > 0 || isCell(planned) || featureOpeners[row.type]));
}

/** Taps everything once, and looks at what opens. */
class Walk {
  private readonly mainScreen = openPanels();
  private readonly tapped = new Set<string>();

  constructor(private readonly game: Play) {}

  /** All that is open above the main screen, the uppermost last. */
  get panels(): BaseBox[] {
    return openPanels().filter((panel) => !this.mainScreen.includes(panel));
  }

  /** Skips a fight, whose result ends it when it closes. An effect makes way for the screen that it announced. */
  async goHome() {
    for (let round = 0; round < MOST_ROUNDS && this.panels.length > 0; round++) {
      if (DungeonControl.ins.curDungeonBase) BattleVisionControl.ins.VisionRoundEnd();
      await this.game.settle();
      for (const panel of this.panels.reverse()) {
        if (panel.isOpen && (panel.isCanClose || !DungeonControl.ins.curDungeonBase)) panel.close();
      }
      await this.game.pass(OPENING_MS);
    }
  }

  /** Opens the way again as long as something new is found there. Gives what a player should never see. */
  async explore(open: () => unknown): Promise<string[]> {
    const faults: string[] = [];
    for (let isNew = true; isNew; ) {
      await this.goHome();
      await open();
      await this.game.pass(OPENING_MS);
      if (this.panels.length === 0) faults.push('nothing opens');
      const path: string[] = [];
      for (let next = this.look(path, faults); next; next = this.look(path, faults)) {
        path.push(next.label);
        const before = this.panels;
        next.tap();
        await this.game.settle();
        for (const fault of this.hiddenSince(before)) faults.push([...path, fault].join(' > '));
      }
      isNew = path.length > 0;
    }
    return faults;
  }

  /** What opens under another screen looks like a button that does nothing. */
  private hiddenSince(before: readonly BaseBox[]): string[] {
    const top = this.panels.at(-1);
    if (!top || !before.includes(top)) return [];
    const opened = this.panels.filter((panel) => !before.includes(panel));
    return opened.map(({ debugName }) => `${debugName} opens under ${top.debugName}`);
  }

  private look(path: readonly string[], faults: string[]) {
    for (const fault of this.panels.flatMap(faultsOf)) faults.push([...path, fault].join(' > '));
    return this.nextTarget();
  }

  /** What has not been tapped yet on the uppermost board; tabs come last. Labels that differ in numbers are alike. */
  private nextTarget() {
    const panel = this.panels.at(-1);
    if (!(panel instanceof BoardPanel) || !panel.shown) return undefined;
    const keyOf = (label: string) => [panel.debugName, panel.visit.tab, label.replace(/\d+/g, '#')].join();
    const target = new TestBoard(panel).targets.findLast(({ label }) => !this.tapped.has(keyOf(label)));
    if (!target) return undefined;
    this.tapped.add(keyOf(target.label));
    const tap = () => {
      target.tap?.();
      panel.drawSoon();
    };
    return { label: target.label, tap };
  }
}

function openPanels(node: Node = stage): BaseBox[] {
  const below = node._children.flatMap((child) => openPanels(child));
  return node instanceof BaseBox && node.isOpen ? [node, ...below] : below;
}

/** What a player should never see. */
function faultsOf(panel: BaseBox): string[] {
  if (panel instanceof FeatureScreen) return [`${panel.debugName} is a plain stand-in`];
  const words = textsOn(panel);
  if (panel instanceof BoardPanel && panel.shown) words.push(...new TestBoard(panel).words);
  if (words.length === 0) return [`${panel.debugName} is empty`];
  return words.filter((word) => UNREADABLE.test(word)).map((word) => `${panel.debugName} says ${word}`);
}
