import type { BUTTONSORTRESOURCE } from 'ResourceSystem/csv';
import { MapresourceCfgObj } from 'ResourceSystem/data/MapresourceCfgObj';
import { ArtifactModel } from 'com/game/Artifact/model/ArtifactModel';
import { AllianceBossModel } from 'com/game/allianceBoss/model/AllianceBossModel';
import { ArenaModel } from 'com/game/arena/model/ArenaModel';
import { ArenaNewModel } from 'com/game/arenaNew/model/ArenaNewModel';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { BlessedLandModel } from 'com/game/blessedLand/model/BlessedLandModel';
import { ChallengeTowerResourceCfgObj } from 'com/game/crackdownPagoda/model/ChallengeTowerResourceCfgObj';
import { PagodaModel } from 'com/game/crackdownPagoda/model/PagodaModel';
import { ElementModel } from 'com/game/element/model/ElementModel';
import { ForestBossModel } from 'com/game/forestBoss/model/ForestBossModel';
import { HellRodeModel } from 'com/game/hellrode/model/HellRodeModel';
import { cellDots } from 'com/game/mainview/gamemenu/cellDots';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { MountControl } from 'com/game/mount/control/MountControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { PersonBossModel } from 'com/game/PersonBoss/model/PersonBossModel';
import { PeakMatchControl } from 'com/game/peakMatch/control/PeakMatchControl';
import { PeakMatchConst } from 'com/game/peakMatch/model/PeakMatchConst';
import { RaceTowerModel } from 'com/game/raceTower/model/RaceTowerModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { Lan } from 'com/lan/Lan';
import { UIOperUtil } from 'com/utils/UIOperUtil';

/** What a function tells of itself in the pop-up list. */
export interface CellLook {
  status?: Status;
  isRed?: boolean;
  /** Numbered dot that it follows. */
  badge?: number;
}

export interface Status {
  text: string;
  /** Green, else red. */
  isGood: boolean;
}

const BLESSED_LAND = 30070;
const PEAK_TICKETS = 2005516;
const RACE_OPEN = 2003517;
const NO_RACE = 2003518;

/** By function type. The dots that follow a path are among `cellDots`. */
const looks: Readonly<Record<number, ((row: BUTTONSORTRESOURCE) => CellLook) | undefined>> = {
  50: () => ({ isRed: MountControl.ins.isRed }),
  55: () => ({ isRed: ArtifactModel.ins.cheackRed() }),
  12: () => ({ status: left(141280154, ArenaModel.ins.baseInfo?.availableUseTime ?? 0), badge: 1 }),
  1007: () => ({}),
  11: () => ({ status: left(141280156, PersonBossModel.ins.getSweepTime()), badge: 1300 }),
  73: () => ({ status: left(13533, ElementModel.ins.getRemainEnergy()), badge: 900 }),
  16: () => ({ status: left(141280153, AllianceBossModel.ins.remainNumber), badge: 501 }),
  62: () => ({ status: freeWorkers(), badge: 601 }),
  38: () => ({ status: towerLayer(), badge: 8 }),
  1001: () => ({ isRed: ReddotControl.ins.GetValue(ReddotConst.Disguise) !== 0 }),
  1294: () => ({ status: peakTickets() }),
  111: (row) => ({ status: good(Lan.getLan(13810, [HellRodeModel.ins.curRound])), ...followMenu(row) }),
  1110: () => ({ status: bossesLeft() }),
  1278: () => ({ status: openRace() }),
};

export function lookOf(row: BUTTONSORTRESOURCE): CellLook {
  const look = looks[row.type];
  if (look) return look(row);
  return cellDots[row.type] ? {} : followMenu(row);
}

/** The own rank and tickets of the arena. */
export function arenaStatus(rank: number): Status {
  const tickets = Lan.getLan(141280154, [ArenaNewModel.ins.getTicketNum()]);
  return good(`${Lan.getLan(13601, [rank])}\n${tickets}`);
}

function followMenu({ id }: BUTTONSORTRESOURCE): CellLook {
  return { isRed: GameMenuModel.ins.getIsRed(id) };
}

function good(text: string): Status {
  return { text, isGood: true };
}
function left(textId: number, count: number): Status {
  return { text: Lan.getLan(textId, [count]), isGood: count > 0 };
}

function freeWorkers(): Status | undefined {
  const land = UIOperUtil.checkOpen(BLESSED_LAND) ? BlessedLandModel.ins.blessedLandInfo : null;
  return land ? left(13809, BlessedLandModel.ins.idleNum) : undefined;
}

function towerLayer(): Status | undefined {
  const layer = ChallengeTowerResourceCfgObj.ins.getData(PagodaModel.ins.curLayer);
  const map = layer && MapresourceCfgObj.ins.getMapById(layer.mapId);
  return map && good(Lan.getLan(13535, [map.corresponding]));
}

function peakTickets(): Status {
  const { energy } = PeakMatchControl.ins.GetModel();
  const ticket = BagCfgObj.ins.getItemNameById(PeakMatchConst.TICKET_ITEM_ID);
  return { text: NoticeControl.ins.getNoticeConfig(PEAK_TICKETS, [ticket, energy]), isGood: energy > 0 };
}

function bossesLeft(): Status {
  const { ins } = ForestBossModel;
  const rest = ins.totalTiredTimes - ins.tiredValue();
  return { text: Lan.getLan(13811, [rest, ins.totalTiredTimes]), isGood: rest > 0 };
}

function openRace(): Status {
  const race = RaceTowerModel.ins.getOpenRace();
  if (race <= 0) return { text: NoticeControl.ins.getNoticeConfig(NO_RACE), isGood: false };
  return good(NoticeControl.ins.getNoticeConfig(RACE_OPEN, [RaceTowerModel.ins.getRaceName(race)]));
}
