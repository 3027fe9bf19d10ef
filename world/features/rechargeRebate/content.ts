import { content, say } from '../../content/declare';
import { withActivities } from '../activities/rows';

export const REBATE_FUNCTION = 31212;
export const REBATE_ACTIVITY = 10100;

export default content(withActivities({ [REBATE_ACTIVITY]: { name: say('充值返利', 'Rebate') } }));
