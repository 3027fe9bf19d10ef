import { TipControl } from 'com/game/tip/TipControl';
import { type Point, single } from 'engine';
import { SkillModel } from '../model/SkillModel';

/** Shows what a skill does. */
export class SkillControl {
  static get ins() {
    return single(SkillControl);
  }

  GetModel(): SkillModel {
    return SkillModel.ins;
  }

  /** The two values go to the tip as they are. */
  ShowSkillTip(anchor: Point, first: unknown, second: unknown) {
    TipControl.ins.ShoWTip('sub.tip.SkillTipView', anchor, [first, second]);
  }
}
