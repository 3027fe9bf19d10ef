import { pending, single } from 'engine';

export class FishingChampionshipsModel {
  static get ins() {
    return single(FishingChampionshipsModel);
  }

  checkRaffleRedPoint(): boolean {
    return pending('FishingChampionshipsModel.checkRaffleRedPoint') ?? false;
  }

  checkSuitShopRedPoint(): boolean {
    return pending('FishingChampionshipsModel.checkSuitShopRedPoint') ?? false;
  }

  checkWarorderAllIsRed(): boolean {
    return pending('FishingChampionshipsModel.checkWarorderAllIsRed') ?? false;
  }

  checkCanFight(): boolean {
    return pending('FishingChampionshipsModel.checkCanFight') ?? false;
  }

  checkHandbookCanReceive(): boolean {
    return pending('FishingChampionshipsModel.checkHandbookCanReceive') ?? false;
  }
}
