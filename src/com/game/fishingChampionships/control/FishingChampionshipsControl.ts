import { UIManager } from 'com/f1/ui/UIManager';
import { pending, single } from 'engine';

export class FishingChampionshipsControl {
  static get ins() {
    return single(FishingChampionshipsControl);
  }

  openFishingChampionshipsMainPanel(_record: { tab: number } | null = null): void {
    return pending('FishingChampionshipsControl.openFishingChampionshipsMainPanel');
  }
  openFishingPreviewPanel() {
    UIManager.ins.openModuleByName('sub.fishingChampionships.view.FishingPreviewPanel');
  }
}
