/*
 * Holds what the server last told about the tug of war, and works out guard lookups and red dots
 * from it. The methods that take in a message store its data first, and then raise an event on the
 * control, set dots or open a screen. Formations are kept by type, then team, then slot. An edit
 * works on a copy: `BeginSimulate` fills `simulateTeamMap`, `SetGuardOn` and `SetGuardOff` change
 * it, and the stored formations stay as they are until the server sends new ones.
 */
import type { long } from 'com/common/connect/utils/long';
import { defencesIn, SeenDefences } from 'com/game/arena/model/SeenDefences';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { GuardModel, type HeldGuard } from 'com/game/guard/model/GuardModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import type { SimplePlayerShowVo } from 'com/zkProtocol/newarena';
import type {
  ItemTipMesg,
  TugOfWarArrangeVO,
  TugOfWarGuardVO,
  TugOfWarTargetVO,
  TugOfWarTeamVO,
} from 'com/zkProtocol/packet';
import type { TugOfWarRecordVO } from 'com/zkProtocol/tugofwar';
import { FormationType, SLOTS, TEAMS } from './constant/TugWarConst';
import type { TugWarControl } from './TugWarControl';
import type { TugWarChallengeTeamVO } from './vo/TugWarChallengeTeamVO';

/** By team. */
type Formation = Map<number, TugOfWarArrangeVO>;
type Place = [team: number, slot: number];

const { ATTACK, DEFENCE } = FormationType;
/**
 * All nine places in a fixed order, from team 1 slot 1 to team 3 slot 3. Searches and dots share
 * these very tuples, so they must not be changed.
 */
const PLACES = TEAMS.flatMap((team) => SLOTS.map((slot): Place => [team, slot]));

/** The state of the tug of war. Its events are raised on the control. */
export class TugWarModel {
  formationAttack: Formation | null = null;
  formationDefense: Formation | null = null;

  /** The stage, and the one before its last change. */
  levelId = 0;
  oldLevelId = 0;
  myRank = 0;
  myValue = 0;
  /** How many players are ranked. */
  rankNum = 0;
  historyWin = 0;
  records: TugOfWarRecordVO[] = [];

  targetList: TugOfWarTargetVO[] = [];
  /** Challenges left. */
  useCount = 0;
  /** Refreshes left, and when the next one comes. */
  freshCount = 0;
  nextAddFreshTime = 0;
  seasonRefreshTime = 0;

  /** The copy that is being edited: guards' object ids by team and slot. */
  simulateTeamMap = new Map<number, Map<number, long>>();
  formationType = 0;
  teamIndex = 0;
  /** The first free slot of the team that is being edited; 0 when it is full. */
  curSlotIndex = 0;

  /** The bout that is being fought. */
  curBattleIndex = 0;
  selfRoles: TugOfWarTeamVO | null = null;
  enemyRoles: TugOfWarTeamVO | null = null;

  /** The last result. */
  win = false;
  myChangeScore = 0;
  targetChangeScore = 0;
  playerShowVo: SimplePlayerShowVo | null = null;
  target: SimplePlayerShowVo | null = null;
  tipMesgs: ItemTipMesg[] = [];

  /** These two are the screens' own. */
  curEnemyVO: TugOfWarTargetVO | null = null;
  watchTeamVO: TugWarChallengeTeamVO | null = null;

  /**
   * Gets the records through a function because `ReceiveRecord` replaces the array; a reference
   * taken here would stay with the first, empty one.
   */
  private readonly defences = new SeenDefences(
    'tugWarReadedDefenseRecordNum',
    ReddotConst.ARENA_TUGWAR_DEFENSE_RECORD,
    () => defencesIn(this.records),
  );

  constructor(private readonly control: TugWarControl) {}

