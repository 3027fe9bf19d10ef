import { CCTween } from 'app';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { ZkUtil } from 'com/utils/ZkUtil';
import { type Box, Point, type Sprite, timer } from 'engine';
import type { MainInterfaceTopUI } from '../MainInterfaceTopUI';

const FOLDER = 'art/res/other/tiejiang/';
const FLY_AT = 600;
const END_AT = 1000;
const SPARKS = 5;
const REST = 250;
/** Where it plays when the ring beside the character is out of sight. */
const USUAL_X = 324;
/** From that ring to the animation. */
const OFFSET = 50;

const coins = { file: 'coin_cell', isRepeating: true, flight: 300, target: { x: 50, y: 10 } };
const experience = { file: 'exp_cell', isRepeating: false, flight: 400, target: { x: 50, y: 50 } };

interface Swarm {
  box: Box;
  /** Where its sparks start. */
  places: Point[];
  kind: typeof coins;
}

/** Coins and experience of a sale fly to their counts, which keep still until they arrive. */
export class SaleAnimation {
  private readonly coins: Swarm;
  private readonly experience: Swarm;

  constructor(private readonly view: MainInterfaceTopUI) {
    this.coins = swarmIn(view.coinFLyCellBox, coins);
    this.experience = swarmIn(view.expFLyCellBox, experience);
  }

  doSellAnim() {
    const { coinFLyBox, expFLyBox } = this.view;
    this.resetDissolvePos();
    for (const [box, file] of [[coinFLyBox, 'coin_show'] as const, [expFLyBox, 'exp_show'] as const]) {
      box.visible = true;
      ZkUtil.playSimpleVmc(box, `${FOLDER}${file}.json`);
    }
    MainTopControl.ins.isWaitAnim = true;
    timer.once(FLY_AT, this, this.fly, null, false);
    timer.once(END_AT, this, this.animEnd);
  }

  /** Puts the animation beside the character, who may have moved. */
  resetDissolvePos() {
    const { hunhuanBox, main, sellEffBox } = this.view;
    const place = main.toLocal(hunhuanBox.toGlobal(new Point()));
    const isSeen = place.x >= 0 && place.x <= FrameworkGlobal.RIGHT_WIDTH;
    sellEffBox.pos((isSeen ? place.x : USUAL_X) + OFFSET, place.y + OFFSET);
  }

  animEnd() {
    this.view.coinFLyCellBox.visible = false;
    this.view.expFLyCellBox.visible = false;
    MainTopControl.ins.isWaitAnim = false;
  }

  destroy() {
    timer.clearAll(this);
  }

  private fly() {
    const { coinFLyBox, expFLyBox, coinCurrencyCell } = this.view;
    coinFLyBox.visible = false;
    expFLyBox.visible = false;
    release(this.coins, coinCurrencyCell);
    const { equipMainPanel } = MainTopControl.ins;
    if (equipMainPanel) release(this.experience, equipMainPanel.miracleManualBtn);
  }
}

function swarmIn(box: Box, kind: typeof coins): Swarm {
  box.visible = false;
  const places = sparksOf(box).map(({ x, y }) => new Point(x, y));
  return { box, places, kind };
}

function sparksOf(box: Box): Sprite[] {
  return (box._children as Sprite[]).slice(0, SPARKS);
}

/** Sends the sparks off to a node. */
function release({ box, places, kind }: Swarm, goal: Sprite) {
  const { x, y } = box.toLocal(goal.toGlobal(new Point()));
  box.visible = true;
  sparksOf(box).forEach((spark, index) => {
    CCTween.removeTweens(spark, true);
    ZkUtil.playSimpleVmc(spark, `${FOLDER}${kind.file}.json`, 0, 0, 1, kind.isRepeating);
    spark.pos(places[index].x, places[index].y);
    spark.visible = true;
    const target = { x: x + kind.target.x, y: y + kind.target.y };
    CCTween.get(spark)
      .to({ ...target, duration: kind.flight })
      .wait(REST)
      .call(hideSpark);
  });
}

function hideSpark(spark: Sprite) {
  spark.visible = false;
  ZkUtil.playSimpleVmc(spark, null);
}
