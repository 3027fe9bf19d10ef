import { ServerNoticeCfgObj } from 'ResourceSystem/data/ServerNoticeCfgObj';
import { SystemNewsCfg } from 'ResourceSystem/data/SystemNewsCfg';
import { ChatUtil } from 'com/game/chat/model/ChatUtil';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { CueParams } from 'com/game/f1/ui/vo/CueParams';
import { LoginControl } from 'com/game/login/control/LoginControl';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeModel } from 'com/game/notice/model/NoticeModel';
import { NoticeFrameAnimTipsPanel } from 'com/game/notice/view/NoticeFrameAnimTipsPanel';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { Lan } from 'com/lan/Lan';
import { filterColor } from 'com/utils/colorMarks';
import { forms, replaceInfos, takenValues } from 'com/utils/placeholders';
import { StringUtil } from 'com/utils/StringUtil';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { ToolKit } from 'com/utils/ToolKit';
import { ZkUtil } from 'com/utils/ZkUtil';
import { inOwnWords } from 'com/utils/zkutil/texts';
import { I18nItemInfo, I18nPlayerInfo } from 'com/zkProtocol/i18n';
import { I18nWrapInfo } from 'com/zkProtocol/model';
import type { SM_Notify_Message } from 'com/zkProtocol/notify';
import { faults, Handler, single, timer } from 'engine';
import { channels } from './channels';
import { itemLink, playerLink, valueText } from './noticeValues';

type Values = readonly unknown[] | null;

const CHAT_FAILED = 1017002;
const REFRESH_TEXT = 1000067;

/** Turns notices into text on the screen. */
export class NoticeControl {
  /** Notices that never show by themselves; screens may add theirs. */
  static exNotShowList: number[] = [];

  static get ins() {
    return single(NoticeControl);
  }

  private readonly notShowList = [1002050];
  private readonly levelShowList = [1000048];
  /** System news → the ticks in which it may not come again. */
  private readonly coolDowns = new Map<number, number>();
  private animationPanel: NoticeFrameAnimTipsPanel | null = null;

  /** Shows a notice, and those that it brings along, on their channels. */
  noticeConfig(id: number, args?: Values) {
    this.showNotice(id, args, new Set());
  }

  /** The text of a notice, with its colours as markup. */
  getNoticeConfig(id: number, args?: Values): string {
    return this.fill(ServerNoticeCfgObj.ins.getCfgById(id).value, args);
  }
  /** The same, in the words of a martial soul; by default the own. */
  getNoticeConfigWithJobChange(id: number, args?: Values, soul = -1): string {
    const { value } = ServerNoticeCfgObj.ins.getCfgById(id);
    return this.fill(ZkUtil.replaceJobStr(value, soul < 0 ? PlayerModel.ins.dezarId : soul), args);
  }
  /** Shows a notice in a dialog; by default it has a confirm button only. */
  cueConfig(id: number, args?: Values, btnMode = 1) {
    const text = filterColor(ServerNoticeCfgObj.ins.getCfgById(id).value);
    const str = args ? this.replaceInfos(text, args) : text;
    const params = { titleLabel: Lan.getLan(10007), str, btnMode, txtAlign: 'left' };
    FrameworkGlobal.popmanager.cue(Object.assign(new CueParams(), params));
  }
  /** Shows a text as a floating notice. */
  addToGeneral(text: string, id = 0) {
    NoticeModel.ins.addToGeneral(text, id);
  }

  /** Colour marks as markup: "[ff0000]red[-]". */
  filterColor(text: string | null | undefined): string {
    return filterColor(text);
  }
  /** Fills placeholders such as "${str0}". The background is for item names that are too dark without. */
  replaceInfos(text: string, args?: Values, background?: string): string {
    // Features and screens give an item's name as the table has it.
    const values = Array.from(args ?? [], (value) => (typeof value === 'string' ? inOwnWords(value) : value));
    return replaceInfos(inWordsOfPlayer(text, args), values, background);
  }
  /** Fills "{0}", "{1}" and so on. */
  format(template: string, ...values: unknown[]): string {
    return StringUtil.format(template, ...values);
  }
  /** The text with its first placeholder filled by a link to an item. */
  static parseItem(argument: I18nWrapInfo, text: string, background?: string): string {
    const { info } = argument;
    return info instanceof I18nItemInfo ? fillFirst(text, itemLink(info, background)) : text;
  }
  /** The same with a link to a player. */
  static parsePlayer(argument: I18nWrapInfo, text: string): string {
    const { info } = argument;
    return info instanceof I18nPlayerInfo ? fillFirst(text, playerLink(info)) : text;
  }

