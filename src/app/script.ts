import { publish } from 'engine';
import * as app from './index';
import { modules } from './modules';

/** The global `app`: what the game imports, and every class by its full name. */
export default publish({ ...app }, modules);
