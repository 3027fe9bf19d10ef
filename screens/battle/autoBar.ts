import { type Description, say } from '../kit';

/** Above the result screen too, so that Auto can be stopped however short the fights are. */
export const AUTO_BAR = { shape: 'topBar', layerKind: 605 } as const;

/** The bar over a fight of a mode that can go on by itself. */
export function autoBar(name: string, mode: { isAuto: boolean }): Description {
  const stop = { label: say('停止自动', 'Stop'), tap: () => (mode.isAuto = false) };
  return { lines: [{ name, button: mode.isAuto && stop }] };
}
