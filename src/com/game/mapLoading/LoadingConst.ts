import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { Lan } from 'com/lan/Lan';

export class LoadingConst {
  /** What the dungeon loading screen says, by its kind. */
  static GetDungeonTitle(kind: number): string {
    if (kind === 0) return Lan.getLan(13812);
    if (kind === 1) return Lan.getLan(13813);
    if (kind === 2) return NoticeControl.ins.getNoticeConfig(1006273);
    return kind === 3 ? Lan.getLan(13814) : '';
  }
}
