import { CommonControl } from 'com/game/common/control/CommonControl';
import { HTMLDivElement, Label, type Sprite, View } from 'engine';
import { appearancePanels } from './appearancePanels';
import { boxScreens } from './box';
import { describe } from './describe';
import { developerScreens } from './developer';
import { equipmentScreens } from './equipment';
import { FeatureScreen } from './FeatureScreen';
import { itemScreens } from './items';
import { settingScreens } from './settings';
import { newsScreens } from './news';
import { sceneScreens } from './scene';

const TIP_WIDTH = 300;
const MARGIN = 14;

/** Explains a feature. */
class HelpDescPanel extends FeatureScreen {
  declare private help: [text: string, title: string, color: string, leading: number, width: number];

  protected override initFields() {
    super.initFields();
    this.layerKind = 580;
  }

  setData(...help: HelpDescPanel['help']) {
    this.help = help;
  }

  override onOpen() {
    const [text, title, , leading] = this.help ?? ['', '', '', 10];
    this.title = title;
    for (const old of [...this.news.content._children]) old.destroy();
    const body = this.news.addChild(new HTMLDivElement());
    body.setSize(this.news.width, 0);
    // Its colours are made for a dark ground.
    Object.assign(body.style, { fontFamily: 'FZZhunYuan-M02S', fontSize: 20, color: '#5b4636', leading });
    body.style.wordWrap = true;
    body.innerHTML = text;
    this.news.refresh();
  }
}

/** Tells the story of a feature once. */
class ComicMainPanel extends FeatureScreen {
  override onClose() {
    super.onClose();
    CommonControl.ins.saveComic(this.openParam);
  }
}

/** Holds hints beside what they explain. */
class TipPanel extends FeatureScreen {
  protected override initFields() {
    super.initFields();
    this.layerKind = 700;
    this.maskAlpha = 0;
    this.startScale = 1;
  }

  override onFirstLoad() {
    this.win.visible = false;
    this.news.visible = false;
  }
  override onOpen() {}

  /** Places a hint at a point of the stage, inside the screen. */
  AddTipView(view: Sprite, anchor: { x: number; y: number } | null) {
    const { x, y } = this.toLocal(anchor ?? { x: 0, y: 0 });
    view.pos(within(x, this.width - view.width), within(y, this.height - view.height));
    this.addChild(view);
  }
}

/** A hint; it lies in the panel above. */
class TipView extends View {
  SetData(list: readonly unknown[]) {
    const [title, ...lines] = list.filter((value) => value !== '').map((value) => describe(value));
    let y = MARGIN;
    for (const [text, color] of [[title, '#ffe08a'], ...lines.map((line) => [line, '#ffffff'])]) {
      const label = this.addChild(new Label());
      Object.assign(label, { x: MARGIN, y, width: TIP_WIDTH - 2 * MARGIN, wordWrap: true });
      Object.assign(label, { font: 'FZZhunYuan-M02S', fontSize: 18, color, text });
      y += label.height + 6;
    }
    this.setSize(TIP_WIDTH, y + MARGIN - 6);
    this.graphics.clear();
    this.graphics.drawRect(0, 0, this.width, this.height, '#2a2440', '#d8a860', 2, 0.94);
  }
}

function within(value: number, most: number): number {
  return Math.max(0, Math.min(value, most));
}

/** Screens with a use of their own; all others only show what they get. */
export const specialScreens: Record<string, new () => View> = {
  ...itemScreens,
  ...settingScreens,
  ...boxScreens,
  ...equipmentScreens,
  ...sceneScreens,
  ...newsScreens,
  ...developerScreens,
  ...appearancePanels,
  'help.view.HelpDescPanel': HelpDescPanel,
  'comic.view.ComicMainPanel': ComicMainPanel,
  'tip.TipPanel': TipPanel,
  'tip.CommonTipView': TipView,
  'tip.AttrTipView': TipView,
  'tip.AddAttrTipView': TipView,
  'tip.SkillTipView': TipView,
};
