import { pending, single } from 'engine';

export class DungeonControl {
  static get ins() {
    return single(DungeonControl);
  }

  ExitDungeonMap(): void {
    return pending('DungeonControl.ExitDungeonMap');
  }
}
