/** Empty: the events of the shops are named at `MallControl`. */
export class MallEvent {}
