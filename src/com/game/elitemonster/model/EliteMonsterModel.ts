import { sortRows } from 'ResourceSystem/data/rows';
import { BagModel } from 'com/game/bag/model/BagModel';
import { UserObj } from 'com/game/model/UserObj';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { EliteMonsterSquadVO, type EliteMonsterVO, type SM_EliteMonsterPlayerInfo } from 'com/zkProtocol/elitemonster';
import type { EliteSpecialVO, SM_EliteSpecialEffectInfo } from 'com/zkProtocol/elitespecial';
import { EventDispatcher, single } from 'engine';
import { EliteMonsterController } from '../control/EliteMonsterController';
import type { EliteAttr } from './attrsAtLevel';
import { fillAwakeningText } from './awakeningText';
import { EliteMonsterCfgObj } from './EliteMonsterCfgObj';

const SLOT_LEVELS = 102601;
const SQUAD_COUNT = 102602;
/** From this quality on an elite counts for the awakening. */
const SPECIAL_QUALITY = 9;
/** The list goes by these first, and then by quality. */
const Weight = { CAN_ACTIVATE: 400_000, CAN_LEVEL: 300_000, OWNED: 200_000, MISSING: 100_000 };

/** An elite that the player owns, or the id of one that he does not. */
export type EliteEntry = EliteMonsterVO | number;
type EliteEvent = 'UPDATE_MONSTER' | 'UPDATE_SHOW_EFF' | 'SUCCESS_AWAKE_SPECIAL' | 'UPDATE_SPECIAL_ELITE';

/** The player's elite monsters, their squads, suits and awakening. */
export class EliteMonsterModel extends EventDispatcher<EliteEvent> {
  static get ins() {
    return single(EliteMonsterModel);
  }

  static getEliteW(entry: EliteEntry): number {
    const id = idOf(entry);
    const canStep = EliteMonsterModel.ins.canLevelUp(id);
    const quality = EliteMonsterCfgObj.ins.getRes(id)?.quality ?? 0;
    if (typeof entry === 'number') return quality + (canStep ? Weight.CAN_ACTIVATE : Weight.MISSING);
    return quality + (canStep ? Weight.CAN_LEVEL : Weight.OWNED);
  }

  /** The last whole state, patched by the answers since. */
  eliteMonsterPlayerInfo: SM_EliteMonsterPlayerInfo | null = null;
  specialVo: EliteSpecialVO | null = null;
  /** The summed level of the elites that count for the awakening. */
  specialEliteLevel = 0;

  // Kept for the screens.
  canClickBool = true;
  currEditSelIds: number[] = [];
  /** A draw has brought its result. */
  isLotteryReward = false;
  jumpAnimate = false;

  private slotLevels?: number[];

  setEliteMonsterPlayerInfo(info: SM_EliteMonsterPlayerInfo) {
    this.eliteMonsterPlayerInfo = info;
    this.refresh();
    this.event('UPDATE_MONSTER');
  }

  updateMonsterVo(vo: EliteMonsterVO) {
    if (!this.eliteMonsterPlayerInfo) return;
    this.eliteMonsterPlayerInfo.monsterInfoMap.set(vo.id, vo);
    this.refresh();
    this.event('UPDATE_SHOW_EFF');
    this.event('UPDATE_MONSTER');
  }

  updateMonsterTakeIn(squadId: number, slots: Map<number, number>) {
    if (!this.eliteMonsterPlayerInfo) return;
    const squads = this.eliteMonsterPlayerInfo.squadMap;
    const squad = squads.get(squadId) ?? new EliteMonsterSquadVO();
    squad.squadMap = slots;
    squads.set(squadId, squad);
    this.markTakenSlots();
    EliteMonsterController.ins.checkStationRed();
    this.event('UPDATE_MONSTER');
  }

  updateSquadId(squadId: number) {
    if (!this.eliteMonsterPlayerInfo) return;
    this.eliteMonsterPlayerInfo.squadId = squadId;
    this.event('UPDATE_MONSTER');
  }

  updateSuitMap(suiteMap: Map<number, number>) {
    if (!this.eliteMonsterPlayerInfo) return;
    this.eliteMonsterPlayerInfo.suiteMap = suiteMap;
    this.event('UPDATE_MONSTER');
    EliteMonsterController.ins.checkSuitRed();
  }

  updateSpecialMsg({ vo }: SM_EliteSpecialEffectInfo) {
    if (this.specialVo && vo && vo.id > this.specialVo.id) this.event('SUCCESS_AWAKE_SPECIAL');
    this.specialVo = vo;
    this.event('UPDATE_SPECIAL_ELITE');
    EliteMonsterController.ins.checkSpecialRed();
  }

  getEliteMonsterVo(eliteId: number): EliteMonsterVO | null {
    return this.eliteMonsterPlayerInfo?.monsterInfoMap.get(eliteId) ?? null;
  }
  getEliteMonsterCount(): number {
    return this.eliteMonsterPlayerInfo?.monsterInfoMap.size ?? 0;
  }
  /** All elites of the table, those first that the player can do something with. */
  getEliteMonsterList(): EliteEntry[] {
    const entries = EliteMonsterCfgObj.ins.eliteMonsterIds.map((id) => this.getEliteMonsterVo(id) ?? id);
    return sortRows(entries, (entry) => -EliteMonsterModel.getEliteW(entry), idOf);
  }
  /** The item that an elite is put together from. */
  getPieceItemId(eliteId: number): number {
    return EliteMonsterCfgObj.ins.getConsume(eliteId, 1)?.modelId ?? 0;
  }
  readAttrs(eliteId: number, level: number): EliteAttr[] {
    return EliteMonsterCfgObj.ins.getAttr(eliteId, level);
  }
  /** Whether the player has the pieces to activate an elite, or to raise it to a level that it may have. */
  canLevelUp(eliteId: number): boolean {
    const table = EliteMonsterCfgObj.ins;
    const level = this.getEliteMonsterVo(eliteId)?.level ?? 0;
    const cost = level < (table.getRes(eliteId)?.levelMax ?? 0) && table.getConsume(eliteId, level);
    return cost ? BagModel.ins.GetSoulSpiritBag().GetItemNumById(cost.modelId) >= cost.num : false;
  }

