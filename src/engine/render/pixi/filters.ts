import { ColorMatrixFilter, BlurFilter as PixiBlur, type Filter as PixiFilter } from 'pixi.js';
import { ColorFilter } from '../../display/ColorFilter';
import type { BlendMode, Filter } from '../../display/Sprite';

const made = new WeakMap<Filter, Partial<Record<BlendMode, PixiFilter>>>();

/** The Pixi filters of a sprite. What the last one gives is blended as the sprite is. */
export function filtersOf(filters: readonly Filter[], blendMode: BlendMode): PixiFilter[] {
  return filters.map((filter, i) => filterOf(filter, i === filters.length - 1 ? blendMode : 'normal'));
}

function filterOf(filter: Filter, blendMode: BlendMode): PixiFilter {
  let known = made.get(filter);
  if (!known) made.set(filter, (known = {}));
  // Pixi takes the viewport of a cached picture with a higher resolution for smaller than it is.
  known[blendMode] ??= Object.assign(makeFilter(filter), { blendMode, clipToViewport: false });
  return known[blendMode];
}

function makeFilter(filter: Filter): PixiFilter {
  if (!(filter instanceof ColorFilter)) return new PixiBlur({ strength: filter.strength });
  const colors = new ColorMatrixFilter({ resolution: 'inherit' });
  // Our offsets count from 0 to 255, Pixi's from 0 to 1.
  colors.matrix = filter.matrix.map((value, i) => (i % 5 === 4 ? value / 255 : value)) as typeof colors.matrix;
  return colors;
}
