/*
 * Lists the gadgets with their upgrades, beside a tab for drawing them, and celebrates new ones.
 * Each row follows from whether the model knows the weapon: if not, it offers activation,
 * otherwise level and star. The buttons send an operation code with the weapon's id, and the
 * model's change event then leads to the panel for new activations.
 */
import type { HIDDENWEAPONRESOURCE } from 'ResourceSystem/csv';
import { HiddenWeaponLevelResourceCfgObj } from 'ResourceSystem/data/HiddenWeaponLevelResourceCfgObj';
import { HiddenWeaponResourceCfgObj } from 'ResourceSystem/data/HiddenWeaponResourceCfgObj';
import { HiddenWeaponStarResourceCfgObj } from 'ResourceSystem/data/HiddenWeaponStarResourceCfgObj';
import { rowsOf } from 'ResourceSystem/data/rows';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { HiddenWeaponControl } from 'com/game/hiddenweapon/control/HiddenWeaponControl';
import { HiddenWeaponModel } from 'com/game/hiddenweapon/model/HiddenWeaponModel';
import { hiddenWeaponDrawTab } from '../hiddenWeaponLottery/tab';
import { attrText, board, levelText, type Row, result, type Screens, say } from '../kit';

/**
 * These are the operation codes sent to the server, so their values must stay as they are.
 */
const [ACTIVATE, RAISE, ADD_STAR] = [0, 1, 2];

const HiddenWeaponPanel = board((screen, [tab]: [number] = [0]) => {
  const { listen, after } = screen;
  // The model learns which weapons are new only after its event.
  listen(HiddenWeaponModel.ins, 'ON_INFO_CHANGE', () => after(1, () => HiddenWeaponControl.ins.showActiveSucPanel()));
  const weapons = () => ({ rows: rowsOf(HiddenWeaponResourceCfgObj.ins.map).map(weaponRow) });
  const dot = HiddenWeaponModel.ins.checkAllIsRed() > 0;
  return {
    title: say('机关', 'Gadgets'),
    tab,
    tabs: [{ label: say('收藏', 'Collection'), dot, page: weapons }, hiddenWeaponDrawTab(screen)],
  };
});

const HiddenweaponActiveSucPanel = result((_, ids: number[]) => ({
  title: say('激活成功', 'Activated'),
  lines: ids.map((id) => HiddenWeaponResourceCfgObj.ins.getCfg(id)?.name),
}));

function weaponRow({ id, name, type, itemId, consumes }: HIDDENWEAPONRESOURCE): Row {
  const model = HiddenWeaponModel.ins;
  // Activation happens once per weapon, so its button does not repeat as the other two do.
  const button = (label: string, operation: number, enabled: boolean) => {
    return {
      label,
      enabled,
      repeats: operation !== ACTIVATE,
      tap: () => HiddenWeaponControl.ins.protocol.cmHiddenWeaponOperate(operation, id),
    };
  };
  const look = { name, icon: BagCfgObj.ins.getIconById(itemId), quality: 4, note: model.getTypeNameByType(type) };
  const weapon = model.getHiddenWeaponVo(id);
  // Without a weapon in the model there is no level or star to look up, so this must return before
  // the lines below.
  if (!weapon)
    return { ...look, costs: consumes, button: button(say('激活', 'Activate'), ACTIVATE, model.isCanActiveByWid(id)) };
  const levels = HiddenWeaponLevelResourceCfgObj.ins;
  // Both rows must exist for the weapon's present level and star, since their attrs are read
  // without a check.
  const [level, star] = [levels.getCfg(id, weapon.level)!, HiddenWeaponStarResourceCfgObj.ins.getCfg(id, weapon.star)!];
  // At the highest level the note about the player's level and the level's costs disappear, while
  // the star's costs stay until maxStar.
  const canRise = weapon.level < levels.getMaxLevel(id);
  // The costs of both upgrades stand in one list. The name gets the level and a ★ per star, and
  // trim removes the space that zero stars would leave.
  return {
    ...look,
    name: `${name} ${levelText(weapon.level)} ${'★'.repeat(weapon.star)}`.trim(),
    note: attrText([...level.attrs, ...star.attrs]),
    lines: [
      canRise && {
        text: say(`升级需要角色${level.needLevel}级`, `Needs player level ${level.needLevel}`),
        tone: 'faint',
      },
    ],
    costs: [...(canRise ? level.consumes : []), ...(weapon.star < model.maxStar ? star.consumes : [])],
    buttons: [
      button(say('升级', 'Level up'), RAISE, model.isCanUpgradeByWid(id)),
      button(say('升星', 'Add star'), ADD_STAR, model.isCanStarByWid(id)),
    ],
  };
}

export default {
  'sub.hiddenweapon.HiddenWeaponPanel': HiddenWeaponPanel,
  'sub.hiddenweapon.view.HiddenweaponActiveSucPanel': HiddenweaponActiveSucPanel,
} satisfies Screens;
