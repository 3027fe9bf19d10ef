import { single } from 'engine';
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';

const materials = 202711;

/** The tables of soul cores. */
export class DezarRealCfgObj {
  static get ins() {
    return single(DezarRealCfgObj);
  }

  /** Some items of the kind "HUNHE" are no cores, but what cores are made of. */
  isHunheMaterial(itemId: number): boolean {
    return ConfigCfgObj.ins.getArray(materials).includes(itemId);
  }
}
