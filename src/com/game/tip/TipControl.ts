import type { BaseBox } from 'com/f1/ui/BaseBox';
import { ModuleUtil } from 'com/f1/ui/ModuleUtil';
import { Handler, type Node, type Point, single } from 'engine';

/** The panel of the feature screens that shows a tip beside a place on the stage. */
interface TipPanel extends BaseBox {
  AddTipView(view: TipView, anchor: Point): void;
}

interface TipView extends Node {
  SetData(values: readonly unknown[]): void;
}

/** Shows tips beside the place on the stage that they explain. */
export class TipControl {
  static get ins() {
    return single(TipControl);
  }

  /** The one opened last. */
  tipPanel: TipPanel | null = null;

  ShoWTip(viewName: string, anchor: Point, values: readonly unknown[] = []) {
    const opened = (panel: TipPanel) => {
      this.tipPanel = panel;
      panel.open();
      const addView = (view: TipView) => {
        view.SetData(values);
        panel.AddTipView(view, anchor);
      };
      ModuleUtil.ins.loadJsByClass(viewName, Handler.create(null, addView));
    };
    ModuleUtil.ins.loadJsByClass('sub.tip.TipPanel', Handler.create(null, opened));
  }

  CloseTip() {
    if (this.tipPanel?.$isWanted) this.tipPanel.close();
  }

  ShowCommonTip(anchor: Point, a: unknown, b: unknown, c: unknown = '', d: unknown = '') {
    this.ShoWTip('sub.tip.CommonTipView', anchor, [a, b, c, d]);
  }
  ShowAttrTip(anchor: Point, a: unknown) {
    this.ShoWTip('sub.tip.AttrTipView', anchor, [a]);
  }
  ShowAddAttrTip(anchor: Point, a: unknown, b: unknown, c: unknown) {
    this.ShoWTip('sub.tip.AddAttrTipView', anchor, [a, b, c]);
  }
}
