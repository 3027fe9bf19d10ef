/*
 * Describes, as plain data, the node trees of an equipment slot and of a guard's row of stars. The
 * part helpers build each tree once, when its class is defined. Every var in a tree has a declared
 * member of the same name, so the two must be renamed together.
 */
import type { UILabelEx } from 'com/common/component/UILabelEx';
import type { Reddot } from 'com/game/reddot/view/Reddot';
import type { Box, Image, ViewDescription, ViewProps } from 'engine';
import { image } from '../frameParts';
import { box, reddot, redImage, text } from '../hudParts';
import { LayoutView } from '../LayoutView';

/**
 * With no x or y beside it, a node anchored this way has its middle on the slot's origin, so a 58
 * wide icon reaches from -29 to 29.
 */
const centred = { anchorX: 0.5, anchorY: 0.5 };
const onePixelUp = { y: -1, scaleX: 0.93, scaleY: 0.93 };
/** Places of the stars: an arc over the icon. */
const arc = [
  { x: -4, y: 9 },
  { x: 7, y: -3 },
  { x: 25, y: -8 },
  { x: 43, y: -3 },
  { x: 55, y: 9 },
];
/**
 * The size and skin come after the place, so a place can't change them. Within starBox at x -26,
 * the first star starts at -4 - 26 = -30.
 */
const star = (place: ViewProps) => image({ ...place, width: 19, height: 19, skin: 'skins/equipStar1.png' });

/** A slot of equipment, around its middle. */
export class EquipSlotViewUI extends LayoutView {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 88, height: 88, mouseThrough: true },
    child: [
      image({ var: 'slotBg', ...centred }),
      box(
        { var: 'itemContainer' },
        image({ var: 'equipIcon', width: 58, height: 58, ...centred }),
        box({ var: 'eff', ...onePixelUp }),
        box({ var: 'enhanceLight' }),
        box({ var: 'soulLoopEff', ...onePixelUp }),
        text({
          var: 'txtSlotIcon', x: -32, y: -31, width: 64, height: 64, fontSize: 16,
          align: 'center', valign: 'middle', wordWrap: true,
        }),
        text({
          var: 'txtLevel', x: -49, y: 21, width: 101, height: 20, fontSize: 20, align: 'center',
          autoChangeFontSize: true,
        }),
      ),
      reddot(27, -47, { var: 'reddot', visible: false }),
      image({
        var: 'lockImg', width: 50, height: 50, ...centred, skin: 'skins/copy_lock.png', visible: false,
        hitArea: '-16,-20,80,80',
      }),
      box({ var: 'starBox', x: -26, y: -25 }, ...arc.map(star)),
      // Small enough to leave the level of the next slot readable.
      redImage({ var: 'redPoint', width: 22, height: 22, visible: false }),
      box({ var: 'scanEff', x: 3, y: 2 }),
    ],
  };

  /**
   * These only give types and emit nothing. A real class field would be initialised after the base
   * constructor and could overwrite a node stored there by then.
   */
  declare slotBg: Image;
  declare itemContainer: Box;
  declare equipIcon: Image;
  declare eff: Box;
  declare enhanceLight: Box;
  declare soulLoopEff: Box;
  declare txtSlotIcon: UILabelEx;
  declare txtLevel: UILabelEx;
  declare reddot: Reddot;
  declare lockImg: Image;
  declare starBox: Box;
  declare redPoint: Image;
  declare scanEff: Box;
}

/**
 * The number comes from the mapped array, giving star_0 to star_4. The pictures have names instead
 * of vars, as the same two names recur in each of the five boxes.
 */
const starPlace = (i: number) =>
  box(
    { name: `star_${i}`, width: 26, height: 26 },
    image({ name: 'gray', skin: 'skins/skins_scenebg.png' }),
    image({ name: 'light', y: -1, skin: 'skins/equipStar1.png' }),
  );

/** The stars of a guard in a row. */
export class EquipGuardStarContainerUI extends LayoutView {
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 116, height: 26 },
    child: [box({ var: 'boxStar', x: 5 }, ...[0, 1, 2, 3, 4].map(starPlace))],
  };

  declare boxStar: Box;
}
