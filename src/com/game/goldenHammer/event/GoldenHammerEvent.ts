/** Empty: the event of `GoldenHammerModel` is named where it is raised. */
export class GoldenHammerEvent {}
