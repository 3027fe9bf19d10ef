import type { Handler } from 'engine';
import type { BaseBox } from './BaseBox';

/** Closes panels on the phone's back key. */
interface BackKeyController {
  registerKeyBoard?(): void;
  registerCloseFunction(panel: BaseBox, close: Handler): void;
  removeCloseFunction(panel: BaseBox): void;
}

/** Only some hosts bring it. */
export function backKeyController(): BackKeyController | undefined {
  const { app } = globalThis as { app?: { multiZone?: { BackPressedController?: { instance?: BackKeyController } } } };
  return app?.multiZone?.BackPressedController?.instance;
}
