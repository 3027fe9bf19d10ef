/** Empty: the event of `ThirtyDaySignModel` is named where it is raised. */
export class ThirtyDaySignEvent {}
