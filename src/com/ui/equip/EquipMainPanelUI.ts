/*
 * Describes the equipment part of the main screen: a ring of twelve slots around the level
 * display, and a narrow extension with eight more slots. slot() builds them all from one layout
 * file and varies the running class, the field name and the number. The larger blocks are
 * constants that the class puts into one tree, with the level display first and therefore below
 * the rest. Most areas let taps through, so what lies underneath stays usable. The declared fields
 * must match the var names, including those passed to slot().
 */
import type { GameButton } from 'com/common/component/GameButton';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { BaseBox } from 'com/f1/ui/BaseBox';
import type { EquipGuardStarContainer } from 'com/game/equip/view/EquipGuardStarContainer';
import type { EquipSlotGuardView } from 'com/game/equip/view/EquipSlotGuardView';
import type { EquipSlotView } from 'com/game/equip/view/EquipSlotView';
import type { Reddot } from 'com/game/reddot/view/Reddot';
import { type Box, ClassUtils, type Image, type Panel, type ViewDescription } from 'engine';
import { image } from '../frameParts';
import { box, buttonWith, part, reddot, speechBubble, text } from '../hudParts';

const centred = { anchorX: 0.5, anchorY: 0.5 };

/** Its number is its name. */
const slot = (number: number, name: string, x: number, y: number, runtime = 'EquipSlotView') =>
  part(`com.game.equip.view.${runtime}`, 'equip/EquipSlotView.ui', { var: name, name: String(number), x, y });

/**
 * Runs clockwise from the upper right. Opposite slots mirror each other around x 215: necklace at
 * 330 and shoes at 100 add up to 430. The level box has the same middle, 125 + 90, so ring and box
 * must be moved together.
 */
const ring = [
  slot(1, 'necklace', 330, 89),
  slot(2, 'leftRing', 371, 157),
  slot(3, 'rightRing', 371, 235),
  slot(4, 'leftWeapon', 330, 304),
  slot(5, 'rightWeapon', 259, 340),
  slot(6, 'hat', 172, 340),
  slot(7, 'clothes', 100, 304),
  slot(8, 'glove', 58, 235),
  slot(9, 'pants', 58, 157),
  slot(10, 'shoes', 100, 89),
  slot(11, 'belt', 172, 55),
  slot(12, 'pendant', 259, 55),
];

/**
 * Listed by place, down the left column and then the right, so the numbers jump: 100, 103, 101,
 * 104. Code that looks for a slot should go by its name and not by its position in the list.
 */
const columns = [
  slot(100, 'guard', 48, 60, 'EquipSlotGuardView'),
  slot(103, 'eliteMonster', 48, 152, 'EquipSlotElitView'),
  slot(101, 'wing', 48, 248, 'EquipSlotWingView'),
  slot(104, 'rune', 48, 344, 'EquipRuneView'),
  slot(102, 'horse', 140, 60, 'EquipHorseView'),
  slot(105, 'hideWeapon', 140, 152, 'EquipHideWeaponView'),
  slot(106, 'fightArmor', 140, 248, 'EquipFightArmor'),
  slot(107, 'wait3', 140, 344),
];

// biome-ignore format: a layout tree
const experience = box(
  { var: 'levelBox', x: 125, y: 629, width: 180, height: 160, mouseThrough: true },
  box({ var: 'boxWaterBall', x: 33, y: 23, width: 114, height: 114 }),
  buttonWith(
    {
      var: 'miracleManualBtn', x: 90, y: 81, width: 127, height: 124, ...centred,
      scaleX: 1.04, scaleY: 1.04, skin: 'skins/skins_bg_exp.png',
    },
    { width: 127, height: 124 },
  ),
  box({ var: 'levelContainer', x: -10, y: 125, width: 200, height: 26 }),
  text({ var: 'progressTxt', x: 90, y: 65, ...centred, fontSize: 18 }),
  text({ var: 'txtChangeExp', x: 90, y: 41, ...centred, fontSize: 18, color: '#7dff6b', strokeColor: '#174a1d' }),
  text({ var: 'txtExtraExpTips', x: 90, y: 85, ...centred, fontSize: 14, color: '#ffe9a8' }),
);

