import { pending, single } from 'engine';

export class ArenaControl {
  static get ins() {
    return single(ArenaControl);
  }

  openArenaPanel(_page = 1): void {
    return pending('ArenaControl.openArenaPanel');
  }
}
