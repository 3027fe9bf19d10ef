import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';

export const TUG_FUNCTION = 31025;
export const FormationType = { ATTACK: 1, DEFENCE: 2 } as const;
export const TEAMS = [1, 2, 3] as const;
export const SLOTS = [1, 2, 3] as const;

export class TugWarConst {
  static get TICKET_ITEM_ID(): number {
    return ConfigValueHelper.getInteger(202807);
  }
  /** The coin of the mode's shop. */
  static get MALL_COST_ITEM_ID(): number {
    return ConfigValueHelper.getInteger(202818);
  }
}

/** A name that the feature screens may look up; the events are those of `TugWarControl`. */
export class TugWarEvent {}