// biome-ignore format: a layout tree
const extension = box(
  { var: 'extendContainer', x: 460, y: 7, width: 109, height: 404, mouseThrough: true },
  image({ var: 'extendBg', x: -64, y: -8, mouseEnabled: true }),
  { type: 'Panel', props: { var: 'extendPanel', width: 100, height: 413, mouseThrough: true }, child: columns },
  buttonWith(
    { var: 'btnExtend', x: -40, y: 171, width: 50, height: 50 },
    { width: 50, height: 50 },
    box(
      { var: 'extendScale', x: 25, y: 25 },
      image({ skin: 'skins/skins_btn_attrOpen.png', ...centred, rotation: 90, width: 34, height: 20 }),
    ),
    reddot(26, -8, { var: 'extentReddot' }),
  ),
  {
    ...speechBubble({ var: 'runeComBg', x: -22, y: 272, width: 128, height: 47, sizeGrid: '14,75,27,37' }),
    child: [
      text({
        var: 'runeComTxt', y: 9, width: 128, align: 'center', fontSize: 16, text: '领域委托完成',
      }),
    ],
  },
);

/** A new piece on its way from the desk; the icon stands on its origin. */
const flyingPiece = box(
  { var: 'showEquipmentBox', x: 359, y: -126, width: 58, height: 58, ...centred, visible: false },
  image({ var: 'showEquipmentIcon', width: 58, height: 58, anchorX: 0.5, anchorY: 1 }),
  box({ var: 'showEquipmentSoulLoop', y: -29 }),
);

/** The lower half of the main screen: what the player wears, around his level. */
export class EquipMainPanelUI extends BaseBox {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024, mouseThrough: true },
    child: [
      experience,
      {
        type: 'Image',
        props: { var: 'equip', y: 519, width: 576, height: 420, mouseThrough: true },
        child: [
          ...ring,
          part('com.game.equip.view.EquipGuardStarContainer', 'equip/EquipGuardStarContainer.ui', {
            var: 'starCtn', scaleX: 0.76, scaleY: 0.76, visible: false,
          }),
          extension,
          flyingPiece,
        ],
      },
    ],
  };

  declare levelBox: Box;
  /**
   * Lies under miracleManualBtn and shares its middle: 33 + 114 / 2 is 90, the x at which the
   * button and the three texts are centred too.
   */
  declare boxWaterBall: Box;
  declare miracleManualBtn: GameButton;
  declare levelContainer: Box;
  declare progressTxt: UILabelEx;
  declare txtChangeExp: UILabelEx;
  declare txtExtraExpTips: UILabelEx;
  /**
   * The slots count from here, so the necklace at y 89 stands at 519 + 89 = 608 in the panel.
   */
  declare equip: Image;
  declare necklace: EquipSlotView;
  declare leftRing: EquipSlotView;
  declare rightRing: EquipSlotView;
  declare leftWeapon: EquipSlotView;
  declare rightWeapon: EquipSlotView;
  declare hat: EquipSlotView;
  declare clothes: EquipSlotView;
  declare glove: EquipSlotView;
  declare pants: EquipSlotView;
  declare shoes: EquipSlotView;
  declare belt: EquipSlotView;
  declare pendant: EquipSlotView;
  /**
   * Starts hidden and comes after the ring in the tree, so it is painted over the slots once
   * shown.
   */
  declare starCtn: EquipGuardStarContainer;
  declare extendContainer: Box;
  declare extendBg: Image;
  /**
   * Is 100 wide, so the second column at x 140 starts outside it and comes into view when the
   * panel is widened or scrolled.
   */
  declare extendPanel: Panel;
  declare guard: EquipSlotGuardView;
  declare eliteMonster: EquipSlotView;
  declare wing: EquipSlotView;
  declare rune: EquipSlotView;
  declare horse: EquipSlotView;
  declare hideWeapon: EquipSlotView;
  declare fightArmor: EquipSlotView;
  declare wait3: EquipSlotView;
  declare btnExtend: GameButton;
  /**
   * Sits on the middle of the 50 by 50 button, so scaling or turning it moves the arrow around
   * that point. The red dot is beside it in the tree and is not turned along.
   */
  declare extendScale: Box;
  declare extentReddot: Reddot;
  /**
   * The child list replaces one that speechBubble() might return, so the bubble holds runeComTxt
   * alone. It is painted over the slots, being last in the extension.
   */
  declare runeComBg: Image;
  declare runeComTxt: UILabelEx;
  /**
   * Hidden at first, and placed 126 above the equipment area, which is 393 in the panel. Last in
   * that area, so a flying piece passes over the slots.
   */
  declare showEquipmentBox: Box;
  declare showEquipmentIcon: Image;
  /**
   * Stands at y -29, half the height of the icon, whose lower edge is at 0. Icon and loop
   * therefore keep their middles together when the box moves or is scaled.
   */
  declare showEquipmentSoulLoop: Box;
}
// The name includes the equip folder, so it differs in form from the com.ui names without one.
ClassUtils.register('com.ui.equip.EquipMainPanelUI', EquipMainPanelUI);
