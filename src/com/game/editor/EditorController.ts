import { pending, single } from 'engine';

export class EditorController {
  static get ins() {
    return single(EditorController);
  }
  openGMView(): void {
    return pending('EditorController.openGMView');
  }
}
