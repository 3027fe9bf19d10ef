import { CommonMissionEndUI } from 'com/ui/commonItems';

const State = { WON: 1, LOST: 2 };
const WON_KINDS = [1, 3];
const LOST_KINDS = [2, 4, 5];

/** The frame of the screens that tell of a win or a defeat. */
export class CommonMissionEnd extends CommonMissionEndUI {
  setState(state: number) {
    this.bgWin.visible = state === State.WON;
    this.bgFail.visible = state !== State.WON;
  }

  /** The backgrounds carry their own titles, so that no text shows. */
  setTitle(kind: number, _text = '') {
    this.imgTitle.visible = false;
    if (WON_KINDS.includes(kind)) this.setState(State.WON);
    else if (LOST_KINDS.includes(kind)) this.setState(State.LOST);
  }
}
