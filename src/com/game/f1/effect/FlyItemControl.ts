import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { CCTween } from 'app';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import type { AbstractItem } from 'com/zkProtocol/item';
import { Ease, Point, Sprite, single, timer } from 'engine';

const ICON_SIZE = 80;
const LAUNCH_MS = 100;
const FLIGHT_MS = 800;
const SHRINK_MS = 200;

/** From the right and bottom edges of the design area, which is scaled to the view. */
const POS_START = new Point(280, 450);
/** From the left edge of the design area in the middle of the view, and from the view's bottom. */
const POS_BAG = new Point(170, 70);
const POS_CHAT = new Point(40, 600);

type Gain = Pick<AbstractItem, 'itemModelId'>;

/** Lets the icons of gained items fly from the middle of the screen into the bag. */
export class FlyItemControl {
  static get ins() {
    return single(FlyItemControl);
  }

  /** All that comes from these sources flies. */
  readonly NEED_FLY_SOURCEIDS: readonly number[] = ConfigCfgObj.ins.getArray(190001);
  /** Items of these kinds fly wherever they come from. */
  readonly NEED_FLY_ITEM_TYPE: readonly string[] = ConfigCfgObj.ins.getArray(190002);

  /** Models that wait for their turn. */
  readonly needFlyArr: number[] = [];
  isFlying = false;
  /** Icons on their way. */
  readonly list: Sprite[] = [];

  TryFlyItem(items: ReadonlyMap<unknown, Gain> | readonly Gain[], sourceId: number) {
    const isSourceShown = this.NEED_FLY_SOURCEIDS.includes(sourceId);
    for (const item of items.values()) {
      const row = item && BagCfgObj.ins.getItemById(item.itemModelId);
      if (row && (isSourceShown || this.NEED_FLY_ITEM_TYPE.includes(row.type))) this.needFlyArr.push(row.id);
    }
    if (this.needFlyArr.length > 0 && !this.isFlying) timer.loop(LAUNCH_MS, this, this.LoopHandler);
  }

  LoopHandler() {
    const next = this.needFlyArr.shift();
    this.isFlying = next !== undefined;
    if (next === undefined) timer.clear(this, this.LoopHandler);
    else this.FlyItem(next);
  }

  FlyItem(itemId: number) {
    const row = BagCfgObj.ins.getItemById(itemId);
    if (!row) return;
    const { viewWidth, viewHeight, RIGHT_WIDTH, RIGHT_HEIGHT, popmanager } = FrameworkGlobal;
    const corner = row.type === 'EXPRESSBOX' ? POS_CHAT : POS_BAG;
    const x = (viewWidth - RIGHT_WIDTH) / 2 + corner.x;
    const y = viewHeight - corner.y;
    const icon = new Sprite();
    icon.drawImage(BagCfgObj.ins.getIconById(itemId), 0, 0, ICON_SIZE, ICON_SIZE);
    icon.pivotX = icon.pivotY = ICON_SIZE / 2;
    icon.pos(viewWidth * (1 - POS_START.x / RIGHT_WIDTH), viewHeight * (1 - POS_START.y / RIGHT_HEIGHT));
    popmanager.showFrontItem(icon);
    this.list.push(icon);
    CCTween.get(icon)
      .to([
        { x, duration: FLIGHT_MS, ease: Ease.sineOut },
        { y, duration: FLIGHT_MS, ease: Ease.sineIn },
      ])
      .to({ scaleX: 0, scaleY: 0, duration: SHRINK_MS })
      .call(this.FlyComplete, this, icon);
  }

  FlyComplete(_target: Sprite, icon: Sprite) {
    const index = this.list.indexOf(icon);
    if (index < 0) return;
    this.list.splice(index, 1);
    icon.destroy();
  }
}
