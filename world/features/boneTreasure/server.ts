import { feature } from '../../game/feature';
import { BONE_FUNCTION } from './content';

export default feature({
  functions: [BONE_FUNCTION],
  taskModules: { 42: { activityId: 10311 } },
  draws: { [BONE_FUNCTION]: { source: 12901 } },
});
