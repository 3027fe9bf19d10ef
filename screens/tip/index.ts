import { BaseBox } from 'com/f1/ui/BaseBox';
import { Label, type Sprite, View, type ViewDescription } from 'engine';
import type { Screens } from '../kit';
import { describe } from '../plain/describe';

const TIP_WIDTH = 300;
const MARGIN = 14;

/** Holds hints beside what they explain. */
class TipPanel extends BaseBox {
  static override uiView: ViewDescription = { type: 'BaseBox', props: { width: 576, height: 1024 } };

  protected override initFields() {
    super.initFields();
    this.layerKind = 700;
    this.maskAlpha = 0;
    this.startScale = 1;
  }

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

export default {
  'sub.tip.TipPanel': TipPanel,
  'sub.tip.CommonTipView': TipView,
  'sub.tip.AttrTipView': TipView,
  'sub.tip.AddAttrTipView': TipView,
  'sub.tip.SkillTipView': TipView,
} satisfies Screens;
