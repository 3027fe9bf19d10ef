import { UIManager } from 'com/f1/ui/UIManager';
import { AttrShowControl } from 'com/game/attr/AttrShowControl';
import { DetailAttBoxControl } from 'com/game/equip/control/DetailAttBoxControl';
import { forgetSingles } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { AttributeType } from './AttributeType';

beforeEach(() => {
  quiet('log');
  forgetSingles();
  const row = (id: number, attr: string, type: number, attrKind: number, sort = id) => {
    return {
      id,
      attr,
      type,
      attrKind,
      sort,
      attrType: 9 - attrKind,
      str: `${attr} text`,
      attrName: attr.toLowerCase(),
    };
  };
  // biome-ignore format: a table
  useTables({
    ATTRSHOWRESOURCE: [
      row(10, 'ATK', 1, 1, 50), row(30, 'MAXHP', 1, 1), row(70, 'STUN_RATE', 2, 2), row(71, 'CRI_RATE', 3, 2, 1),
      row(72, 'DODGE_RATE', 4, 3), row(73, 'GET_CURE', 5, 4),
    ],
    CONFIGVALUE: [{ id: 52602, content: '1_Base,2_Battle,1_Later' }],
  });
});

it('has a number for every name, the table before the fixed ones', () => {
  // biome-ignore format: a table
  expect(['MAXHP', 'STRENGTH', 'STUN_RATE', '10', 'LUCK'].map(AttributeType.string2NumKey)).toEqual([
    '30', '1', '70', '10', 'LUCK',
  ]);
  // 10 is the fixed number of ATK2 too, which stands before none of the table's names but behind ATK.
  expect([10, '70', 999].map(AttributeType.numKey2String)).toEqual(['ATK', 'STUN_RATE', null]);
  const { STRING_ATK, STRING_FINAL_REDUCE_DAMAGE, EQUIP_HAT_FIGHT_ADD, EQUIP_PENDANT_RESISTANCE_ADD } = AttributeType;
  expect([STRING_ATK, STRING_FINAL_REDUCE_DAMAGE]).toEqual(['ATK', 'FINAL_REDUCE_DAMAGE']);
  expect([EQUIP_HAT_FIGHT_ADD, EQUIP_PENDANT_RESISTANCE_ADD]).toEqual(['531', '549']);
});

it.each([
  ['ATK', 234.5, '234', '235'],
  ['STUN_RATE', -150, '-2%', '-1%'],
  ['STUN_RATE', 0, '0%', '0%'],
  ['CRI_RATE', 1234, '12.3%', '12.4%'],
  ['CRI_RATE', 1200, '12%', '12%'],
  ['DODGE_RATE', 1234, '12.34%', '12.34%'],
  ['GET_CURE', 15_000, '1', '2'],
  ['LUCK', 1.5, '1.5', '1.5'],
])('%s of %d reads %s, or %s', (name, value, floored, ceiled) => {
  expect(AttributeType.translateToDisplayValue(name, value)).toBe(floored);
  expect(AttributeType.translateToDisplayValueCeil(name, value)).toBe(ceiled);
});

describe('lists', () => {
  const atk = (value: number | string) => ({ type: 'ATK', value });

  it('are added, scaled and compared', () => {
    const given = [atk(5)];
    const total = AttributeType.combineConfigAttrs(given, [{ type: 'MAXHP', value: 1 }, atk('6')]);
    expect(total).toEqual([atk('11'), { type: 'MAXHP', value: 1 }]);
    expect(given).toEqual([atk(5)]);
    expect(AttributeType.attrScale(total, 2)[0]).toEqual(atk('22'));
    expect([AttributeType.reduceAttr(given, [atk(6)]), AttributeType.reduceAttr(given, [])]).toEqual([
      [atk(-1)],
      given,
    ]);
    expect(AttributeType.GetAttrObjByAttrs(given)).toEqual({ 'ATK text': 5 });
  });

  it('show every attribute of the asked kinds in their order', () => {
    const open = vi.spyOn(UIManager.ins, 'openModuleByName').mockImplementation(() => {});
    const lines = AttrShowControl.ins.GetAttrVO(new Map([[70, '7']]), [2, 1]);
    expect(lines.map(({ attrName, value }) => [attrName, value])).toEqual([
      ['CRI_RATE', 0],
      ['MAXHP', 0],
      ['ATK', 0],
      ['STUN_RATE', 7],
    ]);
    AttrShowControl.ins.OpenAttrShow(lines, 'Title');
    expect(open).toHaveBeenCalledExactlyOnceWith('sub.attr.AttrShowPanel', '', [lines, 'Title', '']);
  });

  it('stand in titled groups', () => {
    const groups = DetailAttBoxControl.ins;
    expect(groups.attrArr.map(([first]) => first.attr)).toEqual(['GET_CURE', 'DODGE_RATE', 'CRI_RATE', 'MAXHP']);
    expect([1, 2, 3].map((kind) => groups.getTitleByType(kind))).toEqual(['Base', 'Battle', '']);
    expect(groups.getAttrByType(9)).toBeNull();
  });
});
