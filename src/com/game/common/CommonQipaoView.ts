import { CommonQipaoViewUI } from 'com/ui/CommonQipaoViewUI';
import type { Handler } from 'engine';
import { CommonQipaoModel } from './CommonQipaoModel';

/** Room for the bubble's ends beside its text. */
const TEXT_MARGIN = 30;

/** A speech bubble; it hides itself while its feature has nothing to say. */
export class CommonQipaoView extends CommonQipaoViewUI {
  /** Gives the text, again and again. */
  declare showHandler: Handler | null;
  declare private $eventNames: Set<string>;

  protected override $initFields() {
    super.$initFields();
    this.showHandler = null;
    this.$eventNames = new Set();
  }

  setInfo(eventName: string, textHandler: Handler) {
    this.showHandler = textHandler;
    this.addLis(eventName);
    this.setGrid(false);
    this.updateDes();
  }

  /** Asks for the text anew whenever the event is raised on the model. */
  addLis(eventName: string) {
    this.$eventNames.add(eventName);
    CommonQipaoModel.ins.on(eventName, this, this.updateDes);
  }

  updateDes() {
    if (this.showHandler) this.setDes(this.showHandler.run() as string | null | undefined);
  }

  setDes(text: string | null | undefined) {
    this.visible = Boolean(text);
    if (!text) return;
    this.ui_des.text = text;
    this.ui_bg.width = this.ui_des.width + TEXT_MARGIN;
  }

  /** Which part of the bubble stretches: with the tail on the right, or on the left. */
  setGrid(isTailRight: boolean) {
    this.ui_bg.sizeGrid = isTailRight ? '14,76,27,26' : '14,25,27,80';
  }

  setWidth(width: number) {
    if (!(width > 0)) return;
    this.width = width;
    this.ui_des.width = width - 20;
    this.ui_bg.width = width;
  }

  override destroy(destroyChildren = true) {
    for (const name of this.$eventNames) CommonQipaoModel.ins.off(name, this, this.updateDes);
    super.destroy(destroyChildren);
  }
}