  /** Plays a frame animation once over the screen. */
  playFrameAnimTips(url: string, x = 0, y = 0) {
    this.animationPanel ??= new NoticeFrameAnimTipsPanel();
    if (this.animationPanel.isOpen) this.animationPanel.setUrl(url, x, y);
    else this.animationPanel.open([url, x, y]);
  }

  /** Shows what the server has to say. News are for some levels only, and not too often. */
  resServerNotice({ infos: notice }: SM_Notify_Message) {
    if (!notice) return;
    const { i18nId, systemNews, infos } = notice;
    if (systemNews !== 0 && !this.admitsNews(systemNews)) return;
    this.noticeConfig(i18nId, infos);
    if (systemNews === 0) NoticeModel.ins.event('server_notice');
    if (i18nId === CHAT_FAILED) NoticeModel.ins.event('sendChatFail');
  }

  /** Asks the player to start the client anew. */
  clickBtnRefresh() {
    const params = {
      titleLabel: Lan.getLan(10007),
      txtAlign: 'center',
      confirmLabel: Lan.getLan(300020),
      cancelLabel: Lan.getLan(300021),
      str: NoticeModel.ins.refreshText || this.getNoticeConfig(REFRESH_TEXT),
      yesFun: Handler.create(null, () => LoginControl.ins.refresh()),
    };
    FrameworkGlobal.popmanager.cue(Object.assign(new CueParams(), params));
  }

  isLevelShow(id: number): boolean {
    return this.levelShowList.includes(id);
  }
  /** Where the server marquee stands: 1 lower, 5 higher. */
  get getCurPlaseType(): number {
    return NoticeModel.ins.isCurHasFunPanel ? 1 : 5;
  }

  /** Rows may lead back to themselves, so each is shown once. A faulty one must not stop the feature that asked. */
  private showNotice(id: number, args: Values | undefined, shown: Set<number>) {
    if (shown.has(id) || this.notShowList.includes(id) || NoticeControl.exNotShowList.includes(id)) return;
    shown.add(id);
    try {
      const row = ServerNoticeCfgObj.ins.getCfgById(id);
      if (!TableWordIndex.ins.checkConditionsEnough(UserObj.ins.playerInfo, row.filterConditions)) return;
      this.showOnChannels(id, row, args);
      const next: number[] = row.overlapId ? ToolKit.decodeJsonStr(row.overlapId) : [];
      for (const nextId of next) this.showNotice(nextId, args, shown);
    } catch (error) {
      faults.report(error);
    }
  }

  private showOnChannels(id: number, row: { channels: readonly number[]; value: string }, args?: Values) {
    let text: string | null = null;
    for (const number of row.channels) {
      const channel = channels[number];
      if (!channel) continue;
      // Prepared once: what players wrote is in it then, and must not be read as marks.
      text ??= this.prepare(row.value, args, channel.background);
      if (!text) return;
      try {
        channel.show(text, id);
      } catch (error) {
        faults.report(error);
      }
    }
  }

  private prepare(value: string, args?: Values, background?: string): string {
    const text = filterColor(ChatUtil.parse(value));
    return args ? this.replaceInfos(text, args, background) : text;
  }

  private fill(value: string, args?: Values): string {
    const text = filterColor(value);
    return text && this.replaceInfos(text, args);
  }

  private admitsNews(id: number): boolean {
    const row = SystemNewsCfg.ins.getNewsCfgById(id);
    if (!row) {
      console.error(`SYSTEMNEWSRESOURCE中不存在ID=${id}的配置`);
      return false;
    }
    const { level } = UserObj.ins.playerInfo;
    const [lowest = 0, highest = Number.POSITIVE_INFINITY] = row.levelRange;
    if (level < lowest || level > highest || this.coolDowns.has(id)) return false;
    if (this.coolDowns.size === 0) timer.loop(1000, this, this.coolDown);
    this.coolDowns.set(id, row.broadcastCD);
    return true;
  }

  private coolDown() {
    for (const [id, ticks] of this.coolDowns) {
      if (ticks > 1) this.coolDowns.set(id, ticks - 1);
      else this.coolDowns.delete(id);
    }
    if (this.coolDowns.size === 0) timer.clear(this, this.coolDown);
  }
}

/** Words that depend on a martial soul follow the first player whom the text names. */
function inWordsOfPlayer(text: string, args?: Values): string {
  if (!text.includes('{jobI18_')) return text;
  const player = takenValues(text, args).find(
    ({ name, value }) => name === 'player' && value instanceof I18nWrapInfo && value.info instanceof I18nPlayerInfo,
  );
  return player ? ZkUtil.replaceJobStr(text, (player.value as { info: I18nPlayerInfo }).info.job) : text;
}

function fillFirst(text: string, filling: string): string {
  return text.replace(/\$\{[^}]*\}/, () => filling);
}

forms.textOf = valueText;
// The feature screens' script finds it here.
Object.assign(globalThis, { NoticeControl });
