/** Empty: the event of `CommonWarorderModel` is named where it is raised. */
export class CommonWarorderEvent {}
