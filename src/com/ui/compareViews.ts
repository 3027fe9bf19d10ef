/*
 * Describes a comparison of two pieces of equipment, from the single attribute row up to the whole
 * panel. The rows are registered here and are placed in the piece view by name through lines().
 * The piece view is put together from constants, one for each block, and the compare panel shows
 * it twice through side(). Texts and pictures that depend on the piece are left open, so the
 * classes that run these layouts must fill them. The small helpers written() and newMark() keep
 * the writing alike.
 */
import type { GameButton } from 'com/common/component/GameButton';
import type { GameHTMLDivElementEx } from 'com/common/component/GameHTMLDivElementEx';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { BaseBox } from 'com/f1/ui/BaseBox';
import type { EquipItem } from 'com/game/bag/view/EquipItem';
import type { TreasureBoxEquipTipView } from 'com/game/treasureBox/view/TreasureBoxEquipTipView';
import { type Box, ClassUtils, type Clip, type Image, type ViewDescription, type ViewProps } from 'engine';
import { button, image, label } from './frameParts';
import { box, buttonWith, part, text } from './hudParts';
import { LayoutView } from './LayoutView';

/** The layouts in which a found piece stands beside the worn one. */

const font = 'FZCuYuan-M03S';
const brown = '#5b4636';
/**
 * With this spread in, x and y mean the middle of a part and not its upper left corner.
 */
const centred = { anchorX: 0.5, anchorY: 0.5 };
const arrow = { width: 16, height: 18 };

/** Dark writing on paper. */
function written(props: ViewProps): ViewDescription {
  // The caller's props come last, so any of these defaults can be replaced.
  return label({ font, fontSize: 18, color: brown, ...props });
}
/** Tells that the worn piece has nothing like it. */
function newMark(props: ViewProps): ViewDescription {
  // Goes through written(), so font comes from there while size and colour are replaced here. It
  // starts hidden and must be shown by code.
  return written({ fontSize: 14, color: '#e0522a', text: '新', visible: false, ...props });
}

/** A line of base attributes. */
export class TreasureBoxAttrUI extends LayoutView {
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 180, height: 24 },
    child: [
      {
        type: 'GameHTMLDivElementEx',
        props: { var: 'txtAttr', y: 2, width: 76, height: 22, color: brown, fontSize: 18 },
      },
      written({ var: 'txtAttrValue', x: 74, y: 2, width: 80, fontSize: 20, bold: true }),
      image({ var: 'imgUp', x: 156, y: 3, ...arrow, skin: 'skins/skins_arrow_up1.png' }),
      image({ var: 'imgDown', x: 156, y: 3, ...arrow, skin: 'skins/skins_arrow_down1.png' }),
      newMark({ var: 'newIcon', x: 156, y: 4 }),
    ],
  };

  declare txtAttr: GameHTMLDivElementEx;
  declare txtAttrValue: UILabelEx;
  /**
   * Both arrows and newIcon stand at x 156, so no more than one of them should be visible. The row
   * itself hides newIcon alone.
   */
  declare imgUp: Image;
  declare imgDown: Image;
  declare newIcon: UILabelEx;
}

/** A line of excellent attributes. */
export class TreasureBoxExAttrUI extends LayoutView {
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 300, height: 25 },
    child: [
      written({ var: 'txtAttr', y: 3, width: 84, height: 22, fontSize: 17, color: '#8a3fc0', layoutType: '4AutoWH' }),
      written({ var: 'txtAttrValue', x: 88, y: 3, width: 56, fontSize: 17, color: '#8a3fc0', bold: true }),
      image({ var: 'imgUp', x: 146, y: 3, ...arrow, skin: 'skins/skins_arrow_up1.png' }),
      image({ var: 'imgDown', x: 146, y: 3, ...arrow, skin: 'skins/skins_arrow_down1.png' }),
      newMark({ var: 'imgNew', x: 146, y: 5 }),
      written({ var: 'txtDesc', visible: false }),
    ],
  };

  declare txtAttr: UILabelEx;
  declare txtAttrValue: UILabelEx;
  declare imgUp: Image;
  declare imgDown: Image;
  /**
   * A label in spite of its name, made by newMark(), so it has text and no skin.
   */
  declare imgNew: UILabelEx;
  /**
   * Starts hidden and without a text, so code has to set both before it can replace the name and
   * value.
   */
  declare txtDesc: UILabelEx;
}

/**
 * Builds numbered rows: lines('TreasureBoxAttr', 'attr', 4, 30) gives attr0 to attr3 at y 0, 30,
 * 60 and 90. The type is also turned into the registered name com.ui.TreasureBoxAttrUI, so it must
 * match the registrations at the end, and the count must match the declared fields.
 */
