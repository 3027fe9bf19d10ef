import type { UIAniEventCfg } from './UIAniEventCfg';

/** A named group of animations of a panel. */
export class UIAniCfg {
  aniName = 'open';
  events: UIAniEventCfg[] = [];
}
