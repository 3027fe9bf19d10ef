import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { CM_Apply_Team } from 'com/zkProtocol/team';

export class TeamProtocol extends BaseProtocol {
  applyTeam(teamId: long) {
    this.request(CM_Apply_Team, { teamId });
  }
}
