import { UIManager } from 'com/f1/ui/UIManager';
import { ArenaModel } from 'com/game/arena/model/ArenaModel';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { single } from 'engine';

export class ArenaControl {
  static get ins() {
    return single(ArenaControl);
  }

  /** Of the season of that type. */
  openArenaPanel(type = 1) {
    if (ArenaModel.ins.IsInValidTime(type)) UIManager.ins.openModuleByName('sub.arena.view.ArenaPanel', '', type);
    else NoticeControl.ins.noticeConfig(2003349);
  }
}
