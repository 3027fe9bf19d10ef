/*
 * Registers four function ids and ties task module 37 to activity 10230.
 */
import { feature } from '../../game/feature';

export default feature({ functions: [31253, 31254, 31255, 31256], taskModules: { 37: { activityId: 10230 } } });
