import { ClassUtils, timer } from 'engine';
import { FrameView } from './animation/FrameView';

const SIGN = 'app.VMCView2';

/** The launcher's player of frame animations. */
export class VMCView2 extends FrameView {
  static override bodyData: typeof FrameView.bodyData = {};
  static override hasRoleData = false;
  protected readonly $poolSign = SIGN;

  static createVMC(): VMCView2 {
    const view = VMCView2.take(SIGN, VMCView2);
    view.useTimer = timer;
    return view;
  }

  /** Leaves the appended views as they are. */
  clearAppendList() {
    this._appendList.length = 0;
  }
}
ClassUtils.register(SIGN, VMCView2);
