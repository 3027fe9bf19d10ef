import type { Message } from 'com/common/connect/structure/Message';
import { long } from 'com/common/connect/utils/long';
import { ItemTipsControl } from 'com/game/bag/control/ItemTipsControl';
import { ChatModel } from 'com/game/chat/model/ChatModel';
import { TeamControl } from 'com/game/team/control/TeamControl';
import { AccessUtil } from 'com/utils/AccessUtil';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { webAddress } from 'com/utils/webAddress';
import { Browser, ClassUtils, single, stage } from 'engine';
import { gameBus } from './gameBus';

/** Second parts of links that the views around them follow themselves. */
// biome-ignore format: a table
const linksOfViews = [
  'WorldBosslinkItem', 'soulWeaponTips', 'OpenServiceArenaItemPlayer', 'FirstPayPanelExtra',
  'kingFightTeamHorn',
];

/** What the record in a link may ask for; the first one that is there decides. */
const linkActions: Record<string, (value: any, link: Record<string, any>) => void> = {
  UI_OPEN: (type, link) => openFeature(type, ...('TARGET' in link ? [link.TARGET] : [])),
  ACCESS: (id) => AccessUtil.executeAccess(Number(id)),
  Access: (id) => AccessUtil.executeAccess(Number(id)),
  ITEM_TIP: (itemId) => ItemTipsControl.ins.openItemTips(Number(itemId)),
  FUNC_UTIL: () => {},
  LOOK_ITEM: (key) => {
    const item = ChatModel.getLinkData(key);
    if (item && 'itemModelId' in item) ItemTipsControl.ins.openItemTips(item.itemModelId);
  },
  APPLY_TEAM: (teamId) => TeamControl.ins.m_protocol.applyTeam(long.fromString(String(teamId))),
};

export class GlobalData {
  static get ins() {
    return single(GlobalData);
  }

  static readonly dispatcher = gameBus;

  /** A developer's filter: requests whose class name has this text, or whose id is listed, are printed. */
  static debugMsgKey = '';
  /** Without their signs. */
  static debugMsgIds: number[] = [];

  static isDebugMsg(message: Message): boolean {
    const { debugMsgKey: key, debugMsgIds: ids } = GlobalData;
    const name = ClassUtils.nameOf(message);
    if (key && (name.includes(key) || name.includes(key.toLowerCase()))) return true;
    return ids.includes(Math.abs(message.getId()));
  }

  init() {
    stage.on('link', this, this.onLink);
  }

  /** Follows a link in rich text: a web address, "UI_OPEN:1203", or a record as JSON. */
  onLink(text: string) {
    if (text.includes('event:item') || text.includes('event:null')) return;
    if (text.includes('http')) {
      openPage(text);
      return;
    }
    const [first, second] = text.split(':');
    if (second === undefined || linksOfViews.includes(second)) return;
    if (first === 'UI_OPEN') {
      openFeature(second);
      return;
    }
    const link: Record<string, any> = ToolKit.decodeJsonStr(text);
    const action = Object.keys(linkActions).find((name) => Object.hasOwn(link, name));
    if (action) linkActions[action](link[action], link);
  }
}

/** Other players write such links too, so nothing but a web address may open. */
function openPage(text: string) {
  if (Browser.native || Browser.onMiniGame) return;
  const address = webAddress(text);
  if (address) globalThis.open(address, '_blank', 'noopener');
}

function openFeature(type: number | string, ...target: unknown[]) {
  UIOperUtil.closePanelByAll();
  UIOperUtil.openUIByType(Number(type), ...target);
}
