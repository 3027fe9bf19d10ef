import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

/** Opens the developers' test panels. */
export class TestControl {
  static get ins() {
    return single(TestControl);
  }

  OpenSpineTest() {
    UIManager.ins.openModuleByName('sub.test.SpineTestPanel');
  }
  OpenGraphicTest() {
    UIManager.ins.openModuleByName('sub.test.GraphicTestPanel');
  }
}
