import { BaseBox } from 'com/f1/ui/BaseBox';
import { pending } from 'engine';
import type { MainSceneMoveHandler } from './MainSceneMoveHandler';
import type { MainRoleHandler } from './mainRole/MainRoleHandler';

/** The main screen's view. */
export class MainInterfaceTopUI extends BaseBox {
  declare mainRoleHandler: MainRoleHandler;
  declare mainSceneMoveHandler: MainSceneMoveHandler;

  showAndhideMainEff(_isShown: boolean): void {
    return pending('MainInterfaceTopUI.showAndhideMainEff');
  }
}
