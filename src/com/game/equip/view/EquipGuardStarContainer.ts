import { EquipGuardStarContainerUI } from 'com/ui/equip/EquipSlotViewUI';
import { type Box, ClassUtils, type Image } from 'engine';

const starsInRow = 5;
const highestTier = 16;
const boxWidth = 26;
const starSize = 19;

/** The stars of a guard: each full row goes over into one star of the next colour. */
export class EquipGuardStarContainer extends EquipGuardStarContainerUI {
  /** Alignment 0 centres the row, 1 begins at the left. */
  update(stars: number, align = 0, gap = -3) {
    const tier = Math.min(Math.ceil(stars / starsInRow), highestTier);
    const shown = stars % starsInRow || starsInRow;
    const start = align === 0 ? this.width / 2 - (boxWidth * shown + gap * (shown - 1)) / 2 : 0;
    for (let i = 0; i < starsInRow; i++) {
      const place = this.boxStar.getChildAt(i) as Box;
      place.visible = i < shown;
      place.x = start + (boxWidth + gap) * i;
      (place.getChildByName('gray') as Image).visible = false;
      const light = place.getChildByName('light') as Image;
      light.skin = `skins/star${tier}.png`;
      light.setSize(starSize, starSize);
    }
  }
}
ClassUtils.register('com.game.equip.view.EquipGuardStarContainer', EquipGuardStarContainer);
