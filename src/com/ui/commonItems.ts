/*
 * Holds the layout trees of a result screen and of several small cells, each as a static uiView
 * beside the fields that its var names fill. Every part with a var has a declared field of the
 * same name, and the two must change together. Pictures that depend on the content, such as icons
 * and titles, carry no skin here, so the code that uses a view has to set them. The classes are
 * registered under string names when the module loads.
 */
import type { GameButton } from 'com/common/component/GameButton';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { displayFont } from 'com/utils/fonts';
import { type Box, ClassUtils, type Image, type ViewDescription, type ViewProps } from 'engine';
import { image, label } from './frameParts';
import { LayoutView } from './LayoutView';

/** The result screen, and small cells that many screens show. */

function box(props: ViewProps, child: ViewDescription[] = []): ViewDescription {
  // The default list is made anew on each call, so boxes without children do not share one array.
  return { type: 'Box', props, child };
}

/**
 * The two backgrounds lie in the same place, 848 high and centred, which leaves 88 above and below
 * in a height of 1024. The tree hides neither, and bgWin comes later and covers bgFail, so the
 * code that opens the screen has to choose.
 */
export class CommonMissionEndUI extends LayoutView {
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 576, height: 1024 },
    child: [
      box({ var: 'bgFail', width: 576, height: 848, centerY: 0 }, [
        image({ skin: 'res/unpack/personboss_bg_fail.png' }),
      ]),
      box({ var: 'bgWin', width: 576, height: 848, centerY: 0 }, [image({ skin: 'res/unpack/personboss_bg_suc.png' })]),
      // Effects stand at these two.
      box({ var: 'boxEff', x: 360, y: 230 }),
      box({ var: 'boxEffStep', x: 275, y: 178 }),
      image({ var: 'imgTitle', x: 283, y: 234, anchorX: 0.5, anchorY: 0.5, visible: false }),
      image({ var: 'btnBack', x: 92, y: 885, skin: 'comm/clickReturn.png' }),
    ],
  };

  declare bgFail: Box;
  declare bgWin: Box;
  /**
   * Has no size of its own: it is a point at 360, 230 to which effects are added.
   */
  declare boxEff: Box;
  declare boxEffStep: Box;
  /**
   * Starts hidden and without a skin, so it needs both a picture and visible set to true. Its
   * anchors put the middle at 283, 234, whatever the size of the picture.
   */
  declare imgTitle: Image;
  /**
   * A plain image and not a button, so it brings no button states or label.
   */
  declare btnBack: Image;
}

/** A way to grow stronger, after a lost fight. */
export class FailGoItemUI extends LayoutView {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 450, height: 101 },
    child: [
      box({ var: 'info', width: 472, height: 101 }, [
        image({ x: 13, y: 13 }),
        image({ var: 'icon', x: 49, y: 50, anchorX: 0.5, anchorY: 0.5 }),
        label({
          var: 'nameTxt', x: 103, y: 41, width: 189, height: 20, text: '名称', align: 'left',
          fontSize: 20, color: '#EB704C', stroke: 2, strokeColor: '#000000',
        }),
        {
          type: 'GameButton',
          props: {
            var: 'goBtn', x: 331, y: 25, width: 94, height: 48, skin: 'comm/btn_1.png', stateNum: 2,
            label: '前往', labelSize: 22, labelColors: '#F1DFB1,#F1DFB1,#F1DFB1,#F1DFB1',
          },
        },
        image({ x: 26, y: 99, width: 399, skin: 'comm/line.png' }),
      ]),
    ],
  };

  declare info: Box;
  /**
   * Placed by its middle, so icons of different sizes stay centred on 49, 50.
   */
  declare icon: Image;
  declare nameTxt: UILabelEx;
  declare goBtn: GameButton;
}

/**
 * The picture is tied to all four edges, so it takes the size of the view, 157 by 40 unless the
 * view is resized.
 */
export class PlayerLevelTitleItemUI extends LayoutView {
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 157, height: 40 },
    child: [image({ var: 'imgTitle', top: 0, bottom: 0, left: 0, right: 0 })],
  };

  declare imgTitle: Image;
}

/**
 * Negative distances let the frame reach beyond the cell: 84 by 85 around a cell of 78. The head
 * keeps 4 from each edge, which makes it 70 by 70, and it is painted over the frame.
 */
export class RoleHeadItemUI extends LayoutView {
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 78, height: 78 },
    child: [
      image({ var: 'ui_bg', top: 0, bottom: -7, left: -3, right: -3, skin: 'skins/disguise_quality1.png' }),
      image({ var: 'ui_icon', top: 4, bottom: 4, left: 4, right: 4, skin: 'skins/skins_head.png' }),
    ],
  };

  declare ui_bg: Image;
  declare ui_icon: Image;
}

export class SkillItemUI extends LayoutView {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 95, height: 95 },
    child: [
      box({ x: 6, y: 7 }, [
        image({ y: 2, width: 86, height: 86 }),
        image({ var: 'item_icon', width: 86, height: 86 }),
        label({
          var: 'skill_name', y: 2, width: 86, height: 81, text: '技能', font: displayFont,
          fontSize: 18, color: '#ffffff', align: 'center', wordWrap: true, autoChangeFontSize: true,
        }),
      ]),
    ],
  };

  declare item_icon: Image;
  /**
   * Lies over the icon. A long name first wraps within 86 by 81 and its font shrinks to fit, so it
   * does not need to be cut by the caller.
   */
  declare skill_name: UILabelEx;
}

export class SoulSpiritSkillItemUI extends LayoutView {
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 85, height: 85 },
    child: [
      image({ var: 'imgBg', top: 0, bottom: 0, left: 0, right: 0, skin: 'skins/skins_quality-box_1.png' }),
      image({ var: 'imgSkill', top: 5, bottom: 11, left: 8, right: 8 }),
    ],
  };

  declare imgBg: Image;
  /**
   * The distances differ but still give a square: 85 - 8 - 8 and 85 - 5 - 11 are both 69. Change
   * them in pairs, or the icon is distorted.
   */
  declare imgSkill: Image;
}

// Runs after the class bodies above, so the static layouts are ready when a name is looked up.
ClassUtils.register('com.ui.CommonMissionEndUI', CommonMissionEndUI);
ClassUtils.register('com.ui.FailGoItemUI', FailGoItemUI);
ClassUtils.register('com.ui.PlayerLevelTitleItemUI', PlayerLevelTitleItemUI);
ClassUtils.register('com.ui.RoleHeadItemUI', RoleHeadItemUI);
ClassUtils.register('com.ui.SkillItemUI', SkillItemUI);
ClassUtils.register('com.ui.SoulSpiritSkillItemUI', SoulSpiritSkillItemUI);
