import { displayFont } from 'com/utils/fonts';
import type { ViewDescription, ViewProps } from 'engine';

/** What window frames are put together from. Panels find these parts by their names. */

export const CLOSE_SKIN = 'skins/skins_btn_close1.png';
const titleLook = { font: displayFont, bold: true, color: '#ffffff', align: 'center', stroke: 4, text: '标题' };

export function image(props: ViewProps): ViewDescription {
  return { type: 'Image', props };
}

export function frame(child: ViewDescription[], props: ViewProps = { mouseThrough: true }): ViewDescription {
  return { type: 'View', props: { width: 576, height: 1024, ...props }, child };
}

export function windowBackground(place: ViewProps): ViewDescription {
  return image({ var: 'img_bg', ...place, skin: 'skins/skins_winbg.png', sizeGrid: '92,58,62,344' });
}

/** Sizes, then the place. */
export function closeButton(place: ViewProps): ViewDescription {
  return button({ var: 'closeBtn', width: 60, height: 60, ...place, skin: CLOSE_SKIN });
}
export function returnButton(place: ViewProps): ViewDescription {
  return button({ var: 'closeImg', width: 60, height: 60, ...place, skin: 'skins/skins_btn_return.png' });
}
export function helpButton(place: ViewProps): ViewDescription {
  const size = { width: 24, height: 24 };
  return button({ var: 'tipsBtn', ...size, ...place, skin: 'skins/exclamatory.png', visible: false });
}
export function button(props: ViewProps): ViewDescription {
  return { type: 'GameButton', props: { stateNum: 1, ...props } };
}

/** Its font shrinks to the width. */
export function titleLabel(place: ViewProps): ViewDescription {
  const look = { ...titleLook, fontSize: 28, strokeColor: '#5386c6', autoChangeFontSize: true };
  return label({ var: 'titleLabel', anchorX: 0.5, ...place, ...look });
}
/** The title of a strip as wide as the label. */
export function stripTitleLabel(place: ViewProps): ViewDescription {
  const look = { ...titleLook, fontSize: 26, strokeColor: '#5386c6', layoutType: '4AutoWH' };
  return label({ var: 'titleLabel', ...place, ...look });
}
export function bannerTitleLabel(x: number, y: number, look: ViewProps): ViewDescription {
  return label({ var: 'titleLabel', anchorX: 0.5, x, y, ...titleLook, strokeColor: '#b46824', ...look });
}
export function label(props: ViewProps): ViewDescription {
  return { type: 'UILabelEx', props };
}

/** Takes the label's place when a panel sets a picture. */
export function titlePicture(place: ViewProps): ViewDescription {
  return image({ var: 'titleImg', anchorX: 0.5, anchorY: 0.5, ...place });
}

export function tabBar(x: number, y: number): ViewDescription {
  const props = { name: 'commtab', runtime: 'com.game.common.CommonTabView', x, y };
  return { type: 'CommonTabView', source: 'CommonTabView.ui', props };
}

/** Puts a frame into a panel, which finds it under the name of the member. */
export function embeddedFrame(layout: string, member: string, name?: string): ViewDescription {
  const props: ViewProps = { var: member, runtime: `com.ui.${layout}UI` };
  return { type: layout, source: `${layout}.ui`, props: name ? { name, ...props } : props };
}
