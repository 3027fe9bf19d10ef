import { MainRoleControl } from 'com/game/mainTop/control/MainRoleControl';
import type { MainInterfaceTopUI } from 'com/game/mainTop/view/MainInterfaceTopUI';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { type Handler, timer } from 'engine';
import { STEP, VIEW_WIDTH } from './viewWindow';

/** Setting: distances and times of the camera's way, "px_ms". */
const PAN_TIMES = 200607;
const SLOWEST_PAN = 100;
/** Where the character follows the camera into view, from its middle. */
const ENTRANCE = VIEW_WIDTH / 2 + 120;

/** The way to a desk out of view: the camera hurries there, and the character follows from the edge of the screen. */
export class DeskEntrance {
  /** The character's place on the strip meanwhile. */
  rolePosX = 0;
  /** 1 when it comes from the left, -1 from the right, 0 when nobody is on that way. */
  moveState = 0;
  private deskX = 0;
  private arrived: Handler | null = null;

  constructor(private readonly mainTop: MainInterfaceTopUI) {}

  /** The camera sets off. Until `arrived` runs, nothing can be tapped. */
  start(from: number, deskX: number, arrived: Handler) {
    this.rolePosX = from;
    this.deskX = deskX;
    this.moveState = from >= deskX ? -1 : 1;
    this.arrived = arrived;
    this.mainTop.setLock(true);
  }
  /** The camera is there. */
  enter() {
    this.rolePosX = this.deskX - this.moveState * ENTRANCE;
    timer.loop(STEP, this, this.walk);
  }
  destroy() {
    timer.clear(this, this.walk);
  }

  private walk() {
    this.mainTop.mainRoleHandler.playMoveAnim();
    this.rolePosX += (this.moveState * MainRoleControl.ins.mainRoleSpeed * STEP) / 1000;
    if ((this.rolePosX - this.deskX) * this.moveState > 0) this.end();
    else this.mainTop.mainSceneMoveHandler.placeRole(this.rolePosX);
  }
  private end() {
    const { arrived } = this;
    this.arrived = null;
    this.moveState = 0;
    timer.clear(this, this.walk);
    this.mainTop.mainRoleHandler.stopMoveAnim();
    this.mainTop.setLock(false);
    arrived?.run();
  }
}

/** How fast the camera goes, in pixels a second, to take the time that the settings give it. */
export function panSpeed(distance: number): number {
  const steps: number[][] = ConfigValueHelper.getArray(PAN_TIMES).map((step: string) => step.split('_').map(Number));
  const step = steps.find(([farthest]) => farthest >= distance) ?? steps.at(-1);
  return Math.max(SLOWEST_PAN, (1000 * distance) / (step?.[1] || 1));
}
