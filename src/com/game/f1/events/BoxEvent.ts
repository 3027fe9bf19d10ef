import { Event } from 'engine';

/** "box_show" and "box_hide" of a panel. */
export class BoxEvent extends Event {}
