import { pending, single } from 'engine';

export class TeamModel {
  static get ins() {
    return single(TeamModel);
  }
  get hasTeam(): boolean {
    return pending('TeamModel.hasTeam') ?? false;
  }
}
