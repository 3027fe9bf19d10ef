import { pending, single } from 'engine';

export class InviteGiftControl {
  static get ins() {
    return single(InviteGiftControl);
  }

  /** Has the server check the share code that the player came with. */
  CheckShareCode(): void {
    return pending('InviteGiftControl.CheckShareCode');
  }
}
