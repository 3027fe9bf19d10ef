/*
 * Holds what the rune and talent screens share: opening a panel by its short name, and turning
 * runes and attribute gains into text and rows.
 */
import type { long } from 'com/common/connect/utils/long';
import { UIManager } from 'com/f1/ui/UIManager';
import { AttrShowCfgObj } from 'com/game/attribute/model/AttrShowCfgObj';
import { RuneCfgObj } from 'com/game/rune/model/RuneCfgObj';
import type { Rune } from 'com/zkProtocol/item';
import { attrText, levelText, type Row } from '../kit';

export function openPanel(name: string, argument?: unknown) {
  UIManager.ins.openModuleByName(`sub.rune.${name}`, '', argument);
}

export function iconPath(icon: string): string {
  return `art/res/zk_icon/${icon}.png`;
}

export function gainText(attributeId: number, value: number): string {
  return attrText([{ type: AttrShowCfgObj.ins.getCfgById(attributeId)?.attr ?? '', value }]);
}

export function runeRow({ itemModelId, level, quality, suitType, attrData }: Rune): Row {
  // The model id must exist in the table, or the destructuring throws.
  const { name, icon } = RuneCfgObj.ins.getRuneInfoById(itemModelId)!;
  const suit = RuneCfgObj.ins.getRuneSuitResBySuitType(suitType)?.[0].name;
  // A rune without attributes gives an empty list. With five, the first two go into the note and
  // the other three into the faint line below.
  const gains = Array.from(attrData?.attributes ?? new Map<number, long>(), ([id, value]) =>
    gainText(id, value.toNumber()),
  );
  return {
    name: `${name[0]} ${levelText(level)} · ${suit}`,
    icon: iconPath(icon[0]),
    quality,
    note: gains.slice(0, 2).join('  '),
    lines: [{ text: gains.slice(2).join('  '), tone: 'faint' }],
  };
}
