import { CCTween } from 'app';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { Item } from 'com/game/bag/model/wellKnownItems';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { NewBoxControl } from 'com/game/newBox/control/NewBoxControl';
import { Image, Point, Pool, type Sprite } from 'engine';

const SIGN = 'com.game.mainTop.view.FlyAnimCell';
const DESIGN_WIDTH = 576;
/** How far the icons burst apart on each axis. */
const SPREAD = 35;
const times = { burst: 150, rest: 200, flight: 500 };

/** An icon that flies from the middle of the screen into the count of what the player has gained. */
export class FlyAnimCell extends Image {
  static fly(itemId: number) {
    const view = MainTopControl.ins.mainTopBox;
    if (!view) return;
    const layer = view.flyAnimBox;
    const x = DESIGN_WIDTH / 2;
    const y = view.height / 2 - 100;
    const cell = layer.addChild(FlyAnimCell.create());
    cell.skin = BagCfgObj.ins.getIconById(itemId);
    cell.pos(x, y);
    const goal = placeIn(layer, counterOf(itemId));
    CCTween.get(cell)
      .to({ x: x + stray(), y: y + stray(), duration: times.burst })
      .wait(times.rest)
      .to({ x: goal.x, y: goal.y, duration: times.flight })
      .call(FlyAnimCell.recover);
  }

  static create(): FlyAnimCell {
    return Pool.getItemByClass(SIGN, FlyAnimCell);
  }
  static recover(cell: FlyAnimCell) {
    CCTween.removeTweens(cell, true);
    cell.removeSelf();
    Pool.recover(SIGN, cell);
  }

  protected override initialize() {
    super.initialize();
    this.setSize(30, 30);
    this.anchorX = 0.5;
    this.anchorY = 0.5;
  }
}

function counterOf(itemId: number): Sprite | null {
  if (itemId === Item.BOX_TICKET) return NewBoxControl.ins.panelTop?.costIcon ?? null;
  const cell = MainTopControl.ins.getCurrencyCell(itemId);
  return cell?.itemId === itemId ? cell : null;
}

function placeIn(layer: Sprite, node: Sprite | null): Point {
  return node ? layer.toLocal(node.toGlobal(new Point())) : new Point();
}

function stray(): number {
  return (2 * Math.random() - 1) * SPREAD;
}
