/**
 * An empty class: it declares no event names, state or methods.
 */
export class DisguiseEvent {}
