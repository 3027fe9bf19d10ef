import 'com/game/reddot/view/Reddot';
import type { ViewDescription, ViewProps } from 'engine';
import { button, image, label } from './frameParts';

/** What the layouts of the main screen are put together from. */

const font = 'FZCuYuan-M03S';

export function box(props: ViewProps, ...child: ViewDescription[]): ViewDescription {
  return { type: 'Box', props, child };
}

/** A container that is found by its name as well. */
export function namedBox(name: string, props: ViewProps = {}, ...child: ViewDescription[]): ViewDescription {
  return box({ var: name, name, ...props }, ...child);
}

export function sprite(name: string, props: ViewProps = {}): ViewDescription {
  return { type: 'Sprite', props: { var: name, ...props } };
}

/** A button whose content shrinks with it while it is pressed. */
export function buttonWith(props: ViewProps, content: ViewProps, ...child: ViewDescription[]): ViewDescription {
  return { ...button(props), child: [box({ name: 's_box', ...content }, ...child)] };
}

/** A node that is made as the given class. */
export function part(runtime: string, source: string, props: ViewProps): ViewDescription {
  const type = source.slice(source.lastIndexOf('/') + 1, -'.ui'.length);
  return { type, source, props: { runtime, ...props } };
}

/** Turns on and off with the red points of a path. */
export function reddot(x: number, y: number, props: ViewProps = { var: 'reddot' }): ViewDescription {
  return part('com.game.reddot.view.Reddot', 'Reddot.ui', { ...props, x, y, width: 28, height: 28 });
}

export function redImage(props: ViewProps): ViewDescription {
  return image({ width: 28, height: 29, skin: 'skins/skins_red.png', ...props });
}

/** The number on a red dot of that size. */
export function redNumber(size: number, props: ViewProps): ViewDescription {
  const place = { x: 0, y: 0, width: size, height: size - 3 };
  return text({ ...place, fontSize: 15, align: 'center', valign: 'middle', ...props });
}

/** A red dot for counts of the server; taps reach the button below it. */
export function redDotBox(place: ViewProps, size: number, hasNumber = false, numberProps: ViewProps = {}) {
  const dot = redImage({ var: 'btn', width: size, height: size });
  const number = redNumber(size, { var: 'tipText', name: 'tipText', ...numberProps });
  return box({ var: 'tipGroup', ...place, mouseEnabled: false }, dot, ...(hasNumber ? [number] : []));
}

/** White with a dark edge, readable over the scene. */
const writing = { font, fontSize: 18, color: '#ffffff', stroke: 3, strokeColor: '#3a2f63' };

export function text(props: ViewProps): ViewDescription {
  return label({ ...writing, ...props });
}

/** Rich text in one line. */
export function richText(props: ViewProps): ViewDescription {
  return { type: 'GameHTMLDivElementEx', props: { ...writing, wordWrap: false, ...props } };
}

/** The ground of speech bubbles; its tail hangs at the lower left. */
export function speechBubble(props: ViewProps): ViewDescription {
  return image({ skin: 'skins/common_sp_0070.png', sizeGrid: '14,22,27,83', ...props });
}
