/** Empty: the events of these models are named where they are raised. */
export class GatherActivityEvent {}
