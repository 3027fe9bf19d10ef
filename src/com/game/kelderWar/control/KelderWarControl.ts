import { KelderWarModel } from 'com/game/kelderWar/model/KelderWarModel';
import { pending, single } from 'engine';

export class KelderWarControl {
  static get ins() {
    return single(KelderWarControl);
  }

  readonly model = new KelderWarModel();

  openMainPanel(_page = 0): void {
    return pending('KelderWarControl.openMainPanel');
  }
  /** Runs guide steps, given as "key:step,step". */
  triggerGuideEventGM(_text: string): void {
    return pending('KelderWarControl.triggerGuideEventGM');
  }
}
