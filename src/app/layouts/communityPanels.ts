/*
 * Builds the window that the community panels share: `communityWindow` returns the layout, and
 * `CommunityPanelUI` declares the widgets which that layout names. The class supplies no layout
 * itself, so a subclass has to return one that contains these names. Extra content is added last
 * and therefore lies above the common parts.
 */
import type { List, Sprite, ViewDescription } from 'engine';
import { BasePanel, designSize } from '../BasePanel';
import { box, button, image, label, list, view } from './nodes';
import type { PressButton } from './PressButton';
import { headFont, ink, shade, titleLabel } from './parts';

const WIDTH = 560;
const HEIGHT = 720;
/**
 * The icon in a cell is 57 wide and starts at 9, which leaves 9 on the right as well; change these
 * numbers together.
 */
const CELL = 75;
const GAP = 24;

// biome-ignore format: a layout tree
const rewardCell = box(
  { renderType: 'render', width: CELL, height: CELL },
  image({ name: 'imgQuality', width: CELL, height: CELL }),
  image({ name: 'imgIcon', x: 9, y: 7, width: 57, height: 57 }),
  label({
    name: 'txtNum', x: 4, y: 52, width: 66, align: 'right',
    fontSize: 17, color: '#ffffff', stroke: 3, strokeColor: '#2b2155',
  }),
);

/** A window of the family: picture and title, what the community is for, and the gift for joining. */
export function communityWindow(
  { title, picture, gift, rewards }: { title: string; picture: string; gift: string; rewards: number },
  ...content: ViewDescription[]
): ViewDescription {
  // There is no gap after the last cell, hence the subtraction. Three rewards take 3 * 99 - 24 =
  // 273 and start at (560 - 273) / 2 = 143.5. Five take 471; six would take 570 and no longer fit
  // the window. Zero would give a negative width, so pass at least one.
  const rowWidth = rewards * (CELL + GAP) - GAP;
  // biome-ignore format: a layout tree
  return view(
    { width: designSize.minWidth, height: designSize.height },
    shade('clickbg'),
    box(
      { width: WIDTH, height: HEIGHT, centerX: 0, centerY: 0 },
      image({ skin: picture, width: WIDTH, height: HEIGHT, mouseEnabled: true }),
      titleLabel(WIDTH, { text: title, y: 11 }),
      button({ var: 'btnClose', skin: 'zk_login/close.png', x: WIDTH - 62, y: 7, width: 50, height: 50 }),
      image({ skin: 'zk_login/server_field.png', sizeGrid: '18,18,18,18', x: 32, y: 284, width: 496, height: 188 }),
      label({
        y: 486, width: WIDTH, align: 'center', text: gift,
        font: headFont, fontSize: 24, color: ink.head,
      }),
      list(
        {
          var: 'listReward',
          x: (WIDTH - rowWidth) / 2,
          y: 524,
          width: rowWidth,
          height: CELL,
          repeatY: 1,
          spaceX: GAP,
        },
        rewardCell,
      ),
      ...content,
    ),
  );
}

/** What the panels on the game's communities have in common. */
export class CommunityPanelUI extends BasePanel {
  declare clickbg: Sprite;
  declare btnClose: PressButton;
  declare listReward: List;
}
