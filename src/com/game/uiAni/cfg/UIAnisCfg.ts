import type { UIAniCfg } from './UIAniCfg';

/** The animations of a panel, as its layout brings them. */
export class UIAnisCfg {
  anis: UIAniCfg[] = [];
}
