/*
 * Turns calls from the alliance's screens into request messages, covering membership, timed tasks,
 * calls for help, treasures, the boss and the competition. A method names a message class and,
 * where the message has fields, an object with their values, and the inherited `request` takes
 * both. Nothing is returned, so a caller learns no outcome from the call itself. Two methods
 * consult `AllianceModel` first and may send nothing: `refreshTask` compares the gold with the
 * known cost, and `reqHelpAssist` needs an assist that the model already holds. `seekHelp` goes
 * out through the chat's protocol instead.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { Attachment } from 'com/game/chat/model/codes';
import { ChatProtocol } from 'com/game/chat/protocol/ChatProtocol';
import { UserObj } from 'com/game/model/UserObj';
import { ZkUtil } from 'com/utils/ZkUtil';
import {
  CM_AllianceDynamicInfo,
  CM_AllianceLastList,
  CM_AllianceMainInfo,
  CM_AlterJoinSetting,
  CM_AlterNotice,
  CM_ApplyForJoinAlliance,
  CM_Assist,
  CM_ChangePlayerPosition,
  CM_CreateAlliance,
  CM_ExitAlliance,
  CM_GetApplyList,
  CM_HandleApply,
  CM_HelpAssist,
  CM_KickOutMember,
  CM_RandomJoinAlliance,
  CM_SearchAlliance,
  CM_TransferLeader,
  CM_ViewAlliance,
} from 'com/zkProtocol/alliance';
import { CM_AllianceBossChallenge, CM_AllianceBossFightEnd } from 'com/zkProtocol/allianceboss';
import {
  CM_AllianceTaskMainInfo,
  CM_CancelTask,
  CM_ReceiveTask,
  CM_RefreshTask,
  CM_RewardTask,
} from 'com/zkProtocol/alliancetask';
import { CM_AllianceTreasureOperate, CM_GetAllianceTreasureInfo } from 'com/zkProtocol/alliancetreasure';
import { ChatParam } from 'com/zkProtocol/chat';
import {
  CM_AllianceCompetitionArrange,
  CM_AllianceCompetitionArrangePanel,
  CM_AllianceCompetitionEnroll,
  CM_AllianceCompetitionEnrollPanel,
  CM_AllianceCompetitionFightPanel,
  CM_AllianceCompetitionGroupPanel,
  CM_AllianceCompetitionInfo,
  CM_AllianceCompetitionLogPanel,
  CM_AllianceCompetitionMatchPanel,
  CM_AllianceCompetitionSchedulePanel,
} from 'com/zkProtocol/competition';
import { CM_AllianceTaskScoreReward } from 'com/zkProtocol/newalliancetask';
import { CM_AllianceGVGRank, CM_AllianceRank } from 'com/zkProtocol/rank';
import { AllianceModel } from '../model/AllianceModel';

/**
 * A marker and not a server id; `reqViewAlliance` swaps it for the player's own server before the
 * request is built.
 */
const OWN_SERVER = -1000;
/**
 * The one refresh type for which `refreshTask` compares the player's gold with the cost.
 */
const PAID_REFRESH = 1;
/**
 * The item whose name is put into the message about missing gold. It equals `PAID_REFRESH` by
 * value only; the two are unrelated and can change separately.
 */
const GOLD_ITEM = 1;
const NOT_ENOUGH = 1000066;
/**
 * The values of the `type` field that `handleApply` sends.
 */
const verdicts = { accept: 1, reject: 2 };

/** The requests of the alliance, of its boss and of the competition. */
export class AllianceProtocol extends BaseProtocol {
  /**
   * `seekHelp` posts a chat message, so it needs the chat's own protocol besides the inherited
   * `request`.
   */
  private readonly chat = new ChatProtocol();

  getAllianceMainInfo() {
    this.request(CM_AllianceMainInfo);
  }
  /**
   * The fields are matched by name, so the order of the parameters is free to differ from that in
   * the message. A caller that gives only a name and a flag creates an alliance with `directJoin`
   * set.
   */
  createAlliance(allianceName: string, flag: number, directJoin = true, notice = '', declaration = '') {
    this.request(CM_CreateAlliance, { allianceName, notice, declaration, flag, directJoin });
  }
  searchAlliance(searchKey: string) {
    this.request(CM_SearchAlliance, { searchKey });
  }
  /** Asks for alliances that can be joined. */
  reqAllianceLastList() {
    this.request(CM_AllianceLastList);
  }
  /**
   * Takes a list, so one request can apply to several alliances at once.
   */
  applyAlliance(allianceIds: long[]) {
    this.request(CM_ApplyForJoinAlliance, { allianceIds });
  }
  reqRandomJoinAlliance() {
    this.request(CM_RandomJoinAlliance);
  }
  exitAlliance() {
    this.request(CM_ExitAlliance);
  }
  /**
   * With the server left out, the player's own is read at the time of the call:
   * `reqViewAlliance(id)` sends `UserObj.ins.serverId`, while `reqViewAlliance(id, 7)` sends 7.
   */
  reqViewAlliance(allianceId: long, serverId = OWN_SERVER) {
    this.request(CM_ViewAlliance, { serverId: serverId === OWN_SERVER ? UserObj.ins.serverId : serverId, allianceId });
  }
  reqAllianceRank(begin: number, end: number) {
    this.request(CM_AllianceRank, { begin, end });
  }
  /** Asks for the log. */
  reqAllianceDynamicInfo() {
    this.request(CM_AllianceDynamicInfo);
  }