const lines = (type: string, name: string, count: number, pitch: number) =>
  Array.from({ length: count }, (_, i) => part(`com.ui.${type}UI`, `${type}.ui`, { var: `${name}${i}`, y: pitch * i }));

/**
 * Placed by its middle at 255, 13, so it covers x 190 to 320 and starts just right of the name
 * plate, which ends at 186. The outer box carries the visibility, the inner label the number.
 */
const scoreBadge = box(
  { var: 'txtBattleScore1', x: 255, y: 13, width: 130, height: 34, ...centred, visible: false },
  image({ skin: 'skins/skins_zldi.png', width: 130, sizeGrid: '0,18,0,18' }),
  written({ x: 12, y: 9, fontSize: 17, text: '战力 ' }),
  written({ var: 'txtBattleScore', x: 46, y: 7, width: 78, fontSize: 21, align: 'center', bold: true }),
);

/**
 * Begins at y 122, below the three excellent rows, which end at 42 + 2 * 25 + 25 = 117. A fourth
 * row would run into it.
 */
const skillLine = box(
  { var: 'boxSoulloopSkill', x: 196, y: 122, width: 168, height: 40, mouseEnabled: true },
  written({ y: 11, fontSize: 16, text: '魂环技能：' }),
  image({ skin: 'skins/skillBg.png', x: 78 }),
  image({ var: 'imgSkill', x: 81, y: 3, width: 34, height: 34 }),
  text({ var: 'txtSkillLevel', x: 122, y: 11, fontSize: 17 }),
  image({ var: 'imgArrowUp', y: 12, skin: 'skins/skins_arrow_up.png' }),
);

/**
 * Everything in here counts from 128, 23, right of the item icon. The normal rows end at 42 + 3 *
 * 30 + 24 = 156, that is 179 in the view, which leaves room above the buttons at 198.
 */
const attributes = box(
  { var: 'attr', x: 128, y: 23 },
  image({ var: 'namePlate', x: -10, y: -4, width: 196, height: 32, sizeGrid: '8,10,8,10' }),
  // A long name gets smaller, so that it stays on its plate.
  written({
    var: 'txtEquipName',
    width: 184,
    height: 22,
    valign: 'middle',
    fontSize: 22,
    wordWrap: true,
    autoChangeFontSize: true,
  }),
  scoreBadge,
  box({ var: 'boxNormal', y: 42 }, ...lines('TreasureBoxAttr', 'attr', 4, 30)),
  image({ var: 'line', x: 184, y: 36 }),
  box({ var: 'boxEx', x: 196, y: 42 }, ...lines('TreasureBoxExAttr', 'exAttr', 3, 25)),
  skillLine,
);

/**
 * Used both for the button's props and as the second argument of buttonWith, so the two sizes
 * cannot drift apart.
 */
const bigButton = { y: 0, width: 203, height: 64 };
/**
 * The left button ends at 49 + 203 = 252 and the right one starts at 259. The picture on the right
 * button has no skin, so code must choose its wording.
 */
const buttons = box(
  { var: 'boxOp', y: 198 },
  buttonWith(
    { var: 'btnSell', x: 49, ...bigButton, skin: 'skins/skins_comp_btn_1.png' },
    bigButton,
    image({ skin: 'skins/skins_word_fj.png', x: 102, y: 30, ...centred }),
  ),
  buttonWith(
    { var: 'btnEquip', x: 259, ...bigButton, skin: 'skins/skins_comp_btn_2.png' },
    bigButton,
    image({ var: 'imgEquipLabel', x: 102, y: 30, ...centred }),
  ),
);

/**
 * The whole row of 215 by 32 takes the tap, not just the small tick box. The Clip cuts its picture
 * into two frames, one above the other, for the two states.
 */
const dissolve = box(
  { var: 'btnDissolve', x: 140, y: 270, width: 215, height: 32, mouseEnabled: true },
  {
    type: 'Clip',
    props: { var: 'dissolveBoxTick', x: -4, y: -2, skin: 'skins/skins_checkbox_add1.png', clipY: 2 },
  },
  written({ x: 34, y: 7, fontSize: 17, text: '替换后自动分解原魂环' }),
);

