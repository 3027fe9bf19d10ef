/*
 * Shows a summon as a ring of effects at its host unit. OnSetData moves this view's two effect
 * boxes into the host's, the first buff with surround effects makes the ring, and later ones only
 * update its layers. An attack passes through the ring and back: PlayAttack, the ring's finish
 * event, the attack effect, then PlayAttackResume.
 */
import { BuffCfgObj } from 'ResourceSystem/data/BuffCfgObj';
import { Handler, Pool } from 'engine';
import { BattleVisionEvent } from '../constant/BattleVisionEvent';
import { BattleMapControl } from '../control/BattleMapControl';
import type { RoundFightBuffVisionExistVO } from '../vo/actionParts';
import type { BattleUnitVO } from '../vo/BattleUnitVO';
import { BattleUnitBaseView } from './BattleUnitBaseView';
import { playEffect } from './effects';
import { SurroundBuffEffectView } from './SurroundBuffEffectView';

const POOL = 'BattleBindEffectUnitView';

/** A summon. It has no figure: its effects show at the unit that it is bound to, whose view has to be there first. */
export class BattleBindEffectUnitView extends BattleUnitBaseView {
  view: SurroundBuffEffectView | null = null;
  /** The effects for a ring that grows and for one that attacks. */
  effBorn = 0;
  effAttack = 0;

  static CreateUnitView(): BattleBindEffectUnitView {
    return Pool.getItemByClass(POOL, BattleBindEffectUnitView);
  }

  override PlayFarNormalAttack(onDone: Handler | null = null) {
    // PlayAnime is empty for this view, so `onDone` waits in the base class until
    // AttackBehaviorFinish is called from outside.
    this.view?.PlayAttack();
    super.PlayFarNormalAttack(onDone);
  }

  /** Mirrored for the enemy. False when the effect has no row. */
  PlayEffect(id: number, onDone: Handler | null = null): boolean {
    return playEffect(id, this.boxEffFront, { side: this.vo?.isSelf ? 1 : -1, done: onDone }) !== null;
  }

  override Destroy() {
    super.Destroy();
    Pool.recover(POOL, this);
  }

  override Clear() {
    // The listener goes first, so that a ring being destroyed can no longer start the attack
    // effect.
    this.view?.off(BattleVisionEvent.SURROUND_EFFECT_ATTACK_FINISH, this, this.$onRingClosed).Destroy();
    this.view = null;
    // The boxes hang in the host's view, so taking this view off the map would leave them behind
    // there.
    this.boxEffFront.removeSelf();
    this.boxEffBack.removeSelf();
    super.Clear();
  }

  protected override OnSetData({ camp, bindStationId }: BattleUnitVO) {
    const host = BattleMapControl.ins.GetBattleUnitFromMap(camp, bindStationId);
    host?.GetBoxEffFront().addChild(this.boxEffFront);
    host?.GetBoxEffBack().addChild(this.boxEffBack);
  }

  protected override UpdateSurroundBuff({ buffId, buffLayer }: RoundFightBuffVisionExistVO) {
    const row = BuffCfgObj.ins.getBuffCfg(buffId);
    if (!row) return;
    this.view ??= this.$makeRing(row.surroundEffectId);
    // Only growth plays the birth effect: from layer 1 to 3 it plays once, from 3 to 2 not at all.
    // The test needs the layer shown so far, hence its place before UpdateLayer.
    if (buffLayer > this.view.curLayer) this.PlayEffect(this.effBorn);
    this.view.UpdateLayer(buffLayer);
  }

  private $makeRing(effectIds: readonly number[]): SurroundBuffEffectView {
    const ring = new SurroundBuffEffectView();
    ring.BindParentBox(this.boxEffFront, this.boxEffBack);
    ring.SetEffectIds(effectIds);
    // The first id is the birth effect and the third the attack effect: [11, 12, 13] gives 11 and
    // 13.
    [this.effBorn, , this.effAttack] = effectIds;
    return ring.on(BattleVisionEvent.SURROUND_EFFECT_ATTACK_FINISH, this, this.$onRingClosed);
  }

  private $onRingClosed() {
    // If no effect starts, no end will come to open the ring again, so it opens at once.
    if (!this.PlayEffect(this.effAttack, Handler.create(this, this.$openRing))) this.$openRing();
  }

  private $openRing() {
    this.view?.PlayAttackResume();
  }
}
