import { Lan } from 'com/lan/Lan';
import type { Handler } from 'engine';

/** Settings of the system confirm box. */
export class CueParams {
  titleLabel = '';
  str = '';
  yesFun: Handler | null = null;
  noFun: Handler | null = null;
  btnMode = 2;
  confirmLabel = Lan.getLan(10000);
  cancelLabel = Lan.getLan(10092);
  txtAlign = 'center';
  isCanClose = true;
  /** Seconds until the box confirms by itself; 0 or less: never. */
  autoYesFunTime = 0;
  /** Seconds until the confirm button can be pressed. */
  grayTime = 0;
  grayTimeToCancel = 0;
  /** Closing the box is not the same as saying no. */
  _closeAndNoIsdif = false;
  /** Offers not to be asked again; the answer is kept under the key. */
  hasCheck = false;
  key: string | null = null;
  defaultStyle = 'new_sys_cue_box1';
  maskAlpha = 0.7;
}
