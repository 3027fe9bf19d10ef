import { UIManager } from 'com/f1/ui/UIManager';
import { pending, single } from 'engine';

export class QuirkyExperienceControl {
  static get ins() {
    return single(QuirkyExperienceControl);
  }

  onFunctionOpen(_functionIds: number[], _isFirst: boolean): void {
    return pending('QuirkyExperienceControl.onFunctionOpen');
  }
  OpenQuirkyMainPanel() {
    UIManager.ins.openModuleByName('sub.quirkyExperience.view.QuirkyExperienceMainPanel');
  }
}
