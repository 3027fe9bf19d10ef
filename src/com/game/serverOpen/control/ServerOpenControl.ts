import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class ServerOpenControl {
  static get ins() {
    return single(ServerOpenControl);
  }

  openServerActivityPanel() {
    UIManager.ins.openModuleByName('sub.serverOpenActivity.view.ServerOpenActivityMainPanel');
  }
}
