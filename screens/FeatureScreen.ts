/*
 * Shows a framed window with a scrolling column of headed texts. Calls reach it through the loop
 * at the end, which gives the prototype one method for each name in screenMembers; all of them end
 * in receive(). Entries collect in `received` whether or not the screen is open, and write()
 * rebuilds the whole column from them on opening and at each later call. Closing empties the list.
 */
import { BaseBox } from 'com';
import { Label, type Panel, type ViewDescription } from 'engine';
import { describe, titleOf } from './describe';
import { screenMembers } from './members';
import type { WindowFrame } from './WindowFrame';
import './WindowFrame';

const TEXT_WIDTH = 410;
/**
 * The 31st entry pushes out the oldest.
 */
const MOST_NEWS = 30;

const headingStyle = { font: 'FZCuYuan-M03S', fontSize: 20, color: '#b4632a' };
const textStyle = { font: 'FZZhunYuan-M02S', fontSize: 18, color: '#5b4636', leading: 6 };

/** Stands for a screen that is delivered separately: shows its name, how it was opened and what it was given. */
export class FeatureScreen extends BaseBox {
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 576, height: 1024 },
    child: [
      { type: 'View', props: { var: 'win', runtime: 'sub.WindowFrame' } },
      { type: 'Panel', props: { var: 'news', x: 83, y: 240, width: TEXT_WIDTH, height: 570, scrollDir: 'vertical' } },
    ],
  };

  /**
   * `declare` emits no field, so a value assigned while the base constructor runs is not reset to
   * undefined afterwards.
   */
  declare win: WindowFrame;
  declare news: Panel;
  /** What came before the view was built, or since. */
  declare private received: string[][];

  protected override initFields() {
    super.initFields();
    this.received = [];
    this.title = titleOf(this.shortName);
    if (this.isPopUp) this.layerKind = 580;
  }

  /**
   * Shrinks a pop-up evenly: 130 lower at the top, 260 less in height, hence 130 higher at the
   * bottom. The text panel goes from 240–810 to 370–680.
   */
  override onFirstLoad() {
    if (!this.isPopUp) return;
    this.win.y = 130;
    this.win.img_bg.height -= 260;
    this.news.y += 130;
    this.news.height -= 260;
  }

  override onOpen() {
    this.write();
  }
  override onClose() {
    this.received = [];
  }

  /** Takes what a caller hands to a member. */
  receive(member: string, data: readonly unknown[]) {
    // The arrow passes describe() the value alone, without the index that map() adds. A call
    // without data gives an empty string and shows a dash.
    this.received.push([member, data.map((value) => describe(value)).join('\n') || '—']);
    if (this.received.length > MOST_NEWS) this.received.shift();
    // While the screen is closed the entry just waits; onOpen writes it.
    if (this.isOpen) this.write();
  }

  protected get shortName(): string {
    // Without a dot lastIndexOf gives -1, and the slice from 0 keeps the whole name.
    return this.debugName.slice(this.debugName.lastIndexOf('.') + 1);
  }

  /** Results and hints are smaller and lie above the screen that they belong to. */
  private get isPopUp(): boolean {
    // The word must end the name, apart from Panel or View and one digit: "RewardTipsPanel2"
    // matches, "TipsShopPanel" does not.
    return /(?:Tips?|Alert|Pop|Suc|Success|Result)(?:Panel|View)?\d?$/.test(this.shortName);
  }

  private write() {
    // Loops over a copy, as destroying a label may take it out of the list being walked.
    for (const label of [...this.news.content._children]) label.destroy();
    // Null means opened without a parameter; other values, undefined included, get an entry.
    const opening = this.openParam === null ? [] : [['打开参数', describe(this.openParam)]];
    let y = 0;
    for (const [heading, text] of [[this.debugName, '功能界面'], ...opening, ...this.received]) {
      y = this.addText(heading, headingStyle, y) + 2;
      y = this.addText(text, textStyle, y) + 16;
    }
    this.news.refresh();
  }

  /**
   * Returns the lower edge of the label, from which write() places the next one. Width and
   * wrapping are set along with the text, so the height covers wrapped lines.
   */
  private addText(text: string, style: object, y: number): number {
    const label = Object.assign(new Label(), style, { width: TEXT_WIDTH, wordWrap: true, text, y });
    this.news.addChild(label);
    return y + label.height;
  }
}

for (const member of screenMembers) {
  // An ordinary function, not an arrow, so that `this` is the screen on which the member is
  // called.
  const receive = function (this: FeatureScreen, ...data: unknown[]) {
    this.receive(member, data);
  };
  // Defining the property shadows a member of the same name inherited from the base class, even an
  // accessor, which plain assignment would call instead.
  Object.defineProperty(FeatureScreen.prototype, member, { value: receive, writable: true, configurable: true });
}
