import type { EventDispatcher } from './EventDispatcher';

/** What pointer, wheel and key listeners get. Subclasses of the game only add event names. */
export class Event {
  stageX = 0;
  stageY = 0;
  touchId = 0;
  /** Wheel steps, up is positive. */
  deltaY = 0;
  keyCode = 0;
  ctrlKey = false;
  shiftKey = false;
  altKey = false;
  _stopped = false;

  constructor(
    public type = '',
    public target: any = null,
    public currentTarget: any = null as EventDispatcher | null,
  ) {}

  stopPropagation() {
    this._stopped = true;
  }
}
