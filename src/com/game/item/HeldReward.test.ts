import { BagControl } from 'com/game/bag/control/BagControl';
import type { BaseItemData } from 'com/game/bag/model/BaseItemData';
import { Handler } from 'engine';
import { expect, it, vi } from 'vitest';
import { ItemPopViewPanelControl } from './control/ItemPopViewPanelControl';
import { HeldReward } from './HeldReward';
import { ItemPopParams } from './model/ItemPopParams';

const SOURCE = 11552;

function arrive(num: number) {
  const itemBaseArray = [{ modelId: 2, num } as BaseItemData];
  ItemPopViewPanelControl.ins.open(Object.assign(new ItemPopParams(), { sourceId: SOURCE, itemBaseArray }));
}

it('shows a reward when the animation has ended, and lets the callback begin the next draw', () => {
  const steps: unknown[] = [];
  const note = (step: string) => Handler.create(null, () => steps.push(step));
  vi.spyOn(BagControl.ins, 'openRewardItemsPanel').mockImplementation(([{ item }]) => steps.push(item?.num));
  const reward = new HeldReward(SOURCE, () => steps.push('ended'));

  reward.hold(note('dropped'));
  reward.hold(Handler.create(null, () => reward.hold(note('again'))));
  arrive(1);
  expect(steps).toEqual([]);
  reward.show();
  arrive(2);
  expect(steps.splice(0)).toEqual([1, 'ended']);
  reward.show();
  reward.show();
  arrive(3);
  expect(steps).toEqual([2, 'ended', 'again', 'ended', 3]);
});
