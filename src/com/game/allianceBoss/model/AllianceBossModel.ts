import { pending, single } from 'engine';

export class AllianceBossModel {
  static get ins() {
    return single(AllianceBossModel);
  }

  checkRed(): boolean {
    return pending('AllianceBossModel.checkRed') ?? false;
  }
  /** Fights left. */
  get remainNumber(): number {
    return pending('AllianceBossModel.remainNumber') ?? 0;
  }
}
