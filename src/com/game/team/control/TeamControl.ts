import { TeamProtocol } from 'com/game/team/protocol/TeamProtocol';
import { single } from 'engine';

export class TeamControl {
  static get ins() {
    return single(TeamControl);
  }

  readonly m_protocol = new TeamProtocol();
}
