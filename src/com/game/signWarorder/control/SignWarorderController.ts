import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class SignWarorderController {
  static get ins() {
    return single(SignWarorderController);
  }

  openSignWarorder() {
    UIManager.ins.openModuleByName('sub.signWarorder.view.SignWarorderPanel');
  }
}
