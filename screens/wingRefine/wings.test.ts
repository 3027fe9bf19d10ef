import { ItemTipsControl } from 'com/game/bag/control/ItemTipsControl';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { WingRefineControl } from 'com/game/wingRefine/control/WingRefineControl';
import { WingRefineCfgObj } from 'com/game/wingRefine/model/WingRefineCfgObj';
import { WingRefineModel } from 'com/game/wingRefine/model/WingRefineModel';
import { CM_UpgradeWing, CM_WingResource, SM_WingInfo, WingVO } from 'com/zkProtocol/wing';
import { play } from 'tests/play';
import { quiet } from 'tests/tools/quiet';
import { expect, it, vi } from 'vitest';
import { FEATHER, TOP_LEVEL, WING_DEW, WINGS } from 'world/features/wingRefine/content';
import { make } from 'world/game/make';

const dot = () => ReddotControl.ins.GetValue('WingRefine');

it('refines up to a new stage, which changes the look, and to the top, where the dot goes out', async () => {
  const game = await play('everything', { language: 'en' });
  // Of all levels only the first has to name the top.
  for (const { baseCfg } of WingRefineCfgObj.ins.map.values()) if (baseCfg.level !== 1) baseCfg.maxLevel = 0;
  await game.open(WINGS);
  for (let step = 0; step < 10; step++) await game.tap('Refine');
  expect([UserObj.ins.playerInfo.wingShowID, dot()]).toEqual(['wing_2', 1]);
  await game.run(`addItem ${WING_DEW} -5000`);
  expect(dot()).toBe(0);
  await game.run(`addItem ${WING_DEW}`);
  expect(game.isOpen('WingRefineSuccessPanel')).toBe(false);
  await game.tap('Tier up');
  expect([UserObj.ins.playerInfo.wingShowID, game.isOpen('WingRefineSuccessPanel'), dot()]).toEqual([
    'wing_3',
    true,
    1,
  ]);
  game.player.state.wings.level = TOP_LEVEL;
  await game.reconnect();
  expect(dot()).toBe(0);
});

it('shows the tips of a missing feather and sends nothing', async () => {
  const game = await play('everything', `addItem ${FEATHER} -5000`, { language: 'en' });
  const tips = vi.spyOn(ItemTipsControl.ins, 'openItemTips');
  const notice = vi.spyOn(NoticeControl.ins, 'noticeConfig');
  await game.open(WINGS);
  await game.tap('Refine');
  expect([tips.mock.calls, notice.mock.calls]).toEqual([[[FEATHER, true]], [[1000402]]]);
  expect([game.sent(CM_UpgradeWing), dot()]).toEqual([[], 0]);
});

it('asks once for the levels that a frame misses, and never beyond the top', async () => {
  const game = await play('everything');
  for (const level of [3, 1, 3, 2, TOP_LEVEL + 1]) WingRefineControl.ins.getWingResource(level);
  await game.pass(100);
  expect(WingRefineModel.ins.getNextAttrsAry()[0]).toMatchObject({ attrName: 'ATK', attrValue: 8 });
  await game.pass(100);
  expect(game.sent(CM_WingResource).map(({ ids }) => ids)).toEqual([[3, 1, 2]]);
});

it('stores a level without a row, and sends nothing from there', async () => {
  const game = await play('everything');
  quiet();
  await game.receive(SM_WingInfo, { wingVO: make(WingVO, { level: 99, unlockIds: [1], useWingId: 1 }) });
  WingRefineControl.ins.ReqCM_UpgradeWing(0, 1);
  await game.settle();
  expect([UserObj.ins.playerInfo.GetWingRefineLevel(), game.sent(CM_UpgradeWing)]).toEqual([99, []]);
});

it('finds the next awakening, and red ones on either side of it', async () => {
  await play();
  const [control, model, config] = [WingRefineControl.ins, WingRefineModel.ins, WingRefineCfgObj.ins];
  config.AwakeArr.push(1, 2, 3);
  const lookUp = vi.spyOn(config, 'GetWingAwakeResByKey');
  for (const done of [null, [1], [1, 2, 3]]) {
    model.awakenIds = done;
    control.FindFirstShowWingInfo();
  }
  expect(lookUp.mock.calls.flat()).toEqual([1, 2, 3]);
  model.idToRedMap.set(2, true);
  const sides = (id: number) => [0, 1, 2].map((kind) => Number(control.CheckAwakeRed(kind, id))).join('');
  expect([1, 2, 3].map(sides)).toEqual(['101', '100', '110']);
});
