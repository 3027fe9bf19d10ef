import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { Box, type Sprite } from 'engine';

/** A box for notices above all panels; taps go through it. */
export function addNoticeBox(): Box {
  const box = new Box();
  box.mouseEnabled = false;
  return LayerManager.ins.tipsLayer.addChild(box);
}

/** Centres an item that starts at its left edge. */
export function centre(item: Sprite) {
  item.x = (FrameworkGlobal.viewWidth - item.width) / 2;
}
