/*
 * Shows what a player can wear: a main dialog with one row per type, a panel for each of the three
 * types, and a dialog for a single item. The main dialog closes itself and opens the panel of the
 * chosen type. Panels and the item dialog share one row builder, which joins the config row with
 * the owned record and sends requests through the protocol. Nothing is changed locally on a tap;
 * the rows follow the control's update event.
 */
import type { DISGUISERESOURCE } from 'ResourceSystem/csv';
import { UIManager } from 'com/f1/ui/UIManager';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { DisguiseType } from 'com/game/disguise/codes';
import { DisguiseControl } from 'com/game/disguise/DisguiseControl';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { CommonTabData } from 'com/utils/CommonTabData';
import { inOwnWords } from 'com/utils/zkutil/texts';
import { board, dialog, levelText, type Row, type Screen, type Screens, say } from '../kit';

const WARDROBE = 31001;
/** The tab of a type is this function plus the type. */
const TABS = 31010;
const TITLE_ICON = 'art/res/zk_icon/medal.png';

const DisguiseMainView = dialog(({ watch, close }) => {
  const { model, config } = watch(DisguiseControl.ins, 'UPDATE_INFO_CHANGE');
  const rows = CommonTabData.ins.getInfos(WARDROBE).map(({ funcId, uiName }) => {
    // Undoes the sum that panelOf makes for its funcId: 31011 gives type 1, 31012 type 2.
    const type = funcId - TABS;
    // The dialog closes before the panel opens, so the two do not stack.
    const open = () => {
      close();
      UIManager.ins.openModuleByName(uiName);
    };
    return {
      name: nameOf(type),
      note: `${model.hasNum(type)} / ${config.getNumByType(type)}`,
      dot: ReddotControl.ins.GetValue(`Disguise|DisguiseType${type}`) > 0,
      button: { label: say('查看', 'View'), tap: open },
    };
  });
  return { title: say('装扮', 'Wardrobe'), rows };
});

/**
 * An unknown item, or one whose disguiseId has no config row, gives null instead of a dialog.
 */
const DisguiseItemTips = dialog((screen, [itemId]: [number]) => {
  const item = BagCfgObj.ins.getItemById(itemId);
  const row = item && DisguiseControl.ins.config.getCfgById(item.disguiseId);
  return row
    ? { title: inOwnWords(item.chinaname), lines: [inOwnWords(item.itemDescribe)], rows: [entryRow(screen, row)] }
    : null;
});

/**
 * Called once per type when the module loads; the describe function inside reads the config anew
 * on each run.
 */
function panelOf(type: number) {
  const describe = (screen: Screen) => {
    const { config } = DisguiseControl.ins;
    const listed = (tab: number) =>
      config.getAreaByType(type, tab).flatMap((area) => config.getItemByType(type, tab, area));
    // Entries come out tab by tab, and within a tab area by area, in the order the config lists
    // them.
    const rows = config.getTabsByType(type).flatMap(listed);
    return { title: nameOf(type), rows: rows.map((row) => entryRow(screen, row)) };
  };
  return board(describe, { funcId: TABS + type });
}

function nameOf(type: number): string {
  // Types start at 1, hence the shift; a type outside 1 to 3 gives undefined.
  return [say('皮肤', 'Skins'), say('头像', 'Pictures'), say('称号', 'Titles')][type - 1];
}

function entryRow({ watch, countdown }: Screen, row: DISGUISERESOURCE): Row {
  // The watch belongs to the screen that was passed in, so the same row stays current in a panel
  // and in the item dialog.
  const control = watch(DisguiseControl.ins, 'UPDATE_INFO_CHANGE');
  const { model, config, protocol } = control;
  const { id, type, name, quality } = row;
  const owned = model.getSkinInfo(id);
  // An entry that is not owned is described with the values of level 1, so the player sees what
  // activation brings.
  const level = owned?.level ?? 1;
  const levelRow = config.getLevelCfgByMainIdAndLevel(id, level);
  // False for an entry not owned, for a level without a row and for the last level, which its row
  // marks with max.
  const canRise = owned && levelRow && !levelRow.max;
  const isWorn = model.isUp(type, id, levelRow);
  const skill = config.getDisguiseSkillById(id, level);
  // A missing or zero end means no time limit, and the countdown line is left out.
  const end = owned?.deprecatedTime?.toNumber();
  const dot = control.hasRed(id);
  // Ownership picks the costs: the price of the next level when owned, otherwise the item
  // conditions of activation. The dot is shared by Activate and Level up, which cannot appear
  // together because they need opposite ownership.
  return {
    name: owned && levelRow ? `${name} ${levelText(level)}` : name,
    // A title's plate is too wide for a tile.
    icon: type === DisguiseType.TITLE ? TITLE_ICON : (config.formatRes(row) ?? undefined),
    quality,
    chosen: isWorn,
    lines: [
      { html: config.getAttrStr(row, level, true, true) },
      skill && { html: config.GetSkilDesc(skill.skillId, skill.level) },
      end ? { label: say('剩余时间', 'Time left'), value: countdown(end) } : null,
    ],
    costs: owned ? levelRow?.consume : row.condition.filter(({ type }) => type === 'Item'),
    buttons: [
      !owned && { label: say('激活', 'Activate'), dot, tap: () => protocol.tocActivationDisguise(id) },
      canRise && { label: say('升级', 'Level up'), dot, repeats: true, tap: () => protocol.tocLevelUpDisguise(id) },
      owned && {
        label: isWorn ? say('使用中', 'Worn') : say('使用', 'Wear'),
        enabled: !isWorn && model.canUp(id),
        quiet: true,
        tap: () => protocol.tocChangeDisguise(id),
      },
    ],
  };
}

export default {
  'sub.disguise.DisguiseMainView': DisguiseMainView,
  'sub.disguise.DisguiseItemTips': DisguiseItemTips,
  'sub.disguise.DisguiseRolePanel': panelOf(DisguiseType.SKIN),
  'sub.disguise.DisguiseHeadPanel': panelOf(DisguiseType.HEAD),
  'sub.disguise.DisguiseTitlePanel': panelOf(DisguiseType.TITLE),
} satisfies Screens;
