import { EventDispatcher, pending, single } from 'engine';
import { DisguiseCfgObj } from './DisguiseCfgObj';
import { DisguiseModel } from './DisguiseModel';

const USUAL_HEAD = 'skins/skins_head.png';
const USUAL_FRAME = 'skins/disguise_quality1.png';
const USUAL_FIGURE = 30001;

/** Skins, head pictures and titles. Raises "UPDATE_INFO" when the player puts on another one. */
export class DisguiseControl extends EventDispatcher {
  static get ins() {
    return single(DisguiseControl);
  }

  readonly config = new DisguiseCfgObj();
  readonly model = new DisguiseModel();

  setRed(): boolean {
    return pending('DisguiseControl.setRed') ?? false;
  }
  /** Figures of a skin: on the main screen, and elsewhere. */
  getMainSpineByDezar(skin: number, dezarId: number): number {
    return this.config.getLook(skin, dezarId)?.mainSpine ?? USUAL_FIGURE;
  }
  getSpineByDezar(skin: number, dezarId: number): number {
    return this.config.getLook(skin, dezarId)?.spine ?? USUAL_FIGURE;
  }
  /** Null for an unknown title; "" for one that `getEffById` shows. */
  getTitleById(_title: number, _dezarId?: number): string | null {
    return pending('DisguiseControl.getTitleById') ?? null;
  }
  getEffById(_title: number): string | null {
    return pending('DisguiseControl.getEffById') ?? null;
  }
  /** Null for the head that is the player's own picture. */
  getHeadById(_head: number, _dezarId?: number): string | null {
    return pending('DisguiseControl.getHeadById') ?? USUAL_HEAD;
  }
  getHeadBgById(_head: number): string {
    return pending('DisguiseControl.getHeadBgById') ?? USUAL_FRAME;
  }
}
