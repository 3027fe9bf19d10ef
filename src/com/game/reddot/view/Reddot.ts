import { ReddotUI } from 'com/ui/ReddotUI';
import { ClassUtils } from 'engine';
import { ReddotControl } from '../ReddotControl';

/** Shows whether anything at or below its paths wants attention, and how much if asked to. */
export class Reddot extends ReddotUI {
  declare private _reddotTypes: readonly string[];
  declare private _showNum: boolean;

  protected override $initFields() {
    super.$initFields();
    this._reddotTypes = [];
    this._showNum = false;
  }

  get reddotTypes(): readonly string[] {
    return this._reddotTypes;
  }

  /** Follows these paths from now on; none hides the dot. */
  Bind(paths: readonly string[] | null | undefined, isNumShown = false) {
    this.UnBind();
    this._reddotTypes = paths ?? [];
    this._showNum = isNumShown;
    this.txtNum.visible = isNumShown;
    ReddotControl.ins.Bind(this);
  }
  UnBind() {
    ReddotControl.ins.UnBind(this);
  }

  Update() {
    const sum = this._reddotTypes.reduce((total, path) => total + ReddotControl.ins.GetValue(path), 0);
    this.imgReddot.visible = sum >= 1;
    if (this._showNum) this.txtNum.text = sum > 0 ? String(sum) : '';
  }

  override destroy(destroyChildren = true) {
    this.UnBind();
    super.destroy(destroyChildren);
  }
}

ClassUtils.register('com.game.reddot.view.Reddot', Reddot);
