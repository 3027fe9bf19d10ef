import { Event } from 'engine';

export class CelebrateOpenServerActivityEvent extends Event {}