  /** The player level that unlocks each slot of a squad. */
  getEliteSlotConds(): number[] {
    this.slotLevels ??= ConfigValueHelper.getArray(SLOT_LEVELS) as number[];
    return this.slotLevels;
  }
  getValidSquadSlotNum(): number {
    const levels = this.getEliteSlotConds();
    const firstLocked = levels.findIndex((level) => level > UserObj.ins.playerInfo.level);
    return firstLocked < 0 ? levels.length : firstLocked;
  }
  getSquadCount(): number {
    return ConfigValueHelper.getInteger(SQUAD_COUNT);
  }
  /** Slot → elite, of the active squad unless another is named. */
  getSlots(squadId = this.eliteMonsterPlayerInfo?.squadId ?? 0): ReadonlyMap<number, number> {
    return this.eliteMonsterPlayerInfo?.squadMap.get(squadId)?.squadMap ?? new Map();
  }
  /** The first squad that holds an elite; 0 for none. */
  getSquadId(eliteId: number): number {
    const squadIds = sortRows([...(this.eliteMonsterPlayerInfo?.squadMap.keys() ?? [])], Number);
    return squadIds.find((squadId) => this.isSquad(eliteId, squadId)) ?? 0;
  }
  isSquad(eliteId: number, squadId: number): boolean {
    return [...this.getSlots(squadId).values()].includes(eliteId);
  }

  getSuitLevel(groupId: number): number {
    return this.eliteMonsterPlayerInfo?.suiteMap.get(groupId) ?? 0;
  }
  /** How many of the elites that a suit's level asks for have come far enough. */
  getEliteSuitLevelStatus(groupId: number, level: number): { validCount: number; length: number } {
    const wanted = EliteMonsterCfgObj.ins.getSuitRes(groupId, level)?.eliteList ?? [];
    const met = wanted.filter((requirement) => {
      const [eliteId, least] = requirement.split('_').map(Number);
      const elite = this.getEliteMonsterVo(eliteId);
      return elite && elite.level >= least;
    });
    return { validCount: met.length, length: wanted.length };
  }
  canRaiseSuit(groupId: number): boolean {
    const next = this.getSuitLevel(groupId) + 1;
    if (!this.eliteMonsterPlayerInfo || !EliteMonsterCfgObj.ins.getSuitRes(groupId, next)) return false;
    const { validCount, length } = this.getEliteSuitLevelStatus(groupId, next);
    return validCount === length;
  }

  getCurSpecialId(): number {
    return this.specialVo?.id ?? 0;
  }
  getAllSpecialEliteLevel(): number {
    return this.specialEliteLevel;
  }
  calculateAllSpecialLevel() {
    const owned = [...(this.eliteMonsterPlayerInfo?.monsterInfoMap.values() ?? [])];
    this.specialEliteLevel = owned
      .filter(({ id }) => (EliteMonsterCfgObj.ins.getRes(id)?.quality ?? 0) >= SPECIAL_QUALITY)
      .reduce((sum, { level }) => sum + level, 0);
  }
  /** Whether the next stage of the awakening can be unlocked. */
  getEliteSpecialRed(): boolean {
    const next = EliteMonsterCfgObj.ins.getSpecialCfg(this.getCurSpecialId() + 1);
    return next !== null && this.specialEliteLevel >= Number(next.level.split('_')[1]);
  }
  /** The places of the guards count from 1. */
  getSpecialEliteGuardAttrById(id: number, guardIndex: number): number {
    return EliteMonsterCfgObj.ins.getSpecialCfg(id)?.slotEffect[guardIndex - 1] ?? 0;
  }
  getSpecialEliteGuardOddsById(id: number, guardIndex: number): number {
    return EliteMonsterCfgObj.ins.getSpecialCfg(id)?.slotSkillOdds[guardIndex - 1] ?? 0;
  }
  getCurIdSpecialEliteGuardAttr(guardIndex: number): number {
    return this.getSpecialEliteGuardAttrById(this.getCurSpecialId(), guardIndex);
  }
  getCurIdSpecialEliteGuardOdds(guardIndex: number): number {
    return this.getSpecialEliteGuardOddsById(this.getCurSpecialId(), guardIndex);
  }
  /** A skill's text at a summed level: the player's own unless given. */
  getAddInSkillByLevel(text: string, level = -1): string {
    return fillAwakeningText(text, level < 0 ? this.specialEliteLevel : level);
  }

  private refresh() {
    this.markTakenSlots();
    EliteMonsterController.ins.checkRed();
    this.calculateAllSpecialLevel();
    EliteMonsterController.ins.checkSpecialRed();
  }

  private markTakenSlots() {
    for (const [slot, eliteId] of this.getSlots()) if (eliteId > 0) EliteMonsterController.ins.setInStation(slot);
  }
}

function idOf(entry: EliteEntry): number {
  return typeof entry === 'number' ? entry : entry.id;
}
