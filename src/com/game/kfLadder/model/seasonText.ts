import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { Params } from 'app';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { Lan } from 'com/lan/Lan';
import { ToolKit } from 'com/utils/ToolKit';

const DAY = 86_400_000;
const SEASON_DAYS = 105801;
const NO_SEASON_YET = 1005522;
const FROM_DAY_TO_DAY = 134100050;
const FROM_MINUTE_TO_MINUTE = 14039;

/** The dates of the season that ends at this time of the server's clock. */
export function seasonText(finishTime: number): string {
  if (!(finishTime > 0)) return NoticeControl.ins.getNoticeConfig(NO_SEASON_YET);
  const days = ConfigCfgObj.ins.getDataById(SEASON_DAYS);
  if (!days) return '';
  const end = ToolKit.getServerDateByTimeMS(finishTime);
  if (Params.gamePlat === Params.plat_zh || Params.gamePlat === Params.plat_tw) {
    const monthBefore = end.month - 1 || 12;
    return Lan.getLan(FROM_DAY_TO_DAY, [monthBefore, 1, end.month, end.day]);
  }
  const start = ToolKit.getServerDateByTimeMS(finishTime - Number.parseInt(days.content, 10) * DAY);
  const fields = [start, end].flatMap(({ month, day, hour, minute }) => [month, day, hour, minute]);
  return Lan.getLan(FROM_MINUTE_TO_MINUTE, fields);
}
