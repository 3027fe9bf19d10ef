import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { DARK_QUALITY } from 'com/utils/ColorUtil';
import { playSimpleVmc } from 'com/utils/zkutil/motion';
import type { Node } from 'engine';

const starsInRow = 5;
const highestRing = 9;

/** Pictures of a piece's five stars, "" for those that are not lit. From quality 10 on each step adds a star. */
export function starSkins(quality: number): string[] | null {
  const tier = Math.floor(quality / starsInRow) - 1;
  if (tier < 1) return null;
  const skinOf = (shownTier: number) => (shownTier > 0 ? `skins/equipStar${shownTier}.png` : '');
  return Array.from({ length: starsInRow }, (_, i) => skinOf(i <= quality % starsInRow ? tier : tier - 1));
}

/** The ring that turns around a piece; "" for the plainest. */
export function ringEffect(quality: number): string {
  return quality < 2 ? '' : ResourceNames.getEffectUrl(`ring_${Math.min(quality, highestRing)}`);
}

/** Plays an effect without end, which goes on when a screen comes back. */
export function playLasting(container: Node, url: string | null, x = 0, y = 0, scale = 1) {
  playSimpleVmc(container, url, x, y, scale, true)?.setUndisplayRecover(false, null);
}

/** The plate on which a name in the colour of its quality can be read. */
export function namePlate(quality: number): string {
  return quality === DARK_QUALITY ? 'skins/skins_plate_light.png' : 'skins/mainview_bg_message.png';
}
