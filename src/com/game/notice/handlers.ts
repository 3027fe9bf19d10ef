/*
 * Hands server messages about notices on to NoticeControl. Two of them ask for a refresh and
 * differ only in where the text comes from: one carries it, the other names a notice whose text is
 * looked up first.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { NoticeModel } from 'com/game/notice/model/NoticeModel';
import type { SM_PromptRefresh } from 'com/zkProtocol/admin';
import type { SM_PromptRefreshI18n } from 'com/zkProtocol/nickname';
import type { SM_Notify_Message } from 'com/zkProtocol/notify';
import type { Handler } from 'engine';

export class ServerNoticeHandler extends BaseHandler<SM_Notify_Message> {
  /** Where the city war leaves its collector of notices about goods. */
  static onAddGoods: Handler | null = null;

  override action() {
    NoticeControl.ins.resServerNotice(this.message);
  }
}

export class SM_PromptRefreshHandler extends BaseHandler<SM_PromptRefresh> {
  override action() {
    askForRefresh(this.message.content);
  }
}

export class SM_PromptRefreshI18nHandler extends BaseHandler<SM_PromptRefreshI18n> {
  override action() {
    askForRefresh(NoticeControl.ins.getNoticeConfig(this.message.I18nId));
  }
}

function askForRefresh(text: string) {
  // Text and flag are set before the refresh runs, so it can find them in the model.
  NoticeModel.ins.refreshText = text;
  NoticeModel.ins.needRefresh = true;
  NoticeControl.ins.clickBtnRefresh();
}