/** One of the two pieces with all that it gives. */
export class TreasureBoxEquipTipViewUI extends LayoutView {
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 511, height: 326, mouseEnabled: true },
    child: [
      image({ var: 'imgBg', width: 511, height: 326, sizeGrid: '40,40,40,40' }),
      attributes,
      buttons,
      dissolve,
      box(
        { var: 'boxCurr', x: 136, y: 12 },
        image({ skin: 'skins/skins_comparebgtitle.png' }),
        image({ skin: 'skins/skins_dqzb.png', x: 120, y: 18, ...centred }),
      ),
      box({ var: 'boxNew', x: 41, y: 22 }, text({ fontSize: 18, color: '#ffe9a8', text: '新获得' })),
      box(
        { var: 'itemBox', x: 26, y: 48 },
        part('com.game.bag.view.EquipItem', 'BaseItem.ui', { var: 'equipIcon', x: 42, y: 42, ...centred }),
        written({ var: 'txtTypeName', y: 90, width: 85, align: 'center' }),
      ),
    ],
  };

  /**
   * Has no skin here. The size grid keeps 40 at each edge, so the corners are not stretched when a
   * picture is set.
   */
  declare imgBg: Image;
  declare attr: Box;
  declare namePlate: Image;
  declare txtEquipName: UILabelEx;
  declare txtBattleScore1: Box;
  declare txtBattleScore: UILabelEx;
  declare boxNormal: Box;
  declare attr0: TreasureBoxAttrUI;
  declare attr1: TreasureBoxAttrUI;
  declare attr2: TreasureBoxAttrUI;
  declare attr3: TreasureBoxAttrUI;
  declare line: Image;
  declare boxEx: Box;
  declare exAttr0: TreasureBoxExAttrUI;
  declare exAttr1: TreasureBoxExAttrUI;
  declare exAttr2: TreasureBoxExAttrUI;
  declare boxSoulloopSkill: Box;
  declare imgSkill: Image;
  declare txtSkillLevel: UILabelEx;
  declare imgArrowUp: Image;
  declare boxOp: Box;
  declare btnSell: GameButton;
  declare btnEquip: GameButton;
  declare imgEquipLabel: Image;
  declare btnDissolve: Box;
  declare dissolveBoxTick: Clip;
  /**
   * The marks for a worn and for a new piece are both in the tree and neither is hidden, so the
   * code that fills the view has to pick one.
   */
  declare boxCurr: Box;
  declare boxNew: Box;
  declare itemBox: Box;
  /**
   * Its middle stands at 42, 42, close to the middle of the 85 wide type name below it.
   */
  declare equipIcon: EquipItem;
  declare txtTypeName: UILabelEx;
}

/**
 * Names the running class in com.game, not the layout class above, since that is the type the
 * fields view1 and view2 expect.
 */
const side = (name: string, y: number) =>
  part('com.game.treasureBox.view.TreasureBoxEquipTipView', 'TreasureBoxEquipTipView.ui', { var: name, x: 34, y });

/** Both pieces, one above the other. */
export class TreasureBoxCompareViewUI extends BaseBox {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024, mouseThrough: true },
    child: [
      image({
        var: 'extraBlack', skin: 'skins/bg_black.png', alpha: 0.2,
        x: 288, y: -1000, width: 3000, height: 3000, anchorX: 0.5,
      }),
      side('view2', 587),
      side('view1', 305),
      button({
        var: 'btnDown', x: 484, y: 294, width: 64, height: 64, skin: 'skins/skins_btn_return.png',
        hitArea: '-16,-22,100,100',
      }),
      button({ var: 'btnLock', x: 288, y: 512, width: 2000, height: 2000, ...centred, visible: false }),
    ],
  };

  /**
   * Reaches from -1000 to 2000 in height and from -1212 to 1788 in width, so the edges stay dark
   * on screens larger than 576 by 1024.
   */
  declare extraBlack: Image;
  /**
   * The upper piece ends at 305 + 326 = 631, while the lower one starts at 587. The tree lists
   * view2 first, so view1 is painted over those 44.
   */
  declare view1: TreasureBoxEquipTipView;
  declare view2: TreasureBoxEquipTipView;
  /**
   * The hit area is larger than the picture: it covers x 468 to 568 and y 272 to 372 around a
   * button of 64.
   */
  declare btnDown: GameButton;
  /**
   * Last in the tree and 2000 wide and high, so once shown it lies over both pieces and btnDown
   * and catches their taps. It must be hidden again to free them.
   */
  declare btnLock: GameButton;
}

// The last two names are the ones lines() puts together, so they must be present before a piece
// view is built.
ClassUtils.register('com.ui.TreasureBoxCompareViewUI', TreasureBoxCompareViewUI);
ClassUtils.register('com.ui.TreasureBoxEquipTipViewUI', TreasureBoxEquipTipViewUI);
ClassUtils.register('com.ui.TreasureBoxAttrUI', TreasureBoxAttrUI);
ClassUtils.register('com.ui.TreasureBoxExAttrUI', TreasureBoxExAttrUI);
