import type { BUTTONSORTRESOURCE } from 'ResourceSystem/csv';
import type { VMCView } from 'com/game/f1/vmc/VMCView';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { Zk_BottomMenuButtonUI } from 'com/ui/mainMenus';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ClassUtils, type Event } from 'engine';
import { GameMenuControl } from '../gamemenu/GameMenuControl';
import { GameMenuModel } from '../gamemenu/GameMenuModel';
import { GameMenuType } from '../gamemenu/GameMenuType';
import { menuArea } from '../gamemenu/menuAreas';
import { showMenuDot } from '../menuDot';
import { startGlow } from '../overlays';

/** The mail keeps the picture of the layout, also where the table puts it into the menu. */
const mail = { id: 30036, skin: 'skins/skins_icon_mail.png' };

/** A function's button in the bottom menu; the main screen's mail button is one as well. */
export class BottomMenuButton extends Zk_BottomMenuButtonUI {
  declare private _data: BUTTONSORTRESOURCE | null;
  declare private light: VMCView | null;
  declare private isNeedLight: boolean;
  declare private isClicked: boolean;

  protected override $initFields() {
    super.$initFields();
    this._data = null;
    this.light = null;
    this.isNeedLight = false;
    this.isClicked = false;
  }
  protected override initialize() {
    super.initialize();
    this.bg.on('click', this, this.onClick);
    GameMenuModel.ins.on('RED_CHANGE', this, this.updateRed);
  }

  get data(): BUTTONSORTRESOURCE | null {
    return this._data;
  }
  set data(row: BUTTONSORTRESOURCE | null) {
    this._data = row;
  }

  update(row: BUTTONSORTRESOURCE | null) {
    this._data = row;
    if (!row) return;
    this.bg.alpha = 1;
    if (row.posType === menuArea.list) this.bg.skin = row.id === mail.id ? mail.skin : `art/res/buttons2/${row.id}.png`;
    this.updateRed();
    this.checkLight();
  }

  updateRed() {
    showMenuDot(this, this._data);
  }

  setIsLight(isOn: boolean) {
    if (isOn === (this.light !== null)) return;
    if (!isOn) {
      this.light?.recover();
      this.light = null;
    } else if (this._data && this.isOnStage) this.light = startGlow(this, 35, 35);
  }
  checkLight() {
    const { _data: row } = this;
    const isSeen = row?.clickRecord === 1 && GameMenuType.ins.getClickButton(row.id);
    const isWanted = row !== null && (row.light !== 0 || this.isNeedLight);
    this.setIsLight(isWanted && !this.isClicked && !isSeen);
  }

  override destroy(destroyChildren = true) {
    GameMenuModel.ins.off('RED_CHANGE', this, this.updateRed);
    super.destroy(destroyChildren);
  }

  private onClick(event: Event) {
    event.stopPropagation();
    const { _data: row } = this;
    if (!row) return;
    const handler = GameMenuControl.ins.getHandler(row.id);
    if (handler || !MainTopControl.ins.isNotedByEntering(row)) MainTopControl.ins.noteClick(row);
    if (handler) handler.run();
    else UIOperUtil.openUIByType(row.type, row.id);
    this.isNeedLight = false;
    this.isClicked = true;
    this.checkLight();
  }
}

ClassUtils.register('com.game.mainview.bottommenu.BottomMenuButton', BottomMenuButton);
