import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class ArtifactControl {
  static get ins() {
    return single(ArtifactControl);
  }

  openArtifactInfoPanel() {
    UIManager.ins.openModuleByName('sub.artifact.ArtifactInfoPanel');
  }
}
