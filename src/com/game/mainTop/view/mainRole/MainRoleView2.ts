import type { RoleBaseView } from 'com/game/battleVision/view/RoleBaseView';
import type { MainInterfaceTopUI } from 'com/game/mainTop/view/MainInterfaceTopUI';
import { pending, View } from 'engine';
import type { MainRoleHandler } from './MainRoleHandler';

/** The player's character with its mount, its title and what it shows while it opens boxes. */
export class MainRoleView2 extends View {
  constructor(
    readonly mainRoleHandler: MainRoleHandler,
    readonly _ui: MainInterfaceTopUI,
  ) {
    super();
  }

  get isShowHorse(): boolean {
    return pending('MainRoleView2.isShowHorse') ?? false;
  }

  playRoleAnim(_index: number, _loop = true, _unused?: unknown, _rate = 1): void {
    return pending('MainRoleView2.playRoleAnim');
  }
  playDeskAnim(_index: number, _loop = true, _unused?: unknown, _rate = 1): void {
    return pending('MainRoleView2.playDeskAnim');
  }
  playQualityEff(_hit: number): void {
    return pending('MainRoleView2.playQualityEff');
  }
  setIsShowHunhuan(_isShown: boolean, _isDropped = false): void {
    return pending('MainRoleView2.setIsShowHunhuan');
  }
  setDeskAni(_desk: RoleBaseView | null): void {
    return pending('MainRoleView2.setDeskAni');
  }
  setDir(_isRight: boolean): void {
    return pending('MainRoleView2.setDir');
  }
  onBoxInfoChange(): void {
    return pending('MainRoleView2.onBoxInfoChange');
  }
  updateLayout(): void {
    return pending('MainRoleView2.updateLayout');
  }
}
