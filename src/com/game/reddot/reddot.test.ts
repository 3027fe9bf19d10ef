import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { testScene } from 'com/f1/ui/testScene';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { ReddotConst } from './ReddotConst';
import { ReddotControl } from './ReddotControl';
import { Reddot } from './view/Reddot';

beforeEach(() => {
  testScene.start();
  testScene.files['skins/skins_red.png'] = [28, 28];
  CustomUiManager.ins.init();
  quiet('log');
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

function bound(paths: string[] | null, isNumShown = false) {
  const dot = new Reddot();
  dot.Bind(paths, isNumShown);
  return dot;
}

describe('dots by path', () => {
  it('show the sum of all below their paths, and hear only of these', () => {
    const dots = ReddotControl.ins;
    const [all, upgrade, call] = [['Guard'], ['Guard|Upgrade'], ['Guard|Call', 'BAG']].map((paths) =>
      bound(paths, true),
    );
    const updates = [all, upgrade, call].map((dot) => vi.spyOn(dot, 'Update'));
    dots.SetValue('Guard|Upgrade', 1);
    dots.SetValue('Guard|Upgrade', true);
    expect(updates.map(({ mock }) => mock.calls.length)).toEqual([1, 1, 0]);
    dots.SetValue('Guard|Call', 1);
    dots.SetValue('BAG', 4);
    expect([all, upgrade, call].map(({ txtNum }) => txtNum.text)).toEqual(['2', '1', '5']);
    dots.ClearNode('Guard');
    expect([all, upgrade, call].map(({ imgReddot }) => imgReddot.visible)).toEqual([false, false, true]);
  });

  it('are hidden when bound to nothing, and let go when destroyed', () => {
    const dot = bound(['BAG', 'BAG']);
    expect(console.log).toHaveBeenCalledWith('重复绑定红点类型：BAG');
    ReddotControl.ins.SetValue('BAG', 1);
    expect(dot.imgReddot.visible).toBe(true);
    dot.Bind(null);
    expect(dot.imgReddot.visible).toBe(false);
    dot.Bind(['BAG']);
    dot.destroy();
    const update = vi.spyOn(dot, 'Update');
    ReddotControl.ins.SetValue('BAG', 0);
    expect(update).not.toHaveBeenCalled();
  });

  it('ignore what lies below a number, and drop what a number replaces', () => {
    const dots = ReddotControl.ins;
    dots.SetValue('A|B|C', 1);
    dots.SetValue('A|B|2', 3);
    expect([dots.GetValue('A'), dots.PrintNode('A'), dots.PrintNode('A|B|C')]).toEqual([
      4,
      '{"A":{"B":{"2":3,"C":1}}}',
      '"A|B|C{1}',
    ]);
    dots.SetValue('A|B', 0);
    dots.SetValue('A|B|C', 1);
    expect([dots.GetValue('A'), dots.GetValue('A|B|C'), dots.GetValue('__proto__|x')]).toEqual([0, 0, 0]);
  });

  it('have paths below those of their feature', () => {
    const { ACTIVITY, WEEKENDWEAL, WEEKENDWEAL_REW, GATHER_WELFARE_MYTEAM } = ReddotConst;
    expect(GATHER_WELFARE_MYTEAM).toBe('ACTIVITY|10080|10081|MyTeam');
    expect(WEEKENDWEAL_REW).toBe(`${WEEKENDWEAL}WEEKENDWEAL_REW`);
    ReddotControl.ins.SetValue(WEEKENDWEAL, 1);
    ReddotControl.ins.SetValue(WEEKENDWEAL_REW, 1);
    expect(ReddotControl.ins.GetValue(ACTIVITY)).toBe(2);
  });
});
