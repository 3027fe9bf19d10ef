import { MainPopBtnList } from 'com/game/mainTop/view/MainPopBtnList';
import { single } from 'engine';

/** Opens the list of functions that a button stands for. */
export class MainPopBtnControl {
  static get ins() {
    return single(MainPopBtnControl);
  }

  private _mainPopList: MainPopBtnList | null = null;

  open(functionId: number) {
    this._mainPopList ??= new MainPopBtnList();
    this._mainPopList.setMainMenuModel(functionId);
    this._mainPopList.open();
  }
}
