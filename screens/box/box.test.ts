import 'com';
import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { long } from 'com/common/connect/utils/long';
import { testScene } from 'com/f1/ui/testScene';
import { UIManager } from 'com/f1/ui/UIManager';
import { BagModel } from 'com/game/bag/model/BagModel';
import { ClientSettingId } from 'com/game/common/ClientSettingId';
import { GiftBagModel } from 'com/game/giftBag/model/GiftBagModel';
import { NewBoxControl } from 'com/game/newBox/control/NewBoxControl';
import { NewBoxModel } from 'com/game/newBox/model/NewBoxModel';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { SM_MainBoxInfo } from 'com/zkProtocol/mainbox';
import { Event, loader, type Sprite } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { collectTables } from 'world/content/build';
import { useTables } from 'world/content/useTables';
import * as sub from '../index';
import type { NewBoxUpgradePanel } from './NewBoxUpgradePanel';
import type { TreasureBoxDelegatePanel } from './TreasureBoxDelegatePanel';

beforeEach(() => {
  testScene.start();
  CustomUiManager.ins.init();
  Object.assign(globalThis, { sub });
  quiet('log', 'info', 'warn', 'error');
  vi.spyOn(loader, 'load').mockReturnThis();
  vi.spyOn(BagModel.ins, 'checkIsEnough').mockReturnValue(true);
  useTables(collectTables());
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

function open<T>(name: string): T {
  UIManager.ins.openModuleByName(name);
  return UIManager.ins.getModuleByName(name);
}
function click(target: Sprite) {
  target.event('click', new Event('click'));
}

it.each([
  ['a stage', { stage: 2 }, 'reqMainBoxIncrStage'],
  ['the level-up after the last stage', { stage: 3 }, 'reqMainBoxLevelUp'],
  ['nothing while it runs, but shows how to shorten it', { stage: 3, levelUpMs: long.fromNumber(9e12) }, null],
] as const)('asks for %s', (_, state, request) => {
  NewBoxModel.ins.updateMainBoxInfo(Object.assign(new SM_MainBoxInfo(), { level: 1, ...state }));
  const sent = vi.fn();
  for (const name of ['reqMainBoxIncrStage', 'reqMainBoxLevelUp'] as const) {
    vi.spyOn(NewBoxControl.ins.protocol, name).mockImplementation(() => sent(name));
  }
  click(open<NewBoxUpgradePanel>('sub.newBox.view.NewBoxUpgradePanel').raiseButton);
  expect(sent.mock.calls.flat()).toEqual(request ? [request] : []);
  expect(UIManager.ins.getModuleIsOpen('sub.newBox.view.NewBoxSpeedPanel')).toBe(!request);
});

it('keeps what the player asks of pieces, and starts', () => {
  const save = vi.spyOn(ClientSettingId, 'saveSetting').mockImplementation(() => {});
  const panel = open<TreasureBoxDelegatePanel & Record<string, Sprite>>(
    'sub.treasureBox.view.TreasureBoxDelegatePanel',
  );
  click(panel.quality4);
  click(panel.startButton);
  expect(save).toHaveBeenCalledWith([ClientSettingId.Box_EquipQuality, 4]);
  expect([TreasureBoxControl.ins.isAutoOpen, panel.isOpen]).toEqual([true, false]);
});

it('names the card that double speed needs, until the player has it', () => {
  const { speedTick } = open<TreasureBoxDelegatePanel>('sub.treasureBox.view.TreasureBoxDelegatePanel');
  expect(speedTick.label).toBe('Fast (Month Card)');
  const cards = GiftBagModel.ins.getMonthCardVO();
  cards.mon = 30;
  GiftBagModel.ins.event('MonthCardUpdate');
  cards.mon = 0;
  expect(speedTick.label).toBe('Double speed');
});
