/*
 * Shows the icon and name of a function that has just opened, lets the icon spring up and closes
 * after 2.5 seconds. The opening parameter supplies both, and onOpen starts a tween and a timer
 * that onClose stops again.
 */
import type { BUTTONSORTRESOURCE } from 'ResourceSystem/csv';

import type { UILabelEx } from 'com/common/component/UILabelEx';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { Ease, type Image, Tween, timer, type ViewDescription } from 'engine';
import { say } from '../kit';

const STAY = 2500;
const GROW = { time: 320, delay: 120 };
/**
 * Half of the width of 576. With the anchor at 0.5 the icon is centred there and grows from its
 * own middle.
 */
const MIDDLE = 288;

/** Celebrates a function that has opened, below the battle score that often rises with it, and closes by itself. */
export class FunctionOpenEffPanel extends BaseBox {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [
      { type: 'Image', props: { y: 490, width: 576, height: 300, skin: 'res/unpack/success_effects_bg.png' } },
      { type: 'Image', props: { x: 68, y: 478, width: 440, skin: 'skins/skins_biaoti.png' } },
      {
        type: 'UILabelEx',
        props: {
          var: 'caption', x: 68, y: 484, width: 440, align: 'center', font: 'FZCuYuan-M03S', fontSize: 30,
          color: '#ffffff', stroke: 4, strokeColor: '#2b4a9a',
        },
      },
      { type: 'Image', props: { var: 'icon', x: MIDDLE, y: 640, width: 150, height: 150, anchorX: 0.5, anchorY: 0.5 } },
      {
        type: 'UILabelEx',
        props: {
          x: 68, y: 732, width: 440, align: 'center', text: say('新功能开启', 'New feature'), font: 'FZCuYuan-M03S', fontSize: 30,
          color: '#ffe08a', stroke: 4, strokeColor: '#4a2a8a',
        },
      },
    ],
  };

  /**
   * These are declared for their type alone: a plain field could be reset to undefined after the
   * base constructor and lose the child assigned to it.
   */
  declare icon: Image;
  declare caption: UILabelEx;

  protected override $initFields() {
    super.$initFields();
    this.layerKind = 680;
    this.maskHideRole = false;
  }

  override onOpen() {
    const { id, name } = this.openParam as BUTTONSORTRESOURCE;
    this.icon.skin = `art/res/buttons2/${id}.png`;
    this.caption.text = name;
    // Set before the tween, or the icon would stand at full size during the delay. It is grown
    // after 120 + 320 = 440 ms, about two seconds before the panel closes.
    this.icon.scale(0, 0);
    Tween.to(this.icon, { scaleX: 1, scaleY: 1 }, GROW.time, Ease.backOut, null, GROW.delay, true);
    timer.once(STAY, this, this.close, [0]);
  }
  override onClose() {
    // When the panel is closed early, a timer left running would close it again after a quick
    // reopening. The object and method must match those given to timer.once.
    timer.clear(this, this.close);
    Tween.clearAll(this.icon);
  }
}