  /**
   * The three settings travel together, so a caller that changes one has to pass the current
   * values of the other two as well.
   */
  alterJoinSetting(needLevel: number, directJoin: boolean, isFightValSort: boolean) {
    this.request(CM_AlterJoinSetting, { needLevel, directJoin, isFightValSort });
  }
  getApplyList() {
    this.request(CM_GetApplyList);
  }
  /**
   * One verdict holds for the whole list; accepting some players and rejecting others takes two
   * calls.
   */
  handleApply(playerIds: long[], isAccepted: boolean) {
    this.request(CM_HandleApply, { playerIds, type: isAccepted ? verdicts.accept : verdicts.reject });
  }
  changeNotice(notice: string, type: number) {
    this.request(CM_AlterNotice, { type, notice });
  }
  transferLeader(targetId: long) {
    this.request(CM_TransferLeader, { targetId });
  }
  kickOutMember(targetId: long) {
    this.request(CM_KickOutMember, { targetId });
  }
  reqChangePlayerPosition(targetPlayerId: long, newPosition: number) {
    this.request(CM_ChangePlayerPosition, { targetPlayerId, newPosition });
  }

  getAllianceTaskMainInfo() {
    this.request(CM_AllianceTaskMainInfo);
  }
  receiveTask(taskId: number) {
    this.request(CM_ReceiveTask, { taskId });
  }
  cancelTask(taskId: number) {
    this.request(CM_CancelTask, { taskId });
  }
  rewardTask(taskId: number) {
    this.request(CM_RewardTask, { taskId });
  }
  /**
   * Only the paid type is checked here, against the cost in the last task info. With a cost of 50,
   * a player with 49 gold gets the message and no request goes out, while 50 gold is enough. Other
   * types are sent without a look at the gold.
   */
  refreshTask(type: number) {
    // Before any task info has come the cost counts as 0, so the check lets the request through
    // and the decision is left to the server.
    const cost = AllianceModel.ins.allianceTaskMainInfo?.normalRefreshCost ?? 0;
    if (type === PAID_REFRESH && UserObj.ins.playerInfo.gold < cost) {
      ZkUtil.showMsgI18(NOT_ENOUGH, [BagCfgObj.ins.getItemById(GOLD_ITEM)?.chinaname]);
    } else this.request(CM_RefreshTask, { type });
  }
  reqAllianceTaskScoreReward() {
    this.request(CM_AllianceTaskScoreReward);
  }

  /** Asks the members for help. */
  reqAllianceAssistList(type: number, param: string) {
    this.request(CM_Assist, { type, param });
  }
  /** Puts a call for help into a channel of the chat. */
  seekHelp(first: string | number, second: string | number, channel: number) {
    // Both values share one string, joined by an underscore: 12 and 5 become "12_5". Whatever
    // reads the card depends on this order and separator.
    this.chat.cm_chat(channel, '1', [ChatParam.of(Attachment.CARD, `${first}_${second}`)]);
  }
  /**
   * The caller knows only the id; the `param` that must go with it is taken from the assist held
   * in the model. An id that the model does not know is dropped silently, with no request and no
   * message.
   */
  reqHelpAssist(assistId: number) {
    const assist = AllianceModel.ins.getAllianceAssistVoByAssistId(assistId);
    if (assist) this.request(CM_HelpAssist, { assistId, param: assist.param });
  }

  reqGetAllianceTreasureInfo() {
    this.request(CM_GetAllianceTreasureInfo);
  }
  reqAllianceTreasureOperate(type: number) {
    this.request(CM_AllianceTreasureOperate, { type });
  }

  ReqCM_AllianceBossChallenge() {
    this.request(CM_AllianceBossChallenge);
  }
  ReqCM_AllianceBossFightEnd() {
    this.request(CM_AllianceBossFightEnd);
  }

  reqAllianceCompetitionInfo() {
    this.request(CM_AllianceCompetitionInfo);
  }
  reqAllianceCompetitionEnrollPanel() {
    this.request(CM_AllianceCompetitionEnrollPanel);
  }
  reqAllianceCompetitionEnroll(route: number) {
    this.request(CM_AllianceCompetitionEnroll, { route });
  }
  reqAllianceCompetitionArrangePanel() {
    this.request(CM_AllianceCompetitionArrangePanel);
  }
  /**
   * Places one player on one route, so a full arrangement takes a request for each player.
   */
  reqAllianceCompetitionArrange(arrangePlayerId: long, arrangeRoute: number) {
    this.request(CM_AllianceCompetitionArrange, { arrangePlayerId, arrangeRoute });
  }
  reqAllianceCompetitionMatchPanel() {
    this.request(CM_AllianceCompetitionMatchPanel);
  }
  reqAllianceCompetitionFightPanel() {
    this.request(CM_AllianceCompetitionFightPanel);
  }
  reqAllianceCompetitionGroupPanel() {
    this.request(CM_AllianceCompetitionGroupPanel);
  }
  reqAllianceCompetitionSchedulePanel() {
    this.request(CM_AllianceCompetitionSchedulePanel);
  }
  reqAllianceCompetitionLogPanel() {
    this.request(CM_AllianceCompetitionLogPanel);
  }
  reqAllianceGVGRank(begin: number, end: number) {
    this.request(CM_AllianceGVGRank, { begin, end });
  }
}
