/*
 * Lays out the window for choosing a server: zones and servers in two lists side by side, a line
 * of text for an empty list and a legend of the state signs. The cell templates are built first
 * and passed to the lists as children; their parts have a `name`, as they are repeated, while the
 * window's own widgets have a `var`. The title is a picture, so there is no title field to set.
 */
import type { Label, List, Sprite, ViewDescription } from 'engine';
import { BasePanel, designSize } from '../BasePanel';
import { box, fitLabel, image, label, list, rect, sprite, view } from './nodes';
import type { PressButton } from './PressButton';
import { ink, largeWindow, shade, stateLegend } from './parts';

const WIDTH = 480;
const HEIGHT = 650;

// biome-ignore format: a layout tree
const zoneCell = box(
  { renderType: 'render', width: 179, height: 71 },
  image({ name: 'btn', width: 179, height: 71 }),
  fitLabel({
    name: 'txtType', x: 12, y: 8, width: 155, height: 48, align: 'center',
    fontSize: 24, color: '#ffffff', stroke: 3,
  }),
);

/**
 * `newIcon` shares its line with `roleName`, and the two overlap from x 152 to 199, so it starts
 * hidden. The thin line sits in a sprite of its own to be drawn above the cell's picture and not
 * beneath it.
 */
const serverCell = box(
  { renderType: 'render', width: 222, height: 108 },
  image({ skin: '_notice/cell.png' }),
  image({ name: 'imgState', x: 20, y: 13 }),
  fitLabel({ name: 'labelName', x: 48, y: 10, width: 164, height: 30, fontSize: 20, color: ink.head }),
  sprite({}, rect(22, 44, 186, 1, '#dcb984')),
  fitLabel({ name: 'roleName', x: 24, y: 50, width: 175, height: 24, fontSize: 18, color: ink.text }),
  fitLabel({ name: 'fightTxt', x: 24, y: 75, width: 188, height: 22, fontSize: 16, color: ink.note }),
  label({ name: 'newIcon', x: 152, y: 52, width: 60, fontSize: 16, align: 'right', color: '#3f9a2c', visible: false }),
);

/** The zones on the left, the servers of the chosen one on the right. */
export class ZkSelectServerPanelUI extends BasePanel {
  static uiView: ViewDescription = view(
    { width: designSize.width, height: designSize.height },
    shade('clickbg'),
    box(
      { width: WIDTH, height: HEIGHT, centerX: 0, centerY: 0 },
      ...largeWindow(
        WIDTH,
        HEIGHT,
        { back: 'closeImg', close: 'closeBtn' },
        image({ skin: '_notice/setting_title_selectServer.png', centerX: 0, y: 14 }),
      ),
      list({ var: 'areas', x: 28, y: 90, width: 179, height: 493, repeatX: 1, spaceY: 4 }, zoneCell),
      list({ var: 'servers', x: 229, y: 90, width: 222, height: 494, repeatX: 1, spaceY: 4 }, serverCell),
      label({ var: 'txtNone', x: 229, y: 300, width: 222, align: 'center', fontSize: 18, color: ink.note }),
      ...stateLegend(52, 598, 'zk_login/setting_skins_serverState'),
    ),
  );

  declare clickbg: Sprite;
  declare closeBtn: PressButton;
  declare closeImg: PressButton;
  /**
   * Cells repeat every 71 + 4 = 75: a height of 493 shows six whole zones and 43 of the seventh.
   */
  declare areas: List;
  /**
   * Cells repeat every 108 + 4 = 112: a height of 494 shows four whole servers and 46 of the
   * fifth.
   */
  declare servers: List;
  /** Shows in an empty list. */
  declare txtNone: Label;

  protected override getUIView(): ViewDescription {
    return ZkSelectServerPanelUI.uiView;
  }
}
