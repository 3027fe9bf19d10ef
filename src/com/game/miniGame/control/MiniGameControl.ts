import { pending, single } from 'engine';

export class MiniGameControl {
  static get ins() {
    return single(MiniGameControl);
  }

  IsMapPanelOpen(): boolean {
    return pending('MiniGameControl.IsMapPanelOpen') ?? false;
  }
}
