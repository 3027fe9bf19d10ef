import { EventDispatcher } from 'engine';

/** News that several features follow. Panels raise on it too, and must not load what else `GlobalData` needs. */
export const globalBus = new EventDispatcher();
