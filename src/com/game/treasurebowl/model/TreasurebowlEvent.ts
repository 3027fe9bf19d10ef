/*
 * An event class that adds nothing to the engine's `Event`.
 */
import { Event } from 'engine';

export class TreasurebowlEvent extends Event {}
