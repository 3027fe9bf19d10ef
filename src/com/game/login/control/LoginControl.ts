import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { type Handler, pending, single } from 'engine';

/** The connection to the game server. */
export class LoginControl {
  static get ins() {
    return single(LoginControl);
  }

  /** Null before the first connection. */
  get connecter(): { isLive: boolean } | null {
    return FrameworkGlobal.mainConnecter;
  }

  showTip(_text: string): void {
    return pending('LoginControl.showTip');
  }
  closeTip(): void {
    return pending('LoginControl.closeTip');
  }
  /** Blocks the screen until the connection is back, then runs the action. */
  showReconnectView(_action: Handler): void {
    return pending('LoginControl.showReconnectView');
  }
}
