import { pending, single } from 'engine';

export class ActivityControl {
  static get ins() {
    return single(ActivityControl);
  }

  sendOpenActivity(_activityId: number): void {
    return pending('ActivityControl.sendOpenActivity');
  }
}
