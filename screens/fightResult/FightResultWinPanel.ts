/*
 * Shows the rewards of a win, closes by itself when a time is given, and then decides who leaves
 * the dungeon. Opening copies the parameter into fields and draws; a later redraw uses the fields
 * again, so rewards and callback can be replaced while the panel is open.
 */
import { BaseItemData } from 'com/game/bag/model/BaseItemData';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import type { Win } from 'com/game/fightResult/results';
import { MissionEndRwItem } from 'com/game/missionEnd/view/MissionEndRwItem';
import type { AbstractItem, ItemInfo } from 'com/zkProtocol/item';
import { Ease, type Handler, Tween, timer } from 'engine';
import { say } from '../kit';
import { LIST, ResultPanel } from './ResultPanel';

const COLUMNS = 4;
const PITCH = { x: 114, y: 128 };
/** Between two rewards that appear. */
const STEP_MS = 70;

/** The rewards of a won fight. */
export class FightResultWinPanel extends ResultPanel {
  itemInfos: ItemInfo[] = [];
  callback: Handler | null = null;
  private win: Win = { itemInfos: [] };

  constructor() {
    super(1);
  }

  override onOpen() {
    this.win = this.openParam as Win;
    this.itemInfos = this.win.itemInfos;
    this.callback = this.win.callback ?? null;
    this.updateView();
  }

  /** Several modes never leave the dungeon by themselves. */
  override onClose() {
    const { callback } = this;
    const dungeons = DungeonControl.ins;
    // Clearing the field and the timer first keeps the callback from running twice and a late tick
    // from closing the panel again.
    this.callback = null;
    timer.clear(this, this.onSecond);
    this.emptyList();
    // A callback takes over what follows, including leaving. Without one the panel leaves, but
    // only if a dungeon is still current.
    if (callback) callback.run();
    else if (dungeons.curDungeon) dungeons.ExitDungeonMap();
  }

  /** Shows the rewards anew; the time starts again. */
  updateView() {
    // Entries without an item are dropped, so the layout counts only what is shown.
    const items = this.itemInfos.flatMap(({ item }) => item ?? []);
    this.heading.text =
      this.win.tips ?? (items.length > 0 ? say('获得奖励', 'Rewards') : say('打得漂亮！', 'Well fought!'));
    this.emptyList();
    items.forEach((item, i) => this.showItem(item, i, items.length));
    this.list.refresh();
    this.countDown(this.win.closeTime ?? 0);
  }

  /**
   * With 3 the label goes through (3), (2) and (1), and the panel closes after three seconds. With
   * 0 there is no number and no timer, and the panel waits for a tap.
   */
  private countDown(seconds: number) {
    this.okButton.label = say('确定', 'OK') + (seconds > 0 ? ` (${seconds})` : '');
    if (seconds > 0) timer.once(1000, this, this.onSecond, [seconds - 1]);
  }

  private onSecond(left: number) {
    if (left > 0) this.countDown(left);
    else this.close();
  }

  /** Each row stands in the middle, and so do few rows. */
  private showItem(item: AbstractItem, index: number, count: number) {
    // For five rewards, index 4 stands alone in row 1 and lands at x 240, the middle, while index
    // 0 in its full row lands at 240 - 1.5 × 114 = 69.
    const row = Math.floor(index / COLUMNS);
    const inRow = Math.min(COLUMNS, count - row * COLUMNS);
    // One row leaves (304 - 128) / 2 = 88 above it. Three rows need 384, more than the list has,
    // and the negative result becomes 0 so that the first row is not cut off.
    const top = Math.max(0, (LIST.height - Math.ceil(count / COLUMNS) * PITCH.y) / 2);
    const cell = this.list.addChild(new MissionEndRwItem());
    cell.isShowName = true;
    cell.SetNameTextStyle('#ffffff', 17, '#3a3277');
    cell.setItemData(BaseItemData.CreateByAbstract(item));
    // Positions mean the centre of a cell, and it grows from there.
    cell.anchorX = cell.anchorY = 0.5;
    cell.pos(LIST.width / 2 + PITCH.x * ((index % COLUMNS) - (inRow - 1) / 2), top + PITCH.y * (row + 0.4));
    cell.scale(0, 0);
    // The first cell waits 140 ms and each later one 70 ms more.
    Tween.to(cell, { scaleX: 1, scaleY: 1 }, 260, Ease.backOut, null, STEP_MS * (index + 2));
  }
}
