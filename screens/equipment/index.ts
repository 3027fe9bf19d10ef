import type { View } from 'engine';
import { AttrShowPanel } from './AttrShowPanel';
import { EquipAwakePanel } from './EquipAwakePanel';
import { EquipEnhancePanel } from './EquipEnhancePanel';

/** The screens around what the player wears. */
export const equipmentScreens: Record<string, new () => View> = {
  'attr.AttrShowPanel': AttrShowPanel,
  'equip.view.EquipAwakePanel': EquipAwakePanel,
  'equip.view.EquipEnhancePanel': EquipEnhancePanel,
};
