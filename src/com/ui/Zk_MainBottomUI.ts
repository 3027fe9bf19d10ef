/*
 * Sets up an empty BaseBox of 576 by 1024 and registers it under its class path.
 */
import { BaseBox } from 'com/f1/ui/BaseBox';
import { ClassUtils, type ViewDescription } from 'engine';

export class Zk_MainBottomUI extends BaseBox {
  static override uiView: ViewDescription = { type: 'BaseBox', props: { x: 0, y: 0, width: 576, height: 1024 } };
}

ClassUtils.register('com.ui.Zk_MainBottomUI', Zk_MainBottomUI);
