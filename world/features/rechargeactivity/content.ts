import { content, item, say } from '../../content/declare';
import { type Task, topUp, withActivities } from '../activities/rows';
import { boxTicket } from '../bag/content';

export const [TOTAL_ACTIVITY, DAILY_ACTIVITY] = [10035, 10036];

/** A task to pay so much money. */
export function payMoney(goal: number, deed = 'RECHARGE'): Task {
  return { ...topUp(goal, item(boxTicket, 5 * goal)), deed };
}

export default content(
  withActivities({
    [TOTAL_ACTIVITY]: {
      name: say('累计充值', 'Total Top-ups'),
      tasks: [payMoney(30, 'MONEY_PAID'), payMoney(100, 'MONEY_PAID')],
    },
    [DAILY_ACTIVITY]: { name: say('每日充值', 'Daily Top-ups'), tasks: [payMoney(6), payMoney(30)] },
  }),
);
