/** A name that the feature screens may look up; the events are those of `AllianceMobilizationModel`. */
export class AllianceMobiEvent {}
