/*
 * Ties the wheel's tasks to its draw activity and allows its draw with a daily limit of 10.
 */
import { GuardTaskModule, Turnplate } from 'com/game/guardActivity/constants';
import { feature } from '../../game/feature';

export default feature({
  functions: [Turnplate.FUNCTION, Turnplate.DRAW_FUNCTION],
  taskModules: { [GuardTaskModule.TURNPLATE]: { activityId: Turnplate.DRAW_ACTIVITY } },
  draws: { [Turnplate.DRAW_FUNCTION]: { source: Turnplate.SOURCE, dailyLimit: 10 } },
});
