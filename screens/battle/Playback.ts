import { DungeonCfgObj } from 'ResourceSystem/data/DungeonCfgObj';
import { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { EventDispatcher, guard, timerDungoen } from 'engine';
import { Act, type Step } from './Act';
import type { Field } from './Field';

/** Real time lost to slow frames is made up for, up to this much; a page that was hidden goes on where it was. */
const MOST_CATCH_UP_MS = 100;

/** Plays the queue of actions in battle time. Raises "CHANGE" when an action begins, and when there is none to play. */
export class Playback extends EventDispatcher<'CHANGE'> {
  /** `waiting`: the fight is not over, but its next action has not come. */
  state: 'stopped' | 'playing' | 'waiting' = 'stopped';
  ring = 1;
  private steps: Step[] = [];
  private dueAt = 0;

  constructor(private readonly field: Field) {
    super();
  }

  start() {
    this.ring = 1;
    this.steps = [[() => {}, DungeonCfgObj.ins.GetBeginDelay(DungeonControl.ins.curDungeonType)]];
    this.run();
  }

  /** The queue has grown. */
  resume() {
    if (this.state === 'waiting') this.run();
  }

  stop() {
    timerDungoen.clear(this, this.advance);
    this.steps = [];
    this.enter('stopped');
  }

  private run() {
    this.enter('playing');
    this.dueAt = timerDungoen.currTimer;
    this.advance();
  }

  private advance() {
    const now = timerDungoen.currTimer;
    this.dueAt = Math.max(this.dueAt, now - MOST_CATCH_UP_MS * timerDungoen.scale);
    while (this.state === 'playing' && this.dueAt <= now) {
      const step = this.steps.shift();
      if (step) {
        const [show, time] = step;
        this.dueAt += time;
        guard(show);
      } else this.takeAction();
    }
    if (this.state === 'playing') timerDungoen.once(this.dueAt - now, this, this.advance);
  }

  private takeAction() {
    const control = BattleVisionControl.ins;
    const action = control.GetActionVO();
    if (!action) {
      this.enter('waiting');
      return;
    }
    guard(() => this.steps.push(...new Act(action, this.field).steps));
    if (action.isEnd) {
      const finishDelay = DungeonCfgObj.ins.GetFinishDelay(DungeonControl.ins.curDungeonType);
      this.steps.push([() => {}, finishDelay], [() => control.VisionRoundEnd(), 0]);
    }
    this.ring = Math.max(this.ring, action.ringIndex);
    this.event('CHANGE');
  }

  private enter(state: Playback['state']) {
    this.state = state;
    this.event('CHANGE');
  }
}
