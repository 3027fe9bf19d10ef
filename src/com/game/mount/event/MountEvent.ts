/**
 * Has no members; MountModel raises the mount events under plain string names.
 */
export class MountEvent {}
