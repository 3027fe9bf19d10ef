import { ClassUtils, View } from 'engine';

export class LingBingTimeView extends View {}

ClassUtils.register('com.game.mainTop.view.LingBingTimeView', LingBingTimeView);
