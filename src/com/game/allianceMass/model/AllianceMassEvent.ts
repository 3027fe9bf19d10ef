/** A name that the feature screens may look up; the events are those of `AllianceMassControl` and its model. */
export class AllianceMassEvent {}
