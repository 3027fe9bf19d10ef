import { pending, single } from 'engine';

export class KFLadderProtocol {
  static get ins() {
    return single(KFLadderProtocol);
  }

  toLadderMatch(_type: number): void {
    return pending('KFLadderProtocol.toLadderMatch');
  }
}
