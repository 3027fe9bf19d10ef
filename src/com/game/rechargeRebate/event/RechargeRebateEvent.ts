/** Empty: the event of `RechargeRebateModel` is named where it is raised. */
export class RechargeRebateEvent {}
