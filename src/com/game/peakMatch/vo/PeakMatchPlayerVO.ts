/*
 * Turns the server's entry for a rank into one flat record, whether a player or a robot holds it.
 * `GenerateFromServerInfo` is the way in: it sets the rank first, then lets one of two private
 * methods fill in the rest.
 */
import { ObjectresourceCfgObj } from 'ResourceSystem/data/ObjectresourceCfgObj';
import { PeakMatchCfgObj } from 'ResourceSystem/data/PeakMatchCfgObj';
import { long } from 'com/common/connect/utils/long';
import { DisguiseControl } from 'com/game/disguise/DisguiseControl';
import { ConvertResourceCfgObj } from 'com/game/miracleManual/model/ConvertResourceCfgObj';
import type { CrossHeroPlayerInfoVo, HeroGroupRobot } from 'com/zkProtocol/herogroup';
import type { SimplePlayerShowVo } from 'com/zkProtocol/newarena';

/** Who holds a rank of the peak match: a player or a robot. */
export class PeakMatchPlayerVO {
  static GenerateFromServerInfo(info: CrossHeroPlayerInfoVo | null, rank: number): PeakMatchPlayerVO {
    const row = new PeakMatchPlayerVO();
    // Must come before `showRobot`, which looks up the robot's power by this rank.
    row.rank = rank;
    // A rank without an entry still gives a record, with the defaults below and the rank alone
    // set.
    if (!info) return row;
    row.isRobot = info.isNpc;
    row.playerId = info.playerId;
    if (info.robot) row.showRobot(info.robot);
    else if (info.simplePlayerShowVo) row.showPlayer(info.simplePlayerShowVo);
    return row;
  }

  rank = 0;
  isRobot = false;
  monsterId = 0;
  playerId = long.ZERO;
  serverId = 0;
  name = '';
  careerId = 0;
  battleScore = 0;
  roleSpineId = 0;
  dezarSpineId = 0;
  /** The type of the martial soul. */
  job = 0;
  headId = 0;
  headRes = '';

  /** A robot is as strong as its rank, whichever robot it is. */
  private showRobot({ objectId, roleName, careerId }: HeroGroupRobot) {
    const figure = ObjectresourceCfgObj.ins.getElement(objectId);
    this.monsterId = objectId;
    this.name = roleName;
    this.careerId = careerId;
    // An object without a row in the table gets 0 for both spines.
    this.roleSpineId = figure?.spineId ?? 0;
    this.dezarSpineId = figure?.dezarSpineId ?? 0;
    this.battleScore = PeakMatchCfgObj.ins.GetRobotCfg(this.rank)?.power ?? 0;
  }

  private showPlayer(player: SimplePlayerShowVo) {
    this.name = player.name;
    // For a player the career is derived from his level, whereas a robot's entry brings it ready.
    this.careerId = ConvertResourceCfgObj.ins.GetCareerIdByLevel(player.level);
    this.roleSpineId = DisguiseControl.ins.getSpineByDezar(player.skinDisguise, player.dezarType);
    // The score comes as a `long` and is kept as a plain number, exact up to 2^53 - 1.
    this.battleScore = player.battleScore.toNumber();
    this.serverId = player.serverId;
    this.headId = player.headDisguise;
    this.headRes = player.headUrl;
    this.job = player.dezarType;
  }
}
