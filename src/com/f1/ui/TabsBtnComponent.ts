import type { GameButton } from 'com/common/component/GameButton';
import { late } from 'com/f1/late';
import type { Button, Handler } from 'engine';

/** `param` of a select button can be the id of a notice that refuses the tap. */
type TabButton = (Button | GameButton) & { param?: unknown };

export interface TabPage {
  activate(): void;
  deactivate(): void;
}

export interface TabEntry {
  id: number;
  btn: TabButton;
  tab: TabPage;
}

const WITH_NOTICES = 1;
const ON_PRESS = 2;
/** The tab that stays closed while its button is grey, and the notice that says so. */
const LOCKED_ID = 2;
const LOCKED_NOTICE = 1000014;

/** Buttons that activate one page each, placed in a line or in several. */
export class TabsBtnComponent {
  /** Id of the current entry. */
  curId = 0;
  /** The active page. */
  curTab: TabPage | null = null;
  /** Gets the id of a tapped tab; false refuses. */
  changeTabHandler: Handler | null = null;
  /** Gets (id, flag) of the new tab; the flag is true after a tap. */
  updateFun: Handler | null = null;
  isVertical = true;
  /** Pixels between the buttons. */
  space = 2;
  startX = 0;
  startY = 0;
  /** Moves every button to the right. */
  startx = 0;
  /** Each button goes before the last one, not after it. */
  after = false;
  /** Buttons in a line; -1 for any number. */
  lineNum = -1;
  /** A tap on the current button updates its page again. */
  repeatClick = false;
  /** Free for the owner. */
  master: unknown = null;
  private entries: TabEntry[] = [];

  /** Type 1 tells by notices why a tab stays closed. Event type 1 is a click, 2 a press. */
  constructor(
    private readonly tabType = 0,
    private readonly eventType = 1,
  ) {}

  get source(): TabEntry[] {
    return this.entries;
  }
  /** Leaves the buttons where they are. */
  set source(entries: TabEntry[]) {
    this.entries = entries;
    for (const { btn } of entries) btn.on(this.event, this, this.onTap, [btn]);
  }

  addNew(id: number, btn: TabButton, tab: TabPage, after = false, startx = 0) {
    this.after = after;
    this.startx = startx;
    this.entries.push({ id, btn, tab });
    btn.on(this.event, this, this.onTap, [btn]);
    this.layout();
  }

  removeAllBtn() {
    for (let entry = this.entries.pop(); entry; entry = this.entries.pop()) {
      entry.btn.off(this.event, this, this.onTap);
      entry.btn.selected = false;
    }
  }

  layout() {
    const { entries, isVertical, lineNum, startX, startY, space } = this;
    const direction = this.after ? -1 : 1;
    let [x, y] = [startX, startY];
    entries.forEach(({ btn }, i) => {
      if (lineNum > 0 && i % lineNum === 0) {
        const line = i / lineNum;
        x = startX + (isVertical ? line * entries[0].btn.width : 0);
        y = startY + (isVertical ? 0 : line * entries[0].btn.height);
      }
      btn.pos(this.startx + x, y);
      if (isVertical) y += direction * (btn.height + space);
      else x += direction * (btn.width + space);
    });
  }

  activeChangeTab(id: number, flag = false) {
    this.curId = id;
    this.updateFun?.runWith([id, flag]);
    this.updateTab();
    this.doBtnClick();
  }

  /** Activates the current page and no other. */
  updateTab() {
    for (const { id, tab } of this.entries) if (id !== this.curId) tab.deactivate();
    const current = this.getTab(this.curId);
    if (!current) return;
    this.curTab = current;
    current.activate();
  }
  /** Marks the current button. */
  doBtnClick() {
    for (const { id, btn } of this.entries) btn.selected = id === this.curId;
  }

  getTabId(button: TabButton): number {
    return this.entries.find(({ btn }) => btn === button)?.id ?? 1;
  }
  getSingleSource(id: number): TabEntry | null {
    return this.entries.find((entry) => entry.id === id) ?? null;
  }
  getTab(id: number): TabPage | null {
    return this.getSingleSource(id)?.tab ?? null;
  }

  private get event(): string {
    return this.eventType === ON_PRESS ? 'mousedown' : 'click';
  }

  private onTap(button: TabButton) {
    const id = this.getTabId(button);
    const notice = this.tabType === WITH_NOTICES ? refusalOf(id, button) : 0;
    if (notice > 0) {
      late.NoticeControl?.ins.addToGeneral(late.NoticeControl.ins.getNoticeConfig(notice));
      return;
    }
    if (this.changeTabHandler?.runWith(id) === false) return;
    if (id === this.curId && !this.repeatClick) return;
    if (id !== this.curId) {
      this.curId = id;
      this.updateFun?.runWith([id, true]);
    }
    this.updateTab();
    this.doBtnClick();
  }
}

/** The notice that keeps a tab closed, or 0. */
function refusalOf(id: number, { grey, param }: TabButton): number {
  if (grey && id === LOCKED_ID) return LOCKED_NOTICE;
  return typeof param === 'number' ? param : 0;
}
