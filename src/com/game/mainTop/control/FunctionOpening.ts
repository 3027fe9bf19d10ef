import type { BUTTONSORTRESOURCE } from 'ResourceSystem/csv';
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { gameBus } from 'com/game/common/data/gameBus';
import { GameMenuControl } from 'com/game/mainview/gamemenu/GameMenuControl';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { hasButton, isInGameMenu, menuArea } from 'com/game/mainview/gamemenu/menuAreas';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { OpenId } from 'com/zkProtocol/functionopen';
import { guard, timer } from 'engine';
import { BtnProtocol } from '../protocol/BtnProtocol';
import { OpeningEffects } from './OpeningEffects';

/** After the first list the player still sees buttons come. */
const FIRST_CHECK_TIME = 2000;
const BOXES = 10000;
const clickSounds: Readonly<Record<number, number>> = { 30015: 100, 30012: 100, 30011: 113 };
const USUAL_CLICK_SOUND = 438;

/** Opens and closes functions as the server says, and lets the player into them. */
export class FunctionOpening {
  isFirstCheck = true;
  readonly protocol = new BtnProtocol();
  readonly effects = new OpeningEffects();

  open(records: readonly OpenId[] | null) {
    if (!records?.length) return;
    for (const record of records) {
      const row = ButtonSortCfgObj.ins.getButtonById(record.id);
      if (row) guard(() => this.openOne(row, record));
    }
    gameBus.event('BUTTON_SWITCH_SHOW');
    if (this.isFirstCheck) timer.once(FIRST_CHECK_TIME, this, this.endFirstCheck, null, false);
  }

  close(functionIds: readonly number[], isTimeCleared: boolean) {
    for (const id of functionIds) {
      if (!ButtonSortCfgObj.ins.getButtonById(id)) continue;
      guard(() => {
        if (isTimeCleared) GameMenuControl.ins.setTime(id, 0);
        GameMenuType.ins.setButtonOpen(id, false);
      });
      guard(() => gameBus.event('BUTTON_CLOSE', [id]));
    }
    gameBus.event('BUTTON_SWITCH_SHOW');
  }

  /** The way into a feature by its function type. False, and the player knows why, when its function is closed. */
  enter(type: number): boolean {
    const row = ButtonSortCfgObj.ins.getIdByType(type);
    if (!row) return false;
    if (isInGameMenu(row)) GSoundManager.ins.playSound(clickSounds[row.id] ?? USUAL_CLICK_SOUND);
    if (!UIOperUtil.checkOpen(row.id, true)) return false;
    if (isInGameMenu(row)) GameMenuControl.ins.getBtn(row.id)?.clickHandler();
    if (row.posType === menuArea.list) this.noteClick(row);
    return true;
  }

  /** Whether `enter` notes a tap on the button by itself. Of several buttons with one type it knows the first only. */
  isNotedByEntering(row: BUTTONSORTRESOURCE): boolean {
    const isInMenu = isInGameMenu(row) || row.posType === menuArea.list;
    return isInMenu && ButtonSortCfgObj.ins.getIdByType(row.type)?.id === row.id;
  }

  /** The player has tapped the button of an open function: it need not shine any more. */
  noteClick({ id, clickRecord }: BUTTONSORTRESOURCE) {
    if (!UIOperUtil.checkOpen(id)) return;
    if (clickRecord === 1) {
      GameMenuType.ins.setClickButton(id, true);
      this.protocol.sendClickBtn(id);
    }
    GameMenuType.ins.setClickButtonLight(id);
  }

  private openOne(row: BUTTONSORTRESOURCE, { id, isNew, isClick }: OpenId) {
    const functions = GameMenuType.ins;
    const isKnown = !isNew || functions.getButtonOpen(id) || functions.getOtherFunction(id);
    const light = row.light === 1;
    if (isKnown && hasButton(row)) {
      functions.setClickButton(id, isClick);
      if (!isNew && id !== BOXES) functions.setButtonOpen(id, true, true, light);
      return;
    }
    if (!isKnown && row.show !== 0) this.effects.add(row);
    functions.setButtonOpen(id, true, true, !isKnown && isInGameMenu(row) && light);
    if (!isKnown && hasButton(row) && row.posType !== menuArea.top) functions.setClickButton(id, isClick);
  }

  private endFirstCheck() {
    this.isFirstCheck = false;
  }
}
