import type { View } from 'engine';
import { NpcDialogPanel } from './NpcDialogPanel';
import { SettingDezarPanel } from './SettingDezarPanel';

/** The screens that open from the scene. */
export const sceneScreens: Record<string, new () => View> = {
  'setting.view.SettingDezarPanel': SettingDezarPanel,
  'thumbs.view.NpcDialogPanel': NpcDialogPanel,
};
