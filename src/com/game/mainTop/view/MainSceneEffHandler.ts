import type { MainInterfaceTopUI } from './MainInterfaceTopUI';

/** Ambient effects of the strip. */
export class MainSceneEffHandler {
  constructor(readonly mainTop: MainInterfaceTopUI) {}
}
