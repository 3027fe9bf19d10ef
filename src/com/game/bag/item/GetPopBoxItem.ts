import { GetPopItemUI } from 'com/ui/getPopUI';
import type { ACCESSRESOURCE } from 'ResourceSystem/csv';

/** One way to get an item. */
export class GetPopBoxItem extends GetPopItemUI {
  protected override initialize() {
    super.initialize();
    // Close to the picture, which has no words of its own.
    this.txtName.y = 76;
  }

  override get dataSource(): any {
    return super.dataSource;
  }
  override set dataSource(access: ACCESSRESOURCE | null) {
    this._dataSource = access;
    if (!access) return;
    this.txtName.text = access.name;
    this.imgIcon.skin = `art/res/buttons2/${access.icon}.png`;
  }

  setColor(color: string) {
    this.txtName.color = color;
  }
}
