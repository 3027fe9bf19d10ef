import type { FORESTBOSSRESOURCE } from 'ResourceSystem/csv/adventure';
import { ForestBossModel } from 'com/game/forestBoss/model/ForestBossModel';
import { BossRole } from 'com/game/forestBoss/view/BossRole';
import { bossRecord } from 'com/game/forestBoss/view/roleRecords';
import { ToolKit } from 'com/utils/ToolKit';
import { Box } from 'engine';
import { say } from '../kit';

const AREA = { width: 200, height: 220 };

/** A boss on the line map, and the area in which a tap means him. */
export class BossSpot extends Box {
  private readonly role = this.addChild(new BossRole());

  constructor(
    private readonly room: FORESTBOSSRESOURCE,
    y: number,
  ) {
    super();
    const { role } = this;
    this.pos(room.pos[0] - AREA.width / 2, y - AREA.height).setSize(AREA.width, AREA.height);
    role.pos(AREA.width / 2, AREA.height).info = bossRecord(room.objectId, room.levelShow);
    role.name_txt.y -= role.NameHeight;
    role.serverName_txt.y = role.name_txt.y - 24;
    role.setAct('stand');
  }

  /** While he is dead he is grey, and the time until he is back stands above him. */
  show() {
    const boss = ForestBossModel.ins.getForestBossMapBossVo(this.room.id);
    const seconds = Math.max(0, Math.ceil(((boss?.reliveTime.toNumber() ?? 0) - ToolKit.getServerTimeMS()) / 1000));
    this.role.rolebox.grey = boss?.dead ?? false;
    this.role.serverName_txt.text = boss?.dead ? say(`${seconds}秒后复活`, `Back in ${seconds} s`) : '';
  }

  recover() {
    this.role.recover();
    this.destroy();
  }
}
