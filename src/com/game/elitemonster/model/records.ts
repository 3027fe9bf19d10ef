import { Event } from 'engine';

/** What the awakening adds to the guard on one place. */
export class EliteSpecialGuardAttrVo {
  isAttrAdd = false;
  isSkillAdd = false;
  guardIndex = 0;
  addValue = 0;
}

/** A name that the feature screens may look up; the events are written as texts. */
export class EliteMonsterEvent extends Event {}
