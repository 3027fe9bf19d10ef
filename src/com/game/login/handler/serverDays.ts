import type { long } from 'com/common/connect/utils/long';
import { TimeLimit } from 'com/game/common/TimeLimit';
import { ToolKit } from 'com/utils/ToolKit';

/** The days of a server are counted from the midnight before its opening. */
export function countServerDays(openServerTime: long) {
  const opening = ToolKit.getServerDateByTimeMS(openServerTime.toNumber());
  TimeLimit.openSeverTime = ToolKit.getTimeByServerData(opening.at(0));
}
