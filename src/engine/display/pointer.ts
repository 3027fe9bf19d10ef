import { Point } from '../core/geometry';

/** Where the pointer is, in stage units; with several fingers, the first one. */
export const pointer = new Point();
