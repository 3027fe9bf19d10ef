/** Empty: the pagoda's events are named where they are raised. */
export class GlazedPagodaEvent {}
