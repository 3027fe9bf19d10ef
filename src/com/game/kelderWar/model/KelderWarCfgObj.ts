import { pending, single } from 'engine';

/** The map of the city war. */
export class KelderWarCfgObj {
  static get ins() {
    return single(KelderWarCfgObj);
  }

  /** Moves a city, for developers. */
  gmChangePos(_layoutId: number, _position: number): void {
    return pending('KelderWarCfgObj.gmChangePos');
  }
  /** Writes the map to the console. */
  gmConsoleCfg(): void {
    return pending('KelderWarCfgObj.gmConsoleCfg');
  }
}
