/*
 * Builds the highlights board from shared activity tabs. The timer and the tiers use the same
 * activity id, while tasks and packs have their own.
 */
import { HIGH_ACTIVITY, HIGH_GIFTS, HIGH_TASK_MODULE } from 'com/game/highActivity/model/HighActivityModel';
import { packsTab, tasksTab, tiersTab, timeLeft } from '../activities/tabs';
import { board, type Screens, say } from '../kit';

const HighActivityMainPanel = board((screen) => ({
  title: say('高光时刻', 'Highlights'),
  lines: [timeLeft(screen, HIGH_ACTIVITY)],
  tabs: [tasksTab(screen, HIGH_TASK_MODULE), tiersTab(screen, HIGH_ACTIVITY), packsTab(screen, HIGH_GIFTS)],
}));

export default { 'sub.highActivity.view.HighActivityMainPanel': HighActivityMainPanel } satisfies Screens;
