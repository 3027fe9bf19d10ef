import { ToolKit } from 'com/utils/ToolKit';
import type { SM_Chat } from 'com/zkProtocol/chat';
import { I18nBattleReportBundle } from 'com/zkProtocol/i18n';

/** What the spam count keeps of a line: little, since a busy channel has thousands of lines in its window. */
export interface Remark {
  /** Of the server's clock, in seconds. */
  time: number;
  /** Its text, or the id of the report that it shares. Lines with other attachments have none and do not count. */
  subject: string | number | null;
}

export interface SpamRules {
  /** So many equal texts are too many, ... */
  maxCount: number;
  /** ... or so many shares of one report, ... */
  fightNum: number;
  /** ... within so many seconds. */
  timeCfg: number;
}

export function toRemark({ createTime, content, infos: [first] }: SM_Chat): Remark {
  const time = (createTime?.toNumber() ?? 0) / 1000;
  if (first?.info instanceof I18nBattleReportBundle) {
    return { time, subject: first.info.reportInfoList[0]?.reportId.toNumber() ?? 0 };
  }
  return { time, subject: first && first.type > 0 ? null : content };
}

export function recent(remarks: readonly Remark[], { timeCfg }: SpamRules): Remark[] {
  const earliest = ToolKit.getServerTime() - timeCfg;
  return remarks.filter(({ time }) => time >= earliest);
}

export function isSpam(remarks: readonly Remark[], { maxCount, fightNum }: SpamRules): boolean {
  const counts = new Map<string | number, number>();
  return remarks.some(({ subject }) => {
    if (subject === null) return false;
    const count = (counts.get(subject) ?? 0) + 1;
    counts.set(subject, count);
    return count >= (typeof subject === 'number' ? fightNum : maxCount);
  });
}
