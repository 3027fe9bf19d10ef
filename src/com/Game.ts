import { Params } from 'app';

/** The game's entry object; its static part tells the edition. */
export class Game {
  /** True in builds whose tables, classes and fields have other names; `wxGetStr` then gives the new name. */
  static isWxMark = false;
  static wxGetStr: ((name: string) => string) | null = null;
  /** The way back. */
  static wxGetValue: ((text: string) => string) | null = null;
  /** Page ports on which a developer's client takes its texts from the config bundle. */
  static AllowPorts = ['9001', '9002', '9998', '9997', '9895', '1210'];
  /** Bytes received from the game server. */
  static socktetSize = 0;

  /** The mainland editions. */
  static get isChinaPlat(): boolean {
    return Params.isChinaPlat;
  }
  static get isTwPlat(): boolean {
    return Game.gamePlat === Game.plat_tw;
  }
  static get gamePlat(): string {
    return Params.gamePlat || 'Morvik';
  }
  static get plat_tw(): string {
    return Params.plat_tw || 'taiwan';
  }
  static get plat_global(): string {
    return Params.plat_global || 'global';
  }
}
