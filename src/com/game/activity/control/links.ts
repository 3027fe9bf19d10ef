import { PopManager } from 'com/game/f1/layer/PopManager';

/** A link of two parts, "0_box", names a place of the main screen; any other one is a function type. */
export function followLink(link: string, openType: (type: number) => void) {
  const parts = link.split('_');
  if (parts.length !== 2) openType(Number(link));
  else if (parts[1] === 'box') PopManager.ins.closeAllUIBox();
}
