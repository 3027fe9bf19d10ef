import { Zk_MainBottomUI } from 'com/ui/Zk_MainBottomUI';
import { ClassUtils } from 'engine';

export class MainBottomView extends Zk_MainBottomUI {}

ClassUtils.register('com.game.mainBottom.view.MainBottomView', MainBottomView);
