/*
 * Describes a tab bar: a list whose cell is one tab, made of a button look, a red dot and a tap
 * area on top. The list does not hold the tab class itself but its registered name,
 * com.ui.CommonTabItemUI. SelectButton and Reddot are imported as types alone, which vanish at run
 * time, so both must be registered by the time a tab is built.
 */
import type { SelectButton } from 'com/f1/ui/SelectButton';
import type { Reddot } from 'com/game/reddot/view/Reddot';
import { type Box, type Button, ClassUtils, type List, type ViewDescription } from 'engine';
import { LayoutView } from './LayoutView';

/** The tab bar that panels of one family share. */

// biome-ignore format: a layout tree
const labelLook = {
  labelFont: 'FZCuYuan-M03S', labelSize: 20, labelBold: true, labelStroke: 3, labelPadding: '-7,0,0,0',
  labelColors: '#d2feff,#fffcd2,#fffcd2,#fffcd2', labelStrokeColor: '#5386c6,#ce660a,#5386c6,#5386c6',
};

export class CommonTabItemUI extends LayoutView {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 160, height: 70 },
    child: [
      {
        type: 'Box',
        props: { var: 'ui_box', width: 160, height: 54 },
        child: [
          {
            type: 'Button',
            props: {
              var: 'ui_bg', runtime: 'com.f1.ui.SelectButton', skin: 'skins/skins_tab_style_1.png', stateNum: 2,
              label: '标签', ...labelLook,
            },
          },
          {
            type: 'View',
            props: { var: 'reddot', runtime: 'com.game.reddot.view.Reddot', x: 134, width: 28, height: 28 },
          },
        ],
      },
      {
        type: 'Button',
        props: { var: 'ui_click', x: 2, width: 160, height: 52 },
        child: [{ type: 'Sprite', props: { hitArea: '0,0,112,54' } }],
      },
    ],
  };

  declare ui_box: Box;
  /**
   * Shows the look of the tab, while ui_click lies over it and receives the taps. Its selected
   * state therefore has to be set by code.
   */
  declare ui_bg: SelectButton;
  declare reddot: Reddot;
  /** Takes the taps, above everything else. */
  declare ui_click: Button;
}

/**
 * With mouseThrough on the view, the box and the list, taps beside the tabs reach what lies below.
 */
export class CommonTabViewUI extends LayoutView {
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 474, height: 54, mouseThrough: true },
    child: [
      {
        type: 'Box',
        props: { var: 'ui_tabBox', width: 474, height: 70, mouseThrough: true },
        child: [
          {
            type: 'List',
            props: { var: 'ui_tabList', width: 474, height: 70, spaceX: -1, mouseThrough: true },
            child: [{ type: 'CommonTabItem', props: { renderType: 'render', runtime: 'com.ui.CommonTabItemUI' } }],
          },
        ],
      },
    ],
  };

  declare ui_tabBox: Box;
  /**
   * Neighbours overlap by 1, so the tabs start at 0, 159 and 318. The child marked as render is
   * the pattern for the cells, not a tab of its own.
   */
  declare ui_tabList: List;
}

// Must stay equal to the runtime string in the list above, or the cells cannot find their class.
ClassUtils.register('com.ui.CommonTabItemUI', CommonTabItemUI);
