import { Controller } from 'com/common/controller/Controller';
import { pending, single } from 'engine';

/** The developer console. */
export class GMController extends Controller {
  static get ins() {
    return single(GMController);
  }

  /** Registers the console's keys; a repeat has no further effect. */
  override listNotification(): void {
    return pending('GMController.listNotification');
  }
}
