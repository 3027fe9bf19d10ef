import type { View } from 'engine';
import { FunctionOpenEffPanel } from './FunctionOpenEffPanel';
import { SystemBellPanel } from './SystemBellPanel';

/** Screens that tell of something and go. */
export const newsScreens: Record<string, new () => View> = {
  'chat.view.SystemBellPanel': SystemBellPanel,
  'functionopen.view.FunctionOpenEffPanel': FunctionOpenEffPanel,
};
