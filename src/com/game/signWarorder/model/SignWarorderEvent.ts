/** Empty: the event of the sign-in pass is named where it is raised. */
export class SignWarorderEvent {}
