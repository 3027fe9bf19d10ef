import { int, list, long, map, message, record, text } from 'com/common/connect/structure/declare';
import { Rune } from './item';

// Runes worn on the rune positions.

export class RuneBaseAttrData extends record({
  attributes: map(int, long), // value by attribute
}) {}

export class RuneHoldVO extends record({ posId: int, rune: () => Rune }) {}

export class CM_SellRune extends message(-8421, { objId: long }) {}
export class SM_SellRune extends message(-8424, { objId: long, num: int, type: int }) {}

export class CM_TakeOnRune extends message(-8422, { objId: long, posId: int }) {}

export class SM_TakeOnRune extends message(-8425, {
  runeHold: RuneHoldVO,
  allAttributes: map(int, long), // of all worn runes, by attribute
}) {}

export class SM_RuneInfo extends message(-8423, {
  runeHolds: list(RuneHoldVO),
  allAttributes: map(int, long), // of all worn runes, by attribute
}) {}

export class CM_LoadCastRes extends message(-8430, { start: int, end: int }) {}

export class SM_LoadCastRes extends message(-8431, {
  res: map(int, text), // by quench level: weights of the qualities, separated by "|"
}) {}
