import { type Handler, pending, Sprite } from 'engine';

/** Plays a frame animation. */
export class VMCView extends Sprite {
  /** Parts of roles may load; the login sets it. */
  static hasRoleData = false;

  url: string | null = null;
  roleScale = 1;
  /** Runs when an action has ended. */
  actCompleteCallBack: Handler | null = null;

  /** An idle view for the timer of this kind. */
  static createVMC(_timerType = 1): VMCView {
    return pending('VMCView.createVMC') ?? new VMCView();
  }

  /** Marks the one animation that `ZkUtil.playSimpleVmc` keeps in a container. */
  markSimple(): void {
    return pending('VMCView.markSimple');
  }
  isMarkSimple(): boolean {
    return pending('VMCView.isMarkSimple') ?? true;
  }
  /** Sends the view back to the pool once it leaves the stage. */
  setUndisplayRecover(_isOn: boolean, _callback: Handler | null): void {
    return pending('VMCView.setUndisplayRecover');
  }
  /** Sets where the pictures are drawn. */
  move(_x: number, _y: number): void {
    return pending('VMCView.move');
  }
  updatePose(
    _url: string,
    _direction = 90,
    _ready: Handler | null = null,
    _isRepeating = false,
    _isRemovedAtEnd = false,
    _isRecoveredAtEnd = false,
    _actionName = '',
  ): void {
    return pending('VMCView.updatePose');
  }
  play(): void {
    return pending('VMCView.play');
  }
  stop(): void {
    return pending('VMCView.stop');
  }
  recover(): void {
    return pending('VMCView.recover');
  }
}
