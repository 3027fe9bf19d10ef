/*
 * Shows the soul tower with its next foe, its reward track and the challenge button, and the
 * result after a fight. Opening the panel requests the tower info, and INIT_INFO redraws it from
 * the model. Challenges and claims go out through the protocol, so the panel never changes the
 * layer or the claimed list itself.
 */
import { FightResult } from 'com/game/battleVision/constant/codes';
import { GlobalSoulTowerCfgObj } from 'com/game/globalSoulTower/GlobalSoulTowerCfgObj';
import { GlobalSoulTowerControl } from 'com/game/globalSoulTower/GlobalSoulTowerControl';
import { GlobalSoulTowerModel } from 'com/game/globalSoulTower/GlobalSoulTowerModel';
import { rewardOf } from '../activities/tabs';
import { leaveFight } from '../arena/parts';
import { foeRow } from '../battle/foes';
import { board, OVER_MAIN, result, type Screens, say, track } from '../kit';

const layerName = (layer: number) => say(`第${layer}层`, `Layer ${layer}`);

const GlobalSoulTowerPanel = board(({ watch }) => {
  const model = watch(GlobalSoulTowerModel.ins, 'INIT_INFO');
  const { protocol } = GlobalSoulTowerControl.ins;
  // At the top this is false, which drops the foe line; the challenge button is disabled by the
  // same isMax.
  const next = !model.isMax && model.getCfgById(model.nextId);
  // Until info arrives the track shows layer 0 with nothing claimed.
  const { layer = 0, rewarded = [] } = model.info ?? {};
  return {
    title: say('英魂之塔', 'Soul Tower'),
    lines: [next && foeRow(layerName(next.num), next.showObjectId)],
    ...track(
      GlobalSoulTowerCfgObj.ins.rewardArr.map(({ id, num, rewardId }) => ({
        name: layerName(num),
        progress: [layer, num],
        prizes: [{ rewards: rewardOf(rewardId), claimed: rewarded.includes(id) }],
        claim: () => protocol.gainReward(id),
      })),
    ),
    buttons: [
      { label: say('挑战', 'Challenge'), enabled: !model.isMax, tap: () => protocol.startChallenge(model.nextId) },
    ],
    onOpen() {
      model.isRedToday = true;
      protocol.openSoulTowerPanel();
    },
  };
}, OVER_MAIN);

const GlobalSoulTowerResultPanel = result((_, outcome: number, layer: number) => ({
  won: outcome === FightResult.WIN,
  lines: [layerName(layer)],
  onClose: leaveFight,
}));

export default {
  'sub.globalSoulTower.GlobalSoulTowerPanel': GlobalSoulTowerPanel,
  'sub.globalSoulTower.GlobalSoulTowerResultPanel': GlobalSoulTowerResultPanel,
} satisfies Screens;
