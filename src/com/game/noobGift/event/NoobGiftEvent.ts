/** Empty: the event of `NoobGiftModel` is named where it is raised. */
export class NoobGiftEvent {}
