/*
 * Holds the monsters, the sent elites and the score of the dispel event, works out what elites are
 * worth, and lights the event's button. Messages are stored first, then an event tells the
 * screens, and checkMainButtonRed gathers the state of missions, packs, elites and recharge tasks.
 * The mission and recharge models call back into that check after their updates. These models
 * import each other, so they use one another only inside methods, not while the modules load.
 */
import { long } from 'com/common/connect/utils/long';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { BagModel } from 'com/game/bag/model/BagModel';
import { EliteMonsterCfgObj } from 'com/game/elitemonster/model/EliteMonsterCfgObj';
import { EliteMonsterModel } from 'com/game/elitemonster/model/EliteMonsterModel';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { RankType } from 'com/game/rank/constant/RankType';
import { ServerOpenCfgObj } from 'com/game/serverOpen/model/ServerOpenCfgObj';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import type { EvilMonsterVO, SM_EvilMonsterDispelInfo, SM_EvilMonsterUpdate } from 'com/zkProtocol/evilmonsterdispel';
import { EventDispatcher, single } from 'engine';
import { DISPEL_FUNCTION, DispelActivity } from './codes';
import { QuirkyGiftPackageModel } from './QuirkyGiftPackageModel';
import { QuirkyMissionModel } from './QuirkyMissionModel';
import { QuirkyRechargeModel } from './QuirkyRechargeModel';

const DISPEL_ITEM = 102901;
const BASE_SCORES = 102907;
const SCORES_PER_LEVEL = 102908;

type Pair = [number, number];
type DispelEvent =
  'DoRefreshQuirkyExperienceDatas' | 'DoUpdateEvilMonsterDatas' | 'DoRefreshQuirkyScoreDatas' | 'UPDATE_TASK_SCORE';

/** The dispel event: the player sends elites against evil monsters. It also lights the event's button. */
export class QuirkyExperienceModel extends EventDispatcher<DispelEvent> {
  static get ins() {
    return single(QuirkyExperienceModel);
  }

  readonly missionType = 2;
  readonly giftPackageType = 3;
  readonly rechargeType = 4;
  readonly experienceType = 5;
  /**
   * This is read when the model is constructed, while scoreTables reads the same config value on
   * first use and in another form.
   */
  readonly quirkyQulityCoeffcientMap = ConfigValueHelper.getPairs(BASE_SCORES);

  readonly monsterInfoMap = new Map<number, EvilMonsterVO>();
  /** The elites that have been sent; null until the server has told. */
  dispatchEliteMonsterList: number[] | null = null;
  /** When the next dispel item comes. */
  nextTime = long.ZERO;
  taskScore = 0;

  /** When a screen asked for new monsters, by the engine's clock; 0 once they have come. */
  refreshEvilTime = 0;
  // The screens keep their choices here.
  curBossEliteId = 0;
  selectBossIdx = 0;
  slotMap = new Map<number, number>();
  isRankUp = false;

  private _score = 0;
  private _rankType: number | null = null;
  private scoreTables: [base: Map<number, Pair>, perLevel: Map<number, Pair>] | null = null;

  constructor() {
    super();
    // A change to the player's elites can change which ones are idle, and with that the button.
    EliteMonsterModel.ins.on('UPDATE_MONSTER', this, this.checkMainButtonRed);
  }

  get score(): number {
    return this._score;
  }
  set score(score: number) {
    // The value is stored before the event, so listeners that read score get the new one.
    this._score = score;
    this.event('DoRefreshQuirkyScoreDatas');
    this.checkMainButtonRed();
  }

  get isCrossServer(): boolean {
    // A missing row and a missing group both count as 0, which means a ranking within one server.
    return (rankingRow()?.syncMainGroup ?? 0) > 0;
  }
  /** It is fixed once the run is known. */
  get rankType(): number {
    // While the run is unknown the fallback is returned but not stored; otherwise the assignment
    // below would keep it for good.
    if (!rankingRow()) return this._rankType ?? RankType.EVIL_MONSTER_SCORE;
    return (this._rankType ??= this.isCrossServer ? RankType.EVIL_MONSTER_SCORE_SERVER : RankType.EVIL_MONSTER_SCORE);
  }
  get dispelItemId(): number {
    return Number.parseInt(ConfigValueHelper.getString(DISPEL_ITEM), 10);
  }
  /** The player's elites that can still be sent. */
  get idleElites(): number[] {
    const owned = EliteMonsterModel.ins.eliteMonsterPlayerInfo?.monsterInfoMap.keys() ?? [];
    const sent = this.dispatchEliteMonsterList;
    // Before the server has told which elites are sent, none counts as idle. With 1, 2 and 3 owned
    // and [2] sent, the result is [1, 3].
    return sent ? [...owned].filter((id) => !sent.includes(id)) : [];
  }

