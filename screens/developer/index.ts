import type { View } from 'engine';
import { ChatGameLogPanel } from './ChatGameLogPanel';
import { GMView } from './GMView';
import { SendProtocalView } from './SendProtocalView';

/** What developers type into, and where they read. */
export const developerScreens: Record<string, new () => View> = {
  'chat.view.ChatGameLogPanel': ChatGameLogPanel,
  'gm.view.GMView': GMView,
  'gm.view.SendProtocalView': SendProtocalView,
};
