import { pending, single } from 'engine';
import { PlatformMiniBase } from './PlatformMiniBase';

/** The host's raw touch event, in pixels of its window. */
export interface HostTouchEvent {
  changedTouches: { clientX: number; clientY: number }[];
}

/** The bridge to the ByteDance host. */
export class PlatformTT extends PlatformMiniBase {
  static get ins(): PlatformTT {
    return single(PlatformTT);
  }

  initOnTouchEnd(_listener: (event: HostTouchEvent) => void): void {
    return pending('PlatformTT.initOnTouchEnd');
  }
  override offTouchEnd(_listener: (event: HostTouchEvent) => void): void {
    return pending('PlatformTT.offTouchEnd');
  }
  /** Opens the host's customer-service conversation. */
  showConversation(): void {
    return pending('PlatformTT.showConversation');
  }
}
