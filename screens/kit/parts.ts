/*
 * Builds plain view descriptions, a `type` with its `props`, for layouts that other code
 * assembles; no view is made in these functions.
 */
import type { ViewDescription, ViewProps } from 'engine';

/** What screens with a layout of their own are put together from. */

export function frame(name: string): ViewDescription {
  return { type: 'View', props: { var: 'win', runtime: `com.ui.${name}UI` } };
}
export function cell(props: ViewProps): ViewDescription {
  // The caller's props are spread last, so a key given there replaces the default, `runtime`
  // included.
  return { type: 'BaseItem', props: { runtime: 'com.game.bag.view.BaseItem', ...props } };
}
export function text(props: ViewProps): ViewDescription {
  return { type: 'UILabelEx', props: { font: 'FZCuYuan-M03S', fontSize: 22, color: '#5b4636', ...props } };
}
export function button(props: ViewProps): ViewDescription {
  return { type: 'GameButton', props: { sizeType: 'size_13', color: 'c_style2', ...props } };
}
export function well(props: ViewProps): ViewDescription {
  return { type: 'Image', props: { skin: 'skins/skins_di_1.png', sizeGrid: '20,20,20,20', ...props } };
}
