/*
 * Runs the health of a mocked player through a list of values and counts the children of the tips
 * layer after each one.
 */
import { testScene } from 'com/f1/ui/testScene';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { UserObj } from 'com/game/model/UserObj';
import { quiet } from 'tests/tools/quiet';
import { afterEach, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { BloodManager } from './BloodManager';

afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

it('warns a living player while his health is low', async () => {
  quiet('error', 'log', 'info', 'warn');
  testScene.start();
  useTables({ CONFIGVALUE: [{ id: 10294, content: '30' }] });
  const { playerInfo } = UserObj.ins;
  vi.spyOn(playerInfo, 'getFinalAttriute').mockReturnValue(200);
  // Reading the instance builds it, and its constructor starts to listen; without this line the
  // events below would find no listener.
  BloodManager.ins;
  const warned = [];
  // With a maximum of 200 and a limit of 30 percent, 62 is 31 percent and shows nothing, while 60
  // is exactly 30 and brings the frame.
  for (const health of [200, 62, 60, 1, 0, 60]) {
    vi.spyOn(playerInfo, 'HP', 'get').mockReturnValue(health);
    playerInfo.event('update_hp');
    await testScene.pass(20);
    await testScene.pass(20);
    warned.push(LayerManager.ins.tipsLayer.childCount);
  }
  expect(warned).toEqual([0, 0, 1, 1, 0, 1]);
});
