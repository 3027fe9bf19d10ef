import { AccessCfgObj } from 'ResourceSystem/data/AccessCfgObj';
import { ServerNoticeCfgObj } from 'ResourceSystem/data/ServerNoticeCfgObj';
import type { BaseBox } from 'com/f1/ui/BaseBox';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { MailControl } from 'com/game/mail/control/MailControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { AccessUtil } from 'com/utils/AccessUtil';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { single } from 'engine';

const NOT_RECOMMENDED = 5008022;
/** Never offered in a window of their own. */
const HIDDEN_WAYS = [15, 16];

/** A way to get an item. */
export interface AccessWay {
  /** Row of ACCESSRESOURCE. */
  key: number;
  /** Above 0 it carries a mark. */
  value: number;
  /** False keeps the player from it. */
  recommend?: boolean;
}

/** The window of ways to get an item, and what happens when the player takes one. */
export class GetPopWinControl {
  static get ins() {
    return single(GetPopWinControl);
  }

  getPopWin: BaseBox | null = null;

  /** Takes the way of that index. */
  static clickHandler(ways: readonly AccessWay[], index: number, _itemId?: number) {
    FrameworkGlobal.popmanager.clearOpenLastHandler();
    const way = ways[index];
    if (!way) return;
    if (way.recommend === false) {
      NoticeControl.ins.addToGeneral(ServerNoticeCfgObj.ins.getCfgById(NOT_RECOMMENDED)?.value ?? '');
      return;
    }
    UIOperUtil.closePanelByAll();
    MailControl.ins.closeWin();
    AccessUtil.executeAccess(way.key);
  }

  /** Offers the ways whose functions are open. */
  openGetAbleWin(ways: readonly AccessWay[], title = '') {
    const isAble = ({ key }: AccessWay) => {
      const row = AccessCfgObj.ins.GetCfg(key);
      return row !== undefined && !HIDDEN_WAYS.includes(Number(key)) && UIOperUtil.checkOpen(row.buttonId, false);
    };
    this.openGetWin(ways.filter(isAble), title);
  }

  /** Shows nothing: item tips show the ways in a box of their own. */
  openGetWin(_ways: readonly AccessWay[], _title: string) {}

  closeGetWin() {
    if (this.getPopWin?.$isWanted) this.getPopWin.close();
  }
}
