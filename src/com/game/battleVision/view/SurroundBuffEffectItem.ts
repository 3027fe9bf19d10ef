import { Sprite } from 'engine';
import { clearEffects, playEffect } from './effects';

/** A state is also the place of its effect in a buff's list of surround effects. */
export const SurroundState = { NEW: 0, ORBITING: 1, ENDING: 3 } as const;

/** One of the effects that circle a unit. */
export class SurroundBuffEffectItem extends Sprite {
  effectIds: readonly number[] = [];
  state: number = SurroundState.NEW;

  SetEffectIds(ids: readonly number[]) {
    this.effectIds = ids;
  }

  SetState(state: number) {
    this.state = state;
    if (state !== SurroundState.ORBITING && state !== SurroundState.ENDING) return;
    clearEffects(this);
    // The ring gives the place, not the effect's row.
    playEffect(this.effectIds[state], this, { loop: state === SurroundState.ORBITING })?.pos(0, 0);
  }

  /** On top of the scale of the effect's row. */
  SetTotalScale(scale: number) {
    this.scale(scale, scale);
  }

  Destory() {
    clearEffects(this);
  }
}
