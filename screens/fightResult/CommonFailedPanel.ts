/*
 * Lists the ways to grow that the current dungeon type offers, and on closing runs the handler
 * that the dungeon control held when the panel opened.
 */
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { FailGoItem } from 'com/game/missionEnd/view/FailGoItem';
import type { Handler } from 'engine';
import { say } from '../kit';
import { ResultPanel } from './ResultPanel';

/** After a lost fight: the ways to get stronger, which are the same for every kind of defeat. */
export class CommonFailedPanel extends ResultPanel {
  private closed: Handler | null = null;

  constructor() {
    super(2);
  }

  override onOpen() {
    const dungeons = DungeonControl.ins;
    const ways = dungeons.GetAccessByDungeonType(dungeons.curDungeonType);
    this.closed = dungeons.CommonFailedCloseHandle;
    this.heading.text = say('变得更强，再来挑战', 'Grow stronger and try again');
    ways.forEach((key, i) => {
      const row = this.list.addChild(new FailGoItem());
      row.pos(15, i * row.height).dataSource = { key };
    });
    this.list.refresh();
  }

  override onClose() {
    // The handler is taken out of the field and the list emptied before it runs, so it runs once
    // even if it opens or closes this panel again.
    const { closed } = this;
    this.closed = null;
    this.emptyList();
    closed?.run();
  }
}
