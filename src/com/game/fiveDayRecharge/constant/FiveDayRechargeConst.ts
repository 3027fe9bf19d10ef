/** Empty: the feature's numbers stand where they are used. */
export class FiveDayRechargeConst {}

/** Empty: the events of `FiveDayRechargeControl` are named where they are raised. */
export class FiveDayRechargeEvent {}
