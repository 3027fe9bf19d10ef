import { BaseBox } from 'com/f1/ui/BaseBox';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { ItemTipsControl } from 'com/game/bag/control/ItemTipsControl';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { featureOpeners } from 'com/utils/featureOpeners';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { type Node, stage } from 'engine';
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { type Play, play } from 'tests/play';
import { textsOn } from 'tests/tools/onStage';
import { expect, it, vi } from 'vitest';
import { plan } from 'world/content/menus';
import type { Planned } from 'world/content/planned';
import { takesTurns } from 'world/features/activities/calendar';
import { BoardPanel } from './kit/BoardPanel';
import { TestBoard } from './kit/testBoard';
import { FeatureScreen } from './plain/FeatureScreen';

/** Markup, a gap that was not filled, a value that is none, Chinese. */
const UNREADABLE = /<\/?[a-z][^>]*>|&#?\w+;|\$\{|\{\d\}|\b(?:undefined|NaN|null)\b|\[object|\p{Script=Han}/u;
/** Requests that only tell the world something. */
const TOLD = [
  'CM_AddDirectBuy',
  'CM_ClientSetting',
  'CM_CloseWindow',
  'CM_FunctionClick',
  'CM_LodeSceneEnter',
  'CM_RedPointRemove',
];
/** Their own tests open them: an offer must have been made, a statue tapped; mounts have no screen. */
const NOT_BY_TYPE = [30044, 30200, 30047];
const LIST_TYPES = [10, 27];
const OPENING_MS = 600;
const WALK_MS = 300_000;

it('leads a player with everything through every function, in English', { timeout: WALK_MS }, async () => {
  const game = await play('everything', 'alliance', { language: 'en' });
  const unanswered = watchAnswers(game);
  const served = game.world.game.all('functions').flat();
  const mainScreen = openPanels();
  const newPanels = () => openPanels().filter((panel) => !mainScreen.includes(panel));
  const closeAll = async () => {
    for (const panel of newPanels().reverse()) if (panel.isOpen) panel.close();
    await game.pass(OPENING_MS);
  };

  for (const planned of plan) {
    const { id } = planned;
    if (takesTurns(id)) await game.run(`event ${id}`);
    if (!served.includes(id) || NOT_BY_TYPE.includes(id)) continue;
    const about = (what: string) => `function ${id} ${what}`;
    expect.soft(UIOperUtil.checkOpen(id), about('is open')).toBe(true);
    if (!hasScreen(planned)) continue;

    await closeAll();
    await game.open(id);
    await game.pass(OPENING_MS);
    expect.soft(newPanels().length, about('opens a screen')).toBeGreaterThan(0);
    // An effect that is closed makes way for the screen that it announced.
    for (let round = 0; round < 2 && newPanels().length > 0; round++) {
      for (const panel of newPanels()) expect.soft(await faultsOf(panel, game), about(panel.debugName)).toEqual([]);
      await closeAll();
    }
    expect
      .soft(
        newPanels().map(({ debugName }) => debugName),
        about('closes'),
      )
      .toEqual([]);
    expect.soft(MainTopControl.ins.isShowMainUI, about('gives the main screen back')).toBe(true);
    expect.soft(unanswered.splice(0), about('gets its answers')).toEqual([]);
  }
});

it('tells of every item, and shows the news, on a screen of its own', { timeout: WALK_MS }, async () => {
  const game = await play('everything', { language: 'en' });
  const mainScreen = openPanels();
  const ways = Object.keys(BagCfgObj.ins.map).map((id) => () => ItemTipsControl.ins.openItemTips(Number(id)));
  for (const open of [...ways, () => SettingControl.ins.openNoticePanel()]) {
    open();
    await game.settle();
    for (const panel of openPanels().filter((panel) => !mainScreen.includes(panel))) {
      expect.soft(await faultsOf(panel, game), panel.debugName).toEqual([]);
      panel.close();
    }
  }
  expect(game.opened).toEqual(expect.arrayContaining(['ItemCommonTipsPanel', 'FightArmorTips', 'NoticePanel']));
});

/** The others are tabs or switches, which show in their function's screen. What has a button must lead somewhere. */
function hasScreen({ id }: Planned): boolean {
  const row = ButtonSortCfgObj.ins.getButtonById(id);
  const list = plan.find(({ children }) => children.some((child) => child.id === id));
  const isCell = LIST_TYPES.includes(list?.row.type ?? 0);
  return Boolean(row && (row.posType > 0 || isCell || featureOpeners[row.type]));
}

function openPanels(node: Node = stage): BaseBox[] {
  const below = node._children.flatMap((child) => openPanels(child));
  return node instanceof BaseBox && node.isOpen ? [node, ...below] : below;
}

/** What a player should never see, on any of its tabs. */
async function faultsOf(panel: BaseBox, game: Play): Promise<string[]> {
  if (panel instanceof FeatureScreen) return ['a plain stand-in'];
  const words = textsOn(panel);
  if (panel instanceof BoardPanel) {
    const board = new TestBoard(panel);
    words.push(...board.words);
    for (const { tap } of board.shown.tabs) {
      tap?.();
      panel.drawSoon();
      await game.settle();
      words.push(...textsOn(panel), ...board.words);
    }
  }
  return words.length === 0 ? ['an empty window'] : words.filter((word) => UNREADABLE.test(word));
}

/** Collects the names of the requests to which the world says nothing. */
function watchAnswers({ world: { game }, player }: Play): string[] {
  const unanswered: string[] = [];
  const send = vi.spyOn(player, 'send');
  const answer = game.answer.bind(game);
  vi.spyOn(game, 'answer').mockImplementation((request, asker) => {
    send.mockClear();
    answer(request, asker);
    const { name } = request.constructor;
    if (send.mock.calls.length === 0 && !TOLD.includes(name)) unanswered.push(name);
  });
  return unanswered;
}
