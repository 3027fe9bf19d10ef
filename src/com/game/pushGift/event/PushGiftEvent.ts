/** Empty: the events of `PushGiftModel` are named where they are raised. */
export class PushGiftEvent {}
