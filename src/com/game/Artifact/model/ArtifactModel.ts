import { pending, single } from 'engine';

export class ArtifactModel {
  static get ins() {
    return single(ArtifactModel);
  }

  cheackRed(): boolean {
    return pending('ArtifactModel.cheackRed') ?? false;
  }
}
