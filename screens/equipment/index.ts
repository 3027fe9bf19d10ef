import type { Screens } from '../kit';
import { AttrShowPanel } from './AttrShowPanel';
import { EquipAwakePanel } from './EquipAwakePanel';
import { EquipEnhancePanel } from './EquipEnhancePanel';

/** The screens around what the player wears. */
export default {
  'sub.attr.AttrShowPanel': AttrShowPanel,
  'sub.equip.view.EquipAwakePanel': EquipAwakePanel,
  'sub.equip.view.EquipEnhancePanel': EquipEnhancePanel,
} satisfies Screens;
