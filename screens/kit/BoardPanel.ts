import { type OpenRequest, OpenRequests } from 'com/common/connect/OpenRequests';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { BagModel } from 'com/game/bag/model/BagModel';
import { CommonTabView } from 'com/game/common/CommonTabView';
import { UserObj } from 'com/game/model/UserObj';
import type { CommonWindow10UI } from 'com/ui/commonWindows';
import { embeddedFrame } from 'com/ui/frameParts';
import { timer, type ViewDescription } from 'engine';
import { type Block, type Button, type Description, type Page, present, type Tab } from './description';
import { itemDataOf } from './goods';
import { costsIn } from './inspect';
import { endedBlocks, endedButtons } from './over';
import { Questions } from './press';
import { say } from './say';
import { Visit } from './Visit';
import { type Shape, Sheet, type Shown } from './views/Sheet';

const FAMILY_TABS = { x: 34, y: 836 };
/** Between the main screen's own bar and the window. */
const CURRENCY_PLACE = [26, 80] as const;

/** A panel that draws what its declaration describes, and again whenever that may have changed. */
export abstract class BoardPanel extends BaseBox {
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [embeddedFrame('CommonWindow10', 'win')],
  };

  declare win: CommonWindow10UI;
  visit = new Visit(this);
  /** What it was opened with, or handed since. */
  protected args: unknown[] = [];
  sheet: Sheet | null = null;
  private described: Description | null = null;
  /** The place of the tab that was drawn last; -1 while there are none. */
  private shownTab = -1;
  private drawn: Shown | null = null;
  /** The latest request when its tab came into view, which may be for what the list shows. */
  private asked: OpenRequest | null = null;

  constructor(private readonly shape: Shape) {
    super();
  }

  /** Null closes the screen. */
  protected abstract describe(): Description | null;

  /** What the player sees, brought up to date; null while it is closed. */
  get shown(): Shown | null {
    timer.runCallLater(this, this.draw);
    return this.drawn;
  }

  get typed(): string {
    return this.sheet?.input.typed ?? '';
  }
  set typed(text: string) {
    if (this.sheet) this.sheet.input.typed = text;
  }

  /** Many changes may come in one frame. */
  drawSoon() {
    if (this.isOpen) timer.callLater(this, this.draw);
  }

  scrollTo(row: number) {
    this.sheet?.list.scrollToRow(row);
  }

  /** Callers hand over their data first and open then, also when it is open: the data outlasts that closing. */
  override open(param: unknown = null) {
    const args = param === null ? this.args : [param];
    if (this.isOpen) this.close();
    this.args = args;
    super.open(param);
  }

  override onFirstLoad() {
    this.sheet = this.addChild(new Sheet(this.win, this.shape));
    this.sheet.on('click', this, this.drawSoon);
    this.sheet.input.on('change', this, this.drawSoon);
    if (this.funcId) this.addFamilyTabs();
  }

  /** The game finds the bar by its name, and fills it by the panel's function. */
  private addFamilyTabs() {
    const bar = this.win.addChild(new CommonTabView());
    bar.name = 'commtab';
    bar.pos(FAMILY_TABS.x, FAMILY_TABS.y);
  }

  override onOpen() {
    this.draw();
  }

  override onClose() {
    const { described } = this;
    timer.clear(this, this.draw);
    this.visit.end();
    this.visit = new Visit(this);
    this.args = [];
    this.described = this.drawn = null;
    this.sheet?.reset();
    described?.onClose?.();
  }

  private draw() {
    const { visit, described: before } = this;
    visit.stopListening();
    visit.watch(Questions.ins, 'YES');
    const description = this.describe();
    if (!description) this.close();
    if (!description || visit !== this.visit) return;
    this.described = description;
    if (description.tab !== undefined && description.tab !== before?.tab) visit.tab = description.tab;
    const tab = this.chooseTab(description);
    const place = tab ? visit.tab : -1;
    const isNewTab = !before || place !== this.shownTab;
    this.shownTab = place;
    if (isNewTab) this.asked = OpenRequests.ins.last;
    this.show(description, tab?.page() ?? {}, isNewTab);
    // The hooks may change what is described, or close the screen.
    for (const hook of present([!before && description.onOpen, isNewTab && tab?.onShow])) {
      if (visit === this.visit) hook();
      this.asked = OpenRequests.ins.last;
      this.drawSoon();
    }
  }

  /** The first tab stands in for one that is not there. */
  private chooseTab({ tabs = [] }: Description): Tab | undefined {
    if (!tabs[this.visit.tab]) this.visit.tab = Math.max(tabs.findIndex(Boolean), 0);
    return tabs[this.visit.tab] || undefined;
  }

  private show(description: Description, page: Page, isNewTab: boolean) {
    const both = { ...description, ...page };
    const { isOver } = this.visit;
    const joined = (part: 'lines' | 'rows' | 'pinned'): Block[] => {
      const blocks = [...present(description[part]), ...present(page[part])];
      return isOver ? endedBlocks(blocks) : blocks;
    };
    const buttons = [...present(page.buttons), ...present(description.buttons)];
    // Before the answer nobody knows whether there is something.
    const isWaiting = this.asked?.isOpen;
    if (isWaiting) this.visit.watch(OpenRequests.ins, 'ANSWERED');
    const shown: Shown = {
      ...both,
      tabs: this.tabButtons(description),
      lines: joined('lines'),
      rows: both.rows && joined('rows'),
      empty: isWaiting ? '' : (both.empty ?? say('这里还什么都没有', 'Nothing here yet')),
      pinned: joined('pinned'),
      buttons: isOver ? endedButtons(buttons) : buttons,
    };
    this.drawn = shown;
    this.title = description.title ?? '';
    if (description.currencies && !this.currencyBar) this.setCurrency(description.currencies, this, ...CURRENCY_PLACE);
    this.watchStock(shown);
    if (isNewTab) this.sheet?.list.rewind();
    this.sheet?.show(shown);
  }

  private tabButtons({ tabs = [] }: Description): Button[] {
    const { visit } = this;
    const toButton = ({ label, dot }: Tab, place: number): Button => {
      return { label, dot: dot && !visit.isOver, quiet: place !== visit.tab, tap: () => visit.showTab(place) };
    };
    return present(tabs.map((tab, place) => tab && toButton(tab, place)));
  }

  /** Costs show what the player holds. */
  private watchStock({ lines, rows = [], pinned }: Shown) {
    const ids = new Set(costsIn([...lines, ...rows, ...pinned]).map((cost) => itemDataOf(cost).modelId));
    if (ids.size > 0) this.visit.watch(BagModel.ins, 'BAG_UPDATE');
    for (const id of ids) this.visit.watch(UserObj.ins.playerInfo, `UPDATE_COIN_TYPE_${id}`);
  }
}
