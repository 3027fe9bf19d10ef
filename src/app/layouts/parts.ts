import type { ViewDescription } from 'engine';
import { designSize } from '../BasePanel';
import { button, fitLabel, image, rect, sprite } from './nodes';

/** The heavier face, for titles and buttons. */
export const headFont = 'FZCuYuan-M03S';
/** Writing on parchment: heads, texts, side notes. */
export const ink = { head: '#3b2a6b', text: '#545454', note: '#8a7452' };

/** How far the design area is from the edges of the widest and, for panels that shrink, the highest screen. */
export const around = { x: 816, y: 300 };

/** Dark ground over everything below a panel. */
export function shade(name?: string): ViewDescription {
  const width = designSize.width + 2 * around.x;
  const height = designSize.height + 2 * around.y;
  return sprite(
    { var: name, x: -around.x, y: -around.y, width, height, mouseEnabled: true },
    rect(0, 0, width, height, '#120c2a', 0.68),
  );
}

/** White writing in the title bar of a window. */
// biome-ignore format: a layout tree
export const titleLabel = (windowWidth: number, { name, text, y = 15 }: { name?: string; text?: string; y?: number }) =>
  fitLabel({
    var: name, x: 80, y, width: windowWidth - 160, height: 42, align: 'center', text,
    font: headFont, fontSize: 30, color: '#ffffff', stroke: 3, strokeColor: '#3d489f',
  });

/** The large window: parchment under a title bar, with the way back on the left and the close button on the right. */
export const largeWindow = (
  width: number,
  height: number,
  names: { back: string; close: string },
  title: ViewDescription,
) => [
  image({ skin: '_notice/window.png', sizeGrid: '92,60,40,60', width, height, mouseEnabled: true }),
  title,
  button({ var: names.back, skin: '_notice/back.png', x: 14, y: 12, width: 50, height: 50 }),
  button({ var: names.close, skin: '_notice/close.png', x: width - 64, y: 12, width: 50, height: 50 }),
];

/** Number of the sign for a server's state: states without one show that of maintenance. */
export const stateSign = (state: number) => (state <= 4 ? state : 3);

/** What the signs of the servers' states mean: maintenance, opening soon, smooth, busy. */
export const stateLegend = (x: number, y: number, icon: string) =>
  [3, 4, 0, 1].flatMap((state, i) => [
    image({ skin: `${icon}${state}.png`, x: x + i * 96, y }),
    image({ skin: `_notice/notice_stateLabel${state}.png`, x: x + 28 + i * 96, y }),
  ]);

/** White writing on a button, as large as fits. */
// biome-ignore format: a layout tree
export const buttonLabel = (name: string, width: number, height: number, strokeColor: string, text = '') =>
  fitLabel({
    var: name, x: 12, y: height * 0.1, width: width - 24, height: height * 0.7, align: 'center', text,
    font: headFont, fontSize: 24, color: '#ffffff', stroke: 3, strokeColor,
  });

type ButtonPlace = { name: string; labelName: string; x: number; y: number; text?: string };

/** The button that goes on. */
export const yesButton = ({ name, labelName, x, y, text }: ButtonPlace, width = 146, height = 52) =>
  button(
    { var: name, skin: 'zk_login/btn_ok.png', x, y, width, height },
    buttonLabel(labelName, width, height, '#8a4413', text),
  );

/** The button that goes back. */
export const noButton = ({ name, labelName, x, y, text }: ButtonPlace, width = 146, height = 52) =>
  button(
    { var: name, skin: 'zk_login/btn_cancel.png', x, y, width, height },
    buttonLabel(labelName, width, height, '#2d4c94', text),
  );
