/*
 * Hooks the errands and the event's tasks, draw and ranking into the game. New players get an
 * errand state that starts at the present time, earn then runs as the second hook, and isPosted
 * reports which guards are employed. A score of 0 becomes undefined for the ranking.
 */
import { GUARD_EVENT_DRAW_SOURCE, GUARD_EVENT_FUNCTION, GuardTaskModule } from 'com/game/guardActivity/constants';
import { RankType } from 'com/game/rank/constant/RankType';
import { SM_GuardRechargeTaskInfo, SM_GuardTargetTaskInfo } from 'com/zkProtocol/modeltask';
import { feature } from '../../game/feature';
import { Activity } from './content';
import { type Dispatch, dispatchAnswers, earn, freshDispatch, isPosted, sendDispatch } from './dispatch';

declare module '../../game/feature' {
  interface PlayerState {
    dispatch: Dispatch;
  }
}

const SCORE_OF_PLACE = 20;

export default feature({
  functions: [GUARD_EVENT_FUNCTION],
  after: ['guard'],
  fresh: ({ now }) => ({ dispatch: freshDispatch(now) }),
  tell: sendDispatch,
  second: earn,
  answers: dispatchAnswers,
  employs: isPosted,
  taskModules: {
    [GuardTaskModule.TARGET]: {
      activityId: Activity.TARGETS,
      // This message carries the round as well; the one for the top-up tasks has only the tasks.
      tell: (player, { tasks, round }) => player.send(SM_GuardTargetTaskInfo, { tasks, round }),
    },
    [GuardTaskModule.RECHARGE]: {
      activityId: Activity.TOP_UP,
      tell: (player, { tasks }) => player.send(SM_GuardRechargeTaskInfo, { tasks }),
    },
  },
  draws: { [GUARD_EVENT_FUNCTION]: { source: GUARD_EVENT_DRAW_SOURCE } },
  ranks: { [RankType.GUARD_DISPATCH]: ({ state }) => state.dispatch.score || undefined },
  madeUp({ state }, place) {
    // Gives made-up players different scores: place 3 gets 60.
    state.dispatch.score = SCORE_OF_PLACE * place;
  },
});
