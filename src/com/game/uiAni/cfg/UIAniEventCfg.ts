import { ClassUtils } from 'engine';

/** One animation of a group: what moves, from where to where, and when. */
export class UIAniEventCfg {
  /** Label in the editor. */
  eventName = '';
  /** Leads to the target, from the panel or from each member of the group's container. */
  path = '';
  /** Leads to a container; each of its visible members has a target. */
  groupPath = '';
  delay = 0;
  /** Milliseconds that each further target starts later. */
  delaySpace = 0;
  duration = 200;
  /** Index into `easeTypes`. */
  easeType = 0;
  /** Index into `aniTypes`. */
  aniType = 0;
  /** Value after a reset; empty: `beginValue`. */
  initValue = '';
  beginValue = '0';
  endValue = '1';
  /** The anchor that it turns and grows around; "0.5" counts for both axes. */
  anchorValue = '';
  /** A frame sequence, as a JSON record. */
  tab = '';
  /** It is unfolded in the editor. */
  isOpen = false;
  /** It is skipped. */
  isBan = false;
}
ClassUtils.register('com.game.uiAni.cfg.UIAniEventCfg', UIAniEventCfg);
