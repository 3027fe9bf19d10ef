import type { SM_PlayerRank } from 'com/zkProtocol/rank';
import { pending, single } from 'engine';

export class MostHeroControl {
  static get ins() {
    return single(MostHeroControl);
  }

  constructor() {
    pending('MostHeroControl');
  }

  readonly cfg = { isMostHeroRank: (_rankType: number): boolean => pending('MostHeroCfg.isMostHeroRank') ?? false };
  readonly model = { updateRank: (_page: SM_PlayerRank): void => pending('MostHeroModel.updateRank') };
}
