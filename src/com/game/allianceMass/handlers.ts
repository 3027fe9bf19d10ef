/*
 * Applies the server's messages about mass hunts to `AllianceMassModel`, then refreshes panels and
 * raises events through `AllianceMassControl`. The first general info leads to a request for the
 * teams, and the answer to that marks the model as initialised. Later updates concern the player's
 * own team: they replace it, or clear it when the player is out or the hunt is finished. Notices,
 * attributes and fight results are shown or passed on without being stored.
 */
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { AttrShowControl } from 'com/game/attr/AttrShowControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { ZkUtil } from 'com/utils/ZkUtil';
import type * as wire from 'com/zkProtocol/allianceassemble';
import { AllianceMassControl } from './control/AllianceMassControl';
import { AllianceMassModel } from './model/AllianceMassModel';
import { OUT_STATES, TeamState } from './model/codes';
import { AllianceMassProtocol } from './protocol/AllianceMassProtocol';

const CREATED_NOTICE = 2001343;
const ATTRIBUTES_NOTICE = 2001358;
const REJECTED_NOTICE = 2001375;
const DISMISSED_NOTICE = 2001376;

export class SM_AssembleInfoHandler extends BaseHandler<wire.SM_AssembleInfo> {
  override action() {
    const [model, control] = [AllianceMassModel.ins, AllianceMassControl.ins];
    // Set before the badge is updated, so that the badge can reflect the new flag.
    model.dayRed = this.message.readRead === 1;
    BadgeMgr.ins.updateRedByEnum(BadgeEnum.AllianceMassDay);
    model.updateAllMsg(this.message);
    model.updateRed();
    control.updateMainPanel();
    control.updateAutoPanel();
    control.event('UPDATE_ASSEMBLE_INFO');
    // The teams are loaded once, after the first info. The flag turns true only when the answer
    // arrives, so a second info that comes before it sends the request again.
    if (!AllianceMassModel.isInit) AllianceMassProtocol.ins.reqLoadAssemble();
  }
}

export class SM_LoadAssembleHandler extends BaseHandler<wire.SM_LoadAssemble> {
  override action() {
    const control = AllianceMassControl.ins;
    // Static, so it belongs to the class and not to the single instance. From here on a new info
    // no longer asks for the teams.
    AllianceMassModel.isInit = true;
    AllianceMassModel.ins.updateTeamMsg(this.message);
    control.updateMainPanel();
    control.updateTeamListPanel();
    control.event('CHAT_UPDATE');
  }
}

export class SM_UpdateAssembleHandler extends BaseHandler<wire.SM_UpdateAssemble> {
  override action() {
    const { state, assembleVO } = this.message;
    const control = AllianceMassControl.ins;
    const isOut = OUT_STATES.includes(state);
    // Leaving and finishing both clear the own team, whatever the message carries. This has to
    // precede the refreshes below, which would otherwise draw the old team.
    AllianceMassModel.ins.updateMyTeamVo(isOut || state === TeamState.FINISHED ? null : assembleVO);
    control.updateMainPanel();
    control.updateTeamListPanel();
    control.updateTeamDetailPanel();
    // At most one branch runs. A finished hunt also has no team any more, yet raises
    // 'MYTEAM_FINISH' and not 'MYTEAM_OUT'. A state without a branch raises no event, though the
    // panels have been refreshed by then.
    if (isOut) control.event('MYTEAM_OUT');
    else if (state === TeamState.JOINED) control.event('MYTEAM_IN');
    else if (state === TeamState.CHANGED) control.event('MYTEAM_CHANGE');
    else if (state === TeamState.FIGHTING) control.event('MYTEAM_FIGHT');
    else if (state === TeamState.FINISHED) control.event('MYTEAM_FINISH');
    else if (state === TeamState.CREATED) {
      // Creating a team counts as joining it, so listeners get the same event; the boss panel is
      // closed in addition and a notice shown.
      control.event('MYTEAM_IN');
      control.closeBossPanel();
      ZkUtil.showMsg(NoticeControl.ins.getNoticeConfig(CREATED_NOTICE));
    }
  }
}

export class SM_DismissAssembleHandler extends BaseHandler<wire.SM_DismissAssemble> {
  override action() {
    loseTeam(DISMISSED_NOTICE);
  }
}

export class SM_RejectAssembleHandler extends BaseHandler<wire.SM_RejectAssemble> {
  override action() {
    loseTeam(REJECTED_NOTICE);
  }
}

export class SM_NoticeAssembleHandler extends BaseHandler<wire.SM_NoticeAssemble> {
  override action() {
    // Stored first, since the event carries no number and listeners have to read it from the
    // model.
    AllianceMassModel.ins.mainTeamNum = this.message.num;
    AllianceMassControl.ins.event('MYTEAM_MAINNUM');
  }
}

export class SM_LoadAssembleAttrHandler extends BaseHandler<wire.SM_LoadAssembleAttr> {
  override action() {
    // An answer without a container gives null here in place of the attributes.
    const lines = AttrShowControl.ins.GetAttrVO(this.message.container?.finalAttribute ?? null);
    AttrShowControl.ins.OpenAttrShow(lines, '', NoticeControl.ins.getNoticeConfig(ATTRIBUTES_NOTICE));
  }
}

export class SM_FightResultHandler extends BaseHandler<wire.SM_FightResult> {
  override action() {
    // The event itself carries the result, so only those listening at this moment get it.
    AllianceMassControl.ins.event('UPDATE_FIGH_RESULT', this.message);
  }
}

export class SM_AssembleRecordHandler extends BaseHandler<wire.SM_AssembleRecord> {
  override action() {
    AllianceMassModel.ins.updateRecords(this.message);
  }
}

export class SM_AssembleCountRecordHandler extends BaseHandler<wire.SM_AssembleCountRecord> {
  override action() {
    AllianceMassModel.ins.updateCountRecords(this.message);
  }
}

/**
 * Shared by dismissal and rejection, which differ only in the notice. The list of teams is
 * requested anew, but the own team is cleared at once without waiting for the answer, so that
 * listeners to 'MYTEAM_OUT' already find none.
 */
function loseTeam(notice: number) {
  NoticeControl.ins.noticeConfig(notice);
  AllianceMassProtocol.ins.reqLoadAssemble();
  AllianceMassModel.ins.updateMyTeamVo(null);
  AllianceMassControl.ins.event('MYTEAM_OUT');
}
