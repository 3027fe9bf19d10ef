/** Empty: the events of `ActivityModel` are named where they are raised. */
export class ActivityEvents {}
