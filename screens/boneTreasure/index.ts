import {
  BONE_FUNCTION,
  BONE_TASK_MODULE,
  BoneActivity,
  BoneTreasureModel,
} from 'com/game/boneTreasure/model/BoneTreasureModel';
import { hasTicketsFor } from 'com/game/lottery/model/tickets';
import type { ItemInfo } from 'com/zkProtocol/item';
import { drawTab } from '../activities/drawTab';
import { packsTab, tasksTab, tiersTab, timeLeft } from '../activities/tabs';
import { board, result, type Screens, say } from '../kit';

const BoneTreasureMainPanel = board((screen) => ({
  title: say('龙骨宝藏', 'Bone Hoard'),
  lines: [timeLeft(screen, BoneActivity.DRAW)],
  tabs: [
    drawTab(screen, BONE_FUNCTION, {
      dot: hasTicketsFor(BoneActivity.DRAW),
      onDraw() {
        BoneTreasureModel.ins.setDelayHandler();
        BoneTreasureModel.ins.showReward();
      },
    }),
    tiersTab(screen, BoneActivity.DRAW),
    tasksTab(screen, BONE_TASK_MODULE),
    packsTab(screen, BoneActivity.GIFTS),
  ],
}));

const BoneTreasureLotteryResultPanel = result((_, drawn?: { itemInfoArr: ItemInfo[] }) => ({
  rewards: drawn?.itemInfoArr.map(({ item }) => item),
}));

export default {
  'sub.boneTreasure.view.BoneTreasureMainPanel': BoneTreasureMainPanel,
  'sub.boneTreasure.view.BoneTreasureLotteryResultPanel': BoneTreasureLotteryResultPanel,
} satisfies Screens;
