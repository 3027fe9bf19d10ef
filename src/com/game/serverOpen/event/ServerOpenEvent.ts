/*
 * Declares an event class that adds nothing to the engine's own.
 */
import { Event } from 'engine';

export class ServerOpenEvent extends Event {}
