import { UIManager } from 'com/f1/ui/UIManager';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { AbstractItem, ItemInfo } from 'com/zkProtocol/item';
import { Handler } from 'engine';

const WIN_PANEL = 'sub.fightResult.FightResultWinPanel';
const WIN_SOUND = 32;

/** What the screen of a won fight opens with. */
export interface Win {
  itemInfos: ItemInfo[];
  /** Runs when the screen closes. Without one the screen leaves the dungeon. */
  callback?: Handler | null;
  /** Seconds after which it closes by itself. */
  closeTime?: number;
  tips?: string;
}

interface ItemRecord {
  itemModelId: number;
  num: number;
}

/** The items of a result message, from a list or a map, as plain items with their id and count. */
export function itemInfosOf(records: { values(): Iterable<ItemRecord | null> } | null | undefined): ItemInfo[] {
  return [...(records?.values() ?? [])]
    .filter((record) => record !== null)
    .map(({ itemModelId, num }) => {
      const item = new AbstractItem();
      item.itemModelId = itemModelId;
      item.num = num;
      return ItemInfo.of(item);
    });
}

export function playWinSound() {
  GSoundManager.ins.playSound(WIN_SOUND);
}

export function openWinPanel(win: Win) {
  UIManager.ins.openModuleByName(WIN_PANEL, '', win);
}

/** Gives a win screen that is still open the next result; false when none is open. */
export function updateWinPanel(itemInfos: ItemInfo[], callback: Handler | null): boolean {
  if (!UIManager.ins.getModuleIsOpen(WIN_PANEL)) return false;
  const panel: Win & { updateView(): void } = UIManager.ins.getModuleByName(WIN_PANEL);
  panel.callback = callback;
  panel.itemInfos = itemInfos;
  panel.updateView();
  return true;
}

/** Unless told what else to do, closing it leaves the dungeon. */
export function openFailurePanel(kind: number, onClose: Handler = leavingDungeon()) {
  DungeonControl.ins.OpenCommonFailedPanel(kind, onClose);
}

export function leavingDungeon(): Handler {
  return Handler.create(null, leaveDungeon);
}

/** A cut link may have led the player out already, under the screen of his result. */
export function leaveDungeon() {
  if (DungeonControl.ins.curDungeon) DungeonControl.ins.ExitDungeonMap();
}
