import type { ACCESSRESOURCE } from 'ResourceSystem/csv';
import { GetPopItemUI } from 'com/ui/getPopUI';

/** One way to get an item. */
export class GetPopBoxItem extends GetPopItemUI {
  override get dataSource(): any {
    return super.dataSource;
  }
  override set dataSource(access: ACCESSRESOURCE | null) {
    this._dataSource = access;
    this.txtName.text = access?.name ?? '';
    this.txtName.visible = false;
    this.imgIcon.skin = access ? `art/res/buttons2/${access.icon}.png` : '';
  }

  setColor(color: string) {
    this.txtName.color = color;
  }
}
