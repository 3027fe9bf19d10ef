/*
 * Describes two boards: a menu of the college's functions and the boss screen, which has a tab for
 * each of two activities. One row of the menu opens the boss view through its control. Both watch
 * the activities, and the boss screen wraps the tabs from bossesTab to add the time that is left.
 */
import { rowsOf } from 'ResourceSystem/data/rows';
import { BossActivity } from 'com/game/kelderChallenge/BossActivity';
import { KelderChallengeControl } from 'com/game/kelderChallenge/KelderChallengeControl';
import { KelderCollegeCfgObj } from 'com/game/kelderCollege/model/KelderCollegeCfgObj';
import { functionRow } from '../activities/functionRow';
import { watchActivities } from '../activities/tabs';
import { iconOf } from '../alliance/entrances';
import { board, OVER_MAIN, type Screens, say, type Tab } from '../kit';
import { bossesTab } from './bossesTab';

const [COLLEGE_FUNCTION, SEARCH_FUNCTION, EGGS_FUNCTION] = [31214, 31031, 31257];
/** The pictures of the main screen's buttons have a name in them; these look like them and have none. */
const icons: Record<number, string> = {
  [COLLEGE_FUNCTION]: iconOf(31110),
  [SEARCH_FUNCTION]: iconOf(31032),
  [EGGS_FUNCTION]: iconOf(31259),
};

const KelderCollegeMainPanel = board((screen) => {
  watchActivities(screen);
  const toBosses = () => KelderChallengeControl.ins.openView();
  // Name and icon follow the spread, so they replace those of functionRow. Rows other than the
  // college's pass undefined and keep the way that functionRow gives them.
  return {
    title: say('魔法学院', 'College'),
    rows: rowsOf(KelderCollegeCfgObj.ins.map).map(({ buttonId, name }) => ({
      ...functionRow(buttonId, buttonId === COLLEGE_FUNCTION ? toBosses : undefined),
      name,
      icon: icons[buttonId],
    })),
  };
});

const KelderMainView = board((screen) => {
  const activities = watchActivities(screen);
  const tab = (activityId: number, label: string): Tab => {
    const bosses = bossesTab(screen, activityId, label);
    // An activity without information has no stop time, and the time line then stays out.
    const stop = activities.GetInfoDicByActivityId(activityId)?.stopTime;
    // A function, so that the seconds are worked out each time the page is drawn and not once for
    // the tab.
    const time = () =>
      stop && { html: KelderChallengeControl.ins.model.getTimeStr(activityId, screen.secondsUntil(stop)) };
    // The inner page is called within the new one, so rows and empty text stay those of bossesTab.
    return { ...bosses, page: () => ({ ...bosses.page(), lines: [time()] }) };
  };
  return {
    title: say('首领挑战', 'Boss Challenges'),
    tabs: [
      tab(BossActivity.SEVEN_MONSTERS, say('七怪', 'Monsters')),
      tab(BossActivity.SEVEN_DESIRES, say('七欲', 'Desires')),
    ],
  };
}, OVER_MAIN);

export default {
  'sub.kelderCollege.KelderCollegeMainPanel': KelderCollegeMainPanel,
  'sub.kelderChallenge.KelderMainView': KelderMainView,
} satisfies Screens;
