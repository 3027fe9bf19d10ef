import { FrameView } from 'app';
import { type IResUser, ResClearManager } from 'com/game/f1/manager/ResClearManager';
import { ClassUtils, Timer } from 'engine';

const SIGN = 'com.game.f1.vmc.VMCView';

/** The game's player of frame animations. Its file is freed some time after its last user let it go. */
export class VMCView extends FrameView implements IResUser {
  static override bodyData: typeof FrameView.bodyData = {};
  static override hasRoleData = false;
  /** A switch of the developer console; nothing here reads it. */
  static s_debugCost = false;
  protected readonly $poolSign = SIGN;

  /** An idle view that pauses and changes speed with a timer: 1 the main one, 2 that of fights. */
  static createVMC(timerType = 1): VMCView {
    const view = VMCView.take(SIGN, VMCView);
    view.useTimer = Timer.getTimerByType(timerType);
    return view;
  }

  protected override $holdFile() {
    ResClearManager.ins.useRes(this);
  }
  protected override $letGoFile() {
    ResClearManager.ins.unuseRes(this, this.resUrl);
  }
}
ClassUtils.register(SIGN, VMCView);
