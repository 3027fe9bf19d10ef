import type { EXPRESSRESOURCE } from 'ResourceSystem/csv';
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { AppToolKit } from 'app';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { withoutServer } from 'com/game/info/RoleRecord';
import { UserObj } from 'com/game/model/UserObj';
import { SimpleRoleinfo } from 'com/game/simplerole/model/SimpleRoleinfo';
import { Lan } from 'com/lan/Lan';
import { DARK_QUALITY } from 'com/utils/ColorUtil';
import { HtmlTextUtil } from 'com/utils/HtmlTextUtil';
import { ToolKit } from 'com/utils/ToolKit';
import { ZkUtil } from 'com/utils/ZkUtil';
import { inOwnWords } from 'com/utils/zkutil/texts';
import type { Sender, SM_Chat } from 'com/zkProtocol/chat';
import { I18nItemInfo, I18nStringInfo } from 'com/zkProtocol/i18n';
import type { I18nWrapInfo } from 'com/zkProtocol/model';
import { Browser } from 'engine';
import { ChatFaceCfgObj } from './ChatFaceCfgObj';
import { ChatModel } from './ChatModel';
import { Attachment } from './codes';

const HARD_SPACE = '&nbsp;';
const LAST_TYPED_FACE = 28;
const FACE_SIZE = 54;
/** Of the faces within a chat line. */
const lineFace = { offset: -3, size: 25 };
const NAME_COLOR = '#e4af0e';
const NAME_SIZE = 20;
const GAME_MASTER = 1;
const CLOCK = 3;
const OWN_NAME = 10822;
const APPLY_LINK = 134100025;
const FATE_COLORS = 50410;

const hardSpaces = (...[nbsp, nbsp1, nbsp2]: number[]) => ({
  nbsp: HARD_SPACE.repeat(nbsp),
  nbsp1: HARD_SPACE.repeat(nbsp1),
  nbsp2: HARD_SPACE.repeat(nbsp2),
});

/** Turns lines of the chat into markup. What it takes as `text` is markup already; names it escapes itself. */
export class ChatUtil {
  static readonly FACE_FRAME_CONFIG = AppToolKit.FACE_FRAME_CONFIG;
  /** Faces and fonts that the chat screens use for fates. */
  static readonly FATE_FACE = [29, 30, 31, 32, 33, 34, 35, 36, 37, 38, 39, 40];
  static readonly FATE_FONT = [0, 101, 102, 103, 104, 105, 106, 107, 108];
  /** Measures of the VIP flags, for the chat screens. */
  static readonly vipFlagObj = {
    v1: { w: 45, h: 30, c: 2, y: 7, ...hardSpaces(5, 8, 11) },
    v2: { w: 45, h: 30, c: 2, y: 7, ...hardSpaces(5, 8, 11) },
    v3: { w: 69, h: 44, c: 6, y: 13, ...hardSpaces(7, 9, 15) },
    v4: { w: 104, h: 60, c: 6, y: 20, ...hardSpaces(10, 15, 22) },
  };
  static readonly vipFlagObj1 = {
    v1: { w: 45, h: 30, c: 2, y: 0 },
    v2: { w: 45, h: 30, c: 2, y: 0 },
    v3: { w: 69, h: 44, c: 6, y: 6 },
    v4: { w: 104, h: 60, c: 6, y: 13 },
  };

  /** The text holds markup or a web address, or nothing at all. */
  static isForbidden(text: string | null | undefined): boolean {
    return !text || /[<>/\\&]|http/.test(text);
  }

  /** What a line says, as markup: a player's words are escaped here. */
  static markupOf({ content, isMarkup }: SM_Chat): string {
    return isMarkup ? content : HtmlTextUtil.escape(content ?? '');
  }
  /** The same with its typed faces. */
  static parseContent(line: SM_Chat): string {
    return ChatUtil.parse(ChatUtil.markupOf(line), lineFace.offset, lineFace.size, lineFace.size, 1);
  }
  /** What a line says, as plain text: its items are named as the reader knows them. */
  static wordsOf(line: SM_Chat): string {
    const markup = ChatUtil.replaceSpace(ChatUtil.markupOf(line));
    return HtmlTextUtil.plainText(ChatUtil.parseParams(markup, line.infos, 0, false, false));
  }

  /** Spaces become hard ones, typed faces become pictures. */
  static parse(text: string, offset = 0, width = FACE_SIZE, height = FACE_SIZE, clipping = 0): string {
    return ChatUtil.parseFace(ChatUtil.replaceSpace(text), offset, width, height, clipping).msg;
  }

  static replaceSpace(text: string): string {
    let depth = 0;
    return text?.replace(/[<> ]/g, (sign) => {
      if (sign === ' ') return depth === 0 ? HARD_SPACE : sign;
      depth = Math.max(0, depth + (sign === '<' ? 1 : -1));
      return sign;
    });
  }

