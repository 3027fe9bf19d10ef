import type { View } from 'engine';
import { CDkeyPanel, ChangeNamePanel } from './accountPanels';
import { LoginSelectLang, SelectServerPanel } from './choicePanels';
import { SettingMainPanel } from './SettingMainPanel';
import { UserAgreementPanel } from './UserAgreementPanel';

/** The settings. */
export const settingScreens: Record<string, new () => View> = {
  'setting.view.CDkeyPanel': CDkeyPanel,
  'setting.view.ChangeNamePanel': ChangeNamePanel,
  'setting.view.LoginSelectLang': LoginSelectLang,
  'setting.view.SelectServerPanel': SelectServerPanel,
  'setting.view.SettingMainPanel': SettingMainPanel,
  'setting.view.UserAgreementPanel': UserAgreementPanel,
};
