import { pending, single } from 'engine';

/** Plays fights. */
export class BattleVisionControl {
  static get ins() {
    return single(BattleVisionControl);
  }

  constructor() {
    pending('BattleVisionControl');
  }

  // For developers.
  SetSpeedPause(): void {
    return pending('BattleVisionControl.SetSpeedPause');
  }
  ForceSpeedFaster(): void {
    return pending('BattleVisionControl.ForceSpeedFaster');
  }
  ForceSpeedSlower(): void {
    return pending('BattleVisionControl.ForceSpeedSlower');
  }
}
