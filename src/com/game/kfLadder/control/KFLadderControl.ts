import { UIManager } from 'com/f1/ui/UIManager';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { EventDispatcher, Handler, loader, single } from 'engine';
import { KFLadderModel } from '../model/KFLadderModel';
import { KFLadderProtocol } from '../protocol/KFLadderProtocol';

const MAIN = 'sub.kfLadder.view.KFLadderMainPanel';
const POINTS = 'sub.kfLadder.view.KFLadderPointPanel';
const LOCAL_RANKING = 'sub.kfLadder.view.KFLadderRankPanel';
const WHOLE_RANKING = 'sub.kfLadder.view.KFLadderCrossRankPanel';
const LAST_RANKING = 'sub.kfLadder.view.KF3V3LastRankPanel';
const RANK_REWARDS = 'sub.kfLadder.view.KFLadderRankRewardPanel';
const SEASONS = 'sub.kfLadder.view.KFLadderSeasonStagePanel';
const RECORDS = 'sub.kfLadder.view.KFLadderRecordPanel';
const FIGHT = 'sub.kfLadder.view.KFLadderFightPanel';
const FIGHT_END = 'sub.kfLadder.view.KFLadderFightEndPanel';
const FIGHT_REPORT = 'sub.kfLadder.view.KFLadderFightReportPanel';
const ALERT = 'sub.kfLadder.view.KF3V3ActivityAlert';

const FIGHT_PICTURES = ['res/unpack/_kffightbg1.png', 'res/unpack/_kffightbg2.png'];
const SHOWS_POINTS = 85501;
const STILL_MATCHING = 1005536;

/** The screens of the ladder. */
export class KFLadderControl extends EventDispatcher<'GET_BATTLE_RECORD'> {
  static get ins() {
    return single(KFLadderControl);
  }

  private hasAlerted = false;
  /** How often the fight screen has been closed: an opening that has waited through that is void. */
  private fightClosings = 0;

  get showPoints(): boolean {
    return Number(ConfigValueHelper.getArray(SHOWS_POINTS)[0]) === 1;
  }

  openPanel() {
    UIManager.ins.upModuleDataOrOpen(MAIN);
  }
  closePanel() {
    UIManager.ins.closeModuleByName(MAIN);
  }
  openMainTabPanel(tab: number) {
    UIManager.ins.upModuleData(MAIN, 'openTab', [tab]);
  }
  updateMyLadderRank() {
    UIManager.ins.upModuleData(MAIN, 'updateMyLadderRank');
  }

  openPointPanel() {
    openUnlessMatching(POINTS);
  }
  openRankPanel() {
    openUnlessMatching(LOCAL_RANKING);
  }
  openAllRankPanel() {
    openUnlessMatching(WHOLE_RANKING);
  }
  isOpenAllRank(): boolean {
    return UIManager.ins.getModuleIsOpen(WHOLE_RANKING);
  }
  updateWholeRank() {
    UIManager.ins.upModuleData(WHOLE_RANKING, 'updateRank');
  }
  openLastRankPanel() {
    openUnlessMatching(LAST_RANKING);
  }
  updateLastRank() {
    UIManager.ins.upModuleData(LAST_RANKING, 'updateList');
  }
  openRecordPanel() {
    if (openUnlessMatching(RECORDS)) KFLadderProtocol.ins.ReqReportLog();
  }
  closeRecordPanel() {
    UIManager.ins.closeModuleByName(RECORDS);
  }
  openRewardPanel(type: number) {
    UIManager.ins.openModuleByName(RANK_REWARDS, 'setType', [type]);
  }
  openSeasonStagePanel() {
    KFLadderProtocol.ins.reqSeasonStage();
    UIManager.ins.openModuleByName(SEASONS);
  }

  /** Once in the life of the page. */
  openAlertPanel() {
    if (this.hasAlerted) return;
    this.hasAlerted = true;
    UIManager.ins.openModuleByName(ALERT);
  }
  closeAlertPanel() {
    UIManager.ins.closeModuleByName(ALERT);
  }

  /** Waits until each of its pictures has arrived or failed. */
  openFightView() {
    const closings = this.fightClosings;
    const loadFrom = (index: number) => {
      if (closings !== this.fightClosings) return;
      if (index === FIGHT_PICTURES.length) return UIManager.ins.upModuleDataOrOpen(FIGHT, 'updateInfo');
      const next = () => loadFrom(index + 1);
      loader.load(FIGHT_PICTURES[index], Handler.create(null, next));
    };
    loadFrom(0);
  }
  closeFightView() {
    this.fightClosings++;
    UIManager.ins.closeModuleByName(FIGHT);
  }
  openEndView() {
    UIManager.ins.openModuleByName(FIGHT_END);
  }
  openFightReportPanel() {
    UIManager.ins.openModuleByName(FIGHT_REPORT);
  }
  /** Asks for the next bout; after the last one the answer is the result. */
  getReport() {
    KFLadderProtocol.ins.getBattleReport();
  }

  // The feature screens may call these; nothing is to be done.
  updateFightReportResult() {}
  onOpenButtonChanged() {}
}

function openUnlessMatching(screen: string): boolean {
  const { isMatchIng } = KFLadderModel.ins;
  if (isMatchIng) NoticeControl.ins.noticeConfig(STILL_MATCHING);
  else UIManager.ins.openModuleByName(screen);
  return !isMatchIng;
}
