/** A name that the feature screens may look up; the events are written as texts. */
export class NineExaminationEvent {}
