import { LoginControl } from 'com/game/login/control/LoginControl';
import { timer } from 'engine';
import { MainRoleBaseState } from './MainRoleBaseState';
import { MainRoleHandler } from './MainRoleHandler';

/** How long the player waits for an answer at most. */
const PATIENCE = 5000;
/** A server that refuses must not be asked again at the speed of the network. */
const COOL_DOWN = 500;
/** The device has slept: what has come meanwhile is still unread. */
const SLEEP = 1000;

/** Waits for the box info that answers a request. It may be lost, or change nothing: the wait always has an end. */
export class MainRoleRequestState extends MainRoleBaseState {
  override onExit() {
    timer.clearAll(this);
  }

  /** A request that follows from the one before shares its time. */
  protected waitForAnswer(isFollowUp = false) {
    const { mainRoleHandler: handler } = this;
    if (!isFollowUp) handler.requestTime = timer.currTimer;
    timer.once(Math.max(handler.requestTime + PATIENCE - timer.currTimer, 1), this, this.giveUp);
  }
  protected stopWaiting() {
    timer.clear(this, this.giveUp);
  }

  /** Goes on without the answer, unless it still comes. */
  protected leaveSoon() {
    timer.once(COOL_DOWN, this, this.leave);
  }
  protected stay() {
    timer.clear(this, this.leave);
  }
  protected leave() {
    this.changeState(MainRoleHandler.state_idle);
  }

  /** Requests of a broken link are kept for the next one, which starts the character anew. */
  private giveUp() {
    if (timer.delta >= SLEEP) this.waitForAnswer();
    else if (LoginControl.ins.isAnswering) this.leave();
    // Heartbeats are as far apart as the longest wait: after another one the next would be on its way.
    else timer.once(COOL_DOWN, this, this.giveUp);
  }
}
