import type { BaseBox } from 'com/f1/ui/BaseBox';
import { ClassUtils, pending, View } from 'engine';

/** The bar with the tabs of a family of panels. */
export class CommonTabView extends View {
  /** The family it shows. */
  declare tabType: number;

  protected override initFields() {
    super.initFields();
    this.tabType = 0;
  }

  updateData(_tabType: number, _functionId: number, _panel: BaseBox): void {
    return pending('CommonTabView.updateData');
  }
  /** Looks again which tabs are there. */
  updateTab(): void {
    return pending('CommonTabView.updateTab');
  }
}

ClassUtils.register('com.game.common.CommonTabView', CommonTabView);
