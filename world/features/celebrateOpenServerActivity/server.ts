import { feature } from '../../game/feature';

export default feature({ functions: [30076], taskModules: { 14: { activityId: 10042, scoreTo: 10041 } } });
