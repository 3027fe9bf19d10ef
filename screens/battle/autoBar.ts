import { type Description, say } from '../kit';

/** The bar over a fight of a mode that can go on by itself. */
export function autoBar(name: string, mode: { isAuto: boolean }): Description {
  const stop = { label: say('停止自动', 'Stop'), tap: () => (mode.isAuto = false) };
  return { lines: [{ name, button: mode.isAuto && stop }] };
}
