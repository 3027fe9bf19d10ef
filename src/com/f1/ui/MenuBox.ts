import type { GameButton } from 'com/common/component/GameButton';
import { Zk_MenuBoxUI } from 'com/ui/Zk_MenuBoxUI';
import { ClassUtils, Handler, type Node, single } from 'engine';

/** Offers a choice of texts. There is one such dialog. */
export class MenuBox extends Zk_MenuBoxUI {
  declare strs: readonly string[];
  /** Gets the index of the text. */
  declare onOk: Handler | null;
  declare onCancel: Handler | null;

  static get panel(): MenuBox {
    return single(MenuBox);
  }

  static openMenuBox(texts: readonly string[], onOk: Handler | null, onCancel: Handler | null) {
    Object.assign(MenuBox.panel, { strs: texts, onOk, onCancel });
    MenuBox.panel.open();
  }

  protected override $initFields() {
    super.$initFields();
    this.strs = [];
    this.onOk = null;
    this.onCancel = null;
    this.isCanClose = true;
    this.layerKind = 702;
  }

  override onFirstLoad() {
    this.btnClose.on('click', this, this.$cancel);
    this.lstBtn.renderHandler = Handler.create(this, this.onRenderField, null, false);
    this.lstBtn.scrollBar!.skin = '';
  }

  override onOpen() {
    this.lstBtn.array = [...this.strs];
  }

  onRenderField(cell: Node, index: number) {
    if (index >= this.strs.length) return;
    const button = cell.getChildAt(0) as GameButton;
    button.label = this.strs[index];
    button.on('click', this, this.$choose, [index]);
  }

  private $choose(index: number) {
    this.close();
    this.onOk?.runWith([index]);
  }
  private $cancel() {
    this.close();
    this.onCancel?.run();
  }
}

ClassUtils.register('com.f1.ui.MenuBox', MenuBox);
