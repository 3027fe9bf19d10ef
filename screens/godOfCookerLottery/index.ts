/*
 * Shows a card-matching game, one floor at a time, with a second tab for gift packs. The model
 * says which cards are open, and each tap sends a request whose outcome returns through the
 * watched events. The floor page lays out the cards, shows the ticket balance and offers the climb
 * to the next floor.
 */
import { GodOfCookerLotteryControl } from 'com/game/godOfCookerLottery/control/GodOfCookerLotteryControl';
import { GodOfCookerLotteryProtocol } from 'com/game/godOfCookerLottery/GodOfCookerLotteryProtocol';
import { GodOfCookerLotteryCfgObj } from 'com/game/godOfCookerLottery/model/GodOfCookerLotteryCfgObj';
import { GodOfCookerLotteryModel, PairsActivity } from 'com/game/godOfCookerLottery/model/GodOfCookerLotteryModel';
import { GodOfCookerLotteryRedMgr } from 'com/game/godOfCookerLottery/model/GodOfCookerLotteryRedMgr';
import { packsTab, rewardOf, timeLeft } from '../activities/tabs';
import { board, costs, type Page, type Screens, say, type Tile } from '../kit';

const { CARDS, GIFTS } = PairsActivity;
const CARD_BACK = 'art/res/godOfCooker/card.png';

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
        // Without info there is no floor to lay out, so the tab shows an empty page until the
        // model has it.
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
  const cards = Array.from({ length }, (_, position) => cardTile(model, position));
  const mayClimb = model.isHasBigRewadByLayer();
  // Asks for confirmation only when the climb is allowed and cards remain: with 12 places and 10
  // open it asks, with all 12 open it does not.
  const isLeftBehind = mayClimb && model.getShowObjs().size < length;
  // The two rows split the floor in half: 12 cards give positions 0 to 5 and 6 to 11.
  return {
    lines: [
      { label: say('层数', 'Floor'), value: floor },
      { text: say('点击翻牌，配对即得奖励', 'Tap a card. Each pair pays its prize.'), tone: 'faint' },
    ],
    rows: [{ tiles: cards.slice(0, length / 2) }, { tiles: cards.slice(length / 2) }],
    pinned: [costs([[GodOfCookerLotteryModel.getQuanId(CARDS), GodOfCookerLotteryModel.getQuanNum(CARDS)]])],
    buttons: [
      !model.isMaxFloor(resourceId) && {
        label: say('下一层', 'Next floor'),
        dot: mayClimb,
        ask: isLeftBehind
          ? say('本层剩下的牌将无法再翻。前往下一层？', 'Go up? The cards left on this floor will be lost.')
          : undefined,
        tap: () => GodOfCookerLotteryProtocol.ins.cm_EnterNextFloor(CARDS),
      },
    ],
  };
}

function cardTile(model: GodOfCookerLotteryModel, position: number): Tile {
  const card = model.getShowObjs().get(position);
  const prize = card && GodOfCookerLotteryCfgObj.ins.getGoodLuckById(card.id);
  // Covers both an unopened position and a card id without a prize entry. The request sends the
  // position counted from 0, while the label counts from 1.
  if (!prize) {
    const tap = () => GodOfCookerLotteryProtocol.ins.cm_ReqTreasure(CARDS, position);
    return { icon: CARD_BACK, label: say(`第${position + 1}张`, `Card ${position + 1}`), tap };
  }
  const single = prize.isBigReward ? say('大奖', 'Big prize') : undefined;
  // A matched card says so even if it holds the big prize; that label shows only while the card is
  // single. The tile displays just the first item of the reward.
  return { item: rewardOf(prize.rewardId)[0], label: card.pair ? say('已配对', 'Matched') : single, chosen: card.pair };
}

export default { 'sub.godOfCooker.view.GodOfCookerLotteryMainView': GodOfCookerLotteryMainView } satisfies Screens;
