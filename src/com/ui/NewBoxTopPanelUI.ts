/*
 * Lays out the area around a reward button: the icon with effects behind and before it, two small
 * buttons above, a cost row below, and a group of two labels that starts hidden. The tree is put
 * together from constants, so levelButton, automaticButton and tickets have to stand above the
 * class. The var names must equal the declared fields, as no compiler check ties the fields to the
 * tree.
 */
import type { GameButton } from 'com/common/component/GameButton';
import type { HBox2 } from 'com/common/component/HBox2';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { BaseBox } from 'com/f1/ui/BaseBox';
import type { Reddot } from 'com/game/reddot/view/Reddot';
import { type Box, ClassUtils, type Image, type PictureNumber, type ViewDescription } from 'engine';
import { image } from './frameParts';
import { box, buttonWith, reddot, text } from './hudParts';

const centred = { anchorX: 0.5, anchorY: 0.5 };
/**
 * Icon and both effect boxes share this point. With its anchor the 100 by 100 icon covers 240 to
 * 340 across and 217 to 317 down, while the boxes have their origin there.
 */
const middle = { x: 290, y: 267 };
/**
 * The two buttons are 393 - 343 = 50 apart, which leaves a gap of 6 at this width.
 */
const smallButton = { width: 44, height: 51 };
const gold = { color: '#ffe9a8', strokeColor: '#7a3f12' };

const levelButton = buttonWith(
  { var: 'upgradeBox', x: 393, y: 181, ...smallButton, skin: 'skins/skins_icon_level.png' },
  smallButton,
  {
    type: 'PictureNumber',
    props: { var: 'upgradeLvl', x: 22, y: 31, anchorX: 0.5, skin: 'skins/clip_level.png', spaceX: -3, value: '1' },
  },
  reddot(24, -8),
);

const automaticButton = buttonWith(
  { var: 'autoOpenBtn', x: 343, y: 181, ...smallButton },
  smallButton,
  image({ skin: 'skins/skins_icon_hang.png', ...smallButton }),
  box({ var: 'delegateEff' }),
);

/**
 * Hung by its middle at 290, which is also the centre of the picture behind it: 226 + 128 / 2.
 */
const tickets: ViewDescription = {
  type: 'HBox2',
  props: { var: 'hbox', x: 290, y: 309, anchorX: 0.5, height: 20, space: 6, align: 'middle' },
  child: [
    image({ var: 'costIcon', skin: 'skins/i_hunli.png', width: 28, height: 28 }),
    text({ var: 'numTxt2', fontSize: 20, text: '0' }),
  ],
};

/** The button that opens boxes, with what belongs to it. */
export class NewBoxTopPanelUI extends BaseBox {
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 580, height: 335, mouseThrough: true },
    child: [
      box({ var: 'giftEff', ...middle }),
      buttonWith(
        { var: 'rewardIcon', ...middle, width: 100, height: 100, ...centred },
        { width: 100, height: 100 },
        image({ var: 'rewardIconImg', width: 100, height: 100 }),
      ),
      box({ var: 'rewardEff', ...middle }),
      levelButton,
      automaticButton,
      box({ var: 'guideSp', x: 240, y: 214, width: 100, height: 117 }),
      image({ skin: 'skins/skins_bg_hunli.png', x: 226, y: 306, width: 128, height: 27 }),
      tickets,
      text({ var: 'txtChangeNum', x: 277, y: 295, fontSize: 20, ...gold }),
      box(
        { var: 'doubleTime', x: 288, y: 200, width: 50, anchorX: 0.5, visible: false },
        text({ var: 'txtDoubleTime', x: -25, y: 8, width: 100, align: 'center', ...gold }),
        text({ var: 'txtMultipleTips', centerX: 0, y: 26, ...gold }),
      ),
    ],
  };

  declare giftEff: Box;
  declare rewardIcon: GameButton;
  declare rewardIconImg: Image;
  declare rewardEff: Box;
  declare upgradeBox: GameButton;
  declare upgradeLvl: PictureNumber;
  declare reddot: Reddot;
  declare autoOpenBtn: GameButton;
  declare delegateEff: Box;
  declare guideSp: Box;
  declare hbox: HBox2;
  declare costIcon: Image;
  declare numTxt2: UILabelEx;
  declare txtChangeNum: UILabelEx;
  /**
   * Its left edge is at 288 - 25 = 263, so txtDoubleTime at -25 with width 100 spans 238 to 338
   * and centres on 288 again.
   */
  declare doubleTime: Box;
  declare txtMultipleTips: UILabelEx;
  declare txtDoubleTime: UILabelEx;
}

ClassUtils.register('com.ui.NewBoxTopPanelUI', NewBoxTopPanelUI);
