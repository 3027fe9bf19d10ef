/*
 * Links the two result panels to the view names they are opened by.
 */
import type { Screens } from '../kit';
import { CommonFailedPanel } from './CommonFailedPanel';
import { FightResultWinPanel } from './FightResultWinPanel';

export default {
  'sub.fightResult.FightResultWinPanel': FightResultWinPanel,
  'sub.common.view.CommonFailedPanel': CommonFailedPanel,
} satisfies Screens;
