// The panel's layout finds these by their names. They are loaded after the slot that they extend.
export * from './EquipFightArmor';
export * from './EquipGuardStarContainer';
export * from './EquipHideWeaponView';
export * from './EquipHorseView';
export * from './EquipRuneView';
export * from './EquipSlotElitView';
export * from './EquipSlotGuardView';
export * from './EquipSlotWingView';
