import { EventDispatcher } from 'engine';

/** Carries the news that several features need. Controllers and panels have it from their first moment on. */
export const gameBus = new EventDispatcher();
