import type { MainInterfaceTopUI } from 'com/game/mainTop/view/MainInterfaceTopUI';
import { pending } from 'engine';

export class MainNpcHandler {
  constructor(readonly mainTop: MainInterfaceTopUI) {}

  addLis(): void {
    return pending('MainNpcHandler.addLis');
  }
  removeLis(): void {
    return pending('MainNpcHandler.removeLis');
  }
  destroy(): void {
    return pending('MainNpcHandler.destroy');
  }
  /** Walks to an NPC and opens what it stands for. */
  clickNpc(_npcId: number, _params?: object | null): void {
    return pending('MainNpcHandler.clickNpc');
  }
}
