/*
 * Acts on the server's answers about a new name, a gift code and the push notices. A handler reads
 * its message and hands the result to the player's data, a notice or SystemSettingModel, and keeps
 * nothing itself.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { UIManager } from 'com/f1/ui/UIManager';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { SystemSettingModel } from 'com/game/systemSetting/model/SystemSettingModel';
import { Lan } from 'com/lan/Lan';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { SM_ChangeName } from 'com/zkProtocol/changename';
import type { SM_ActivCode } from 'com/zkProtocol/http';
import type { SM_PanelFirstOpen } from 'com/zkProtocol/panelfirstopen';

/**
 * Holds for gift codes only: in the answer to a new name, 1 is a reason to refuse.
 */
const accepted = 1;
/** Notices by the server's reasons to refuse a name. */
const refusals: Readonly<Record<number, number>> = {
  1: 1002407,
  2: 1002410,
  3: 1002404,
  4: 1002405,
  5: 1002406,
  6: 1002403,
};
const renamed = 1002408;

export class SM_ChangeNameHandler extends BaseHandler<SM_ChangeName> {
  override action() {
    const { code, newName } = this.message;
    // A code without an entry counts as success. Code 0 changes both names, closes the panel and
    // shows 1002408; code 4 only shows 1002405 and leaves the panel open, so the player can try
    // another name.
    const refusal = refusals[code];
    if (!refusal) {
      Object.assign(UserObj.ins.playerInfo, { playerName: newName, nickName: newName });
      UIManager.ins.closeModuleByName('sub.setting.view.ChangeNamePanel');
    }
    NoticeControl.ins.noticeConfig(refusal ?? renamed);
  }
}

/** Tells whether a gift code is good. */
export class SM_ActivCodeHandler extends BaseHandler<SM_ActivCode> {
  override action() {
    const isAccepted = this.message.code === accepted;
    ZkUtil.showMsg(isAccepted ? Lan.getLan(14268000129) : Lan.getLan(14268000130));
  }
}

export class SM_PanelFirstOpenHandler extends BaseHandler<SM_PanelFirstOpen> {
  override action() {
    SystemSettingModel.ins.initPushNoti(this.message);
  }
}
