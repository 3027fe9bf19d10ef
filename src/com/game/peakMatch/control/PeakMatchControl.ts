import { pending, single } from 'engine';

export class PeakMatchControl {
  static get ins() {
    return single(PeakMatchControl);
  }

  OpenMainPanel(): void {
    return pending('PeakMatchControl.OpenMainPanel');
  }
  GetModel(): { energy: number } {
    return pending('PeakMatchControl.GetModel') ?? { energy: 0 };
  }
}