  /** Also tells whether there was a face. What stands in tags is none: "#05a0ff" is a colour. */
  static parseFace(text: string, offset = 0, width = FACE_SIZE, height = FACE_SIZE, clipping = 0) {
    let face = 0;
    const msg = (text ?? '').replace(/<[^<>]*>|#(\d\d)/g, (found, digits?: string) => {
      if (!digits || Number(digits) > LAST_TYPED_FACE) return found;
      face = 1;
      const clipY = ChatUtil.FACE_FRAME_CONFIG[Number(digits)];
      return clip(digits, { clipYOffset: offset, isClip: clipping, width, height, clipY });
    });
    return { msg, face };
  }

  static parseSmallFace(text: string): string {
    return AppToolKit.parseSmallFace(text);
  }

  /** Applies what a line brings besides its text. An unknown face ends that. */
  static parseParams(
    text: string,
    infos: readonly I18nWrapInfo[],
    scale = 0,
    hasFaces = true,
    hasApplications = true,
    offset = -8,
  ): string {
    let markup = text;
    for (const attachment of infos) {
      const { type } = attachment;
      if (type === Attachment.ITEM) markup = ChatUtil.parseItem(attachment, markup);
      else if (type === Attachment.TEAM_APPLICATION && hasApplications) {
        markup = ChatUtil.parseTeamApply(attachment, markup);
      } else if (type === Attachment.FACE && hasFaces) {
        const face = ChatFaceCfgObj.ins.getCfgById(attachedText(attachment));
        if (!face) break;
        markup = markup.replace(/\[[^\]]*\]/, () => tableFace(face, scale || ChatModel.MC_SCALE, offset));
      }
    }
    return markup;
  }

  /** The item's name in brackets becomes a link to it. */
  static parseItem({ info }: I18nWrapInfo, text: string): string {
    const item = info instanceof I18nItemInfo ? info.item?.item : null;
    const row = item && BagCfgObj.ins.getItemById(item.itemModelId);
    if (!item || !row) {
      console.error(`chat: there is no item ${item?.itemModelId}`);
      return text;
    }
    const name = ChatUtil.replaceSpace(HtmlTextUtil.escape(`[${row.chinaname}]`));
    if (!text.includes(name)) return text;
    const key = String(item.objectId);
    ChatModel.addLink(key, item);
    const ground = row.quality === DARK_QUALITY ? ';backgroundColor:#ffffff' : '';
    const style = `color:${ToolKit.getTipsColorByQuality(row.quality)}${ground}`;
    const ownName = ChatUtil.replaceSpace(inOwnWords(name));
    return text.replace(name, () => HtmlTextUtil.styledLink(ownName, style, { LOOK_ITEM: key }));
  }

  static parseTeamApply(attachment: I18nWrapInfo, text: string): string {
    // A later attachment would take square brackets for its own place.
    const teamId = withinLink(attachedText(attachment)).replace(/[[\]]/g, '');
    return text + HARD_SPACE.repeat(3) + Lan.getLan(APPLY_LINK, [teamId]);
  }

  static parseSender(sender: Sender | null, isCross = false, hasOrigin = true, menuState = 0, plat?: string): string {
    if (!sender) return '';
    const player = new SimpleRoleinfo();
    player.createByChatSender(sender);
    return ChatUtil.constructAlliancePlayer(player, isCross, hasOrigin, menuState, plat);
  }

  /** The name and a colon. A tap on it shows the player's menu, unless he is of another server. */
  static constructAlliancePlayer(player: SimpleRoleinfo, isCross = false, hasOrigin = true, menuState = 0, plat = '') {
    const key = String(player.playerId);
    ChatModel.addLink(key, player);
    const isOwn = UserObj.ins.checkIsMyPlayer(player.playerId);
    const words = isOwn ? Lan.getLan(OWN_NAME) : HtmlTextUtil.escape(fullName(player, isCross, hasOrigin));
    const name = HtmlTextUtil.font(words, NAME_COLOR, NAME_SIZE);
    if (isCross) return `${name}:`;
    const menu = menuState > 0 && { playerMemuState: String(menuState), plat: withinLink(plat) };
    return `<a href='${JSON.stringify({ LOOK_PLAYER_MENU: key, ...menu })}'>${name}</a>:`;
  }

  /** Plain text. */
  static constructTalkPlayer({ name }: SimpleRoleinfo): string {
    return ChatUtil.replaceServer(name ?? '');
  }
  static replaceServer(name: string): string {
    return withoutServer(name);
  }

  static parseTime(milliseconds: number): string {
    return `[${ToolKit.timeFormat2(milliseconds, CLOCK)}]`;
  }

  static getColorByFate(fate: number): string {
    const pairs = (ConfigCfgObj.ins.getString(FATE_COLORS) ?? '').replaceAll('"', '').split(',');
    return pairs.map((pair) => pair.split('_')).find(([number]) => Number(number) === fate)?.[1] ?? '#FFFFFF';
  }

  /** The phone app sets its lines further apart by itself. */
  static getLeading(leading = 10): number {
    return Browser.native ? leading - 5 : leading;
  }
}

/** The text of a face, an application or a place on the field. */
export function attachedText({ info }: I18nWrapInfo): string {
  return (info instanceof I18nStringInfo && info.str) || '';
}

function fullName(player: SimpleRoleinfo, isCross: boolean, hasOrigin: boolean): string {
  const rank = player.gmLevel === GAME_MASTER ? 'GM' : '';
  const server = isCross ? `[${player.plat ?? ''}]` : '';
  const origin = isCross && hasOrigin ? ZkUtil.formatOrgServerName(player.orgPlat) : '';
  return rank + server + ChatUtil.constructTalkPlayer(player) + origin;
}

/** A value in a link's record must end neither its own quotes nor the tag, and JSON allows no control characters. */
function withinLink(value: string | null): string {
  return HtmlTextUtil.escape((value ?? '').replace(/["'\\>\p{Cc}]/gu, ''));
}

function tableFace({ face, width, height, num, rowNum }: EXPRESSRESOURCE, percent: number, offset: number): string {
  return clip(face, {
    clipYOffset: offset,
    isClip: 1,
    width: (width * percent) / 100,
    height: (height * percent) / 100,
    clipX: rowNum,
    clipY: Math.ceil(num / rowNum),
    maxPicNum: num,
  });
}

function clip(picture: string, numbers: Record<string, number>): string {
  const attributes = Object.entries(numbers).map(([name, value]) => `${name}="${value}"`);
  return `<clip skin="art/res/face/${picture}.png" ${attributes.join(' ')} autoPlay="true"/>`;
}
