import type { MAPRESOURCE } from 'ResourceSystem/csv';
import type { FORESTBOSSRESOURCE } from 'ResourceSystem/csv/adventure';
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { MapresourceCfgObj } from 'ResourceSystem/data/MapresourceCfgObj';
import { sortRows } from 'ResourceSystem/data/rows';
import type { long } from 'com/common/connect/utils/long';
import { GiftBagControl } from 'com/game/giftBag/control/GiftBagControl';
import { GiftBagCfgObj, Privilege } from 'com/game/giftBag/model/GiftBagCfgObj';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { SM_NeutralBossKillRecord, SM_NeutralBossPanel, SM_NeutralMapLineInfo } from 'com/zkProtocol/neutral';
import type { NeutralBossDropVO, NeutralBossInfoVO, NeutralBossMapInfoVO } from 'com/zkProtocol/packet';
import type { MoveVO, VisiblePlayerVO } from 'com/zkProtocol/visible';
import { EventDispatcher, single } from 'engine';
import { ForestBossControl } from '../control/ForestBossControl';
import { ForestBossCfgObj } from './ForestBossCfgObj';

export const FIELD_FUNCTION = 31110;
export const NO_LINE = -1;
export const LineType = { ORDINARY: 1, SPECIAL: 2 } as const;

const Value = { KILL_LIMIT: 104802, DOUBLE_WINDOWS: 104823, SPECIAL_LINE: 104834, SPECIAL_LINE_NAME: 104835 };
/** The values that say between which places a player appears on the map. */
const BIRTH_VALUES = {
  [LineType.ORDINARY]: { from: 104822, to: 104829 },
  [LineType.SPECIAL]: { from: 104836, to: 104837 },
};
const EXTRA_KILLS_PRIVILEGE = 3;

/** The field: its lines, bosses and visible players, and the player's kills. Its events are `ForestBossControl`'s. */
export class ForestBossModel extends EventDispatcher {
  static get ins() {
    return single(ForestBossModel);
  }

  curLineId = NO_LINE;
  /** 0: the field can be entered; 1: it is closed. */
  funState = 0;
  followBossIds: number[] = [];
  /** Rooms whose boss was said to be back, the earliest first. */
  aliveBoosIds: number[] = [];
  /** The player's own, in the present room. */
  inspireVal = 0;
  dropVOList: NeutralBossDropVO[] = [];
  killVo: SM_NeutralBossKillRecord | null = null;
  /** The bosses of the line that was last asked about. */
  lineBossVos: NeutralBossInfoVO[] = [];
  mapLineInfo: SM_NeutralMapLineInfo | null = null;
  readonly otherPlayerObj = new Map<string, VisiblePlayerVO>();
  otherPlayerList: VisiblePlayerVO[] = [];
  /** When the map has loaded, the player walks on to the boss that is back. */
  isMoveBs = false;
  mineSelectId = 0;
  curMapConfig: MAPRESOURCE | undefined;
  arrowState = -1;
  private bossInfo: SM_NeutralBossPanel | null = null;
  private killsUsed = 0;

  /** Kills used. */
  tiredValue(): number {
    return this.killsUsed;
  }
  /** Kills bought; the server sells none. */
  buyTime(): number {
    return 0;
  }
  get totalTiredTimes(): number {
    return Number.parseInt(ConfigCfgObj.ins.getContenById(Value.KILL_LIMIT), 10) + this.buyTime() + killsByCards();
  }
  get hasKillsLeft(): boolean {
    return this.totalTiredTimes > this.killsUsed;
  }
  checkTiredRed(): number {
    return Number(UIOperUtil.checkOpen(FIELD_FUNCTION) && this.hasKillsLeft);
  }

  setBossInfo(message: SM_NeutralBossPanel) {
    this.bossInfo = message;
    this.takeKills(message.neutralBossMapInfoVO);
  }
  setNeutralBossMapInfoVO(info: NeutralBossMapInfoVO | null) {
    if (info) this.followBossIds = info.focus;
    this.takeKills(info);
  }
  getForestBossMapBossVo(roomId: number): NeutralBossInfoVO | undefined {
    return this.bossInfo?.neutralBossInfoVOS.find(({ bossId }) => bossId === roomId);
  }
  getAttention(roomId: number): boolean {
    return this.followBossIds.includes(roomId);
  }

