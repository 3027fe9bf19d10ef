/**
 * Empty; the event names are typed in ArtifactModel instead.
 */
export class ArtifactEvent {}
