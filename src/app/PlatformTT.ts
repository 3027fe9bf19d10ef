import { pending, single } from 'engine';
import { PlatformMiniBase, type SubscriptionSettings } from './PlatformMiniBase';

/** The host's raw touch event, in pixels of its window. */
export interface HostTouchEvent {
  changedTouches: { clientX: number; clientY: number }[];
}

/** The bridge to the ByteDance host. */
export class PlatformTT extends PlatformMiniBase {
  /** The host has a side bar from which players can come back. */
  static Support_Side = false;
  /** Set by the developer console; nothing here reads it. */
  static isTest = false;

  static get ins(): PlatformTT {
    return single(PlatformTT);
  }

  /** The player came from there, which earns a reward. */
  get red(): boolean {
    return pending('PlatformTT.red') ?? false;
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
  ttGetSetting(_done: (settings: SubscriptionSettings) => void): void {
    return pending('PlatformTT.ttGetSetting');
  }
}
