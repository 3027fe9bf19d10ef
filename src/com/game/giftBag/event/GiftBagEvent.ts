/** Empty: the events of `GiftBagModel` are named where they are raised. */
export class GiftBagEvent {}
