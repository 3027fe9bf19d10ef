import { single } from 'engine';

/** Holds nothing: the weapons' tables have accessors of their own in `ResourceSystem/data`. */
export class HiddenWeaponCfgObj {
  static get ins() {
    return single(HiddenWeaponCfgObj);
  }

  _map?: undefined;

  constructor() {
    this.initMap();
  }

  initMap() {}
}
