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
  GetProtocol() {
    return { ReqRank: (_begin: number, _end: number): void => pending('PeakMatchProtocol.ReqRank') };
  }
}