  initBaseInfos(info: SM_EvilMonsterDispelInfo) {
    // The monsters and the item time go in before the score, because setting the score already
    // fires an event and checks the button, which reads the list of sent elites.
    this.takeMonsters(info);
    this.nextTime = info.nextItemTime;
    this.score = info.score;
    this.event('DoRefreshQuirkyExperienceDatas');
  }
  updateEvilMonsterInfos(update: SM_EvilMonsterUpdate) {
    this.takeMonsters(update);
    this.event('DoUpdateEvilMonsterDatas');
    this.checkMainButtonRed();
  }

  /** What an elite is good for, by its quality and its level. */
  getEliteScore(eliteId: number): Pair {
    this.scoreTables ??= [pairsByQuality(BASE_SCORES), pairsByQuality(SCORES_PER_LEVEL)];
    // An elite without a row gets NaN, which matches no quality in the tables, so its score
    // becomes [0, 0].
    const quality = EliteMonsterCfgObj.ins.getRes(eliteId)?.quality ?? Number.NaN;
    // Only the step has a default: a quality with a base but no step keeps its base at every
    // level.
    const [base, step = [0, 0]] = this.scoreTables.map((table) => table.get(quality));
    const level = EliteMonsterModel.ins.getEliteMonsterVo(eliteId)?.level ?? 0;
    // Each number grows by its own step: base [5, 10] with step [1, 2] at level 3 gives [8, 16].
    // An elite the player does not have counts as level 0 and gets the bare base.
    return base ? [base[0] + step[0] * level, base[1] + step[1] * level] : [0, 0];
  }

  checkMainButtonRed() {
    // The first check that is true settles it, and the rest are not run.
    const isRed =
      this.checkMissionRedPoint() ||
      this.checkGiftPackageRedPoint() ||
      this.checkExperienceRedPoint() ||
      this.checkRechargeRedPoint();
    GameMenuModel.ins.setRed(DISPEL_FUNCTION, Number(isRed));
  }
  checkMissionRedPoint(): boolean {
    const activities = ActivityModel.ins;
    const isKnown = activities.GetInfoDicByActivityId(DispelActivity.MISSIONS) !== undefined;
    // Claimable missions light the button only while their activity is known and has not ended.
    return isKnown && !activities.hasEnded(DispelActivity.MISSIONS) && QuirkyMissionModel.ins.canClaim;
  }
  checkGiftPackageRedPoint(): boolean {
    const packs = QuirkyGiftPackageModel.ins.GetQuirkyGiftPackage().map(({ data }) => data);
    return ActivityModel.ins.getActGiftPackageRed(DispelActivity.GIFTS, packs);
  }
  checkExperienceRedPoint(): boolean {
    // Sending takes both an idle elite and a dispel item, so one without the other gives no mark.
    return this.idleElites.length > 0 && BagModel.ins.getItemNumByModelId(this.dispelItemId) > 0;
  }
  checkRechargeRedPoint(): boolean {
    return QuirkyRechargeModel.ins.canClaim;
  }

  private takeMonsters(update: SM_EvilMonsterDispelInfo | SM_EvilMonsterUpdate) {
    // Monsters are merged by key: those that the message leaves out stay as they were. The list of
    // sent elites is replaced as a whole.
    for (const [key, monster] of update.monsterInfoMap) this.monsterInfoMap.set(key, monster);
    this.dispatchEliteMonsterList = update.dispatchEliteMonsterList;
  }
}

function rankingRow() {
  return ServerOpenCfgObj.ins.GetActivityInfoById(ActivityModel.ins.getActivityResIdByActId(DispelActivity.RANKING));
}

/** From a list of "quality_a_b". */
function pairsByQuality(valueId: number): Map<number, Pair> {
  const texts: string[] = ConfigValueHelper.getArray(valueId);
  // "3_10_20" becomes [3, 10, 20], and then the entry 3 with the pair [10, 20]. If a quality comes
  // twice, the later text wins.
  const triples = texts.map((text) => text.split('_').map((part) => Number.parseInt(part, 10)));
  return new Map(triples.map(([quality, a, b]) => [quality, [a, b]]));
}
