/**
 * Holds no names; HorseModel raises its event by a plain text.
 */
export class HorseEvent {}
