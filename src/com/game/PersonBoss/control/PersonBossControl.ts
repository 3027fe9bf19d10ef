/*
 * Drives the screens of the boss fights that a player does alone, from the entry page to the
 * result. A finished fight or a sweep is only reported to the server here; the reward comes back
 * through the model, whose BOSS_RESULT_INFO event leads to the win or failure screen. Leaving the
 * win screen may leave the dungeon and set canShowAgain, which alertAfterExitMap uses up to open
 * the page again. The badge checks read the same model.
 */
import type { MAPRESOURCE } from 'ResourceSystem/csv';
import { OpenRequests } from 'com/common/connect/OpenRequests';
import type { long } from 'com/common/connect/utils/long';
import { Controller } from 'com/common/controller/Controller';
import { UIManager } from 'com/f1/ui/UIManager';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { CueParams } from 'com/game/f1/ui/vo/CueParams';
import {
  itemInfosOf,
  openFailurePanel,
  openWinPanel,
  playWinSound,
  updateWinPanel,
} from 'com/game/fightResult/results';
import { UserObj } from 'com/game/model/UserObj';
import { NoobGiftModel } from 'com/game/noobGift/model/NoobGiftModel';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { Lan } from 'com/lan/Lan';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { CM_PersonalBossSweep, type SM_PersonalBossReward } from 'com/zkProtocol/personalboss';
import { Handler, single, timer } from 'engine';
import { PersonBossModel } from '../model/PersonBossModel';
import { PersonBossProtocol } from '../protocol/PersonBossProtocol';

const PAGE = 'sub.personBoss.views.PersonBossPagePanel';
const BOSS_FUNCTION = 30029;
const FAILURE_KIND = 1300;
const WON = 0;
const WIN_DELAY_MS = 300;
/** Only a reward of this type opens the win screen. Any reward updates one that is open. */
const OPENING_TYPE = 1;
/** After a reward of this type the player stays where he is. */
const STAYING_TYPE = 0;
const SWEEP_QUESTION = { title: 1419800019, confirm: 1419800020, notice: 1004401, key: 'personboss_sweep' };

export class PersonBossControl extends Controller {
  static get ins() {
    return single(PersonBossControl);
  }

  readonly protocol = new PersonBossProtocol();
  readonly model = PersonBossModel.ins;
  /** The page is to open again once the player has left the fight. */
  canShowAgain = false;

  constructor() {
    super();
    // Listening starts when the singleton is first made. A result that arrives earlier is kept in
    // the model but opens no screen from here.
    this.model.on('BOSS_RESULT_INFO', this, this.openResultPanel2);
  }

  openEnterPanel() {
    UIManager.ins.openModuleByName(PAGE);
  }
  closeEnterPanel() {
    UIManager.ins.closeModuleByName(PAGE);
  }
  openPersonBossFightPanel(value: unknown) {
    UIManager.ins.openModuleByName('sub.personBoss.views.PersonBossFightPanel', '', [value]);
  }

  /** Sweeps a map; unless that is free, after a question. The price is known once the last sweep is answered. */
  openSweepPanel(map: MAPRESOURCE | undefined) {
    // The price is looked up by the count of sweeps made, so a second sweep begun before the
    // answer would be priced by the old count.
    if (OpenRequests.ins.has(CM_PersonalBossSweep)) return;
    const price = this.model.getSweepPrice(map);
    // The price is undefined once the count runs past the map's list: with prices 0 and 50, counts
    // 0 and 1 find a price and count 2 ends here without a message.
    if (!map || price === undefined) return;
    // Both tests are needed, as the price says nothing about the sweeps left.
    if (price === 0 && this.model.getSweepsLeft(map) > 0) return this.openSweepResultPanel(map.id);
    const question = new CueParams();
    question.titleLabel = Lan.getLan(SWEEP_QUESTION.title);
    question.confirmLabel = Lan.getLan(SWEEP_QUESTION.confirm);
    question.str = NoticeControl.ins.getNoticeConfig(SWEEP_QUESTION.notice, [price]);
    question.hasCheck = true;
    question.key = SWEEP_QUESTION.key;
    question.yesFun = Handler.create(null, () => this.openSweepResultPanel(map.id));
    FrameworkGlobal.popmanager.cue(question);
  }

  // These two only ask; the screen opens with the answer.
  openResultPanel(reportId: long) {
    this.protocol.reqPersonalBossEnd(reportId);
  }
  openSweepResultPanel(mapId: number) {
    this.protocol.reqPersonalBossSweep(mapId);
  }

  openResultPanel2(result: SM_PersonalBossReward) {
    if (result.status === WON) {
      playWinSound();
      // The sound starts at once and the screen follows 300 ms later. The closure holds this very
      // result, so one that arrives in between can't replace it.
      timer.once(WIN_DELAY_MS, null, () => this.showWin(result));
    } else {
      // The gift data is asked for before the panel opens, but nothing here waits for the answer.
      NoobGiftModel.ins.reqInfo();
      openFailurePanel(FAILURE_KIND);
    }
  }

  /**
   * When the player stays, canShowAgain keeps its value, so this call brings no reopening of the
   * page.
   */
  exitMap(isStaying: boolean) {
    if (isStaying) return;
    // A sweep is made outside the dungeon.
    if (DungeonControl.ins.curDungeon) DungeonControl.ins.ExitDungeonMap();
    this.canShowAgain = true;
  }
  alertAfterExitMap() {
    if (this.canShowAgain) this.openEnterPanel();
    // Cleared after use, so one exit opens the page at most once.
    this.canShowAgain = false;
  }
  openAfterExitMap() {}

  checkPersonInfoRed(): boolean {
    return UIOperUtil.checkOpen(BOSS_FUNCTION) && (this.model.isSweepFree() || this.isChallengeRed());
  }
  isChallengeRed(): boolean {
    const map = this.model.getNextMap();
    // This mark can show only while challengeMaxMapId is 0. With any other value the entry
    // conditions of the next map are not even looked at.
    if (this.model.challengeMaxMapId !== 0 || !map) return false;
    const words = TableWordIndex.ins;
    return words.isConfigConditionRetEnough(words.parseConfigCondition(UserObj.ins.playerInfo, map.enterConditionDefs));
  }

  private showWin({ type, rewards }: SM_PersonalBossReward) {
    const itemInfos = itemInfosOf(rewards);
    // Type 0 binds true, which makes exitMap do nothing; other types bind false and leave the map.
    const callback = Handler.create(this, this.exitMap, [type === STAYING_TYPE], false);
    // The update must stand first: it is tried for every type, and only when it reports failure
    // does type 1 open a new screen.
    if (!updateWinPanel(itemInfos, callback) && type === OPENING_TYPE) openWinPanel({ itemInfos });
  }
}
