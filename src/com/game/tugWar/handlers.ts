import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { ArenaModel } from 'com/game/arena/model/ArenaModel';
import type { SM_SeasonOpenAndEndTime } from 'com/zkProtocol/seasontime';

export class SM_SeasonOpenAndEndTimeHandler extends BaseHandler<SM_SeasonOpenAndEndTime> {
  override action() {
    ArenaModel.ins.GetSeasonTimeInfo(this.message.seasonTimeMap);
  }
}
