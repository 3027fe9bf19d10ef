/*
 * Builds a tab with the bosses of one activity, to be beaten in their listed order. The tab makes
 * its rows anew whenever its page is asked for, so they follow the model that the screen watches,
 * and a tap on a row sends the challenge to the server.
 */
import { ActivityChallengeCfgObj } from 'ResourceSystem/data/ActivityChallengeCfgObj';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { BossActivity } from 'com/game/kelderChallenge/BossActivity';
import { KelderChallengeControl } from 'com/game/kelderChallenge/KelderChallengeControl';
import { rewardOf, watchActivities } from '../activities/tabs';
import { foeRow } from '../battle/foes';
import { type Row, say, type Tab } from '../kit';
import type { Visit } from '../kit/Visit';

/** The row of bosses of an activity. */
export function bossesTab(screen: Visit, activityId: number, label = say('挑战', 'Bosses')): Tab {
  const { model } = screen.watch(KelderChallengeControl.ins, 'UPDATE_LIST');
  // Only this activity carries a red dot on its tab.
  const hasDot = activityId === BossActivity.SEVEN_MONSTERS;
  watchActivities(screen);
  return {
    label,
    dot: hasDot && model.checkChallengeRed(),
    onShow: () => (model.isChallengeToday = hasDot),
    page: () => ({ rows: bossRows(activityId), empty: say('活动未开启', 'This event is not running') }),
  };
}

function bossRows(activityId: number): Row[] {
  // A closed activity has no rows, which leaves the page with its empty text.
  if (!ActivityModel.ins.checkActIdOpen(activityId)) return [];
  const { model, protocol } = KelderChallengeControl.ins;
  // This is a place in the list and not an id: at 2, only the third boss can be challenged, and
  // only if not yet beaten.
  const next = model.getNowIndex(activityId);
  return ActivityChallengeCfgObj.ins.GetChallengeCfg(activityId).map(({ id, bossName, bossId, showReward }, place) => {
    const isBeaten = model.getData(activityId).includes(id);
    return {
      ...foeRow(bossName, bossId, undefined, rewardOf(showReward)),
      dim: isBeaten,
      button: {
        label: isBeaten ? say('已击败', 'Beaten') : say('挑战', 'Challenge'),
        enabled: !isBeaten && place === next,
        tap: () => protocol.toChallengeByActId(id, activityId),
      },
    };
  });
}
