import type { RoleBaseView } from 'com/game/battleVision/view/RoleBaseView';
import { type Handler, type Node, pending } from 'engine';
import type { MainInterfaceTopUI } from './MainInterfaceTopUI';

/** Walks the player's character along the main strip, with the camera. */
export class MainSceneMoveHandler {
  /** Place of the character on the strip. */
  curPosX = 0;
  /** Left edge of what the camera sees. */
  offsetPosX = 0;

  constructor(readonly mainTop: MainInterfaceTopUI) {}

  addLis(): void {
    return pending('MainSceneMoveHandler.addLis');
  }
  removeLis(): void {
    return pending('MainSceneMoveHandler.removeLis');
  }
  destroy(): void {
    return pending('MainSceneMoveHandler.destroy');
  }

  /** Whether the character sets off; only then does `arrived` run. */
  setTargetPosX(_x: number, _arrived: Handler | null = null, _speed = -1): boolean {
    return pending('MainSceneMoveHandler.setTargetPosX') ?? false;
  }
  /** Walks to the desk, where boxes are opened. */
  openBoxMove(_arrived: Handler): void {
    return pending('MainSceneMoveHandler.openBoxMove');
  }
  isInOpenBoxPos(): boolean {
    return pending('MainSceneMoveHandler.isInOpenBoxPos') ?? true;
  }
  resetOpenBoxPos(): void {
    return pending('MainSceneMoveHandler.resetOpenBoxPos');
  }
  /** Keeps a tap on something in the scene from being one on the ground too. */
  resetNextCanClickMoveTimeMS(): void {
    return pending('MainSceneMoveHandler.resetNextCanClickMoveTimeMS');
  }
  /** Puts a view into the container of a layer. */
  setToParent(_view: Node, _layer: number): void {
    return pending('MainSceneMoveHandler.setToParent');
  }
  getDeskAnim(): RoleBaseView | null {
    return pending('MainSceneMoveHandler.getDeskAnim') ?? null;
  }
}
