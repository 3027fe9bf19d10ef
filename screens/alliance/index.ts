import { BadgeEnum } from 'com/badge/BadgeEnum';
import { UIManager } from 'com/f1/ui/UIManager';
import { AllianceControl } from 'com/game/alliance/control/AllianceControl';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { board, type Screens, say } from '../kit';
import { shop } from '../mall/shop';
import { homeEntrances, iconOf } from './entrances';
import {
  AllianceActListPanel,
  AllianceApplyPlayerListPanel,
  AllianceFuncPanel,
  AllianceRankInfoPanel,
  AllianceSettingPanel,
} from './home';
import { AllianceApplyMainPanel, AllianceCreatePanel } from './joining';
import { AllianceAssistPanel, AllianceTaskNewPanel, AllianceTaskPanel, JewelleryTowerPanel } from './tasks';

const SHOP_TAB = 4;
const ALLIANCE_COIN = 10;
const screen = (name: string) => () => UIManager.ins.openModuleByName(`sub.alliance.view.${name}`);

// biome-ignore format: a table
homeEntrances.unshift(
  { name: () => say('活动', 'Events'), icon: iconOf(30045), badge: BadgeEnum.AllianceActList, open: () => AllianceControl.ins.openActListPanel() },
  { name: () => say('任务', 'Tasks'), icon: iconOf(30034), badge: BadgeEnum.AllianceTask, open: screen('AllianceTaskNewPanel') },
  { name: () => say('互助', 'Help'), icon: iconOf(31210), badge: BadgeEnum.AllianceHelp, open: screen('AllianceAssistPanel') },
  { name: () => say('委托', 'Errands'), icon: iconOf(30088), open: () => AllianceControl.ins.openAllianceTaskPanel() },
  { name: () => say('珍宝', 'Treasure'), icon: iconOf(30103), badge: BadgeEnum.AllianceTreasure, open: screen('JewelleryTowerPanel') },
  { name: () => say('商店', 'Shop'), icon: iconOf(1016), badge: BadgeEnum.AllianceShop, open: screen('AllianceShopPanel') },
);

const AllianceShopPanel = board((visit) => ({
  title: say('联盟商店', 'Alliance Shop'),
  currencies: [ALLIANCE_COIN],
  ...shop(visit, MallCfgObj.ins.getAllData(SHOP_TAB)),
}));

export default {
  'sub.alliance.view.AllianceApplyMainPanel': AllianceApplyMainPanel,
  'sub.alliance.view.AllianceCreatePanel': AllianceCreatePanel,
  'sub.alliance.view.AllianceFuncPanel': AllianceFuncPanel,
  'sub.alliance.view.AllianceSettingPanel': AllianceSettingPanel,
  'sub.alliance.view.AllianceApplyPlayerListPanel': AllianceApplyPlayerListPanel,
  'sub.alliance.view.AllianceRankInfoPanel': AllianceRankInfoPanel,
  'sub.alliance.view.AllianceActListPanel': AllianceActListPanel,
  'sub.alliance.view.AllianceTaskNewPanel': AllianceTaskNewPanel,
  'sub.alliance.view.AllianceAssistPanel': AllianceAssistPanel,
  'sub.alliance.view.AllianceTaskPanel': AllianceTaskPanel,
  'sub.alliance.view.JewelleryTowerPanel': JewelleryTowerPanel,
  'sub.alliance.view.AllianceShopPanel': AllianceShopPanel,
} satisfies Screens;
