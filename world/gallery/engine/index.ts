import type { Groups } from '../example';
import { drawing } from './drawing';
import { players } from './players';
import { scrolling } from './scrolling';
import { texts } from './texts';
import { widgets } from './widgets';

/** What the engine layer shows by itself. */
export const engineParts: Groups = { ...drawing, ...texts, ...widgets, ...scrolling, ...players };
