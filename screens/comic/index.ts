import { CommonControl } from 'com/game/common/control/CommonControl';
import type { Screens } from '../kit';
import { FeatureScreen } from '../plain/FeatureScreen';

/** Tells the story of a feature once. */
class ComicMainPanel extends FeatureScreen {
  override onClose() {
    super.onClose();
    CommonControl.ins.saveComic(this.openParam);
  }
}

export default { 'sub.comic.view.ComicMainPanel': ComicMainPanel } satisfies Screens;