  ReceiveFormationInfo(type: number, formation: Formation) {
    if (type === ATTACK) {
      this.formationAttack = formation;
      this.UpdateAttackFormationDot();
    } else if (type === DEFENCE) {
      this.formationDefense = formation;
      this.UpdateDefenseFormationDot();
    }
    // Raised for an unknown type too, although nothing has been stored then.
    this.control.event('GET_FORMATION_INFO');
  }
  ReceiveRankData(stage: number, rank: number, score: long, rankNum: number) {
    this.levelId = stage;
    this.myRank = rank;
    this.myValue = score.toNumber();
    this.rankNum = rankNum;
    this.control.event('GET_RANK_INFO');
  }
  ReceiveChallengeData(
    targets: TugOfWarTargetVO[],
    useCount: number,
    freshCount: number,
    nextAddFreshTime: long,
    seasonRefreshTime: long,
    historyWin: number,
  ) {
    this.targetList = targets;
    this.useCount = useCount;
    this.seasonRefreshTime = seasonRefreshTime.toNumber();
    this.historyWin = historyWin;
    // Comes after the other fields are stored, because it raises `GET_CHALLENGE_INFO` and
    // listeners may read all of them.
    this.ReceiveFreshCount(freshCount, nextAddFreshTime);
    this.UpdateReddotDot();
  }
  ReceiveFreshCount(freshCount: number, nextAddFreshTime: long) {
    this.freshCount = freshCount;
    this.nextAddFreshTime = nextAddFreshTime.toNumber();
    this.control.event('GET_CHALLENGE_INFO');
  }
  ReceiveNewStage(stage: number, oldStage: number) {
    this.levelId = stage;
    this.oldLevelId = oldStage;
    this.control.OpenNewStagePanel();
  }
  ReceiveRecord(records: TugOfWarRecordVO[]) {
    this.records = records;
    this.control.event('GET_RECORDS');
    this.UpdateDefenseRecordReddot();
  }
  SetBattleInfo(index: number, own: TugOfWarTeamVO | null, enemy: TugOfWarTeamVO | null) {
    this.curBattleIndex = index;
    this.selfRoles = own;
    this.enemyRoles = enemy;
    this.control.event('GET_BATTLE_INFO');
  }
  OnFightResult(
    win: boolean,
    myChangeScore: number,
    targetChangeScore: number,
    own: SimplePlayerShowVo | null,
    target: SimplePlayerShowVo | null,
    tipMesgs: ItemTipMesg[],
  ) {
    this.win = win;
    this.myChangeScore = myChangeScore;
    this.targetChangeScore = targetChangeScore;
    this.playerShowVo = own;
    this.target = target;
    this.tipMesgs = tipMesgs;
    // Without `own` the former value stays until the ranking that is requested below arrives.
    if (own) this.myValue = own.value.toNumber();
    // The result is stored by now, so the end screen can show it. The fight's map and screen are
    // left before that screen opens; records and ranking are requested last, and their answers
    // come later.
    DungeonControl.ins.ExitDungeonMap();
    this.control.CloseFightPanel();
    this.control.OpenFightEndPanel();
    this.control.GetProtocol().ReqRecord();
    this.control.reqRanking();
  }

  /**
   * Null for an unknown type as well as for a formation that has not been received yet.
   */
  GetFormationMap(type: number): Formation | null {
    if (type === ATTACK) return this.formationAttack;
    return type === DEFENCE ? this.formationDefense : null;
  }
  GetTeamInfo(type: number, team: number): TugOfWarArrangeVO | null {
    return this.GetFormationMap(type)?.get(team) ?? null;
  }
  GetTeamMap(type: number, team: number): Map<number, TugOfWarGuardVO> | null {
    return this.GetTeamInfo(type, team)?.guardMap ?? null;
  }
  /** A new map of the guards' object ids, by slot. */
  GetTeamGuardIdMap(type: number, team: number): Map<number, long> {
    const guards = this.GetTeamMap(type, team);
    return new Map(
      SLOTS.flatMap((slot) => {
        const id = guards?.get(slot)?.guardOnlyId;
        // Slots without an id are left out, so the map's size is the number of guards: with slots
        // 1 and 3 filled it is 2. `GetAttackPriorityTeamIndex` relies on this.
        return id ? [[slot, id]] : [];
      }),
    );
  }
  GetTeamPower(type: number, team: number): number {
    return this.GetTeamInfo(type, team)?.battleScore.toNumber() ?? 0;
  }
  /** None also when the player has that guard no longer. */
  GetFormationGuardInfo(type: number, team: number, slot: number): HeldGuard | null {
    return GuardModel.ins.getGuard(this.GetTeamMap(type, team)?.get(slot)?.guardOnlyId);
  }
  /** The attack team with the fewest guards; of equal ones the first. */
  GetAttackPriorityTeamIndex(): number {
    // Sizes of 3, 1 and 1 have the minimum 1, found first at index 1, which gives team 2.
    const sizes = TEAMS.map((team) => this.GetTeamGuardIdMap(ATTACK, team).size);
    return TEAMS[sizes.indexOf(Math.min(...sizes))];
  }

