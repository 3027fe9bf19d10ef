/**
 * Declares an empty class that has no members and extends nothing.
 */
export class FightArmorEvent {}
