import type { NPCRESOURCE } from 'ResourceSystem/csv';
import { UIManager } from 'com/f1/ui/UIManager';
import { EventDispatcher, single } from 'engine';
import { ThumbsProtocol } from './protocol/ThumbsProtocol';
import { ThumbsModel } from './ThumbsModel';

const STATUE = 1;

/** Likes for the best players. */
export class ThumbsControl extends EventDispatcher<'ON_INFO_CHANGE'> {
  static get ins() {
    return single(ThumbsControl);
  }

  readonly thumbsProtocol = new ThumbsProtocol();
  /** The figure in the scene that the player tapped last. */
  clickNpcCfg: NPCRESOURCE | null = null;

  /** For the statue that was tapped. */
  openThumbsMainPanel() {
    if (this.clickNpcCfg?.npcType !== STATUE) return;
    this.thumbsProtocol.cmLoadThumbsTargetInfo();
    const place = Number(this.clickNpcCfg.extraParams);
    if (ThumbsModel.ins.getThumbsTargetInfo(place)) {
      UIManager.ins.openModuleByName('sub.thumbs.view.ThumbsMainPanel', '', place);
    }
  }

  /** The statues introduce themselves no longer; screens may still call this. */
  tryToOpenThumbsFirstShowPanel() {}
}
