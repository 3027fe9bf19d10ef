/*
 * Opens the artifact screens through UIManager, each by its module name, from one shared instance.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class ArtifactControl {
  static get ins() {
    return single(ArtifactControl);
  }

  openArtifactPanel() {
    UIManager.ins.openModuleByName('sub.artifact.ArtifactMainPanel');
  }
  openArtifactInfoPanel() {
    UIManager.ins.openModuleByName('sub.artifact.ArtifactInfoPanel');
  }
  /**
   * Unlike the others it hands something over: the subject goes to the panel's setData.
   */
  openArtifactTipsPanel(subject: unknown) {
    UIManager.ins.openModuleByName('sub.artifact.ArtifactTipsPanel', 'setData', subject);
  }
  openArtifactLogPanel() {
    UIManager.ins.openModuleByName('sub.artifact.ArtifactLogPanel');
  }
  openArtifactLvEffPanel() {
    UIManager.ins.openModuleByName('sub.artifact.ArtifactLvEffPanel');
  }
}
