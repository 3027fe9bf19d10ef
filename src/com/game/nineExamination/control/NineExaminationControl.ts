import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class NineExaminationControl {
  static get ins() {
    return single(NineExaminationControl);
  }

  OpenMainPanel() {
    UIManager.ins.openModuleByName('sub.nineExamination.NineExaminationMainPanel');
  }
}
