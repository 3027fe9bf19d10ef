import { Bean } from './Bean';

/** What travels as one frame. */
export class Message extends Bean {}
