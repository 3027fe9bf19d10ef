import { pending, single } from 'engine';

export class RankControl {
  static get ins() {
    return single(RankControl);
  }

  OpenRank(_rankType: number): void {
    return pending('RankControl.OpenRank');
  }
}
