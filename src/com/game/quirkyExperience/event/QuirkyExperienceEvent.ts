/*
 * Gives the engine's Event a subclass of its own and adds nothing to it.
 */
import { Event } from 'engine';

export class QuirkyExperienceEvent extends Event {}
