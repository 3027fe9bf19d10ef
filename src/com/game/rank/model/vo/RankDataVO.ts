/*
 * Builds the rows that `RankModel` stores, from ranking messages or from peak match entries. Both
 * ways start with `GenerateEmptyRankVO`, which sets only type and rank, then mark the row valid
 * and fill it in. A peak match entry is filled either as a robot or as a player, and what that
 * source does not supply keeps its default. Skeleton ids are looked up while the row is built, so
 * a row does not follow later changes.
 */
import { ObjectresourceCfgObj } from 'ResourceSystem/data/ObjectresourceCfgObj';
import { long } from 'com/common/connect/utils/long';
import { DisguiseControl } from 'com/game/disguise/DisguiseControl';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import { ConvertResourceCfgObj } from 'com/game/miracleManual/model/ConvertResourceCfgObj';
import { RankType } from 'com/game/rank/constant/RankType';
import type { CrossHeroPlayerInfoVo, HeroGroupRobot } from 'com/zkProtocol/herogroup';
import { PlayerRankVo } from 'com/zkProtocol/rank';

type ShownPlayer = NonNullable<CrossHeroPlayerInfoVo['simplePlayerShowVo']>;

/**
 * Stands in a robot's row in place of a server id.
 */
const NO_SERVER = -1;

/** A row of a ranking, with the skeletons that show its player. */
export class RankDataVO extends PlayerRankVo {
  static GenerateEmptyRankVO(rankType: number, rank: number): RankDataVO {
    const row = new RankDataVO();
    row.rankType = rankType;
    row.rank = rank;
    return row;
  }

  static GenerateFromPlayerRankVO(rankType: number, sent: PlayerRankVo): RankDataVO {
    // Fields are carried over one by one, so a new field of `PlayerRankVo` has to be added here to
    // reach the row. Objects such as `wingVO` are shared with the message.
    const row = RankDataVO.GenerateEmptyRankVO(rankType, sent.rank);
    row.isValid = true;
    row.id = sent.id;
    row.value = sent.value;
    row.serverId = sent.serverId;
    row.nickName = sent.nickName;
    row.allianceName = sent.allianceName;
    row.job = sent.job;
    // Here the rebirth level itself serves as career id, while `showPlayer` derives the career id
    // from the player's level.
    row.careerId = row.rebirthLv = sent.rebirthLv;
    row.head = sent.head;
    row.headDisguise = sent.headDisguise;
    row.titleDisguise = sent.titleDisguise;
    row.wingVO = sent.wingVO;
    row.equipmentHoldVOs = sent.equipmentHoldVOs;
    row.dezarType = sent.dezarType;
    row.guardId = sent.guardId;
    row.guardDezarSpineId = sent.guardDezarSpineId;
    row.roleSpineId = DisguiseControl.ins.getSpineByDezar(sent.skinDisguise, sent.dezarType);
    row.guardSpineId = GuardCfgObj.ins.GetGuardSpineId(sent.guardId);
    return row;
  }

  static GenerateRankVOFromCrossHeroPlayerInfoVo(entry: CrossHeroPlayerInfoVo, rank: number): RankDataVO {
    const row = RankDataVO.GenerateEmptyRankVO(RankType.PEAK_MATCH, rank);
    row.isValid = true;
    row.id = entry.playerId;
    // The rank doubles as the value; `GetRankValueDesc` shows no text for this type.
    row.value = long.fromNumber(rank);
    // The robot needs both the mark and its data. With neither robot nor player, the row is still
    // valid but has only id, rank and value.
    if (entry.isNpc && entry.robot) row.showRobot(entry.robot);
    else if (entry.simplePlayerShowVo) row.showPlayer(entry.simplePlayerShowVo);
    return row;
  }

  rankType = 0;
  index = 0;
  careerId = 0;
  /** False for a row that only holds a place. */
  isValid = false;
  isRobot = false;
  monsterId = 0;
  roleSpineId = 0;
  dezarSpineId = 0;
  guardSpineId = 0;

  private showRobot({ objectId, roleName, careerId }: HeroGroupRobot) {
    const figure = ObjectresourceCfgObj.ins.getElement(objectId);
    this.isRobot = true;
    this.monsterId = objectId;
    this.serverId = NO_SERVER;
    this.nickName = roleName;
    this.careerId = careerId;
    // An object without a config row gets skeleton 0.
    this.roleSpineId = figure?.spineId ?? 0;
    this.dezarSpineId = figure?.dezarSpineId ?? 0;
  }

  private showPlayer(player: ShownPlayer) {
    this.serverId = player.serverId;
    this.nickName = player.name;
    this.careerId = ConvertResourceCfgObj.ins.GetCareerIdByLevel(player.level);
    this.head = player.headUrl;
    this.headDisguise = player.headDisguise;
    this.titleDisguise = player.titleDisguise;
    this.dezarType = player.dezarType;
    this.roleSpineId = DisguiseControl.ins.getSpineByDezar(player.skinDisguise, player.dezarType);
  }
}
