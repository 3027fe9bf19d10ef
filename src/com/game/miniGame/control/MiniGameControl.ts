import type { BaseBox } from 'com/f1/ui/BaseBox';
import { KeptScreen } from 'com/f1/ui/KeptScreen';
import { type Sprite, single } from 'engine';

type MiniGamePanel = BaseBox & { m_bloodLayer: Sprite };

/** Opens the alien training, a game that is played wholly in its panel. */
export class MiniGameControl {
  static get ins() {
    return single(MiniGameControl);
  }

  private readonly screen = new KeptScreen<MiniGamePanel>('sub.miniGame.view.MiniGamePanel');

  get mapPanel(): MiniGamePanel | null {
    return this.screen.instance;
  }

  openMiniGame() {
    this.screen.open();
  }
  IsMapPanelOpen(): boolean {
    return this.screen.isOpen;
  }
  /** Where the damage numbers fly. */
  GetFlyNameLayer(): Sprite | null {
    return this.mapPanel?.isOpen ? this.mapPanel.m_bloodLayer : null;
  }
}
