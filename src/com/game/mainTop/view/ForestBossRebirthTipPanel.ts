import { ClassUtils, View } from 'engine';

export class ForestBossRebirthTipPanel extends View {}

ClassUtils.register('com.game.mainTop.view.ForestBossRebirthTipPanel', ForestBossRebirthTipPanel);
