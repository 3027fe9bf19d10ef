import type { Screens } from '../kit';
import { ChatGameLogPanel } from './ChatGameLogPanel';
import { GMView } from './GMView';
import { SendProtocalView } from './SendProtocalView';

/** What developers type into, and where they read. */
export default {
  'sub.chat.view.ChatGameLogPanel': ChatGameLogPanel,
  'sub.gm.view.GMView': GMView,
  'sub.gm.view.SendProtocalView': SendProtocalView,
} satisfies Screens;
