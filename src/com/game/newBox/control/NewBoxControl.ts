import { UIManager } from 'com/f1/ui/UIManager';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { NewBoxProtocal } from 'com/game/newBox/model/NewBoxProtocal';
import { NewBoxTopPanel } from 'com/game/newBox/view/NewBoxTopPanel';
import { single } from 'engine';

/** Puts the box button on the main screen, and opens the screens of the box's level. */
export class NewBoxControl {
  static get ins() {
    return single(NewBoxControl);
  }

  /** Null until the main screen first shows. */
  panelTop: NewBoxTopPanel | null = null;
  private readonly _protocol = new NewBoxProtocal();

  constructor() {
    MainTopControl.ins.on('Event_Is_Show_Main_UI', this, this.checkTopShow);
  }

  get protocol(): NewBoxProtocal {
    return this._protocol;
  }

  /** Docks the panel while the main screen shows. It stays open when it is taken out. */
  checkTopShow() {
    if (!MainTopControl.ins.isShowMainUI) {
      if (this.panelTop) MainTopControl.ins.removeNewRewardBox(this.panelTop);
      return;
    }
    if (this.panelTop?.isOpen) {
      this.addNewRewardBox();
      return;
    }
    const isNew = !this.panelTop;
    this.panelTop ??= new NewBoxTopPanel();
    this.panelTop.on('box_show', this, this.addNewRewardBox);
    if (isNew) this.panelTop.open();
  }
  addNewRewardBox() {
    if (this.panelTop) MainTopControl.ins.addNewRewardBox(this.panelTop);
  }

  playClickEff() {
    if (this.panelTop?.isOpen) this.panelTop.playClickEff();
  }

  openUpgradePanel() {
    UIManager.ins.openModuleByName('sub.newBox.view.NewBoxUpgradePanel');
  }
  openSpeedPanel() {
    UIManager.ins.openModuleByName('sub.newBox.view.NewBoxSpeedPanel');
  }
}
