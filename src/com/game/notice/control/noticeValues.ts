import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { ChatModel } from 'com/game/chat/model/ChatModel';
import { UserObj } from 'com/game/model/UserObj';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { SimpleRoleinfo } from 'com/game/simplerole/model/SimpleRoleinfo';
import { ColorUtil, DARK_QUALITY } from 'com/utils/ColorUtil';
import { HtmlTextUtil } from 'com/utils/HtmlTextUtil';
import { TimeUtil } from 'com/utils/TimeUtil';
import { ToolKit } from 'com/utils/ToolKit';
import { inOwnWords } from 'com/utils/zkutil/texts';
import { I18nItemInfo, I18nNumInfo, I18nPlayerInfo, I18nServerInfo, I18nStringInfo } from 'com/zkProtocol/i18n';
import { I18nWrapInfo } from 'com/zkProtocol/model';

const PLAYER_COLOR = '#ffef64';

/** What a value puts in place of a placeholder of that name; nothing when it has no form there. */
export function valueText(value: unknown, name: string, background?: string): string | undefined {
  // Other plain words stand for themselves and never come here.
  if (typeof value === 'string') return timeText(value);
  const info = value instanceof I18nWrapInfo ? value.info : null;
  // Others wrote these texts, so they are no markup.
  if (info instanceof I18nStringInfo) return name === 'time' ? timeText(info.str) : HtmlTextUtil.escape(info.str);
  if (info instanceof I18nNumInfo) return String(info.num);
  if (info instanceof I18nPlayerInfo) return name === 'player' ? playerLink(info) : HtmlTextUtil.escape(info.name);
  if (info instanceof I18nItemInfo) return name === 'item' ? itemLink(info, background) : itemName(info);
  if (info instanceof I18nServerInfo) return SettingControl.ins.getServerNameByServerId(info.serverId);
  return undefined;
}

/** The item's name in its colour; a tap shows the item. */
export function itemLink(info: I18nItemInfo, background?: string): string {
  const item = info.item?.item;
  const quality = BagCfgObj.ins.getItemById(item?.itemModelId ?? 0)?.quality ?? 1;
  const key = String(item?.objectId);
  if (item) ChatModel.addLink(key, item);
  const ground = background && quality === DARK_QUALITY ? `;backgroundColor:${background}` : '';
  return HtmlTextUtil.styledLink(itemName(info), `color:${ColorUtil.GetFontColorByQuality(quality)}${ground}`, {
    LOOK_ITEM: key,
  });
}

/** The player's name; a tap on that of another one shows what can be done with him. */
export function playerLink({ objId, name, serverId }: I18nPlayerInfo): string {
  const key = String(objId);
  // The chat may know more of him, and its lines have the same link.
  const known = ChatModel.getLinkData(key);
  const summary = () => Object.assign(new SimpleRoleinfo(), { playerId: objId, serNum: serverId });
  const player = known instanceof SimpleRoleinfo ? known : summary();
  // He may have a new one.
  player.name = name;
  ChatModel.addLink(key, player);
  const target = name === UserObj.ins.playerInfo.nickName ? null : { LOOK_PLAYER_MENU: key };
  return HtmlTextUtil.styledLink(HtmlTextUtil.escape(name), `color:${PLAYER_COLOR}`, target);
}

/** An item that the tables lack is called by its number. */
function itemName({ item: info }: I18nItemInfo): string {
  const id = info?.item?.itemModelId ?? 0;
  const row = BagCfgObj.ins.getItemById(id);
  if (!row) console.error(`notice: there is no item ${id}`);
  return row ? inOwnWords(row.chinaname) : String(id);
}

/** The time of day for today's milliseconds, else how many days, months or years ago they were. */
function timeText(milliseconds: string): string {
  const time = Number(milliseconds);
  return TimeUtil.compareTwoTimes(time, ToolKit.getServerTimeMS()) || TimeUtil.starmpToChinese(time, 3) || '';
}
