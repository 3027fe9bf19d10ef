import type { Screens } from '../kit';
import { CDkeyPanel, ChangeNamePanel } from './accountPanels';
import { LoginSelectLang, SelectServerPanel } from './choicePanels';
import { SettingMainPanel } from './SettingMainPanel';
import { UserAgreementPanel } from './UserAgreementPanel';

/** The settings. */
export default {
  'sub.setting.view.CDkeyPanel': CDkeyPanel,
  'sub.setting.view.ChangeNamePanel': ChangeNamePanel,
  'sub.setting.view.LoginSelectLang': LoginSelectLang,
  'sub.setting.view.SelectServerPanel': SelectServerPanel,
  'sub.setting.view.SettingMainPanel': SettingMainPanel,
  'sub.setting.view.UserAgreementPanel': UserAgreementPanel,
} satisfies Screens;
