import { pending, single } from 'engine';

export class GatherActivityModel {
  static get ins() {
    return single(GatherActivityModel);
  }

  checkExtraRewardRed(): boolean {
    return pending('GatherActivityModel.checkExtraRewardRed') ?? false;
  }

  checkMyTeamRed(): boolean {
    return pending('GatherActivityModel.checkMyTeamRed') ?? false;
  }

  checkJoinTeamRed(): boolean {
    return pending('GatherActivityModel.checkJoinTeamRed') ?? false;
  }
}
