import { UIManager } from 'com/f1/ui/UIManager';
import { pending, single } from 'engine';

export class ElementControl {
  static get ins() {
    return single(ElementControl);
  }

  openElementView() {
    UIManager.ins.openModuleByName('sub.element.view.ElementMainV');
  }

  /** The boss of the element that was fought last. */
  openAllChallengeV(): void {
    return pending('ElementControl.openAllChallengeV');
  }

  checkElementSubRed(): boolean {
    return pending('ElementControl.checkElementSubRed') ?? false;
  }

  checkElementTravelRed(): boolean {
    return pending('ElementControl.checkElementTravelRed') ?? false;
  }

  checkElementSubRed1(): boolean {
    return pending('ElementControl.checkElementSubRed1') ?? false;
  }
}