  BeginSimulate(type: number) {
    this.formationType = type;
    const source = type === ATTACK ? ATTACK : DEFENCE;
    // Every team gets a map, an empty one if the formation is not known yet, because `SetGuardOn`
    // can add a guard only to a team that has an entry. The maps are new, so edits do not reach
    // the stored formation.
    this.simulateTeamMap = new Map(TEAMS.map((team) => [team, this.GetTeamGuardIdMap(source, team)]));
  }
  GetOnFormationGuardFromCopy(team: number, slot: number): long | null {
    return this.simulateTeamMap.get(team)?.get(slot) ?? null;
  }
  GetGuardTeamAndPosFromCopy(guardId: long): Place | null {
    // Ids are `long` objects, so they are compared by value with `equal`; two objects can hold the
    // same id.
    const place = PLACES.find(([team, slot]) => this.GetOnFormationGuardFromCopy(team, slot)?.equal(guardId));
    // A fresh tuple, so that a caller cannot change the shared one in `PLACES`.
    return place ? [...place] : null;
  }
  /** The guard leaves the place that it had. */
  SetGuardOn(team: number, slot: number, { objectId }: { objectId: long }) {
    // Must come before the guard is set, or it would stand in two places. A guard on team 1 slot 2
    // that is put on team 3 slot 1 first leaves 1, 2. Whoever held the new slot is overwritten and
    // drops out of the copy.
    const former = this.GetGuardTeamAndPosFromCopy(objectId);
    if (former) this.SetGuardOff(...former);
    this.simulateTeamMap.get(team)?.set(slot, objectId);
    this.SetSlotPriorityIndex();
  }
  SetGuardOff(team: number, slot: number) {
    this.simulateTeamMap.get(team)?.delete(slot);
    this.SetSlotPriorityIndex();
  }
  SetSlotPriorityIndex() {
    // Looks at `teamIndex`, which may differ from the team that was just changed. With slots 1 and
    // 3 taken the result is 2.
    this.curSlotIndex = SLOTS.find((slot) => !this.GetOnFormationGuardFromCopy(this.teamIndex, slot)) ?? 0;
  }

  UpdateReddotDot() {
    ReddotControl.ins.SetValue(ReddotConst.ARENA_TUGWAR_CHALLENGE, this.control.IsFunctionValid() && this.useCount > 0);
    this.UpdateDefenseRecordReddot();
    this.UpdateAttackFormationDot();
    this.UpdateDefenseFormationDot();
  }
  UpdateAttackFormationDot() {
    ReddotControl.ins.SetValue(ReddotConst.ARENA_TUGWAR_FORMATION_ATTACK, this.fillablePlaces(ATTACK).length > 0);
  }
  UpdateDefenseFormationDot() {
    // While the mode is invalid the list is empty, so the loop puts out every place's dot instead
    // of leaving old ones lit.
    const lit = this.control.IsFunctionValid() ? this.fillablePlaces(DEFENCE) : [];
    for (const place of PLACES) {
      // Each place has its own dot: the key for team 2 slot 3 ends in `|2_3`. `includes` compares
      // by identity, which works because `fillablePlaces` returns the tuples of `PLACES`
      // themselves.
      ReddotControl.ins.SetValue(
        `${ReddotConst.ARENA_TUGWAR_FORMATION_DEFENSE}|${place.join('_')}`,
        lit.includes(place),
      );
    }
  }
  UpdateDefenseRecordReddot() {
    this.defences.updateDot(this.control.IsFunctionValid());
  }
  ResetReadDefenseRecordNum() {
    this.defences.remember();
  }

  /** The empty places of a formation, as long as the player has a guard who is not in it. */
  private fillablePlaces(type: number): Place[] {
    // A place also counts as empty when its guard is no longer held by the player.
    const empty = PLACES.filter(([team, slot]) => !this.GetFormationGuardInfo(type, team, slot));
    // The subtraction gives the filled places. With 4 of 9 empty, 5 are filled: a player with 6
    // guards has one to spare and gets the 4 empty places, a player with 5 gets none.
    return GuardModel.ins.guardPropsList.length > PLACES.length - empty.length ? empty : [];
  }
}
