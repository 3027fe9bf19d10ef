import type { Screens } from '../kit';
import { NpcDialogPanel } from './NpcDialogPanel';
import { SettingDezarPanel } from './SettingDezarPanel';

/** The screens that open from the scene. */
export default {
  'sub.setting.view.SettingDezarPanel': SettingDezarPanel,
  'sub.thumbs.view.NpcDialogPanel': NpcDialogPanel,
} satisfies Screens;
