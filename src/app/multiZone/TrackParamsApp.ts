import { ConchSDK } from '../ConchSDK';
import { Params } from '../Params';

/** Milestones of players, for the overseas edition's phone app. */
export class TrackParamsApp {
  static trackEvent(type: string, details?: object) {
    if (Params.isHwPlat) ConchSDK.trackEvent(type, details);
  }
}
