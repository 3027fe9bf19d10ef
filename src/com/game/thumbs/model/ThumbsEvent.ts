/** A name that the feature screens may look up; the event is that of `ThumbsControl`. */
export class ThumbsEvent {}
