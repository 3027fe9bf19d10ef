/*
 * Stacks four layers of equal size over a background that also covers the margins around the
 * design size and takes the clicks there. From back to front they are `okBox`, `showBox`,
 * `ui_effBox` and `itemBox`.
 */
import type { Box, Image, ViewDescription } from 'engine';
import { BasePanel, designSize } from '../BasePanel';
import { box, image, view } from './nodes';
import { around } from './parts';

const { width, height, minWidth } = designSize;
/**
 * Shared by the four layers so that they stay aligned; only `itemBox` is moved, 20 down.
 */
const layer = { width: minWidth, height, centerX: 0 };

export class CreateRoleUI extends BasePanel {
  // biome-ignore format: a layout tree
  static uiView: ViewDescription = view(
    { width, height, mouseEnabled: true },
    image({
      skin: 'createRole2/bg.png', sizeGrid: '1,1,1,1', x: -around.x, y: -around.y, mouseEnabled: true,
      width: width + 2 * around.x, height: height + 2 * around.y,
    }),
    box({ var: 'okBox', ...layer }),
    box({ var: 'showBox', ...layer }, image({ var: 'ui_bg', width: minWidth, height, sizeGrid: '50,50,50,50' })),
    box({ var: 'ui_effBox', ...layer }),
    box({ var: 'itemBox', ...layer, y: 20 }),
  );

  declare okBox: Box;
  /**
   * Takes `ui_bg` along when hidden or moved, but not the effects and texts, which have layers of
   * their own.
   */
  declare showBox: Box;
  /** The step's picture. */
  declare ui_bg: Image;
  /** Holds the step's effects. */
  declare ui_effBox: Box;
  /** Holds the step's texts. */
  declare itemBox: Box;

  protected override getUIView(): ViewDescription {
    return CreateRoleUI.uiView;
  }
}
