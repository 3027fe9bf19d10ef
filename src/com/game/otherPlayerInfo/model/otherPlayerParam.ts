import type { Handler } from 'engine';

/** What a feature wants of the screen with another player's details. */
export class otherPlayerParam {
  isNeedOtherBtn = false;
  otherBtnSkin = '';
  otherBtnClickHandler: Handler | null = null;
  canNotShowBtnDuel = false;
  canNotShowPowerBox = false;
}
