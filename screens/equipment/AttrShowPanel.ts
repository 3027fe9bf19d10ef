/*
 * Shows a box with a scrolling list of attributes, names on the left and values on the right. The
 * layout creates the list as `lines`, and `onFirstLoad` gives it `showLine` as its renderer. Every
 * opening then sets title and array from `openParam`, and the list calls the renderer for its
 * cells.
 */
import { BaseBox } from 'com/f1/ui/BaseBox';
import type { AttrVO } from 'com/game/attr/AttrVO';
import { AttributeType } from 'com/game/attribute/AttributeType';
import { Handler, type Label, type List, type ViewDescription } from 'engine';
import { frame, text, well } from '../kit/parts';

/** Lists attributes, two in a row. */
export class AttrShowPanel extends BaseBox {
  /**
   * Two cells of 224 and the gap of 16 take 464 of the list's width of 470, so wider cells would
   * not fit side by side.
   */
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [
      frame('CommonWindow10'),
      well({ x: 38, y: 200, width: 502, height: 596 }),
      {
        type: 'List',
        props: {
          var: 'lines',
          x: 56,
          y: 218,
          width: 470,
          height: 560,
          repeatX: 2,
          spaceX: 16,
          scrollDir: 'vertical',
          isFraming: false,
        },
        child: [
          {
            type: 'Box',
            props: { renderType: 'render', width: 224, height: 38 },
            child: [
              text({ name: 'name', y: 8, width: 140, fontSize: 20, autoChangeFontSize: true }),
              text({ name: 'value', x: 140, y: 8, width: 84, fontSize: 20, align: 'right', color: '#2f8f3c' }),
            ],
          },
        ],
      },
    ],
  };

  declare lines: List;

  protected override initFields() {
    super.initFields();
    this.layerKind = 580;
  }

  override onFirstLoad() {
    // The final `false` keeps the handler alive after its first call, as it has to serve many
    // cells.
    this.lines.renderHandler = Handler.create(this, this.showLine, null, false);
  }
  override onOpen() {
    const [lines, title] = this.openParam as [lines: AttrVO[], title: string];
    this.title = title || '属性';
    this.lines.array = lines;
  }

  private showLine(cell: List, index: number) {
    const { attrName, value, extravalue } = this.lines.getItem(index) as AttrVO;
    // The labels repeat in every cell, so they are found by name within the cell instead of
    // through a field of the panel.
    const [name, amount] = ['name', 'value'].map((part) => cell.getChildByName(part) as Label);
    name.text = AttributeType.GetAttrName(attrName);
    amount.text = AttributeType.translateToDisplayValue(attrName, value) + (extravalue ?? '');
  }
}
