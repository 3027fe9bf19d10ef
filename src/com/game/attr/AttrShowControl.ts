import { ObjectresourceCfgObj } from 'ResourceSystem/data/ObjectresourceCfgObj';
import { UIManager } from 'com/f1/ui/UIManager';
import { type Amounts, amountOf } from 'com/game/attribute/amounts';
import { AttrShowCfgObj } from 'com/game/attribute/model/AttrShowCfgObj';
import { AttrViewProtocol } from 'com/game/attrViewMonster/AttrViewProtocol';
import { single } from 'engine';
import { AttrConst } from './AttrConst';
import { AttrVO } from './AttrVO';
import { monsterPower } from './monsterPower';

const panel = 'sub.attr.AttrShowPanel';
const allKinds = [AttrConst.KIND_BASE, AttrConst.KIND_BATTLE, AttrConst.KIND_BATTLE_RESIS, AttrConst.KIND_SPECIAL];

/** Lists of attributes, and the screen for them. */
export class AttrShowControl {
  static get ins() {
    return single(AttrShowControl);
  }

  /** A line for every attribute of the kinds, with 0 for those that are not there. */
  GetAttrVO(amounts: Amounts | null, kinds: readonly number[] = allKinds): AttrVO[] {
    const rows = kinds.flatMap((kind) => AttrShowCfgObj.ins.GetAttrByKind(kind) ?? []);
    rows.sort((a, b) => a.sort - b.sort);
    return rows.map(({ attr }) =>
      AttrVO.Generate(attr, amountOf(amounts ?? new Map(), AttrShowCfgObj.ins.GetIdByName(attr))),
    );
  }

  OpenAttrShow(lines: readonly AttrVO[], title = '', text = '') {
    UIManager.ins.openModuleByName(panel, '', [lines, title, text]);
  }
  /** Explains an attribute on the open screen. */
  OpenAttrTip(a: unknown, b: unknown, c: unknown) {
    UIManager.ins.upModuleData(panel, 'ShowTip', a, b, c);
  }

  OpenMonsterAttrShow(monsterId: number, level = 1) {
    this.OpenAttrShow(ObjectresourceCfgObj.ins.GetMonsterAttr(monsterId, level));
  }
  /** The screen opens when the server has answered. */
  openMonsterAttrShowByMsg(functionId: number, resourceId: number) {
    AttrViewProtocol.ins.reqBossInfo(functionId, resourceId);
  }
  GetMonsterAttrPower(monsterId: number, level: number): number {
    return monsterPower(monsterId, level);
  }
}
