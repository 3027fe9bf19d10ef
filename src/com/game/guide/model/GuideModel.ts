import type { ACTIVERESOURCE } from 'ResourceSystem/csv';
import { GuideControl1 } from 'com/game/guide/control/GuideControl1';
import { GuideProtocol } from 'com/game/guide/protocol/GuideProtocol';
import { EventDispatcher, type Sprite, single, timer } from 'engine';
import { GuideCfgObj } from './GuideCfgObj';

/** One target has two numbers in the tables. */
const otherNumbers: Readonly<Record<number, number>> = { 39: 34 };

/** What the tutorial can point at, and the steps that the player has done. */
export class GuideModel extends EventDispatcher {
  static get ins() {
    return single(GuideModel);
  }

  /** By the number that the tables use; each stands under one number at a time. */
  readonly ctors = new Map<number, Sprite>();
  /** Rows of finished steps, and those of them that the server knows. */
  finishIds: number[] = [];
  serverFinishIds: number[] = [];
  /** Targets that count only while they are on the stage. */
  private readonly passing = new Set<Sprite>();

  /** Registers a target; it counts while it is on the stage, or always if kept. */
  addCtor(id: number, target: Sprite, keep = false) {
    this.removeCtor(target);
    this.removeCtorById(id);
    this.ctors.set(id, target);
    if (!keep) this.passing.add(target);
    // Screens register their parts before they join the stage.
    timer.callLater(this, this.checkTargets);
  }
  setCtor(id: number, target: Sprite, add: boolean, keep = false) {
    if (add) this.addCtor(id, target, keep);
    else this.removeCtorById(id);
  }
  removeCtorById(id: number) {
    const target = this.ctors.get(id);
    if (!target) return;
    this.ctors.delete(id);
    this.passing.delete(target);
    target.off('undisplay', this, this.removeCtor);
  }
  removeCtor(target: Sprite) {
    for (const [id, registered] of this.ctors) if (registered === target) this.removeCtorById(id);
  }
  getCtor(id: number): Sprite | undefined {
    return this.ctors.get(otherNumbers[id] ?? id);
  }

  /** Notes that a step is done. */
  reqSaveGuideIndex({ id }: ACTIVERESOURCE, toServer = true) {
    if (!this.finishIds.includes(id)) this.finishIds.push(id);
    if (!toServer || this.serverFinishIds.includes(id)) return;
    this.serverFinishIds.push(id);
    GuideProtocol.instance.reqSaveGuideIndex(id);
  }
  /** A step without a row counts as done. */
  isGuideFinish(group: number, step: number): boolean {
    const row = GuideCfgObj.instance.getGuideRes2(group, step);
    return !row || this.finishIds.includes(row.id);
  }

  private checkTargets() {
    for (const target of this.passing) {
      if (target.isOnStage) target.on('undisplay', this, this.removeCtor, [target]);
      else this.removeCtor(target);
    }
    GuideControl1.ins._delayRefreshGuides();
  }
}
