/** A name that the feature screens may look up; the events are those of `KFLadderModel` and `KFLadderControl`. */
export class KFLadderEvent {}
