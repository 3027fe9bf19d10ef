import type { BUTTONSORTRESOURCE } from 'ResourceSystem/csv';
import type { Zk_GameMenuButtonUI } from 'com/ui/mainMenus';
import { GameMenuModel } from './gamemenu/GameMenuModel';

/** Shows on a button of the menus that its function calls the player, and for some how often. */
export function showMenuDot(
  { tipGroup, tipText }: Pick<Zk_GameMenuButtonUI, 'tipGroup' | 'tipText'>,
  row: BUTTONSORTRESOURCE | null,
) {
  const { red = 0, showTxt = false } = (row && GameMenuModel.ins.getRedData(row.id)) ?? {};
  tipGroup.visible = row !== null && GameMenuModel.ins.callsPlayer(row);
  tipText.text = showTxt && red > 1 ? red : '';
}
