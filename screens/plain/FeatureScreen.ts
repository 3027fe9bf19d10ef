/*
 * Shows a plain window in place of a feature screen and lists what the game hands to it. Calls to
 * the names in `screenMembers` land in `receive`, which keeps them as pairs of heading and text;
 * `write` then rebuilds the list from the opening parameter and those pairs. Calls may come before
 * the screen is open, in which case they wait for `onOpen`. Closing empties the list.
 */
import { BaseBox } from 'com/f1/ui/BaseBox';
import { type Box, Label, type Panel, type ViewDescription } from 'engine';
import { say } from '../kit';
import { describe, titleOf } from './describe';
import { screenMembers } from './members';
import type { WindowFrame } from './WindowFrame';
import './WindowFrame';

const TEXT_WIDTH = 410;
const MOST_NEWS = 30;

const headingStyle = { font: 'FZCuYuan-M03S', fontSize: 15, color: '#b08d5c' };
const textStyle = { font: 'FZZhunYuan-M02S', fontSize: 15, color: '#8a745a', leading: 4 };
const noteStyle = { width: 482, align: 'center', font: 'FZCuYuan-M03S' };
/** Room above the news for the note. */
const NOTE_HEIGHT = 330;

/** Tells players why there is so little to see. */
const note: ViewDescription = {
  type: 'Box',
  props: { var: 'note', x: 47, y: 250, visible: false },
  child: [
    { type: 'Image', props: { x: 176, width: 130, height: 130, skin: 'art/res/zk_icon/hammer_gold.png' } },
    {
      type: 'Label',
      props: { ...noteStyle, y: 156, fontSize: 28, color: '#b4632a', text: say('即将开放', 'Coming soon') },
    },
    {
      type: 'Label',
      props: {
        ...noteStyle,
        y: 204,
        fontSize: 20,
        color: '#5b4636',
        text: say('这里还在施工，敬请期待', 'Still being built. Come back soon!'),
      },
    },
  ],
};

/** Stands for a screen that is delivered separately: shows its name, how it was opened and what it was given. */
export class FeatureScreen extends BaseBox {
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 576, height: 1024 },
    child: [
      { type: 'View', props: { var: 'win', runtime: 'sub.WindowFrame' } },
      note,
      { type: 'Panel', props: { var: 'news', x: 83, y: 240, width: TEXT_WIDTH, height: 570, scrollDir: 'vertical' } },
    ],
  };

  /**
   * `declare` gives only the type and emits no field, which could otherwise overwrite with
   * undefined what was set during the base constructor.
   */
  declare win: WindowFrame;
  declare note: Box;
  declare news: Panel;
  /** What came before the view was built, or since. */
  declare private received: string[][];

  protected override $initFields() {
    super.$initFields();
    this.received = [];
    this.title = titleOf(this.shortName);
    if (this.isPopUp) this.layerKind = 580;
  }

  /**
   * Moves both ends of the window inwards by 130, so the frame shrinks from 690 to 430 and the
   * news from 570 to 310. The changes are relative, so running this twice would shrink them again.
   */
  override onFirstLoad() {
    if (!this.isPopUp) return;
    this.win.y = 130;
    this.win.img_bg.height -= 260;
    this.news.y += 130;
    this.news.height -= 260;
  }

  override onOpen() {
    // The visible note doubles as the mark that the news has already been moved down; without the
    // check each opening would push it further.
    if (!this.isPopUp && !this.note.visible) this.showNote();
    this.write();
  }
  override onClose() {
    this.received = [];
  }

  /** Takes what a caller hands to a member. */
  receive(member: string, data: readonly unknown[]) {
    // `describe` is wrapped because `map` would pass the index as its depth, and the first object
    // would come out as '…'. A call without data shows '—'.
    this.received.push([member, data.map((value) => describe(value)).join('\n') || '—']);
    if (this.received.length > MOST_NEWS) this.received.shift();
    if (this.isOpen) this.write();
  }

  /**
   * Takes what follows the last dot. Without a dot `lastIndexOf` gives -1, so the slice starts at
   * 0 and keeps the whole name.
   */
  protected get shortName(): string {
    return this.debugName.slice(this.debugName.lastIndexOf('.') + 1);
  }

  /** Results and hints are smaller and lie above the screen that they belong to. */
  private get isPopUp(): boolean {
    // Looks only at the end of the name: `GuardSkillTip0` and `CopyResultPanel` match, `BagPanel`
    // does not.
    return /(?:Tips?|Alert|Pop|Suc|Success|Result)(?:Panel|View)?\d?$/.test(this.shortName);
  }

  private showNote() {
    this.note.visible = true;
    this.news.y += NOTE_HEIGHT;
    this.news.height -= NOTE_HEIGHT;
  }

  private write() {
    // Runs over a copy, since destroying a label can take it out of the live child list.
    for (const label of [...this.news.content._children]) label.destroy();
    const opening = this.openParam === null ? [] : [[say('打开参数', 'Opened with'), describe(this.openParam)]];
    let y = this.addText(this.debugName, headingStyle, 0) + 12;
    for (const [heading, text] of [...opening, ...this.received]) {
      y = this.addText(heading, headingStyle, y) + 2;
      y = this.addText(text, textStyle, y) + 16;
    }
    this.news.refresh();
  }

  /**
   * Returns where the next text may start. The height is read after width, wrapping and text are
   * set, so that wrapped lines count.
   */
  private addText(text: string, style: object, y: number): number {
    const label = Object.assign(new Label(), style, { width: TEXT_WIDTH, wordWrap: true, text, y });
    this.news.addChild(label);
    return y + label.height;
  }
}

for (const member of screenMembers) {
  // A `function`, not an arrow, so that `this` is the screen on which the member is called.
  const receive = function (this: FeatureScreen, ...data: unknown[]) {
    this.receive(member, data);
  };
  Object.defineProperty(FeatureScreen.prototype, member, { value: receive, writable: true, configurable: true });
}
