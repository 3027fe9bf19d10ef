/*
 * Lays out the search window: a field with its button, a list of zones beside a list of servers, a
 * notice for an empty result and a legend of the state signs. Widgets of the window carry a `var`
 * and become fields of the panel. Those in the two cell templates carry a `name` instead, because
 * a list repeats its template and one field could not stand for all the copies.
 */
import type { Box, Label, List, Sprite, TextInput, ViewDescription } from 'engine';
import { BasePanel, designSize } from '../BasePanel';
import { box, button, fitLabel, image, input, label, list, view } from './nodes';
import type { PressButton } from './PressButton';
import { buttonLabel, ink, largeWindow, shade, stateLegend, titleLabel } from './parts';

const WIDTH = 500;
const HEIGHT = 630;

// biome-ignore format: a layout tree
const zoneCell = box(
  { renderType: 'render', width: 176, height: 62 },
  image({ name: 'imgBg', width: 176, height: 62 }),
  fitLabel({
    name: 'txtZoneName', x: 12, y: 6, width: 152, height: 44, align: 'center',
    fontSize: 26, color: '#ffffff', stroke: 3, strokeColor: '#3d489f',
  }),
);

// biome-ignore format: a layout tree
const serverCell = box(
  { renderType: 'render', width: 240, height: 96 },
  image({ skin: '_notice/cell_found.png' }),
  image({ name: 'imgState', x: 20, y: 13 }),
  fitLabel({ name: 'txtServername', x: 48, y: 9, width: 130, height: 32, fontSize: 22, color: ink.head }),
  label({ name: 'newIcon', x: 178, y: 15, width: 50, fontSize: 16, align: 'right', color: '#3f9a2c', visible: false }),
  fitLabel({ name: 'txtRoleName', x: 24, y: 44, width: 200, height: 24, fontSize: 18, color: ink.text }),
  fitLabel({
    name: 'txtPower', x: 24, y: 66, width: 202, height: 24, fontSize: 18, align: 'right', color: ink.note,
  }),
);

/** A search field above the zones and servers that were found. */
export class ZkSearchServerPanelUI extends BasePanel {
  static uiView: ViewDescription = view(
    { width: designSize.width, height: designSize.height },
    shade('clickbg'),
    box(
      { width: WIDTH, height: HEIGHT, centerX: 0, centerY: 0 },
      ...largeWindow(WIDTH, HEIGHT, { back: 'btnReturn', close: 'btnClose' }, titleLabel(WIDTH, { name: 'txtTitle' })),
      image({ skin: '_notice/search_field.png', x: 30, y: 92, width: 318, height: 45, sizeGrid: '12,12,12,12' }),
      // Wide enough for the English hint.
      input({
        var: 'txtSearch',
        x: 42,
        y: 99,
        width: 294,
        height: 31,
        fontSize: 20,
        valign: 'middle',
        color: ink.head,
      }),
      button(
        { var: 'btnSearch', skin: '_notice/btn_search.png', x: 360, y: 92, width: 110, height: 45 },
        buttonLabel('txtSearchButton', 110, 45, '#2c6b1d'),
      ),
      list({ var: 'listZone', x: 28, y: 154, width: 177, height: 385, repeatX: 1, spaceY: 8 }, zoneCell),
      list({ var: 'listServer', x: 228, y: 154, width: 242, height: 393, repeatX: 1, spaceY: 4 }, serverCell),
      box(
        { var: 'boxNone', x: 30, y: 220, width: 440, height: 220 },
        image({ skin: '_notice/empty.png', centerX: 0 }),
        fitLabel({ var: 'txtNone', y: 172, width: 440, height: 40, fontSize: 22, align: 'center', color: ink.note }),
      ),
      ...stateLegend(62, 578, '_notice/notice_state'),
    ),
  );

  declare clickbg: Sprite;
  declare btnReturn: PressButton;
  declare btnClose: PressButton;
  /**
   * Gets no text in the layout, so it stays empty until code sets one.
   */
  declare txtTitle: Label;
  /**
   * Set 12 inside the left and right edges of its picture: 42 to 336 within 30 to 348. Move the
   * two together.
   */
  declare txtSearch: TextInput;
  declare btnSearch: PressButton;
  /**
   * A child of `btnSearch`, yet a field of the panel because it has a `var`. `buttonLabel` makes
   * it 110 - 24 = 86 wide.
   */
  declare txtSearchButton: Label;
  /**
   * Cells repeat every 62 + 8 = 70, so a height of 385 shows five whole cells and 35 of the sixth.
   */
  declare listZone: List;
  /**
   * Cells repeat every 96 + 4 = 100; four of them need 396, so at a height of 393 the fourth loses
   * its last 3.
   */
  declare listServer: List;
  /**
   * Covers part of both lists and is not hidden in the layout, so code has to hide it when there
   * are results.
   */
  declare boxNone: Box;
  declare txtNone: Label;

  protected override getUIView(): ViewDescription {
    return ZkSearchServerPanelUI.uiView;
  }
}
