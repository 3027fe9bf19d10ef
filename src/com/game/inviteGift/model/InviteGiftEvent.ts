import { Event } from 'engine';

/** A name that the feature screens may look up; the event is that of `InviteGiftModel`. */
export class InviteGiftEvent extends Event {}
