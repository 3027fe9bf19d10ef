import {
  AutoFitLabel,
  type Box,
  type HTMLDivElement,
  type Image,
  type Label,
  type List,
  type Panel,
  type Sprite,
  type TextInput,
  View,
  type ViewDescription,
  type ViewProps,
} from 'engine';
import { PressButton } from './PressButton';

View.registerComponent('AutoFitLabel', AutoFitLabel);
View.registerComponent('PressButton', PressButton);

/** What a layout may set on a widget, and the names under which code finds it. */
type Settings<Widget> = {
  [Key in keyof Widget as Widget[Key] extends (...args: any[]) => unknown ? never : Key]?: Widget[Key];
} & { var?: string; name?: string; renderType?: 'render' };

const node =
  <Widget>(type: string) =>
  (props: Settings<Widget>, ...child: ViewDescription[]): ViewDescription => ({
    type,
    props: props as ViewProps,
    child,
  });

export const view = node<View>('View');
export const box = node<Box>('Box');
export const sprite = node<Sprite>('Sprite');
export const image = node<Image>('Image');
export const label = node<Label>('Label');
/** A label whose text shrinks until it fits. */
export const fitLabel = node<AutoFitLabel>('AutoFitLabel');
export const button = node<PressButton>('PressButton');
export const input = node<TextInput>('TextInput');
export const list = node<List>('List');
export const panel = node<Panel>('Panel');
export const richText = node<HTMLDivElement>('HTMLDivElement');

/** A plain rectangle drawn into its parent. */
export const rect = (
  x: number,
  y: number,
  width: number,
  height: number,
  fill: string,
  alpha = 1,
): ViewDescription => ({
  type: 'Rect',
  props: { x, y, width, height, fill, alpha },
});
