import { GodOfCookerLotteryControl } from 'com/game/godOfCookerLottery/control/GodOfCookerLotteryControl';
import { GodOfCookerLotteryCfgObj } from 'com/game/godOfCookerLottery/model/GodOfCookerLotteryCfgObj';
import { GodOfCookerLotteryModel, PairsActivity } from 'com/game/godOfCookerLottery/model/GodOfCookerLotteryModel';
import { GodOfCookerLotteryRedMgr } from 'com/game/godOfCookerLottery/model/GodOfCookerLotteryRedMgr';
import { GodOfCookerLotteryProtocol } from 'com/game/godOfCookerLottery/protocol/GodOfCookerLotteryProtocol';
import { packsTab, rewardOf, timeLeft } from '../activities/tabs';
import { board, costs, type Page, type Row, type Screens, say } from '../kit';

const { CARDS, GIFTS } = PairsActivity;

const GodOfCookerLotteryMainView = board((screen) => {
  const model = screen.watch(GodOfCookerLotteryModel.ins, 'HIKING_UPDATE', 'UPDATE_TREASURE', 'NEXT_FLOOR_EVENT');
  const dots = GodOfCookerLotteryRedMgr.ins;
  return {
    title: say('厨神翻牌', 'Pairs'),
    lines: [timeLeft(screen, CARDS)],
    tabs: [
      {
        label: say('翻牌', 'Cards'),
        dot: dots.getInfoRed() > 0,
        page: () => (model.info ? floorPage(model) : { rows: [] }),
      },
      packsTab(screen, GIFTS),
    ],
    onOpen() {
      // With it the dot begins to follow the tickets.
      GodOfCookerLotteryControl.ins.lotteryActId = CARDS;
      dots.setRedFlag();
      screen.redraw();
    },
  };
});

function floorPage(model: GodOfCookerLotteryModel): Page {
  const { resourceId, lotteryFloor: floor } = model;
  const length = GodOfCookerLotteryCfgObj.ins.getFloorGrid(resourceId, floor);
  return {
    lines: [{ label: say('层数', 'Floor'), value: floor }],
    rows: Array.from({ length }, (_, position) => cardRow(model, position)),
    pinned: [costs([[GodOfCookerLotteryModel.getQuanId(CARDS), GodOfCookerLotteryModel.getQuanNum(CARDS)]])],
    buttons: [
      !model.isMaxFloor(resourceId) && {
        label: say('下一层', 'Next floor'),
        dot: model.isHasBigRewadByLayer(),
        tap: () => GodOfCookerLotteryProtocol.ins.cm_EnterNextFloor(CARDS),
      },
    ],
  };
}

function cardRow(model: GodOfCookerLotteryModel, position: number): Row {
  const name = say(`第${position + 1}张`, `Card ${position + 1}`);
  const card = model.getShowObjs().get(position);
  const prize = card && GodOfCookerLotteryCfgObj.ins.getGoodLuckById(card.id);
  const turn = () => GodOfCookerLotteryProtocol.ins.cm_ReqTreasure(CARDS, position);
  if (!prize) return { name, button: { label: say('翻开', 'Turn'), tap: turn } };
  return {
    name,
    item: rewardOf(prize.rewardId)[0],
    note: prize.isBigReward ? say('大奖', 'Big prize') : undefined,
    value: card.pair ? say('已配对', 'Matched') : undefined,
    chosen: card.pair,
  };
}

export default { 'sub.godOfCooker.view.GodOfCookerLotteryMainView': GodOfCookerLotteryMainView } satisfies Screens;
