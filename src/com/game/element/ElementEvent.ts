import { Event } from 'engine';

export class ElementEvent extends Event {}
