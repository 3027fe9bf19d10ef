/*
 * Keeps the latest welfare and pop-up packets and answers the screens' questions from them. A
 * packet comes in through a setter, which stores it, refreshes badges where needed and raises an
 * event; the getters then work out their answers afresh from the stored packet and from which
 * functions are open. Until a packet arrives the fields are null, and the getters fall back to
 * false or an empty list.
 */
import type { BUTTONSORTRESOURCE } from 'ResourceSystem/csv';
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { KelderCollegeCfgObj } from 'com/game/kelderCollege/model/KelderCollegeCfgObj';
import { UserObj } from 'com/game/model/UserObj';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { MassTeamMemberVO, SM_MassWelfareInfo } from 'com/zkProtocol/masswelfare';
import type { PopUpMessageVo } from 'com/zkProtocol/player';
import type { SM_PopUpCPMessage } from 'com/zkProtocol/popup';
import { EventDispatcher, single } from 'engine';
import { GatherActivityCfgObj } from './GatherActivityCfgObj';

const WELFARE_FUNCTION = 31202;
const TEAM_FAILED = 4;
/** By the type of an entry. */
const POP_UP_BUTTONS: Record<number, number | undefined> = { 1: 90003, 2: 90002 };
const NEVER_IN_HUB = [31203, 31261, 31208];

/** The hub of social events, with the mass welfare and the pop-ups of partners. */
export class GatherActivityModel extends EventDispatcher<'UPDATE_WELFARE' | 'UPDATE_CP_ACTIVITY'> {
  static get ins() {
    return single(GatherActivityModel);
  }

  welfareInfo: SM_MassWelfareInfo | null = null;
  private popUps: SM_PopUpCPMessage | null = null;
  private collegeButtons: Set<number> | null = null;

  get curShowBtnIds(): number[] {
    const ids = GatherActivityCfgObj.ins.getKelderActivityIds();
    // The order of the table is kept; the ids in `NEVER_IN_HUB` are left out even when their
    // functions are open.
    return ids.filter((id) => !NEVER_IN_HUB.includes(id) && UIOperUtil.checkOpen(id));
  }
  isKelderAct(functionId: number): boolean {
    // Built on the first call and kept, so later calls cost one set lookup.
    this.collegeButtons ??= new Set(KelderCollegeCfgObj.ins.getBtnIds());
    return this.collegeButtons.has(functionId);
  }

  setGatherWelfareInfo(info: SM_MassWelfareInfo) {
    // Stored before the badges and the event, so that whatever they trigger reads the new packet.
    this.welfareInfo = info;
    BadgeMgr.ins.updateBadgeState(BadgeEnum.GATHER_WELFARE_OHTER_TEAM);
    BadgeMgr.ins.updateBadgeState(BadgeEnum.GATHER_WELFARE_MYTEAM);
    BadgeMgr.ins.updateBadgeState(BadgeEnum.GATHER_WELFARE_EXTRA_REWARD);
    this.event('UPDATE_WELFARE');
  }
  getFailState(): boolean {
    return this.welfareInfo?.failStatus === TEAM_FAILED;
  }
  resetFailState() {
    if (this.welfareInfo) this.welfareInfo.failStatus = 0;
  }
  setJoinRewardStatus(isTaken: boolean) {
    if (!this.welfareInfo) return;
    // Changes the stored packet in place and refreshes one badge; `UPDATE_WELFARE` is not raised,
    // so a screen must redraw itself.
    this.welfareInfo.joinRewardStatus = isTaken;
    BadgeMgr.ins.updateBadgeState(BadgeEnum.GATHER_WELFARE_EXTRA_REWARD);
  }
  /** Of either team: the player leads his own. */
  isLeader({ playerId }: MassTeamMemberVO): boolean {
    const leaders = [UserObj.ins.playerInfo.personId, this.welfareInfo?.joinTeamVO?.leader?.playerId];
    // Ids are long objects, so `equal` is needed instead of `===`. Without a joined team its
    // leader's id is undefined and matches nobody.
    return leaders.some((id) => id?.equal(playerId));
  }

  checkMyTeamRed(): boolean {
    return (this.openWelfare?.selfDrawTime ?? 0) > 0;
  }
  checkJoinTeamRed(): boolean {
    return (this.openWelfare?.joinDrawTime ?? 0) > 0;
  }
  checkExtraRewardRed(): boolean {
    const info = this.openWelfare;
    return Boolean(info?.joinTeamVO && !info.joinRewardStatus);
  }

  setGatherCPInfo(popUps: SM_PopUpCPMessage) {
    this.popUps = popUps;
    this.event('UPDATE_CP_ACTIVITY');
  }
  /** The entries whose button is open, each with the row of that button. */
  getCPList(): { vo: PopUpMessageVo; cfg: BUTTONSORTRESOURCE }[] {
    return (this.popUps?.messageVos ?? []).flatMap((vo) => {
      const functionId = POP_UP_BUTTONS[vo.type];
      // An unknown type or a closed button makes `cfg` falsy, and the empty array returned for it
      // vanishes in `flatMap`.
      const cfg = functionId && UIOperUtil.checkOpen(functionId) && ButtonSortCfgObj.ins.getButtonById(functionId);
      return cfg ? { vo, cfg } : [];
    });
  }

  private get openWelfare(): SM_MassWelfareInfo | null {
    // The red checks read the packet through here, so a closed function gives null and with it no
    // red dot.
    return UIOperUtil.checkOpen(WELFARE_FUNCTION) ? this.welfareInfo : null;
  }
}
