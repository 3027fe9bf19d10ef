/** The awakening strengthens a skill once in so many summed levels. */
const LEVELS_PER_STEP = 5;
const PLACEHOLDER = /\{es-([^}]*)\}/g;

/** Fills "{es-v}" with v times the steps made, "{es-v-N}" with that of the next step, "{es-v-L}" with the levels to it. */
export function fillAwakeningText(text: string, level: number): string {
  const steps = Math.floor(level / LEVELS_PER_STEP);
  return text.replace(PLACEHOLDER, (_, inside: string) => {
    const [value, mode] = inside.split('-');
    if (mode === 'L') return String(LEVELS_PER_STEP - (level % LEVELS_PER_STEP));
    return times(value, mode === 'N' ? steps + 1 : steps);
  });
}

/** A whole factor adds no decimals, so rounding to those of the number removes only binary noise. */
function times(decimal: string, factor: number): string {
  const places = decimal.split('.')[1]?.length ?? 0;
  const product = (Number(decimal) * factor).toFixed(places);
  return places > 0 ? product.replace(/\.?0+$/, '') : product;
}
