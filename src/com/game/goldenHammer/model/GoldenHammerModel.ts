import { pending, single } from 'engine';

export class GoldenHammerModel {
  static get ins() {
    return single(GoldenHammerModel);
  }

  checkActiveRedAll(): boolean {
    return pending('GoldenHammerModel.checkActiveRedAll') ?? false;
  }
}
