/** Empty: the events of `GrowUpGiftModel` are named where they are raised. */
export class GrowUpGiftEvent {}
