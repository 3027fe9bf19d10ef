import { pending, single } from 'engine';

export class FightCopyControl {
  static get ins() {
    return single(FightCopyControl);
  }

  openFightCopyEnterPanel(_mapType: number): void {
    return pending('FightCopyControl.openFightCopyEnterPanel');
  }
}
