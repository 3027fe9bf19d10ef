import { bool, bytes, int, message } from 'com/common/connect/structure/declare';
import { BattleReportVO } from 'com/zkProtocol/fight';

/** A recorded report as the battle flow takes it; each of the two byte fields may hold a message of its own. */
export class SM_BattleReportLoadOveride extends message(1476, {
  isReplay: bool,
  dungeonType: int,
  mapId: int,
  reportVO: () => BattleReportVO,
  resultMsgByte: bytes, // the fight's result, for when the playback has ended
  extraMsgByte: bytes, // parameters of the dungeon, for now
}) {}
