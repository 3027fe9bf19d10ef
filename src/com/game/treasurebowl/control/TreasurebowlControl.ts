import { pending, single } from 'engine';

export class TreasurebowlControl {
  static get ins() {
    return single(TreasurebowlControl);
  }

  checkRewardRed(): boolean {
    return pending('TreasurebowlControl.checkRewardRed') ?? false;
  }

  checkLoginRed(): boolean {
    return pending('TreasurebowlControl.checkLoginRed') ?? false;
  }
}
