import { pending, single } from 'engine';

export class BoneEquipControl {
  static get ins() {
    return single(BoneEquipControl);
  }

  openPanel(): void {
    return pending('BoneEquipControl.openPanel');
  }
}