  /** Bosses give double now. */
  getIsDouble(): boolean {
    const { hour, minute, second } = ToolKit.getServerDate();
    const now = secondOfDay([second, minute, hour]);
    const windows: string[] = ConfigCfgObj.ins.getArray(Value.DOUBLE_WINDOWS) ?? [];
    return windows.some((window) => {
      // "0 0 12|0 30 13" lasts from 12:00:00 to 13:30:00.
      const [start, ...ends] = window.split('|').map((time) => secondOfDay(time.split(' ').map(Number)));
      return start <= now && now <= ends[ends.length - 1];
    });
  }

  /** The room of the highest boss that is back and can be fought; 0 for none. Forgets those that have fallen again. */
  get aliveBoosId(): number {
    if (this.aliveBoosIds.length === 0 || !this.hasKillsLeft) return 0;
    this.aliveBoosIds = this.aliveBoosIds.filter((id) => this.getForestBossMapBossVo(id)?.dead === false);
    const levelOf = (id: number) => ForestBossCfgObj.ins.getForestBossMapById(id)?.level ?? 0;
    return sortRows(this.aliveBoosIds, (id) => -levelOf(id))[0] ?? 0;
  }
  /** Adds a room to those whose boss is back. */
  set aliveBoosId(roomId: number) {
    this.aliveBoosIds.push(roomId);
  }
  getBossAlive(): boolean {
    return this.aliveBoosId > 0;
  }

  getLineNameByLineId(lineId: number): string {
    return this.getIsSpecialLine(lineId) ? `${ConfigCfgObj.ins.getContenById(Value.SPECIAL_LINE_NAME)}:` : `${lineId}`;
  }
  getIsSpecialLine(lineId: number): boolean {
    return lineId === ConfigCfgObj.ins.getContenIntById(Value.SPECIAL_LINE);
  }
  get lineType() {
    return this.getIsSpecialLine(this.curLineId) ? LineType.SPECIAL : LineType.ORDINARY;
  }
  get bornPosCfgId(): number {
    return BIRTH_VALUES[this.lineType].from;
  }
  get bornPosEndCfgId(): number {
    return BIRTH_VALUES[this.lineType].to;
  }

  setCurMapId({ id, mapId }: FORESTBOSSRESOURCE) {
    this.mineSelectId = id;
    this.curMapConfig = MapresourceCfgObj.ins.getMapById(mapId);
  }

  updatePlayer(players: readonly VisiblePlayerVO[]) {
    for (const player of players) this.otherPlayerObj.set(String(player.id), player);
    this.otherPlayerList = [...this.otherPlayerObj.values()];
    ForestBossControl.ins.event('UPDATE_OTHER_PLAYER');
  }
  removePlayer(ids: readonly long[]) {
    for (const id of ids) this.otherPlayerObj.delete(String(id));
    this.otherPlayerList = [...this.otherPlayerObj.values()];
    ForestBossControl.ins.event('UPDATE_OTHER_PLAYER', [ids]);
  }
  /** Screens may call it, but walks are theirs to follow: the records keep the place where a player was first seen. */
  updateMoveVo(_moves: readonly MoveVO[]) {}

  private takeKills(info: NeutralBossMapInfoVO | null) {
    if (info) this.killsUsed = info.tiredValue;
    ReddotControl.ins.SetValue(ReddotConst.FOREST_ICON, this.checkTiredRed());
  }
}

/** Either card brings the bonus of both. */
function killsByCards(): number {
  if (!GiftBagControl.ins.hasPrivilegeAttr(EXTRA_KILLS_PRIVILEGE)) return 0;
  const killsBy = (card: number) => GiftBagCfgObj.ins.getPrivilegeAttr(card, EXTRA_KILLS_PRIVILEGE);
  return killsBy(Privilege.MONTH_CARD) + killsBy(Privilege.LIFELONG_CARD);
}

function secondOfDay([seconds, minutes, hours]: readonly number[]): number {
  return 3600 * hours + 60 * minutes + seconds;
}
