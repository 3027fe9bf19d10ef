/** Holds no names: those of the guards' events stand in `GuardModel`. */
export class GuardEvent {}
