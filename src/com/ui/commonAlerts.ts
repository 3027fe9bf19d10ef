/*
 * Describes three dialog frames that differ in size, in buttons and in how the title is reached.
 * The helpers here and in frameParts yield descriptions, part.frame joins them, and createChildren
 * of LayoutView reads uiView from the constructor when a dialog is made. A panel that extends one
 * of these classes without a uiView of its own therefore gets the inherited frame.
 */
import type { GameButton } from 'com/common/component/GameButton';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { ClassUtils, type Image, type ViewDescription, type ViewProps } from 'engine';
import * as part from './frameParts';
import { LayoutView } from './LayoutView';

/** Frames of small dialogs. */

function background(place: ViewProps): ViewDescription {
  // The skin comes after place, so a caller sets position and size but cannot change the picture.
  return part.image({ var: 'bg', ...place, skin: 'skins/skins_winbg.png', sizeGrid: '92,58,62,344' });
}

/**
 * Starts hidden, so a panel that wants the button must show it. Without the last argument, as in
 * CommonAlertComUI, the button gets no caption picture.
 */
function confirmButton(x: number, y: number, child: ViewDescription[] = []): ViewDescription {
  const props = { var: 'confirmBtn', x, y, sizeType: 'size_1', color: 'c_style2', visible: false };
  return { type: 'GameButton', props, child };
}

// By this name it shrinks with the button.
const confirmText = part.image({ name: 's_box', x: 79, y: 20, skin: 'skins/imgLabelSure.png' });

/**
 * Has no uiView of its own, so it cannot serve as a dialog by itself; it gathers the members that
 * the three frames share.
 */
class CommonAlert extends LayoutView {
  declare bg: Image;
  declare tipsBtn: GameButton;
  declare confirmBtn: GameButton;
}

export class CommonAlert2UI extends CommonAlert {
  static override uiView = part.frame([
    background({ x: 47, y: 277, width: 482, height: 390 }),
    part.titleLabel({ x: 288, y: 297, width: 252 }),
    part.titlePicture({ x: 287, y: 297, anchorY: undefined }),
    part.helpButton({ x: 426, y: 295 }),
    confirmButton(181, 561, [confirmText]),
  ]);

  declare titleLabel: UILabelEx;
  declare titleImg: Image;
}

/**
 * This tree and that of CommonAlert2UI hold the same confirmText object, so a change to it reaches
 * both.
 */
export class CommonAlert3UI extends CommonAlert {
  static override uiView = part.frame([
    background({ x: 18, y: 279, width: 542, height: 394 }),
    part.titleLabel({ x: 288, y: 299, width: 223 }),
    part.titlePicture({ x: 288, y: 297, anchorY: undefined }),
    part.helpButton({ x: 419, y: 301 }),
    part.closeButton({ x: 497, y: 280 }),
    confirmButton(181, 571, [confirmText]),
  ]);

  declare titleLabel: UILabelEx;
  declare titleImg: Image;
  declare closeBtn: GameButton;
}

/** Panels with this frame write their titles themselves: title label and picture have names, but no members. */
export class CommonAlertComUI extends CommonAlert {
  // biome-ignore format: a layout tree
  static override uiView = part.frame([
    background({ x: 18, y: 279, width: 542, height: 394 }),
    part.titleLabel({ var: undefined, name: 'titleLabel', x: 289, y: 298, width: 252 }),
    part.titlePicture({ var: undefined, name: 'titleImg', x: 287, y: 297, anchorY: undefined }),
    part.helpButton({ x: 426, y: 299 }),
    part.closeButton({ x: 499, y: 280 }),
    part.returnButton({ x: 19, y: 280, visible: false }),
    part.image({
      var: 'bgImg', x: 73, y: 359, width: 423, height: 185,
      skin: 'skins/skins_di_1.png', sizeGrid: '20,20,20,20',
    }),
    part.label({
      var: 'txtLabel', x: 81, y: 405, width: 410, height: 40, visible: false,
      fontSize: 24, color: '#000000', align: 'center',
    }),
    confirmButton(181, 561),
  ]);

  declare closeBtn: GameButton;
  declare closeImg: GameButton;
  declare bgImg: Image;
  /**
   * Starts hidden, so setting its text alone shows nothing.
   */
  declare txtLabel: UILabelEx;
}

ClassUtils.register('com.ui.CommonAlert2UI', CommonAlert2UI);
ClassUtils.register('com.ui.CommonAlert3UI', CommonAlert3UI);
ClassUtils.register('com.ui.CommonAlertComUI', CommonAlertComUI);
