/** Empty: the event of `RechargeActivityModel` is named where it is raised. */
export class RechargeActivityEvent {}
