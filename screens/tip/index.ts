import { BaseBox } from 'com/f1/ui/BaseBox';
import { HtmlTextUtil } from 'com/utils/HtmlTextUtil';
import { TipsHelper } from 'com/utils/TipsHelper';
import { type Sprite, View, type ViewDescription } from 'engine';
import type { Screens } from '../kit';
import { describe } from '../plain/describe';

const TIP_WIDTH = 300;
const MARGIN = 14;
const GAP = 6;
const FONT_SIZE = 18;
const COLORS = { title: '#ffe08a', text: '#ffffff', ground: '#2a2440', edge: '#d8a860' };

/** Holds hints beside what they explain. */
class TipPanel extends BaseBox {
  static override uiView: ViewDescription = { type: 'BaseBox', props: { width: 576, height: 1024 } };

  protected override $initFields() {
    super.$initFields();
    this.layerKind = 700;
    this.maskAlpha = 0;
    this.maskHideRole = false;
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
  /** The title and the lines below it. Texts are markup. */
  SetData(list: readonly unknown[]) {
    const width = TIP_WIDTH - 2 * MARGIN;
    let y = MARGIN;
    for (const value of list.filter((part) => part !== '')) {
      const color = y === MARGIN ? COLORS.title : COLORS.text;
      const text = TipsHelper.createText(
        this,
        MARGIN,
        y,
        color,
        '',
        markupOf(value),
        'left',
        null,
        null,
        FONT_SIZE,
        width,
      );
      y += text.contextHeight + GAP;
    }
    this.setSize(TIP_WIDTH, y - GAP + MARGIN);
    this.graphics.clear();
    this.graphics.drawRect(0, 0, this.width, this.height, COLORS.ground, COLORS.edge, 2);
  }
}

/** All in one size: the game asks for some that are too small to read. */
function markupOf(value: unknown): string {
  return typeof value === 'string' ? value.replace(/ size='\d+'/g, '') : HtmlTextUtil.escape(describe(value));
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
