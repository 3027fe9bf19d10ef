import { single, View } from 'engine';
import { AutoBox } from './AutoBox';
import { GameButton } from './GameButton';
import { GameHTMLDivElement } from './GameHTMLDivElement';
import { GameHTMLDivElementEx } from './GameHTMLDivElementEx';
import { HBox2 } from './HBox2';
import { MaskBox } from './MaskBox';
import { MirrorImage } from './MirrorImage';
import { UIImageEx } from './UIImageEx';
import { UILabelEx } from './UILabelEx';

const widgets = {
  MirrorImage,
  GameButton,
  GameHTMLDivElement,
  MaskBox,
  HBox2,
  AutoBox,
  GameHTMLDivElementEx,
  UILabelEx,
  UIImageEx,
};

/** Makes the game's own widgets known to the layouts. */
export class CustomUiManager {
  static get ins() {
    return single(CustomUiManager);
  }

  /** Runs once, before the first layout is built. */
  init() {
    for (const [name, Class] of Object.entries(widgets)) View.registerComponent(name, Class);
  }
}
