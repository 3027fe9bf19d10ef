import { BadgeEnum } from 'com/badge/BadgeEnum';
import { AllianceControl } from 'com/game/alliance/control/AllianceControl';
import { type Screens, say } from '../kit';
import { homeEntrances, iconOf } from './entrances';
import {
  AllianceActListPanel,
  AllianceApplyPlayerListPanel,
  AllianceFuncPanel,
  AllianceRankInfoPanel,
  AllianceSettingPanel,
} from './home';
import { AllianceApplyMainPanel, AllianceCreatePanel } from './joining';

homeEntrances.unshift({
  name: () => say('活动', 'Events'),
  icon: iconOf(30045),
  badge: BadgeEnum.AllianceActList,
  open: () => AllianceControl.ins.openActListPanel(),
});

export default {
  'sub.alliance.view.AllianceApplyMainPanel': AllianceApplyMainPanel,
  'sub.alliance.view.AllianceCreatePanel': AllianceCreatePanel,
  'sub.alliance.view.AllianceFuncPanel': AllianceFuncPanel,
  'sub.alliance.view.AllianceSettingPanel': AllianceSettingPanel,
  'sub.alliance.view.AllianceApplyPlayerListPanel': AllianceApplyPlayerListPanel,
  'sub.alliance.view.AllianceRankInfoPanel': AllianceRankInfoPanel,
  'sub.alliance.view.AllianceActListPanel': AllianceActListPanel,
} satisfies Screens;
