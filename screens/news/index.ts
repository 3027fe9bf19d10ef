import type { Screens } from '../kit';
import { FunctionOpenEffPanel } from './FunctionOpenEffPanel';
import { SystemBellPanel } from './SystemBellPanel';

/** Screens that tell of something and go. */
export default {
  'sub.chat.view.SystemBellPanel': SystemBellPanel,
  'sub.functionopen.view.FunctionOpenEffPanel': FunctionOpenEffPanel,
} satisfies Screens;
