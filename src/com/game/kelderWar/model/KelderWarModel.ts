import { pending, single } from 'engine';

export class KelderWarModel {
  static get ins() {
    return single(KelderWarModel);
  }

  checkAllRed(): boolean {
    return pending('KelderWarModel.checkAllRed') ?? false;
  }
}
