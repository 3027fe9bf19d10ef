/*
 * Defines the dialogs around a round and registers all fishing views by name. The ready dialog
 * starts the sea when it closes. After the round the model picks the views: a card asks it for the
 * next one on closing, until the summary ends the chain.
 */
import { FishingMapControl } from 'com/game/fishing/control/FishingMapControl';
import { timer } from 'engine';
import { dialog, result, type Screens, say } from '../kit';
import { FishingChampionshipsMainPanel, PEARL } from './championship';
import { FishingMapView } from './FishingMapView';

const FishingReadyView = dialog(({ close }) => ({
  title: FishingMapControl.ins.isTryFishing ? say('试玩', 'Trial') : say('准备', 'Ready'),
  lines: [
    say('左右移动鱼钩，上浮时才能钓到鱼。', 'Move the hook left and right. It sinks first, and catches on its way up.'),
  ],
  buttons: [{ label: say('抛竿', 'Cast'), tap: close }],
  // The round is paid for, however the dialog is left.
  onClose: () => FishingMapControl.ins.initFishingMapView(),
}));

/**
 * The title is a function, so `say` picks the language when the card opens and not when the module
 * loads.
 */
const card = (title: () => string) =>
  result((_, [kindId]: [number]) => {
    const { cfg, model } = FishingMapControl.ins;
    // An unknown kind leaves the card with its title alone.
    const kind = cfg.getCfgById(kindId);
    return {
      title: title(),
      lines: [kind && { name: kind.name, icon: kind.iconResource, quality: kind.star, note: '★'.repeat(kind.star) }],
      // It may be the next one itself, and cannot open while it closes.
      onClose: () => timer.callLater(model, model.showRewardByType),
    };
  });

const FishingShowRewardView = result(() => {
  const { cfg, model } = FishingMapControl.ins;
  // Ids without a config entry drop out, as `flatMap` flattens the empty list to nothing.
  const kinds = model.getRewardList().flatMap((id) => cfg.getCfgById(id) ?? []);
  // Without an answer both amounts are 0, and the score line and the pearls are left out.
  const { activityCoinNum = 0, rankScore = 0 } = model.getRewardInfo()?.fishRewardInfo ?? {};
  return {
    title: say('收获', 'Your catch'),
    lines: [
      kinds.length === 0 && say('什么也没钓到', 'Nothing has bitten.'),
      { tiles: kinds.map(({ iconResource, star }) => ({ icon: iconResource, quality: star })) },
      rankScore > 0 && { label: say('积分', 'Score'), value: `+${rankScore}` },
    ],
    rewards: [activityCoinNum > 0 && [PEARL, activityCoinNum]],
  };
});

/**
 * `satisfies` checks the entries against `Screens` and still keeps their exact keys and types.
 */
export default {
  'sub.fishingChampionships.view.FishingChampionshipsMainPanel': FishingChampionshipsMainPanel,
  'sub.fishing.FishingReadyView': FishingReadyView,
  'sub.fishing.FishingMapView': FishingMapView,
  'sub.fishing.FishingNewFishView': card(() => say('新发现', 'A first catch')),
  'sub.fishing.FishingShowPeopleView': card(() => say('钓到了一位客人', 'A guest on the hook')),
  'sub.fishing.FishingShowRewardView': FishingShowRewardView,
} satisfies Screens;
